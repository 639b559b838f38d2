import { action, observable, observableRef } from "mobx";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { isOfPartners } from "#/travel/airports/airport_lists";
import type { OndAirport } from "#/travel/airports/airports";
import { applyTravelDates, type PickedDays, withoutPastDays } from "#/travel/calendar/travel_days";
import { PassengerType, passengerSummary } from "#/travel/lists/passenger_types";
import { TripType } from "#/travel/lists/trip_types";
import { selectAirport } from "#/travel/searches/airport_selection";
import {
  type AirportSelection,
  type PaxAndCabin,
  type RouteEnd,
  type RouteSelection,
  type SearchLeg,
  type TravelDateRange,
  usualPaxAndCabin,
} from "#/travel/searches/flight_search";
import type { RecentSearch } from "#/travel/searches/recent_search_records";
import { readSearchOf } from "#/travel/searches/recent_searches";
import { AlwaysOnDiscount } from "./always_on_discount";
import { type MultiCityRow, MultiCityRowsCtrl } from "./multi_city_rows_ctrl";
import { touchesUnitedKingdom } from "./united_kingdom";

/**
 * Everything that people have entered to search for flights, and the rules between it. Journeys there and back and one-way
 * ones share a route and dates; those to several cities have rows of their own, named by `row`.
 */
export class BookFlightCtrl extends BaseCtrl {
  /** The kind of trip that is shown. */
  @observable accessor tripType: TripType = TripType.roundTrip;
  @observableRef accessor route: RouteSelection = {};
  @observableRef accessor dates: TravelDateRange = {};
  readonly multiCityRows = new MultiCityRowsCtrl();
  /** All whom people want to take along, and their cabin. Who can travel goes by the route: `travelling`. */
  @observableRef accessor paxAndCabin: PaxAndCabin = usualPaxAndCabin;
  @observable accessor promoCode = "";
  @observable accessor payWithPoints = false;
  /** Whether a link's search is being filled in. Meanwhile nothing can be searched. */
  @observable accessor busy = false;
  readonly alwaysOnDiscount = new AlwaysOnDiscount();
  /** The codes of airports that people have chosen and can't pay for with points. */
  readonly #ofPartners = new Set<string | undefined>();
  /** The ends of the route that had to go for the points. */
  #left: RouteSelection = {};

  passengerSummary(tripType: TripType): string {
    const { passenger, cabinClass } = this.travelling(tripType);
    return passengerSummary(passenger, cabinClass);
  }

  /** The legs of a search of this kind. Only rows have an id. */
  legsOf(tripType: TripType): readonly (SearchLeg & Partial<MultiCityRow>)[] {
    if (tripType === TripType.multiCity) return this.multiCityRows.rows;
    return [{ ondInput: this.route, timeInputs: this.dates }];
  }

  /** Whether nothing is missing for a search. */
  isComplete(tripType: TripType): boolean {
    const hasReturn = tripType !== TripType.roundTrip || this.dates.dateUntil !== undefined;
    return (
      hasReturn &&
      this.legsOf(tripType).every(
        ({ ondInput: { depart, arrival }, timeInputs }) => depart && arrival && timeInputs.dateFrom,
      )
    );
  }

  @action setAirport(row: number | undefined, end: RouteEnd, airport: OndAirport | undefined): void {
    const selection = airport && selectAirport(airport);
    if (airport && isOfPartners(airport)) this.#ofPartners.add(selection?.tag);
    if (row !== undefined) this.multiCityRows.setEnd(row, end, selection);
    else this.#setRoute({ ...this.route, [end]: selection });
  }

  clearAirport(row: number | undefined, end: RouteEnd): void {
    this.setAirport(row, end, undefined);
  }

  @action swapAirports(): void {
    this.#setRoute({ depart: this.route.arrival, arrival: this.route.depart });
  }

  @action setDates(row: number | undefined, picked: PickedDays): void {
    const [departure] = picked;
    if (row === undefined) this.dates = applyTravelDates(this.dates, picked);
    else if (departure) this.multiCityRows.setDeparture(row, departure);
  }

  /**
   * Switches to a search with points, or back to money. What only partners fly to can't be paid for with points: it leaves the route,
   * and comes back with the money. Answers the airports that have left.
   */
  @action setPayWithPoints(isOn: boolean): readonly AirportSelection[] {
    const { depart, arrival } = this.route;
    const leaves = (end: AirportSelection | undefined) => isOn && this.#ofPartners.has(end?.tag);
    const left = { ...(leaves(depart) && { depart }), ...(leaves(arrival) && { arrival }) };
    const back = isOn ? {} : this.#left;
    this.#setRoute({
      depart: left.depart ? undefined : (depart ?? back.depart),
      arrival: left.arrival ? undefined : (arrival ?? back.arrival),
    });
    this.#left = left;
    this.payWithPoints = isOn;
    return Object.values(left).filter((end) => end !== undefined);
  }

  isUkRoute(tripType: TripType): boolean {
    return this.legsOf(tripType).some(({ ondInput }) => touchesUnitedKingdom(ondInput));
  }

  /** The passengers whom a search of this kind is for. Teenagers stay in the form, but only travel where the route knows them. */
  travelling(tripType: TripType): PaxAndCabin {
    const { passenger, cabinClass } = this.paxAndCabin;
    const { [PassengerType.teen]: teens, ...others } = passenger;
    return teens === undefined || this.isUkRoute(tripType)
      ? this.paxAndCabin
      : { passenger: others, cabinClass };
  }

  /** Whether the airports that people have chosen leave teenagers out of the search. */
  leavesOutTeens(tripType: TripType): boolean {
    return (
      this.travelling(tripType) !== this.paxAndCabin &&
      this.legsOf(tripType).some(({ ondInput }) => ondInput.depart || ondInput.arrival)
    );
  }

  @action forgetPastDays(): void {
    this.dates = withoutPastDays(this.dates);
    this.multiCityRows.forgetPastDays();
  }

  /** Fills the form of the search's own kind, and shows it. */
  @action applyRecentSearch(recent: RecentSearch): void {
    const search = readSearchOf(recent);
    if (!search) return;
    this.tripType = search.tripType;
    this.setLegs(search.tripType, search.input.flightData);
    this.paxAndCabin = search.input.paxAndCabinData;
    this.forgetPastDays();
  }

  /** Replaces the route and the dates of a kind of journey. */
  @action setLegs(tripType: TripType, legs: readonly SearchLeg[]): void {
    if (tripType === TripType.multiCity) {
      this.multiCityRows.setLegs(legs);
      return;
    }
    const [first] = legs;
    this.dates = first?.timeInputs ?? {};
    this.#setRoute(first?.ondInput ?? {});
  }

  #setRoute(route: RouteSelection): void {
    this.route = route;
    void this.alwaysOnDiscount.refreshAlwaysOnEligibility(route);
  }
}
