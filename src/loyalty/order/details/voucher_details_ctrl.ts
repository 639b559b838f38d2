import { computed, observable, observableRef, runInAction } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { showVoucherAddToCartSheet } from "#/loyalty/order/sheet/show_voucher_add_to_cart_sheet";
import { getActiveVoucherDetail, getCatalogueItemDetail } from "#/loyalty/vouchers/calls/voucher_calls";
import type { ActiveVoucherDetail, OwnedVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherProgramme, VoucherVariant } from "#/loyalty/vouchers/records/voucher_programme";
import { memberTierTag } from "#/loyalty/vouchers/rules/voucher_points";
import { trackVoucherError } from "#/loyalty/vouchers/voucher_tracking";
import { takeOwnedVoucher } from "#/loyalty/wallet/use/take_vouchers";
import { membershipNumber } from "#/member/session/profile_readers";
import { onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import type { ArgumentsOf } from "#/toolkit/routes";
import { ToastType } from "#/toolkit/toaster";
import type { ShownVoucher } from "./shown_voucher";

const ROUTE = "/zqvoucher_details_page";

/** One voucher in full: of the shop, to be ordered, or the member's own, to be used. */
export class VoucherDetailsCtrl extends BaseCtrl {
  readonly item: VoucherCatalogueItem | undefined;
  readonly ownedVoucher: ActiveVoucherDetail | undefined;
  readonly gift: ArgumentsOf<"/zqvoucher_details_page">["gift"];
  @observableRef accessor programme: VoucherProgramme | undefined;
  @observableRef accessor #owned: OwnedVoucherDetail | undefined;
  @observableRef accessor selectedVariant: VoucherVariant | undefined;
  @observable accessor isLoading = true;
  @observableRef accessor failure: FailureTexts | undefined;
  readonly #run = this.latestRun();

  constructor({
    item,
    owned,
    gift,
  }: {
    item?: VoucherCatalogueItem | undefined;
    owned?: ActiveVoucherDetail | undefined;
    gift?: VoucherDetailsCtrl["gift"];
  }) {
    super();
    this.gift = gift;
    this.item = owned ? undefined : item;
    this.ownedVoucher = owned;
  }

  override onStart(): void {
    if (this.isOwnedVoucher || this.gift) this.own(onSignedOut(() => this.closePage()));
    // Prices and options depend on who asks.
    else this.watch(() => membershipNumber(SessionManager.profile), this.loadDetails);
    void this.loadDetails();
  }

  /** An order may have been refused because the price has changed. What is in sight stays until the new is there. */
  override onShownAgain(): void {
    if (this.programme && !this.isLoading) this.#loadProgramme(this.#run.start()).catch(reportFailure);
  }

  get isOwnedVoucher(): boolean {
    return this.ownedVoucher !== undefined;
  }

  loadDetails = async (): Promise<void> => {
    const signal = this.#run.start();
    this.isLoading = true;
    try {
      await (this.ownedVoucher ? this.#loadOwned(this.ownedVoucher, signal) : this.#loadProgramme(signal));
      if (signal.aborted) return;
      this.failure = undefined;
    } catch (error) {
      if (signal.aborted) return;
      const text = "failed to get catalogue";
      logDebug(text);
      reportFailure(error);
      trackVoucherError(text);
      this.#tellFailure(describeFailure(error));
    }
    this.isLoading = false;
  };

  /** Tells people of a failure. What has come before stays. */
  #tellFailure(failure: FailureTexts): void {
    if (this.programme || this.#owned) this.showToaster({ message: failure.line, type: ToastType.error });
    else this.failure = failure;
  }

  async #loadOwned({ id = 0, registry }: ActiveVoucherDetail, signal: AbortSignal): Promise<void> {
    const [copy] = registry;
    if (!copy) throw new Error("A voucher without any copy");
    const { data } = await getActiveVoucherDetail({ id, registryId: copy.id }, signal);
    this.#owned = data.voucher;
  }

  async #loadProgramme(signal: AbortSignal): Promise<void> {
    const wish = { id: this.item?.id ?? "", tierTag: memberTierTag(SessionManager.profile) };
    const { data } = await getCatalogueItemDetail(wish, signal);
    const programme = data.catalogueItem;
    runInAction(() => {
      this.programme = programme;
      const chosen = programme.variants?.find(({ id }) => id === this.selectedVariant?.id);
      this.selectedVariant = chosen ?? programme.variants?.[0];
    });
  }

  @computed get shown(): ShownVoucher {
    if (this.ownedVoucher) return shownOwned(this.#owned);
    const shown = shownProgramme(this.programme, this.gift ? undefined : this.selectedVariant);
    return this.gift ? { ...shown, price: undefined } : shown;
  }

  async onMainAction(): Promise<void> {
    if (this.gift) this.closePage(true);
    else if (!isMember()) await requestSignIn(ROUTE);
    else if (this.ownedVoucher) await takeOwnedVoucher(this.ownedVoucher);
    else if (this.item) {
      const { programme, selectedVariant: variant } = this;
      showVoucherAddToCartSheet({ route: ROUTE, item: this.item, programme, variant });
    }
  }
}

function shownOwned({ images = [], textFields = [], ...voucher }: OwnedVoucherDetail = {}): ShownVoucher {
  // A later text of the same name replaces an earlier one.
  const text = (wanted: string) => textFields.findLast(({ name, value }) => name === wanted && value)?.value;
  return {
    image: images.find(({ imageType }) => imageType === "IMAGE_MOBILE")?.imageLocation,
    name: voucher.name,
    description: voucher.description,
    expiryDate: voucher.expiryDate,
    findOutMore: text("FIND_OUT_MORE"),
    howToUse: text("HOW_TO_REDEEM"),
    terms: text("TERMS_CONDITION"),
  };
}

/**
 * What is shown of a voucher of the shop. What a variant says takes the place of what its programme says, also when it says
 * nothing.
 */
function shownProgramme(programme: VoucherProgramme = {}, variant?: VoucherVariant): ShownVoucher {
  const { description, price, redemptions, expiryDate } = variant ?? programme;
  const { count, limit } = redemptions ?? {};
  return {
    image: programme.image,
    name: programme.name,
    description,
    price: price?.fullDisplay,
    redeemed: count !== undefined && limit ? { count, limit } : undefined,
    expiryDate,
    findOutMore: programme.findOutMore,
    howToUse: programme.howToUse,
    terms: programme.termsAndConditions,
  };
}
