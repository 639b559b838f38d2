import { observable, observableRef } from "mobx";
import { trackPageViewAndLinkClick } from "#/analytics/tracking";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { FormKey } from "#/design/forms/form_key";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { openAirportSearch } from "#/travel/airports/open_airport_search";
import { CalendarMode } from "#/travel/calendar/date_selection_ctrl";
import { openDateCalendar } from "#/travel/calendar/open_date_calendar";
import { selectAirport } from "#/travel/searches/airport_selection";
import type { RouteEnd, RouteSelection } from "#/travel/searches/flight_search";
import { LookUpCtrl } from "#/travel/searches/look_up_ctrl";
import type { FlightStatusQuery, FlightStatusResponse } from "#/trips/store/flight_status";
import { phoneCity } from "./flight_status_texts";
import {
  fetchFlightStatusWindow,
  flightNumberQuery,
  flightStatusDays,
  resultOf,
} from "./flight_status_window";

const ROUTE = "/flight_status";

/**
 * How long a search waits before the loading layer is drawn, in milliseconds. Asked for ahead, the answer is often there by
 * then.
 */
const SOON = 100;

/** What people look for a flight by. */
export const FlightStatusTab = enumeration("FlightStatusTab", "cities", "flightNumber");
export type FlightStatusTab = ValueOf<typeof FlightStatusTab>;

const TAB_LINKS: Readonly<Record<FlightStatusTab, string>> = {
  cities: "Cities button Tab",
  flightNumber: "Flight Number Tab",
};

/** A question to the airline, with its answer once that is there. */
interface Search {
  readonly request: FlightStatusQuery;
  readonly days: readonly CalendarDay[];
  readonly run: Promise<FlightStatusResponse>;
  answer?: FlightStatusResponse;
}

/** What people look for, and the search for it. The day counts for both tabs. */
export class FlightStatusSearchCtrl extends LookUpCtrl {
  @observable accessor tab: FlightStatusTab = FlightStatusTab.cities;
  @observableRef accessor airports: RouteSelection = {};
  @observable accessor date: CalendarDay | undefined;
  @observable accessor flightNumber = "";
  /** Whether the answer takes so long that people should see that something goes on. */
  @observable accessor isLoading = false;
  /** The tabs on which people have tried to search. Their empty fields say what is missing. */
  readonly submitted = observable.set<FlightStatusTab>();
  readonly formKeys = { cities: new FormKey(), flightNumber: new FormKey() };
  /** The cities of the airports that were chosen, by their codes. */
  readonly #cities = new Map<string | undefined, string | undefined>();

  /** What was asked when a finger came down on the button. */
  #ahead: Search | undefined;
  #isSearching = false;

  override onStart(): void {
    this.keepEntries("tab", "airports", "date", "flightNumber");
    // Whoever comes back days later wants to know of another flight.
    if (this.date && !flightStatusDays().includes(this.date)) this.date = undefined;
  }

  override onReady(): void {
    void appNavigator.fetchAhead("/flight_result");
    // The results name the city of the phone.
    requestIdleCallback(phoneCity);
  }

  selectTab(tab: FlightStatusTab): void {
    this.tab = tab;
    for (const link of [TAB_LINKS[tab], ""]) trackPageViewAndLinkClick(ROUTE, link, { subSection: tab });
  }

  async pickAirport(end: RouteEnd): Promise<void> {
    const otherEnd = this.airports[end === "depart" ? "arrival" : "depart"]?.tag;
    const result = await openAirportSearch({ end, otherEnd, lists: "own" });
    if (!result || !("airport" in result)) return;
    const { airport } = result;
    this.#cities.set(airport.airportCode, airport.city);
    this.airports = { ...this.airports, [end]: selectAirport(airport) };
  }

  swapAirports(): void {
    trackPageViewAndLinkClick(ROUTE, "Swap Button", { subSection: FlightStatusTab.cities });
    this.airports = { depart: this.airports.arrival, arrival: this.airports.depart };
  }

