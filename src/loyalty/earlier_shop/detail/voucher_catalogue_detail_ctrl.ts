import { computed, observable, observableRef } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { logDebug } from "#/core/report/app_log";
import { ask } from "#/design/base/panels/ask";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { inTime } from "#/loyalty/in_time";
import { getEarlierItemDetail } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type {
  MyActiveVoucherV1Item,
  MyVoucherV1Item,
  VoucherCatalogueDetailV1,
} from "#/loyalty/vouchers/records/earlier_vouchers";
import { pointsOf, spendablePoints } from "#/loyalty/vouchers/rules/voucher_points";
import { leadToWallet, tellOpenOutcome } from "#/loyalty/vouchers/spending";
import { trackVoucherError, trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { announceWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { onSignedOut } from "#/member/session/session_events";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { SessionManager } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { quotedText } from "./quoted_text";
import { readPastCodes, redeemOnce, wasRedeemed } from "./redeem_once";

const ROUTE = "/zqvoucher_detail_page";

/** One voucher of the older shop: to be ordered, or the member's own, to be redeemed. */
export class VoucherCatalogueDetailCtrl extends BaseCtrl {
  readonly activeVoucher: MyActiveVoucherV1Item | undefined;
  @observableRef accessor detail: VoucherCatalogueDetailV1 | undefined;
  @observable accessor isLoading = true;
  @observable accessor isRedeeming = false;
  @observableRef accessor failure: FailureTexts | undefined;
  @observable accessor quantity = 1;
  readonly #sku: string;
  #pastCodes: ReturnType<typeof readPastCodes> | undefined;

  constructor(sku: string, activeVoucher?: MyActiveVoucherV1Item) {
    super();
    this.#sku = sku;
    this.activeVoucher = activeVoucher;
  }

  override onStart(): void {
    if (this.activeVoucher) {
      this.own(onSignedOut(() => this.closePage()));
      this.#pastCodes = readPastCodes();
    }
    void this.load();
  }

  /** An order may have been refused because the price has changed. What is in sight stays until the new is there. */
  override onShownAgain(): void {
    if (this.detail && !this.isLoading) this.#loadItem().catch(reportFailure);
  }

  override onBack(): boolean {
    return this.isRedeeming;
  }

  load = async (): Promise<void> => {
    this.isLoading = true;
    try {
      if (!this.activeVoucher && this.#sku) await this.#loadItem();
      this.failure = undefined;
    } catch (error) {
      if (this.signal.aborted) return;
      this.#report("failed to get catalogue", error);
      this.failure = describeFailure(error);
    }
    this.isLoading = false;
  };

  async #loadItem(): Promise<void> {
    const { data } = await getEarlierItemDetail(this.#sku, this.signal);
    this.detail = data.catalogueItem;
  }

  #report(text: string, error: unknown): void {
    logDebug(text);
    reportFailure(error);
    trackVoucherError(text);
  }

  @computed get totalPoints(): number {
    return (pointsOf(this.detail?.price) ?? 0) * this.quantity;
  }

  @computed get hasTooFewPoints(): boolean {
    return this.totalPoints > (spendablePoints(SessionManager.profile) ?? 0);
  }

  get maxQuantity(): number {
    return this.detail?.quantityLimit ?? Number.POSITIVE_INFINITY;
  }

  changeQuantity(by: 1 | -1): void {
    this.quantity = Math.max(Math.min(this.quantity + by, this.maxQuantity), 1);
    this.track("Update cart total price");
  }

  track(name: string): void {
    trackVoucherTap(name, ROUTE, { subSection: `sku: ${this.detail?.sku ?? "null"}` });
  }

  /** Answers true when the sheet is to be opened that adds the voucher to the cart. */
  async onMainAction(): Promise<boolean> {
    if (!isMember()) {
      this.track("Login Button");
      await requestSignIn(ROUTE);
      return false;
    }
    if (!this.activeVoucher) {
      this.track("Show Add to Cart Dialog");
      return true;
    }
    this.track("Show Use Now Dialog");
    await this.#askToRedeem(this.activeVoucher);
    return false;
  }

  openCart(): void {
    this.track("Voucher Cart Button");
    const { detail: voucher, quantity, totalPoints: total_price } = this;
    if (voucher && !this.hasTooFewPoints)
      void appNavigator.open("/zqvoucher_cart_old_page", { voucher, quantity, total_price });
  }

  async #askToRedeem(voucher: MyActiveVoucherV1Item): Promise<void> {
    const isSure = await ask({
      title: translate("zq_voucher_use_now_title"),
      message: quotedText(translate("zq_voucher_use_now_desc")),
      yes: translate("alert_positive"),
      no: translate("alert_negative"),
    });
    if (!isSure) {
      if (isSure === false) this.track("Dismiss Use Now Dialog");
      return;
    }
    trackVoucherTap(`Use Now Button ${voucher.programName ?? ""}`, ROUTE);
    this.isRedeeming = true;
    const redeemed = await this.#redeem(voucher).finally(() => {
      this.isRedeeming = false;
    });
    if (!redeemed) return;
    const args = { past_voucher: { ...redeemed, voucherStatus: "" }, is_redeem_voucher: true };
    this.leadOn(() => void appNavigator.replace("/zqvoucher_redeem_page", args), { orLater: true });
  }

  async #redeem(voucher: MyActiveVoucherV1Item): Promise<MyVoucherV1Item | undefined> {
    const { voucherCode } = voucher;
    if (!voucherCode) {
      this.#tell(translate("error_try_again"));
      return undefined;
    }
    try {
      const redeemed = await redeemOnce({ ...voucher, voucherCode }, this.#pastCodes);
      announceWalletChange("used");
      return redeemed;
    } catch (error) {
      this.#report("redeem voucher failed", error);
      // The loading layer would lie over what people have to answer now.
      this.isRedeeming = false;
      if (await checkLogoutNeeded(error)) return undefined;
      if (isRefused(error)) await this.#tellRefusal(voucher, error);
      else void tellOpenOutcome({ moveToPast: true });
      return undefined;
    }
  }

  /**
   * Tells people that the airline has refused a voucher, or leads them to the past ones if it was used before: people at the
   * till want the code.
   */
  async #tellRefusal(voucher: MyActiveVoucherV1Item, error: unknown): Promise<void> {
    const isPast = await showLoadingDuring(inTime(wasRedeemed(voucher))).catch(() => false);
    if (isPast) {
      announceWalletChange("used", { moveToPast: true });
      await leadToWallet("voucher_used_before", { moveToPast: true });
    } else this.#tell(describeFailure(error, { inOwnWords: true }).line);
  }

  #tell(message: string): void {
    this.showToaster({ message, type: ToastType.error });
  }
}
