import { computed, observableRef } from "mobx";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { tripCost } from "#/booking/model/trip_cost";
import { saveContacts } from "#/booking/passengers/contacts/save_contacts";
import { handlePassengersLoadError, handlePassengersSaveError } from "#/booking/passengers/passengers_errors";
import { abandonedCartPrice, trackAbandonCart } from "#/booking/payment/abandoned_cart";
import { confirmNewOrder } from "#/booking/payment/confirm_new_order";
import { makeOrder } from "#/booking/payment/make_order";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import { payForOrder } from "#/booking/payment/pay_for_order";
import { confirmNewTotal } from "#/booking/shared/price/confirm_new_total";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { afterPicture } from "#/toolkit/use_first_picture";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { loadPassengersPage } from "./load_passengers_page";
import { PassengerDetailsFormCtrl } from "./passenger_details_form_ctrl";
import { PASSENGER_STEP, trackStepTap } from "./passenger_step_tracking";
import { cartToAbandon, orderToAbandon } from "./rules/abandoned_cart_facts";
import { type WayOn, waysOn } from "./rules/ways_on";

const EXTRAS = "/booking_extra_services_landing_page";
const TRIP_SUMMARY = "/booking_trip_summary_page";
const nextPages = { extras: EXTRAS, "trip summary": TRIP_SUMMARY, payment: "/webview" } as const;

type Content =
  | { readonly kind: "loading" }
  | { readonly kind: "failed"; readonly error: BookingErrorInfo }
  | { readonly kind: "ready"; readonly form: PassengerDetailsFormCtrl };

/** The passenger step of a booking: it loads the page, makes the order and leads on. */
export class BookingPassengersCtrl extends BaseCtrl {
  readonly pricePanel = new SlidingPanelController({ shown: false });
  @observableRef accessor content: Content = { kind: "loading" };
  /** The way that people have chosen, until its page is there. Nothing else can be done meanwhile. */
  @observableRef accessor chosenWay: WayOn | undefined;
  #nextPageShown = () => {};

  override onReady(): void {
    void this.load();
  }

  override onCovered(): void {
    this.#nextPageShown();
  }

  override onBack(): boolean {
    if (this.chosenWay) return true;
    const isPanelOpen = this.pricePanel.shown && !this.pricePanel.collapsed;
    if (isPanelOpen) void this.pricePanel.close();
    return isPanelOpen;
  }

  /** The form, for what is drawn only once the page is ready. */
  get form(): PassengerDetailsFormCtrl {
    if (this.content.kind !== "ready") throw new Error("The passenger step isn't ready");
    return this.content.form;
  }

  @computed get ways() {
    return waysOn(this.form.config);
  }

  /** The loading screen before the next page, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    const { extraServicePage, tripSummaryPage, paymentPage } = this.form.config;
    const pages = { extras: extraServicePage, "trip summary": tripSummaryPage, payment: paymentPage };
    return this.chosenWay && loadingScreen(pages[this.chosenWay.leadsTo]);
  }

  async load(): Promise<void> {
    const { signal } = this;
    const state = currentBookingState();
    this.content = { kind: "loading" };
    try {
      const { config, lists } = await loadPassengersPage(state, signal);
      this.content = { kind: "ready", form: new PassengerDetailsFormCtrl(config, lists) };
      void this.pricePanel.show();
      void this.pricePanel.close();
      this.own(afterPicture(() => trackAbandonCart(cartToAbandon(state))));
    } catch (error) {
      if (signal.aborted) return;
      const info = handlePassengersLoadError(error);
      if (info) this.content = { kind: "failed", error: info };
    }
  }

  /** Makes an order of what people have entered, and opens the next page. After a failure, another try goes on from there. */
  async continueFromPassengers(way: WayOn): Promise<void> {
    const { form } = this;
    // Asking the fields makes them hand over what was typed last.
    if (this.chosenWay || !form.contacts.formKey.validate() || form.missing) return;
    const state = currentBookingState();
    if (!(await confirmNewOrder(state))) return;
    trackStepTap(way.trackedName);
    this.chosenWay = way;
    appNavigator.fetchAhead(nextPages[way.leadsTo]);
    // Should the configuration fail to load, the page of extras asks for it again.
    if (way.leadsTo === "extras") loadExtraServiceConfig(state).catch(() => {});
    form.error = undefined;
    const read = tripCost(state);
    try {
      if (await leadOnIfPaid(state)) return;
      if (!(await form.makeSure()) || form.missing) return;
      await saveContacts(state, form.contacts);
      form.giveConsents(state);
      await makeOrder(state, { isPaidAtOnce: way.leadsTo === "payment" });
      // A link or a message may have led people somewhere else meanwhile.
      if (!this.isInFront || !(await confirmNewTotal(tripCost(state), read))) return;
      trackAbandonCart(orderToAbandon(state));
      const shown = new Promise<void>((resolve) => {
        this.#nextPageShown = resolve;
      });
      // The way on ends at once when the next page couldn't be opened.
      await Promise.race([shown, this.#open(way, state)]);
    } catch (error) {
      if (!this.signal.aborted) form.error = handlePassengersSaveError(error);
    } finally {
      this.chosenWay = undefined;
    }
  }

  #open({ leadsTo }: WayOn, state: BookingStateDataProvider): Promise<unknown> {
    if (leadsTo === "payment") return this.#pay(state);
    return leadsTo === "extras"
      ? appNavigator.open(EXTRAS, { previousRoute: PASSENGER_STEP })
      : appNavigator.open(TRIP_SUMMARY);
  }

  async #pay(state: BookingStateDataProvider): Promise<void> {
    const payment = await payForOrder(state.createdOrder, {
      route: PASSENGER_STEP,
      reportedPrice: abandonedCartPrice(tripCost(state)),
    });
    if (payment.ending === "refused") this.form.error = payment.error;
    if (payment.ending === "wants extras" || payment.ending === "closed") this.#editExtras(state);
  }

  #editExtras(state: BookingStateDataProvider): void {
    void appNavigator.openAbove(PASSENGER_STEP, EXTRAS);
    trackStepTap("Edit Extra Services", { flightInfo: buildBookingAnalyticsContext(state).flightInfo });
  }
}
