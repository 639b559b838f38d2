import { action, observable, observableRef } from "mobx";
import type { PaymentPageConfigResponse } from "#/booking/config/payment_page_config";
import type { TripSummaryPageConfig } from "#/booking/config/trip_summary_page_config";
import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { CartResponse } from "#/booking/model/cart";
import type { ExecutedRuleset } from "#/booking/model/debug_info";
import type { BookingEntryRequest, FlightSearchCriteria } from "#/booking/model/entry_request";
import type { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import type { InitialisationData } from "#/booking/model/initialisation";
import type { InsuranceOffer } from "#/booking/model/insurance_offers";
import type { CreatedOrder, OrderDetailsResponse } from "#/booking/model/order";
import type { DisplayCurrency, TimeToThinkSelection } from "#/booking/model/payment_choices";
import type { RulesetDictionary } from "#/booking/model/ruleset_dictionary";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import type { ServiceCatalogueResponse } from "#/booking/model/services_catalogue";
import type { BookingTraveler } from "#/booking/model/traveler";
import { Standing } from "#/core/http/standing";
import type { EntryAirportIndex } from "#/travel/airports/airports";
import type { PaymentResult } from "#/web/view/calls/payment_result";

/** What a booking begins with. */
export interface BookingBeginning {
  /** The route that people come back to when they leave the booking. */
  readonly entryPage: string;
  readonly appTraceId: string;
  /** Whether developers can see which rules of the engine have shaped it. */
  readonly trace: boolean;
  readonly sessionToken?: string | undefined;
  readonly initialisationData?: InitialisationData | undefined;
  readonly entryRequest: BookingEntryRequest;
  readonly fareAttributes?: FareAttributeData | undefined;
  readonly entryAirports: EntryAirportIndex;
  readonly rulesetDictionary?: RulesetDictionary | undefined;
}

/** Whether people have paid for an order. `orderPayments` knows, and hands it down to the booking. */
export const paidOrders = { has: (_order: CreatedOrder | undefined): boolean => false };

const observableMap = <Key, Value>() => observable.map<Key, Value>([], { deep: false });

/**
 * One booking, from the search to its confirmation. It outlives the pages, which look it up anew each time, since
 * another booking may have taken its place.
 */
export class BookingStateDataProvider {
  readonly startedAt = new Date();
  readonly entryPage: string;
  readonly appTraceId: string;
  readonly trace: boolean;
  readonly entryAirports: EntryAirportIndex;
  readonly rulesetDictionary: RulesetDictionary | undefined;

  /** Whether it is known how the cart stands, with its flights, passengers and contacts. */
  readonly cartStanding = new Standing("phone", "cart");
  /** Whether it is known how the order stands, with its extras. */
  readonly orderStanding = new Standing("phone", "order");

  // The session and the search go on when people start again from the flights.
  @observableRef accessor sessionToken: string | undefined;
  @observableRef accessor initialisationData: InitialisationData | undefined;
  @observableRef accessor entryRequest: BookingEntryRequest;
  @observableRef accessor fareAttributes: FareAttributeData | undefined;
  @observableRef accessor executedRulesets: readonly ExecutedRuleset[] = [];
  @observable accessor calendarMatrixShown = false;
  /** Whether the search has changed since the session began: see `renewChangedSession`. */
  sessionNeedsInit = false;
  /** The passengers whom people had entered when they began anew. The next cart gets them. */
  formerTravellers: readonly BookingTraveler[] = [];
  // How often the extras of the order may have changed, and how often they had when it was read.
  @observable accessor #orderChanges = 0;
  @observable accessor #orderChangesRead = 0;

  // Everything below is emptied when people start again from the flights: see `reset`.
  @observableRef accessor cartId: string | undefined;
  @observableRef accessor cart: CartResponse | undefined;
  @observableRef accessor createdOrder: CreatedOrder | undefined;
  @observableRef accessor orderDetails: OrderDetailsResponse | undefined;
  /** The order as people have made it, before the airline changed anything. */
  @observableRef accessor orderDetailsAtCreation: OrderDetailsResponse | undefined;
  /** An order that nobody sees any more, since the next one takes its place. */
  @observableRef accessor orderPutAside: CreatedOrder | undefined;
  @observableRef accessor extraServiceConfig: ExtraServiceConfigResponse | undefined;
  @observableRef accessor servicesCatalogue: ServiceCatalogueResponse | undefined;
  @observableRef accessor chosenInsuranceOffer: InsuranceOffer | undefined;
  @observableRef accessor chosenPaymentCurrency: DisplayCurrency | undefined;
  @observableRef accessor timeToThinkChoice: TimeToThinkSelection | undefined;
  @observableRef accessor paymentPageConfig: PaymentPageConfigResponse | undefined;
  @observableRef accessor paymentResult: PaymentResult | undefined;
  // What was sent when the order was made, for when it has to be made again.
  @observableRef accessor newsletterSubscription: boolean | undefined;
  @observableRef accessor checkInFlow2faConsent: boolean | undefined;
  @observableRef accessor quickSignupOptIn: boolean | undefined;
  /** The flights and fares chosen, by the number of the direction, from 0. */
  readonly selectedAirBounds = observableMap<number, SelectedAirBound>();
  /** The saved traveller chosen for a passenger, both by their position. */
  readonly savedTravellerChoices = observableMap<number, number>();
  /** The configurations of the trip summary, by session token. Nothing when the airline's answer held none. */
  readonly tripSummaryPageConfigs = observableMap<string, TripSummaryPageConfig | undefined>();
  // Conditions and policies, by the id of the cart's offer, or of the order. Raw conditions also by their categories, joined by
  // commas.
  readonly cartFareConditions = observableMap<string, FareConditionsResponse>();
  readonly orderFareConditions = observableMap<string, FareConditionsResponse>();
  readonly cartRawFareConditions = observableMap<string, ReadonlyMap<string, RawFareConditionsResponse>>();
  readonly orderRawFareConditions = observableMap<string, ReadonlyMap<string, RawFareConditionsResponse>>();
  readonly cartBaggagePolicies = observableMap<string, BaggagePolicyResponse>();
  readonly orderBaggagePolicies = observableMap<string, BaggagePolicyResponse>();

  constructor(beginning: BookingBeginning) {
    this.entryPage = beginning.entryPage;
    this.appTraceId = beginning.appTraceId;
    this.trace = beginning.trace;
    this.fareAttributes = beginning.fareAttributes;
    this.entryAirports = beginning.entryAirports;
    this.rulesetDictionary = beginning.rulesetDictionary;
    this.sessionToken = beginning.sessionToken;
    this.initialisationData = beginning.initialisationData;
    this.entryRequest = beginning.entryRequest;
  }

  /** The key of what is kept for the cart; empty when it has no offer. */
  get cartKey(): string {
    return this.cart?.data.airOffers?.[0]?.id ?? "";
  }

  /** Whether the extras of the order may have changed since it was read: `refreshOrder` reads it again. */
  get orderIsOutdated(): boolean {
    return this.#orderChanges !== this.#orderChangesRead;
  }

  noteOrderChange(): void {
    this.#orderChanges += 1;
  }

  /** Begins to read the order. What comes of it is kept, unless a later reading or another order was faster. */
  beginOrderReading(): (details: OrderDetailsResponse) => void {
    const changes = this.#orderChanges;
    const order = this.createdOrder;
    return action((details) => {
      if (this.createdOrder !== order || changes < this.#orderChangesRead) return;
      this.orderDetails = details;
      this.#orderChangesRead = changes;
    });
  }

  setExecutedRulesets(rulesets: readonly ExecutedRuleset[] | undefined): void {
    if (rulesets?.length) this.executedRulesets = [...this.executedRulesets, ...rulesets];
  }

  /** Replaces the search; the rest of the entry request stays. */
  updateSearchRequest(search: FlightSearchCriteria): void {
    if (search !== this.entryRequest.search) this.entryRequest = { ...this.entryRequest, search };
  }

  /** Starts again from the flights, with another search. The session has to hear of it first. */
  @action startAgainWith(search: FlightSearchCriteria): void {
    this.reset();
    this.updateSearchRequest(search);
    this.sessionNeedsInit = true;
  }

  /** The order that the airline holds for this booking, in sight or not, unless it has been paid. */
  get unpaidOrder(): CreatedOrder | undefined {
    const order = this.createdOrder ?? this.orderPutAside;
    return paidOrders.has(order) ? undefined : order;
  }

  /** Whether the booking has been paid: nothing of it can be changed any more. */
  get isPaid(): boolean {
    return paidOrders.has(this.createdOrder);
  }

  /** Puts the order aside when people book something else. The airline keeps it until another is made in its place. */
  @action putOrderAside(): void {
    const { unpaidOrder } = this;
    this.forgetOrder();
    this.orderPutAside = unpaidOrder;
  }

  /** Takes up an order that people have paid for. They may have been choosing something else since. */
  @action takeUpPaidOrder(order: CreatedOrder): void {
    const { createdOrder, orderPutAside } = this;
    if (createdOrder?.orderId === order.orderId) return;
    this.reset();
    this.orderPutAside = undefined;
    this.createdOrder = orderPutAside?.orderId === order.orderId ? orderPutAside : order;
  }

  /** Forgets an order that is gone, and with it what was offered and chosen for it. */
  @action forgetOrder(): void {
    this.createdOrder = undefined;
    this.orderPutAside = undefined;
    this.orderDetails = undefined;
    this.orderDetailsAtCreation = undefined;
    this.#orderChangesRead = this.#orderChanges;
    this.servicesCatalogue = undefined;
    this.chosenInsuranceOffer = undefined;
    this.chosenPaymentCurrency = undefined;
    this.timeToThinkChoice = undefined;
  }

  /**
   * Starts again from the flights, in the same session and with the same search. No page sees a half of it. The next order takes the
   * place of the one before.
   */
  @action reset(): void {
    const { travelers = [] } = this.cart?.data ?? {};
    if (travelers.some(({ name }) => name?.lastName)) this.formerTravellers = travelers;
    this.cartId = undefined;
    this.cart = undefined;
    this.putOrderAside();
    this.extraServiceConfig = undefined;
    this.paymentPageConfig = undefined;
    this.paymentResult = undefined;
    this.newsletterSubscription = undefined;
    this.checkInFlow2faConsent = undefined;
    this.quickSignupOptIn = undefined;
    for (const map of [
      this.selectedAirBounds,
      this.savedTravellerChoices,
      this.tripSummaryPageConfigs,
      this.cartFareConditions,
      this.orderFareConditions,
      this.cartRawFareConditions,
      this.orderRawFareConditions,
      this.cartBaggagePolicies,
      this.orderBaggagePolicies,
    ]) {
      map.clear();
    }
  }
}
