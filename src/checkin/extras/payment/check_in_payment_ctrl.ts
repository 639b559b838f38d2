import { observable, observableRef, when } from "mobx";
import { trackCheckout } from "#/analytics/commerce_events";
import type { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { isNobodyCheckedIn } from "#/checkin/journeys/rules/journey_items";
import { type CheckInErrorInfo, mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { getJourneyDetails } from "#/checkin/service/journey_calls";
import { clearClientOfficeId } from "#/checkin/service/office_id";
import { createCheckInPayment } from "#/checkin/service/payment_calls";
import type { CheckInPaymentResult } from "#/checkin/service/records/payments";
import { type CheckInUnpaidSummary, isPaymentDue } from "#/checkin/service/records/unpaid_items";
import { addQuery, readAddress } from "#/core/addresses";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { refreshMemberTokenIfExpiring } from "#/core/config/token_expiry";
import { isRefused } from "#/core/http/is_refused";
import { memberTokens } from "#/core/http/member_tokens";
import { tagOfLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { ask } from "#/design/base/panels/ask";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { currentLocale, translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { isLastWord, type PaymentResult } from "#/web/view/calls/payment_result";
import { canOpenService } from "#/web/view/web_view_scripts";
import { type CheckInPayment, checkInPayments, isFor, type PaymentEnd, paysFor } from "./check_in_payments";
import { buildCheckInPaymentProducts } from "./payment_facts";
import { onCheckInPaymentNews, settleLater, tellOfEnd } from "./tell_check_in_payments";

const ROUTE = "/check_in_payment";
const TERMS = `${settings.webSite}/hq/en/terms-and-conditions.html`;

/** How long people wait for the end of a payment, in milliseconds. Then they read that nobody knows it. */
const PATIENCE = 10_000;

const UNKNOWN = { titleKey: "check_in_payment_unknown", descKey: "check_in_payment_unknown_des" };

/** Says that nobody knows how a payment has ended, also where a gateway answers with a code of its own. */
const STATUS_UNKNOWN = {
  withoutCode: UNKNOWN,
  defaultTitle: UNKNOWN.titleKey,
  defaultDescription: UNKNOWN.descKey,
};

/** Pays for the seats and lounges of a check-in, once. */
export class CheckInPaymentCtrl extends BaseCtrl {
  /** Whether the airline is asked for a payment, or how one has ended: nothing else can be done. */
  @observable accessor isBusy = false;
  /** Why people aren't through yet. It stays in sight: they may have paid. */
  @observableRef accessor failure: Pick<CheckInErrorInfo, "title" | "description"> | undefined;
  /** What people see that they pay for. */
  @observableRef accessor unpaidItems: CheckInUnpaidSummary;
  readonly #flow: CheckInFlowCtrl;
  #isPaying = false;
  /** The payment on whose page people are, or whose end is being read. */
  #current: CheckInPayment | undefined;
  /** The confirmation may take a moment to open. */
  @observableRef accessor #paid:
    | { readonly payment: CheckInPayment; readonly result: CheckInPaymentResult }
    | undefined;

  constructor(flow: CheckInFlowCtrl) {
    super();
    this.#flow = flow;
    this.unpaidItems = flow.unpaidItems ?? {};
  }

  override onStart(): void {
    this.own(onCheckInPaymentNews((payment, end) => this.#takeNews(payment, end)));
  }

  override onBack(): boolean {
    return this.isBusy;
  }

  /** Forgets the payment once people read that they have paid: nobody has to tell them any more. */
  override onClose(): void {
    if (this.#paid && appNavigator.currentRouteName === "/check_in_confirmation")
      void checkInPayments.forget(this.#paid.payment);
  }

  async pay(): Promise<void> {
    if (this.#paid) return this.#openConfirmation();
    if (this.#isPaying) return;
    this.#isPaying = true;
    this.failure = undefined;
    try {
      if (await this.#mayPay()) await this.#payAnew();
    } catch (failure) {
      if (!this.signal.aborted) this.#tell(failure);
    } finally {
      this.isBusy = false;
      this.#isPaying = false;
      this.#current = undefined;
    }
  }

  /** People may have paid before, or may still have. They read so first, and then it is up to them. */
  async #mayPay(): Promise<boolean> {
    this.isBusy = true;
    const { journey } = this.#flow;
    const findEnd = async (payment: CheckInPayment) => {
      const end = await this.#readEnd(payment).catch((): PaymentEnd => "awaited");
      return { payment, end };
    };
    const ends = await Promise.all((await checkInPayments.of(journey)).map(findEnd));
    for (const { payment, end } of ends)
      if (typeof end === "object") {
        void tellOfEnd(payment, end);
        return false;
      }
    const awaited = (await checkInPayments.of(journey)).filter(({ isRead }) => !isRead);
    if (!awaited.length) return true;
    this.isBusy = false;
    const paysAgain = await ask({
      title: translate("check_in_payment_awaited"),
      message: translate("check_in_payment_awaited_des"),
      yes: translate("check_in_payment_again"),
      no: translate("alert_close_label"),
      until: when(() => this.#paid !== undefined),
    });
    if (!paysAgain) return false;
    for (const payment of awaited) await checkInPayments.noteRead(payment);
    return true;
  }

  async #payAnew(): Promise<void> {
    this.isBusy = true;
    const address = await this.#beginPayment();
    this.isBusy = false;
    const payment = this.#current;
    if (!address || !payment) return;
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
    checkInPayments.noteClosed(payment);
    trackCheckInAction("Continue", "/webview");
    settleLater();
    this.isBusy = true;
    await this.#endPayment(payment, typeof answer === "object" && "status" in answer ? answer : undefined);
  }

  /**
   * Begins a payment, and answers where people pay. Nothing when they have left, or when there is nothing left to pay: then
   * they go on.
   */
  async #beginPayment(): Promise<string | undefined> {
    const { journeyId, journey } = this.#flow;
    try {
      await refreshMemberTokenIfExpiring();
      const { data } = await createCheckInPayment(journeyId, await memberTokens.headers());
      const { ppId, paymentUrl = "" } = data;
      const address = readAddress(addQuery(paymentUrl, { lang: tagOfLocale(currentLocale()) }))?.href;
      if (!ppId || !address || !canOpenService(address)) throw new Error("There is no page to pay on");
      if (this.isInFront)
        this.#current = await checkInPayments.begin(ppId, journeyId, journey, this.unpaidItems);
      return address;
    } catch (failure) {
      clearClientOfficeId();
      if (!isRefused(failure) || (await this.#isStillDue())) throw failure;
      this.leadOn(() => this.#flow.openConfirmation(), { orLater: true });
      return undefined;
    }
  }

  /**
   * Finds out how a payment has ended. Only the airline knows whether somebody has paid. That it has no money yet is no
   * refusal.
   */
  async #endPayment(payment: CheckInPayment, said: PaymentResult | undefined): Promise<void> {
    const isRefused = said !== undefined && !said.status && isLastWord(said);
    const end = await this.#readEnd(payment).catch((failure): PaymentEnd => {
      if (isRefused) return "refused";
      throw failure;
    });
    if (typeof end === "object") return this.#conclude(payment, { ...end, mopId: said?.mopId ?? undefined });
    clearClientOfficeId();
    if (isRefused) await checkInPayments.forget(payment);
    if (isRefused || end === "refused") this.failure = notice("unsuccessful");
    // The payment page may know of the money before the airline does.
    else this.failure = notice(said?.status ? "unknown" : "missing");
  }

  /** Asks the airline how a payment has ended. Where the status can't be read, what is left to pay tells it, too. */
  async #readEnd(payment: CheckInPayment): Promise<PaymentEnd> {
    const signal = AbortSignal.any([this.signal, AbortSignal.timeout(PATIENCE)]);
    const email = this.#flow.journey?.travelers[0]?.contacts?.email;
    try {
      const end = await checkInPayments.ask(payment, email, signal);
      // A refusal is forgotten: people read it here, or are about to pay anew.
      if (end === "refused") await checkInPayments.forget(payment);
      return end;
    } catch (failure) {
      if ((await this.#isStillDue(signal)) || (await this.#isCheckedOut(signal))) throw failure;
      return { status: "OK" };
    }
  }

  /** Whether something is still to be paid, as far as anybody can tell. */
  async #isStillDue(signal = this.signal): Promise<boolean> {
    return this.#flow.loadUnpaidItems(signal).then(isPaymentDue, () => true);
  }

  /** Whether the check-in has been taken back. With it, what had to be paid for has gone, too. */
  async #isCheckedOut(signal: AbortSignal): Promise<boolean> {
    const { journey, journeyId } = this.#flow;
    if (!journey || isNobodyCheckedIn(journey)) return false;
    return getJourneyDetails(journeyId, signal).then(
      ({ data }) => isNobodyCheckedIn(data),
      () => true,
    );
  }

  #conclude(payment: CheckInPayment, result: CheckInPaymentResult): void {
    this.#paid = { payment, result };
    trackCheckInAction("checkout", "payment webview");
    trackCheckout("/webview", this.#products);
    this.#openConfirmation();
  }

  #openConfirmation(): void {
    const productItems = this.#products;
    const paymentStatusData = this.#paid?.result;
    this.leadOn(() => this.#flow.openConfirmation({ paymentStatusData, productItems }), { orLater: true });
  }

  get #products() {
    return buildCheckInPaymentProducts(this.unpaidItems);
  }

  /** Takes the news that an awaited payment has ended. Answers whether people read so here. */
  #takeNews(payment: CheckInPayment, end: PaymentEnd): boolean {
    if (!isFor(payment, this.#flow.journey)) return false;
    if ([this.#current, this.#paid?.payment].some((own) => own?.ppId === payment.ppId)) return true;
    if (!this.isInFront || this.#paid) return false;
    if (end === "refused" && !payment.isRead) this.failure = notice("unsuccessful");
    if (typeof end !== "object") return true;
    this.failure = undefined;
    if (paysFor(payment, this.unpaidItems)) this.#conclude(payment, end);
    // People have chosen something else since.
    else void this.#readBill();
    return this.#paid !== undefined;
  }

  async #readBill(): Promise<void> {
    if (await this.#isStillDue()) this.unpaidItems = this.#flow.unpaidItems ?? {};
  }

  #tell(failure: unknown): void {
    if (this.#current) this.failure = mapCheckInError(failure, ROUTE, STATUS_UNKNOWN);
    else this.showToaster({ message: mapCheckInError(failure, ROUTE).description, type: "error" });
  }

  openCheckInPaymentTerms(): Promise<void> {
    return openInCustomTab(TERMS);
  }
}

const notice = (kind: "unsuccessful" | "missing" | "unknown") => ({
  title: translate(`check_in_payment_${kind}`),
  description: translate(`check_in_payment_${kind}_des`),
});