  async pickDate(): Promise<void> {
    const days = flightStatusDays();
    const [day] =
      (await openDateCalendar({
        mode: CalendarMode.dataSingle,
        departure: this.date,
        firstDay: days[0],
        lastDay: days.at(-1),
        // Without a route, there are no fares to ask for.
        loadLowestFaresOnOpen: false,
      })) ?? [];
    if (day) this.date = day;
  }

  /** A finger rests on the button for a moment. In that time, the answer to a form that is filled in can be there. */
  askAhead(tab: FlightStatusTab): void {
    const { depart, arrival } = this.airports;
    const isFilled = tab === FlightStatusTab.cities ? depart && arrival : this.flightNumber;
    if (this.#isSearching || !this.date || !isFilled) return;
    const ahead = this.#ask(this.#queryOf(tab));
    this.#ahead = ahead;
    // An answer is soon too old, since flights don't stand as they did for long.
    this.after(2000, () => {
      if (this.#ahead === ahead) this.#ahead = undefined;
    });
    ahead.run.then(
      (answer) => {
        ahead.answer = answer;
      },
      // Whoever searches hears of a failure.
      () => {},
    );
  }

  async search(tab: FlightStatusTab): Promise<void> {
    this.submitted.add(tab);
    const { date } = this;
    if (this.#isSearching || !this.formKeys[tab].validate() || !date) return;
    trackPageViewAndLinkClick(ROUTE, "Search Button", { subSection: tab });
    const query = this.#queryOf(tab);
    const ahead = this.#ahead;
    this.#ahead = undefined;
    const isSame = JSON.stringify(ahead?.request) === JSON.stringify(query);
    const { request, days, run, answer: known } = (isSame && ahead) || this.#ask(query);
    this.#isSearching = true;
    const stopWaiting = this.after(SOON, () => {
      this.isLoading = true;
    });
    try {
      const answer = known ?? (await run);
      if (isEmpty(answer, days))
        return this.#tell(translate("flight_status_empty_listing"), ToastType.neutral);
      const cities = this.#citiesOf(request, answer);
      this.leadOn(() => {
        this.endLookUp();
        void appNavigator.open("/flight_result", {
          days,
          dateSelected: date,
          request,
          flightResponse: answer,
          ...cities,
        });
      });
    } catch (error) {
      if (this.signal.aborted) return;
      reportFailure(error);
      this.#tell(describeFailure(error).line, ToastType.error);
    } finally {
      stopWaiting();
      this.isLoading = false;
      this.#isSearching = false;
    }
  }

  #ask(request: FlightStatusQuery): Search {
    const days = flightStatusDays(this.date);
    return { request, days, run: fetchFlightStatusWindow(request, days, { signal: this.signal }) };
  }

  #queryOf(tab: FlightStatusTab): FlightStatusQuery {
    if (tab === FlightStatusTab.flightNumber) return flightNumberQuery(this.flightNumber);
    const { depart, arrival } = this.airports;
    return { carrierCode: "ZQ", origin: depart?.tag, destination: arrival?.tag };
  }

  /** The cities of a search. When it is for a flight number, only the flight itself knows them. */
  #citiesOf({ origin, destination }: FlightStatusQuery, { response = [] }: FlightStatusResponse) {
    const flight = response
      .flatMap(({ results = [] }) => results)
      .find((leg) => leg.origin && leg.destination);
    return {
      originCity: this.#cities.get(origin) ?? flight?.originCity,
      destCity: this.#cities.get(destination) ?? flight?.destinationCity,
    };
  }

  #tell(message: string, type: ToastType): void {
    this.showToaster({ message, type });
  }
}

/** Whether every day is known to have no flight. One without a result may have some. */
const isEmpty = (answer: FlightStatusResponse, days: readonly CalendarDay[]): boolean =>
  !answer.response?.length ||
  days.every((day) => {
    const result = resultOf(answer, days, day);
    return result && !result.results?.length;
  });
