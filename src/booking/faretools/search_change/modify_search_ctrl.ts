import { action, computed, observable, observableRef } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { searchContext } from "#/analytics/launch/action_context";
import { trackButtonTap } from "#/analytics/tracking";
import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import {
  isTeenAllowedOnRoute,
  offeredSearchChanges,
  type SearchChanges,
} from "#/booking/config/search_rules";
import { openPassengersCabin } from "#/booking/search/passengers/open_passengers_cabin";
import { FormKey } from "#/design/forms/form_key";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { openAirportSearch } from "#/travel/airports/open_airport_search";
import { CalendarMode } from "#/travel/calendar/date_selection_ctrl";
import { openDateCalendar } from "#/travel/calendar/open_date_calendar";
import { applyTravelDates, withoutPastDays } from "#/travel/calendar/travel_days";
import { PassengerType, passengerSummary } from "#/travel/lists/passenger_types";
import { TripType } from "#/travel/lists/trip_types";
import { selectAirport } from "#/travel/searches/airport_selection";
import {
  type PaxAndCabin,
  type RouteEnd,
  type RouteSelection,
  type TravelDateRange,
  usualPaxAndCabin,
} from "#/travel/searches/flight_search";
import type { RecentSearch } from "#/travel/searches/recent_search_records";
import { readSearchOf, saveRecentSearch } from "#/travel/searches/recent_searches";
import type { ModifySearchInput } from "./search_input";

/** The kinds of journeys that the sheet has forms for, in the order of their tabs. */
export const changeableTripTypes = [TripType.roundTrip, TripType.oneWay] as const;
export type ChangeableTripType = (typeof changeableTripTypes)[number];

const isChangeable = (tripType: TripType | undefined): tripType is ChangeableTripType =>
  changeableTripTypes.some((known) => known === tripType);

/**
 * A search that people change while they book. The booking hears of it at the end, or never: whoever closes the sheet has called it
 * off, and the next one begins with the booking's own search.
 */
export class ModifySearchCtrl extends BaseCtrl {
  /** The form that is shown. */
  @observable accessor tripType: ChangeableTripType;
  @observableRef accessor route: RouteSelection = {};
  @observableRef accessor dates: TravelDateRange;
  @observableRef accessor paxAndCabin: PaxAndCabin = usualPaxAndCabin;
  @observable accessor promoCode: string;
  /** Whether teenagers have just been taken out of the search. */
  @observable accessor teenagerWarning = false;
  /** The forms that people have tried to search with. Their empty fields say what is missing. */
  readonly submitted = observable.set<ChangeableTripType>();
  readonly formKeys = { roundTrip: new FormKey(), oneWay: new FormKey() };
  readonly #config: FlightSelectionPageConfig | undefined;
  readonly #actionName: string;

  /** Makes the sheet's search. Taps are tracked under `actionName`. */
  constructor(
    { tripType, airports, dates, paxAndCabin, promotionCode = "" }: ModifySearchInput,
    config: FlightSelectionPageConfig | undefined,
    actionName: string,
  ) {
    super();
    this.#config = config;
    this.#actionName = actionName;
    this.tripType = isChangeable(tripType) ? tripType : TripType.roundTrip;
    const [depart, arrival] = airports.map((airport) => airport && selectAirport(airport));
    this.route = { depart, arrival };
    this.dates = applyTravelDates({}, [dates[0], dates[1]]);
    this.promoCode = promotionCode;
    this.setPaxAndCabin(paxAndCabin);
  }

