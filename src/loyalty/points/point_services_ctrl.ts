import { observable, observableRef } from "mobx";
import { navigationButtonNames } from "#/analytics/tables/navigation_button_names";
import { trackButtonTap, trackError, trackPageViewAndLinkClick } from "#/analytics/tracking";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { inTime } from "#/loyalty/in_time";
import { getNominees } from "#/loyalty/nominees/calls/nominee_calls";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { tierCode } from "#/member/session/profile_readers";
import { refreshProfile } from "#/member/session/profile_refresh";
import { onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import {
  confirmOrder,
  createPayableOrder,
  type EndedPayment,
  payOrder,
  whatIsOrdered,
} from "./calls/pay_order";
import { isPaid, pointPayments } from "./calls/point_payments";
import { getPointServiceCatalogue } from "./calls/point_service_calls";
import { BuyPointsForm } from "./forms/buy_points_form";
import { GiftPointsForm } from "./forms/gift_points_form";
import { PointServiceForm } from "./forms/point_service_form";
import { TierPurchaseForm } from "./forms/tier_purchase_form";
import { TransferPointsForm } from "./forms/transfer_points_form";
import type { PointPayment } from "./records/point_payment";
import type { PointServiceCatalogueItem } from "./records/point_service_catalogue";
import {
  type PointServiceConfirmation,
  type PointServiceOrderRequest,
  PointServiceOrderResult,
} from "./records/point_service_orders";
import { PointServiceType } from "./records/point_service_type";
import { pointServices } from "./rules/point_service_descriptions";
import {
  askToPayAgain,
  lateArrivals,
  settleLater,
  settlePointPayments,
  tellOfDoubt,
  tellOfPayment,
} from "./tell_payments";
import { showNomineePickerSheet } from "./views/nominee_picker_sheet";
import { showCatalogueSheet } from "./views/point_service_catalogue_sheet";
import { showAmountInputSheet } from "./views/points_amount_input_sheet";

const ROUTE = "/points_services";
const CONFIRMATION = "/points_services_confirmation_order";

/** The code by which the airline says that nobody has the membership number that a gift is for. */
const UNKNOWN_MEMBER = "400011";

/** The chosen point service, its form, and the order that is under way. */
export class PointServicesCtrl extends BaseCtrl {
  @observableRef accessor form: PointServiceForm;
  /** Whether an order is being made or confirmed. Nothing may come in between. */
  @observable accessor isBusy = false;
  /** What people have entered for a service stays as long as the page is open. */
  readonly #kept = new Map<PointServiceType, PointServiceForm>();

  constructor(form: PointServiceForm = new TierPurchaseForm()) {
    super();
    this.form = this.#keep(form);
  }

  /** Whether people have typed something for any of the services. They would lose it with the page. */
  get hasEntries(): boolean {
    return [...this.#kept.values()].some((form) => form.hasEntries);
  }

  /** Forms, orders and nominees are nobody else's. */
  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    this.watch(
      () => [...lateArrivals.values()].at(-1),
      (payment) => {
        const { service, order } = this.form;
        if (order && payment?.what === whatIsOrdered(service.slug, order)) this.#startOver(this.form);
      },
    );
  }

  /** The page comes first, and then what the service offers. */
  override onReady(): void {
    if (!this.form.products.length && !this.form.isLoading) void this.load();
  }

  override onBack(): boolean {
    return this.isBusy;
  }

  async chooseService(): Promise<void> {
    const type = await showOptionSheet({
      title: translate("point_services_select_your_point_services"),
      items: PointServiceType.values,
      optionOf: (service) => ({ id: service, label: translate(pointServices[service].label) }),
      selected: this.form.type,
      sheet: { height: 0.65 },
    });
    if (!type) return;
    trackPageViewAndLinkClick(ROUTE, `Select ${type} Option`, { subSection: type });
    if (type === this.form.type) return;
    this.form = this.#kept.get(type) ?? this.#keep(newForm(type));
    const { products, isLoading, failure } = this.form;
    if (!products.length && !isLoading && !failure) void this.load();
  }

  #keep(form: PointServiceForm): PointServiceForm {
    this.#kept.set(form.type, form);
    return form;
  }

  /** Fetches what the service offers, and before that, where the offer depends on it, the member's balance. */
  async load(form = this.form, withProfile = form.type === "tierPurchase"): Promise<void> {
    form.isLoading = true;
    try {
      if (withProfile) await refreshProfile(getPeloraRemoteDataSource());
      const [products] = await Promise.all([this.#fetchCatalogue(form), this.#fetchNominees(form)]);
      if (!products.length) throw new Error(`There is nothing in ${form.service.slug}`);
      form.offer(products);
      form.failure = undefined;
    } catch (error) {
      this.#failToLoad(form, error);
    } finally {
      form.isLoading = false;
    }
  }

  async #fetchCatalogue({ type, service }: PointServiceForm): Promise<readonly PointServiceCatalogueItem[]> {
    const tier = type === "tierPurchase" ? tierCode(SessionManager.profile) : undefined;
    try {
      const { data } = await getPointServiceCatalogue({ slug: service.slug, tier }, this.signal);
      return data.items;
    } catch (error) {
      if (!isAborted(error)) trackError(appNavigator.currentRouteName, "", "UI Error");
      throw error;
    }
  }

  async #fetchNominees(form: PointServiceForm): Promise<void> {
    if (form instanceof TransferPointsForm) form.nominees = await getNominees(this.signal, form.nominees);
  }

  #failToLoad(form: PointServiceForm, error: unknown): void {
    if (isAborted(error)) return;
    if (isApiErrorMap(error) && error.code && error.code === form.service.refusal) {
      form.failure = undefined;
      form.refuse();
      return;
    }
    reportFailure(error);
    form.failure = describeFailure(error);
  }

  async chooseProduct(): Promise<void> {
    const { form } = this;
    const product = await showCatalogueSheet(form.products);
    if (!product) return;
    trackButtonTap("Select Buy Pelora Points Catalogue", ROUTE, { subSection: form.type });
    form.choose(product);
  }

  async chooseNominee(form: TransferPointsForm): Promise<void> {
    const choice = await showNomineePickerSheet(form.nominees);
    if (choice === "manage") return this.manageNominees(form, "Manage Nominee Button");
    if (!choice) return;
    trackButtonTap("Select Nominee", ROUTE, { subSection: form.type });
    form.selectedNominee = choice;
  }

  /** Opens the nominees. People may come back with others. */
  async manageNominees(form: TransferPointsForm, button: string): Promise<void> {
    trackButtonTap(button, ROUTE, { subSection: form.type });
    await appNavigator.open("/nominee");
    try {
      await this.#fetchNominees(form);
    } catch (error) {
      if (isAborted(error)) return;
      reportFailure(error);
      this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
    }
  }

  async typeAmount(): Promise<void> {
    const { form } = this;
    const amount = await showAmountInputSheet(form);
    if (amount !== undefined) form.amount = amount;
  }

  openServiceTerms(): void {
    const { type, service } = this.form;
    trackButtonTap(`${navigationButtonNames["/webview"]} - TnC`, ROUTE, { subSection: type });
    void appNavigator.open("/pdf_viewer", {
      title: translate("point_services_term_tnc"),
      url: settings.hosts.site + service.terms,
    });
  }

  /** Creates the order, lets people pay for it, and tells the airline how that has ended. */
  async placeOrder(): Promise<void> {
    const { form } = this;
    const request = form.order;
    if (!request || this.isBusy || !form.fields.validate()) return;
    try {
      if (!(await this.#mayPay(form, request))) return;
      const order = await this.#whileBusy(async () => {
        const [created] = await Promise.all([
          createPayableOrder(form.service.slug, request, this.signal),
          appNavigator.fetchAhead("/webview"),
        ]);
        return created;
      });
      if (!this.isInFront) return;
      trackButtonTap(`${navigationButtonNames["/webview"]} - Payment`, ROUTE, { subSection: form.type });
      const ended = await payOrder(order);
      if (!ended) return;
      const confirmation = confirmOrder(ended);
      const data = await this.#whileBusy(() => inTime(confirmation).catch(reportFailure));
      if (!data) confirmation.then(() => refreshProfile(getPeloraRemoteDataSource())).catch(() => {});
      this.#conclude(form, request.sku, ended, data ?? undefined);
    } catch (error) {
      if (isAborted(error)) return;
      reportFailure(error);
      this.#tellFailure(error);
    }
  }

  async #whileBusy<Result>(work: () => Promise<Result>): Promise<Result> {
    this.isBusy = true;
    try {
      return await work();
    } finally {
      this.isBusy = false;
    }
  }

  /** People may be about to pay again for what has been paid, or may still be. They read so first, and then it is up to them. */
  async #mayPay(form: PointServiceForm, request: PointServiceOrderRequest): Promise<boolean> {
    const earlier = await this.#whileBusy(() => pointPayments.findEarlier());
    if (!earlier) return true;
    if (earlier.state === "awaited") return askToPayAgain();
    // News of the earlier payment may have come while the airline was asked about it.
    if (!pointPayments.take(earlier)) return false;
    const isSame = earlier.what === whatIsOrdered(form.service.slug, request);
    if (isSame) this.#startOver(form);
    if (isSame && earlier.confirmation) this.#thank(earlier, earlier.confirmation, request.sku);
    else {
      const text = isSame ? "point_services_paid_unconfirmed" : "point_services_earlier_payment";
      void tellOfPayment(text, earlier);
    }
    return false;
  }

  /**
   * `data` is the airline's word on the order, which counts more than that of the payment page. Once somebody has paid, nothing here asks
   * for money again.
   */
  #conclude(
    form: PointServiceForm,
    sku: string,
    { payment, ending }: EndedPayment,
    data: PointServiceConfirmation | undefined,
  ): void {
    const hasPaid = ending === "paid" || (data !== undefined && isPaid(data));
    if (data) {
      const label = `${navigationButtonNames[CONFIRMATION]} - ${hasPaid ? "completed" : "cancelled"}`;
      trackButtonTap(label, ROUTE, { subSection: form.type });
    }
    if (hasPaid) {
      this.#startOver(form);
      if (data) this.#thank(payment, data, sku);
      else void tellOfPayment("point_services_paid_unconfirmed", payment);
    } else {
      pointPayments.release(payment);
      if (data || ending === "refused") {
        const { invoiceNumber, ppId } = payment;
        const args = { status: PointServiceOrderResult.error, data: data ?? { invoiceNumber }, sku };
        const awaited = ending === "awaited" && { payment: ppId };
        this.leadOn(() => appNavigator.open(CONFIRMATION, { ...args, ...awaited }), { orLater: true });
      } else void tellOfDoubt();
    }
    if (!hasPaid || !data) settleLater();
  }

  /** Thanks for a payment. Whoever has gone elsewhere meanwhile reads it there. */
  #thank(payment: PointPayment, data: PointServiceConfirmation, sku: string): void {
    const { ppId } = payment;
    if (this.isInFront) {
      const args = { status: PointServiceOrderResult.success, data, sku, payment: ppId };
      void appNavigator.open(CONFIRMATION, args).then(() => pointPayments.release(payment));
    } else {
      pointPayments.release(payment);
      void settlePointPayments();
    }
  }

  #startOver(form: PointServiceForm): void {
    form.startOver();
    if (!form.service.keepsOffer) void this.load(form, true);
    else if (form.type !== "giftPeloraPoints") void refreshProfile(getPeloraRemoteDataSource());
  }

  #tellFailure(failure: unknown): void {
    logDebug("failed to submit ", failure);
    const { code, tag } = isApiErrorMap(failure) ? failure : {};
    const isUnknownMember = code === UNKNOWN_MEMBER;
    const text = tag === "no_internet" ? "network_no_internet" : "error_general";
    const message = translate(
      isUnknownMember ? "point_services_gift_pelora_points_toast_invalid_pelora_id" : text,
    );
    this.showToaster({ message, type: ToastType.error });
    trackError(appNavigator.currentRouteName, message, "UI Error");
  }
}

function newForm(type: PointServiceType): PointServiceForm {
  if (type === "tierPurchase") return new TierPurchaseForm();
  if (type === "buyPeloraPoints") return new BuyPointsForm();
  if (type === "giftPeloraPoints") return new GiftPointsForm();
  if (type === "peloraTransferPoints") return new TransferPointsForm();
  return new PointServiceForm(type);
}
