import { computed, observable, observableRef } from "mobx";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherProgramme, VoucherVariant } from "#/loyalty/vouchers/records/voucher_programme";
import { pointsOf, spendablePoints } from "#/loyalty/vouchers/rules/voucher_points";
import { SessionManager } from "#/member/session/session_manager";
import { BaseCtrl } from "#/toolkit/base_ctrl";

export interface VoucherToAdd {
  readonly item: VoucherCatalogueItem;
  /** What the shop says of the voucher, where that is known already. */
  readonly programme?: VoucherProgramme | undefined;
  readonly variant?: VoucherVariant | undefined;
}

/** How many of a voucher, and in which form. */
export class VoucherAddToCartCtrl extends BaseCtrl {
  @observable accessor quantity = 1;
  @observableRef accessor selectedOption: VoucherVariant | undefined;
  readonly item: VoucherCatalogueItem;
  readonly programme: VoucherProgramme | undefined;

  readonly #onQuantity: () => void;

  /** `onQuantity` hears of each tap that changes how many. */
  constructor({ item, programme, variant }: VoucherToAdd, onQuantity: () => void) {
    super();
    this.#onQuantity = onQuantity;
    this.item = item;
    this.programme = programme;
    this.selectedOption = variant;
  }

  get options(): readonly VoucherVariant[] {
    return this.programme?.variants ?? [];
  }

  get title(): string {
    if (this.programme) return this.programme.name ?? "";
    return [this.item.name, this.item.variantName].filter(Boolean).join(" ");
  }

  get #price() {
    if (this.options.length) return this.selectedOption?.price;
    return (this.programme ?? this.item).price;
  }

  get currencyText(): string {
    return this.#price?.currencyDisplay ?? "pts";
  }

  get maxQuantity(): number {
    return (this.programme ?? this.item).quantityLimit ?? 1;
  }

  @computed get totalPoints(): number {
    return (pointsOf(this.#price) ?? 0) * this.quantity;
  }

  @computed get hasTooFewPoints(): boolean {
    return this.totalPoints > (spendablePoints(SessionManager.profile) ?? 0);
  }

  /** Whether nothing is left to choose: of several forms, one has to be chosen first. */
  get isChosen(): boolean {
    return !this.options.length || this.selectedOption !== undefined;
  }

  selectOption(option: VoucherVariant): void {
    this.selectedOption = option;
    this.quantity = 1;
  }

  changeQuantity(by: 1 | -1): void {
    this.quantity = Math.max(Math.min(this.quantity + by, this.maxQuantity), 1);
    this.#onQuantity();
  }

  /** What goes into the cart: the item at the price shown, or what its chosen form makes of it. */
  get ordered(): VoucherCatalogueItem {
    const option = this.selectedOption;
    if (!option) return { ...this.item, price: this.#price };
    const { thumbnailImage, tags, categories } = this.item;
    return {
      id: option.id,
      name: `${this.programme?.name ?? ""} - ${option.name ?? ""}`,
      description: option.description,
      expiryDate: option.expiryDate,
      price: option.price,
      thumbnailImage,
      tags,
      categories,
      quantityLimit: option.redemptions?.limit,
    };
  }
}