  /** What can be changed on the route as it stands now. */
  @computed get changes(): SearchChanges | undefined {
    return offeredSearchChanges(this.#config, this.route.depart?.tag, this.route.arrival?.tag);
  }

  get passengerSummary(): string {
    return passengerSummary(this.paxAndCabin.passenger, this.paxAndCabin.cabinClass, ", ");
  }

  async pickAirport(end: RouteEnd): Promise<void> {
    const result = await openAirportSearch({
      end,
      otherEnd: this.route[end === "depart" ? "arrival" : "depart"]?.tag,
      lists: "own and partners",
      showsRecentSearches: true,
      tripTypes: changeableTripTypes,
    });
    if (!result) return;
    if ("recent" in result) this.applyRecentSearch(result.recent);
    else this.route = { ...this.route, [end]: selectAirport(result.airport) };
    this.applyTeenRule();
  }

  clearAirport(end: RouteEnd): void {
    this.route = { ...this.route, [end]: undefined };
  }

  swapAirports(): void {
    this.route = { depart: this.route.arrival, arrival: this.route.depart };
  }

  async pickDates(tripType: ChangeableTripType): Promise<void> {
    const picked = await openDateCalendar({
      mode: tripType === TripType.roundTrip ? CalendarMode.dateRange : CalendarMode.dataSingle,
      departure: this.dates.dateFrom,
      back: this.dates.dateUntil,
      origin: this.route.depart?.tag,
      destination: this.route.arrival?.tag,
      loadLowestFaresOnOpen: true,
    });
    if (picked) this.dates = applyTravelDates(this.dates, picked);
  }

  async pickPassengers(): Promise<void> {
    const { passenger, cabinClass } = this.paxAndCabin;
    const chosen = await openPassengersCabin(passenger, cabinClass, this.changes?.passengerTypes ?? []);
    if (chosen) this.setPaxAndCabin(chosen);
  }

  /** Takes the travellers and their cabin. There is always an adult. */
  setPaxAndCabin({ passenger, cabinClass }: PaxAndCabin): void {
    this.paxAndCabin = { passenger: passenger.ADT ? passenger : { ...passenger, ADT: 1 }, cabinClass };
  }

  @action applyRecentSearch(recent: RecentSearch): void {
    const search = readSearchOf(recent);
    if (!search || !isChangeable(search.tripType)) return;
    const [leg] = search.input.flightData;
    this.tripType = search.tripType;
    this.route = leg?.ondInput ?? {};
    this.dates = withoutPastDays(leg?.timeInputs ?? {});
    this.setPaxAndCabin(search.input.paxAndCabinData);
  }

  /** Takes teenagers out of the search where the airline doesn't let them travel as such. Answers whether some had to go. */
  @action applyTeenRule(): boolean {
    const { passenger, cabinClass } = this.paxAndCabin;
    const { [PassengerType.teen]: teens, ...others } = passenger;
    const areAllowed = isTeenAllowedOnRoute(this.#config, this.route.depart?.tag, this.route.arrival?.tag);
    this.teenagerWarning = Boolean(teens) && !areAllowed;
    if (this.teenagerWarning) this.setPaxAndCabin({ passenger: others, cabinClass });
    return this.teenagerWarning;
  }

  /** Closes the sheet with the search, or says what people should know first. */
  search(tripType: ChangeableTripType): void {
    const { route } = this;
    searchContext.rsOrigin = route.depart?.id ?? "";
    searchContext.rsDestination = route.arrival?.id ?? "";
    this.dates = withoutPastDays(this.dates);
    const { dateFrom, dateUntil } = this.dates;
    const hasDates = dateFrom && (dateUntil || tripType === TripType.oneWay);
    if (!route.depart || !route.arrival || !hasDates) {
      this.submitted.add(tripType);
      // The fields know what is missing as soon as they are drawn anew.
      this.after(0, () => this.formKeys[tripType].validate());
      return;
    }
    trackButtonTap("Search", this.#actionName, { siteSection: BOOKING_SITE_SECTION });
    if (this.applyTeenRule()) return;
    const { paxAndCabin, dates } = this;
    void saveRecentSearch(tripType, {
      paxAndCabinData: paxAndCabin,
      flightData: [{ ondInput: route, timeInputs: dates }],
    });
    this.closePage({
      tripType,
      airports: [{ airportCode: route.depart.id }, { airportCode: route.arrival.id }],
      dates: [dateFrom, dateUntil],
      paxAndCabin,
      promotionCode: this.promoCode,
    } satisfies ModifySearchInput);
  }
}
