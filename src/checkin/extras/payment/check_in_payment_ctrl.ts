import { observable, observableRef } from "mobx";
import { trackCheckout } from "#/analytics/commerce_events";
import type { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { type CheckInErrorInfo, mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { clearClientOfficeId } from "#/checkin/service/office_id";
import { createCheckInPayment, getCheckInPaymentStatus } from "#/checkin/service/payment_calls";
import type { CheckInPaymentResult } from "#/checkin/service/records/payments";
import { type CheckInUnpaidSummary, isPaymentDue } from "#/checkin/service/records/unpaid_items";
import { addQuery, readAddress } from "#/core/addresses";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { refreshMemberTokenIfExpiring } from "#/core/config/token_expiry";
import { memberTokens } from "#/core/http/member_tokens";
import { tagOfLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { currentLocale, translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { canOpenService } from "#/web/view/web_view_scripts";
import { buildCheckInPaymentProducts } from "./payment_facts";

const ROUTE = "/check_in_payment";
const TERMS = `${settings.webSite}/hq/en/terms-and-conditions.html`;

const UNKNOWN = { titleKey: "check_in_payment_unknown", descKey: "check_in_payment_unknown_des" };

/** Also where a gateway answers with a code of its own. */
const STATUS_UNKNOWN = {
  withoutCode: UNKNOWN,
  defaultTitle: UNKNOWN.titleKey,
  defaultDescription: UNKNOWN.descKey,
};

/** Pays for the seats and lounges of a check-in, once. */
export class CheckInPaymentCtrl extends BaseCtrl {
  /** The airline is asked for a payment, or how one has ended: nothing else can be done. */
  @observable accessor isBusy = false;
  /** Why people aren't through yet. It stays in sight: they may have paid. */
  @observableRef accessor failure: Pick<CheckInErrorInfo, "title" | "description"> | undefined;
  /** What people have seen when they came here. */
  readonly unpaidItems: CheckInUnpaidSummary;
  readonly #flow: CheckInFlowCtrl;
  #isPaying = false;
  /** The status of the open payment couldn't be read before. */
  #isStatusLost = false;
  /** The confirmation may take a moment to open. */
  #paid: CheckInPaymentResult | undefined;

  constructor(flow: CheckInFlowCtrl) {
    super();
    this.#flow = flow;
    this.unpaidItems = flow.unpaidItems ?? {};
  }

  override onBack(): boolean {
    return this.isBusy;
  }

  /** As long as nobody knows how a payment has ended, no other one begins. */
  async pay(): Promise<void> {
    if (this.#paid) return this.#openConfirmation(this.#paid);
    if (this.#isPaying) return;
    this.#isPaying = true;
    this.failure = undefined;
    try {
      if (this.#flow.openPayment || (await this.#openPaymentPage())) await this.#endPayment();
    } catch (failure) {
      if (!this.signal.aborted) this.#tell(failure);
    } finally {
      this.isBusy = false;
      this.#isPaying = false;
    }
  }

  /** Answers whether people have been there. */
  async #openPaymentPage(): Promise<boolean> {
    this.isBusy = true;
    const { paymentId, address } = await this.#createPayment();
    this.isBusy = false;
    if (this.signal.aborted || !this.isInFront) return false;
    this.#isStatusLost = false;
    this.#flow.openPayment = { paymentId };
    const answer = await appNavigator.open("/webview", {
      title: translate("check_in_payment_page_title"),
      url: address,
      bridgeScripts: [resolveResourcePath("paymentBridge.js")],
      injectJSOnLoadStop: true,
      onlyWithBaseUrlHasCloseButton: true,
      disableBackButton: true,
      forceEnableIosLinkBridge: true,
      pullRefreshAtContains: ["workaroundToPreventPullToRefreshInIos"],
      ...this.#flow.tracking,
    });
    trackCheckInAction("Continue", "/webview");
    const mopId = typeof answer === "object" && "mopId" in answer ? (answer.mopId ?? undefined) : undefined;
    this.#flow.openPayment = { paymentId, mopId };
    return true;
  }

  async #createPayment(): Promise<{ paymentId: string; address: string }> {
    try {
      await refreshMemberTokenIfExpiring();
      const { data } = await createCheckInPayment(this.#flow.journeyId, await memberTokens.headers());
      const { ppId, paymentUrl = "" } = data;
      const address = readAddress(addQuery(paymentUrl, { lang: tagOfLocale(currentLocale()) }))?.href;
      if (!ppId || !address || !canOpenService(address)) throw new Error("There is no page to pay on");
      return { paymentId: ppId, address };
    } catch (failure) {
      clearClientOfficeId();
      throw failure;
    }
  }

  /** Only the airline knows whether somebody has paid, whatever the payment page says. */
  async #endPayment(): Promise<void> {
    this.isBusy = true;
    const status = await this.#readStatus();
    this.#flow.openPayment = undefined;
    if (status?.status === "OK") {
      this.#paid = status;
      trackCheckInAction("checkout", "payment webview");
      trackCheckout("/webview", this.#products);
      return this.#openConfirmation(status);
    }
    clearClientOfficeId();
    this.failure = {
      title: translate("check_in_payment_unsuccessful"),
      description: translate("check_in_payment_unsuccessful_des"),
    };
  }

  /** Once it has been lost before, what is left to pay tells it, too. */
  async #readStatus(): Promise<CheckInPaymentResult | undefined> {
    const { paymentId = "", mopId } = this.#flow.openPayment ?? {};
    const { journeyId, journey } = this.#flow;
    const email = journey?.travelers[0]?.contacts?.email ?? "";
    try {
      return { ...(await getCheckInPaymentStatus({ paymentId, journeyId, email }, this.signal)), mopId };
    } catch (failure) {
      if (this.signal.aborted || !this.#isStatusLost) {
        this.#isStatusLost = true;
        throw failure;
      }
      const unpaidItems = await this.#flow.loadUnpaidItems(this.signal);
      return isPaymentDue(unpaidItems) ? undefined : { status: "OK", mopId };
    }
  }

  #openConfirmation(paymentStatusData: CheckInPaymentResult): void {
    const productItems = this.#products;
    this.leadOn(() => this.#flow.openConfirmation({ paymentStatusData, productItems }), { orLater: true });
  }

  get #products() {
    return buildCheckInPaymentProducts(this.unpaidItems);
  }

  #tell(failure: unknown): void {
    if (this.#flow.openPayment) this.failure = mapCheckInError(failure, ROUTE, STATUS_UNKNOWN);
    else this.showToaster({ message: mapCheckInError(failure, ROUTE).description, type: "error" });
  }

  openCheckInPaymentTerms(): Promise<void> {
    return openInCustomTab(TERMS);
  }
}
