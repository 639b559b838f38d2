import { computed, observable, observableRef } from "mobx";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { lacksItems } from "#/core/records";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import type { ArgumentsOf } from "#/toolkit/routes";
import { ToastType } from "#/toolkit/toaster";
import type { FlightStatusLeg } from "#/trips/store/flight_status";
import { phoneCity } from "./flight_status_texts";
import { fetchFlightStatusWindow, resultOf } from "./flight_status_window";

type SearchResult = ArgumentsOf<"/flight_result">;

/** How long a day counts as new, in milliseconds. */
const PAUSE = 60_000;

/** One of the five days: not asked for yet, loading, failed, or its flights. */
export class FlightDay {
  @observableRef accessor flights: readonly FlightStatusLeg[] | undefined;
  @observableRef accessor failure: unknown;
  @observable accessor isLoading = false;
  /** When the airline was last asked. Nothing after a failure. */
  askedAt = 0;

  constructor(readonly date: CalendarDay) {}
}

/** From where to where the flights of a day go. */
interface RouteShown {
  readonly origin: string | undefined;
  readonly destination: string | undefined;
  readonly originCity: string | undefined;
  readonly destinationCity: string | undefined;
}

/** What a search has found, day by day. */
export class FlightResultCtrl extends BaseCtrl {
  readonly days: readonly FlightDay[];
  @observable accessor selectedDay: number;
  readonly phoneCity = phoneCity();
  readonly #search: SearchResult;

  constructor(search: SearchResult) {
    super();
    this.#search = search;
    const { days, dateSelected, flightResponse } = search;
    this.days = days.map((date) => {
      const day = new FlightDay(date);
      const result = resultOf(flightResponse, days, date);
      if (result) {
        day.flights = result.results ?? [];
        day.askedAt = Date.now();
      }
      return day;
    });
    this.selectedDay = Math.max(0, days.indexOf(dateSelected));
  }

  override onStart(): void {
    this.selectDay(this.selectedDay);
    // Whoever comes back after hours may read "On time" of a flight that has been cancelled.
    this.whenBack(() => this.selectDay(this.selectedDay));
  }

  /** A message that they have tapped may have told people that the flight is cancelled. */
  override onShownAgain(): void {
    this.selectDay(this.selectedDay);
  }

  /** A search by route keeps its route on each day. One by number has that of the day's flight. */
  @computed get route(): RouteShown | undefined {
    const { request, originCity, destCity } = this.#search;
    const { origin, destination } = request;
    if (origin && destination) return { origin, destination, originCity, destinationCity: destCity };
    const flight = this.days[this.selectedDay]?.flights?.[0];
    return (
      flight && {
        origin: flight.origin,
        destination: flight.destination,
        originCity: flight.originCity ?? originCity,
        destinationCity: flight.destinationCity ?? destCity,
      }
    );
  }

  selectDay(place: number): void {
    this.selectedDay = place;
    const day = this.days[place];
    if (day && !day.failure && Date.now() - day.askedAt >= PAUSE) void this.load(day);
  }

  /** Loads a day's flights. What was there before stays until the new answer, and when there is none. */
  async load(day: FlightDay): Promise<void> {
    if (day.isLoading) return;
    const { request, days } = this.#search;
    day.isLoading = true;
    day.askedAt = Date.now();
    try {
      const answer = await fetchFlightStatusWindow(request, days, { only: [day.date], signal: this.signal });
      const result = resultOf(answer, days, day.date);
      // A day that had flights doesn't lose them to an answer that says nothing of them.
      if (!result?.results && (day.flights?.length || (!result && lacksItems(answer.response))))
        throw new Error("The flights of the day can't be read");
      day.flights = result?.results ?? [];
      day.failure = undefined;
    } catch (error) {
      if (this.signal.aborted) return;
      reportFailure(error);
      day.askedAt = 0;
      if (day.flights) this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
      else day.failure = error;
    } finally {
      day.isLoading = false;
    }
  }
}
