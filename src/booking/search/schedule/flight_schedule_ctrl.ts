import { computed, observable, observableRef } from "mobx";
import { trackPageView, trackPageViewAndLinkClick } from "#/analytics/tracking";
import { openScheduleTimetable } from "#/booking/web_booking/timetable";
import { FormKey } from "#/design/forms/form_key";
import { openAirportSearch } from "#/travel/airports/open_airport_search";
import { CalendarMode } from "#/travel/calendar/date_selection_ctrl";
import { openDateCalendar } from "#/travel/calendar/open_date_calendar";
import { applyTravelDates, withoutPastDays } from "#/travel/calendar/travel_days";
import { TripType } from "#/travel/lists/trip_types";
import { selectAirport } from "#/travel/searches/airport_selection";
import type { RouteEnd, RouteSelection, TravelDateRange } from "#/travel/searches/flight_search";
import { LookUpCtrl } from "#/travel/searches/look_up_ctrl";

/** There are no timetables for several cities. */
export type ScheduleTripType = Exclude<TripType, "multiCity">;

/** The route that reports get: the timetable counts as a part of the flight search. */
const ROUTE = "/book_flight";

/** The choice of the flights whose timetable people want to see. */
export class FlightScheduleCtrl extends LookUpCtrl {
  @observable accessor tripType: ScheduleTripType = TripType.roundTrip;
  @observableRef accessor route: RouteSelection = {};
  @observableRef accessor dates: TravelDateRange = {};
  /** The tabs on which people have tried to search. Their empty fields say what is missing. */
  readonly submitted = observable.set<ScheduleTripType>();
  readonly formKeys = { roundTrip: new FormKey(), oneWay: new FormKey() };

  override onStart(): void {
    this.keepEntries("tripType", "route", "dates");
  }

  @computed get hasChoices(): boolean {
    return Boolean((this.route.depart || this.route.arrival) && this.dates.dateFrom);
  }

  onTabChanged(tripType: ScheduleTripType): void {
    this.tripType = tripType;
    trackPageView(ROUTE, { subSection: tripType });
  }

  swapAirports(): void {
    this.route = { depart: this.route.arrival, arrival: this.route.depart };
  }

  async pickAirport(end: RouteEnd): Promise<void> {
    const otherEnd = this.route[end === "depart" ? "arrival" : "depart"]?.tag;
    const result = await openAirportSearch({ end, otherEnd, lists: "own and partners" });
    if (result && "airport" in result) {
      this.route = { ...this.route, [end]: selectAirport(result.airport) };
    }
  }

  async pickDates(tripType: ScheduleTripType): Promise<void> {
    const picked = await openDateCalendar({
      mode: tripType === TripType.roundTrip ? CalendarMode.dateRange : CalendarMode.dataSingle,
      departure: this.dates.dateFrom,
      back: this.dates.dateUntil,
      origin: this.route.depart?.tag,
      destination: this.route.arrival?.tag,
      loadLowestFaresOnOpen: false,
    });
    if (picked) this.dates = applyTravelDates(this.dates, picked);
  }

  async search(tripType: ScheduleTripType): Promise<void> {
    this.dates = withoutPastDays(this.dates);
    const { route, dates } = this;
    const hasReturn = tripType === TripType.oneWay || dates.dateUntil;
    if (!route.depart || !route.arrival || !dates.dateFrom || !hasReturn) {
      this.submitted.add(tripType);
      // The fields know what is missing as soon as they are drawn anew.
      this.after(0, () => this.formKeys[tripType].validate());
      return;
    }
    this.submitted.delete(tripType);
    trackPageViewAndLinkClick(ROUTE, "Search Flight Schedule", { subSection: tripType });
    // Nobody hears whether the web page has come, so this is no `endLookUp`.
    await openScheduleTimetable({
      tripType,
      origin: route.depart.tag,
      destination: route.arrival.tag,
      departure: dates.dateFrom,
      return: dates.dateUntil,
    });
  }
}
