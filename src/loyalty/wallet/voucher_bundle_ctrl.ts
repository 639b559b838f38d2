import { computed, observableRef } from "mobx";
import type { ActiveVoucherDetail, VoucherRegistryEntry } from "#/loyalty/vouchers/records/owned_vouchers";
import { trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { takeVouchers, vouchersOf } from "./use/take_vouchers";

const ROUTE = "/zq_voucher_bundle_page";

/** The copies of one voucher, of which people use some or all. */
export class VoucherBundleCtrl extends BaseCtrl {
  readonly voucher: ActiveVoucherDetail;
  /** The chosen copies, in the order in which they were chosen. */
  @observableRef accessor selectedCodes: readonly VoucherRegistryEntry[] = [];

  constructor(voucher: ActiveVoucherDetail) {
    super();
    this.voucher = voucher;
  }

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    // The page closes when nobody knows which copies are left: people would use others on top.
    this.own(onWalletChange((_, { moveToPast }) => moveToPast && this.closePage()));
  }

  isSelected = (code: VoucherRegistryEntry): boolean => this.selectedCodes.some(({ id }) => id === code.id);

  @computed get allSelected(): boolean {
    return this.selectedCodes.length === this.voucher.registry.length;
  }

  toggleCode(code: VoucherRegistryEntry): void {
    const others = this.selectedCodes.filter(({ id }) => id !== code.id);
    this.selectedCodes = this.isSelected(code) ? others : [...others, code];
    const name = this.isSelected(code) ? "Select Voucher" : "Unselect Voucher";
    trackVoucherTap(name, ROUTE, { subSection: `sku: ${code.id}` });
  }

  toggleAll(): void {
    this.selectedCodes = this.allSelected ? [] : this.voucher.registry;
    this.#track(this.allSelected ? "unselect all" : "select all");
  }

  async useSelected(): Promise<void> {
    this.#track("Use Total Voucher Button");
    await takeVouchers(
      vouchersOf(
        this.voucher,
        this.selectedCodes.map(({ id }) => id),
      ),
    );
  }

  #track(name: string): void {
    trackVoucherTap(name, ROUTE, { subSection: `sku: ${this.voucher.id ?? ""}` });
  }
}
