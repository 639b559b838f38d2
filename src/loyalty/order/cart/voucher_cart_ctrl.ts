import { observable, observableRef } from "mobx";
import { trackError, trackPageView } from "#/analytics/tracking";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { createCatalogueOrder, getCatalogueItemDetail } from "#/loyalty/vouchers/calls/voucher_calls";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherProgramme } from "#/loyalty/vouchers/records/voucher_programme";
import { memberTierTag } from "#/loyalty/vouchers/rules/voucher_points";
import { isRefused, tellOpenOutcome } from "#/loyalty/vouchers/spending";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/track_voucher_tap";
import { announceWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { openMemberCheck } from "#/member/session/member_check";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { SessionManager } from "#/member/session/session_manager";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

const ROUTE = "/zqvoucher_cart_page";

export interface CartLine {
  readonly voucher: VoucherCatalogueItem;
  readonly quantity: number;
  /** In points, for all of them. */
  readonly total: number;
  readonly programme?: VoucherProgramme | undefined;
}

/** The last look before points are spent, and the spending itself. */
export class VoucherCartCtrl extends BaseCtrl {
  readonly line: CartLine;
  @observable accessor isPointsLoading = true;
  /** The hosted check is being prepared. */
  @observable accessor isPreparing = false;
  /** Nothing disturbs the order. */
  @observable accessor isOrdering = false;
  @observableRef accessor #programme: VoucherProgramme | undefined;

  constructor(line: CartLine) {
    super();
    this.line = line;
    this.#programme = line.programme;
  }

  override onStart(): void {
    trackPageView(ROUTE, { siteSection: VOUCHER_SITE_SECTION });
    void this.#loadPoints();
    if (!this.#programme?.id) void this.#loadProgramme();
  }

  override onBack(): boolean {
    return this.isOrdering;
  }

  get terms(): string {
    return this.#programme?.termsAndConditions ?? "";
  }

  async #loadPoints(): Promise<void> {
    await refreshProfile(getPeloraRemoteDataSource()).catch(reportFailure);
    this.isPointsLoading = false;
  }

  async #loadProgramme(): Promise<void> {
    const wish = { id: this.line.voucher.id ?? "", tierTag: memberTierTag(SessionManager.profile) };
    try {
      this.#programme = (await getCatalogueItemDetail(wish, this.signal)).data?.catalogueItem;
    } catch (error) {
      if (this.signal.aborted) return;
      const text = "failed to get catalogue";
      logDebug(text);
      reportFailure(error);
      trackError(appNavigator.currentRouteName, text, "UI Error", { siteSection: VOUCHER_SITE_SECTION });
    }
  }

  /** Members prove who they are, then the order goes out, once. */
  async confirm(): Promise<void> {
    if (this.isPreparing || this.isOrdering) return;
    const isMember = await openMemberCheck(translate("zq_voucher_revamp_cart_title"), (isPreparing) => {
      this.isPreparing = isPreparing;
    });
    if (!isMember || this.isOrdering) return;
    trackVoucherTap("Voucher bundle confirm", ROUTE);
    this.isOrdering = true;
    try {
      await this.#order();
    } finally {
      this.isOrdering = false;
    }
  }

  async #order(): Promise<void> {
    const { voucher, quantity, total } = this.line;
    const price = { value: total, currency: voucher.price?.currency };
    try {
      await createCatalogueOrder({ data: { orders: [{ id: voucher.id ?? "", quantity, price }] } });
    } catch (error) {
      await this.#tellFailure(error);
      return;
    }
    logDebug("confirm cart success");
    announceWalletChange();
    this.leadOn(() => void appNavigator.replace("/zqvoucher_cart_success_page", { total_price: total }), {
      orLater: true,
    });
  }

  async #tellFailure(error: unknown): Promise<void> {
    reportFailure(error);
    if (await checkLogoutNeeded(error)) return;
    if (!isRefused(error)) {
      void tellOpenOutcome();
      return;
    }
    const message = orderErrorText(error);
    this.showToaster({ message, type: ToastType.error });
    trackError(appNavigator.currentRouteName, message, "UI Error", { siteSection: VOUCHER_SITE_SECTION });
  }
}

const knownCodes = ["5001", "5002", "5011", "5012", "5013"];

/** Why the service doesn't take an order. */
function orderErrorText(error: unknown): string {
  const { code = "", message = "" } = isApiErrorMap(error) ? error : {};
  if (code && code !== "0")
    return translate(`zq_voucher_revamp_error_message_${knownCodes.includes(code) ? code : "general"}`);
  return message.replace(/ *\[0?\]$/, "") || translate("zq_voucher_revamp_redeem_error");
}
