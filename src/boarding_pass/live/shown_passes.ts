import { action, observable, observableRef } from "mobx";
import type { PassengerPassItem } from "#/boarding_pass/rules/flight_pass_groups";
import type { BoardingPassGroup, PassEnd } from "#/boarding_pass/stored/boarding_pass_records";
import { identitiesIn } from "#/boarding_pass/stored/merge_passes";
import { holdsSince } from "#/boarding_pass/stored/pass_news";
import { endOf } from "#/boarding_pass/stored/passes_by_check_in";
import type { JourneyNews } from "#/checkin/service/journey_news";
import {
  type FetchedJourney,
  isSameShown,
  refreshedFlight,
  type ShownFlight,
  shownFlights,
} from "./rules/refreshed_flights";

/** The passes on a page, which change while people look at them. */
export class ShownPasses {
  @observableRef accessor flights: readonly ShownFlight[];
  readonly #ends = observable.map<PassengerPassItem, PassEnd>(undefined, { deep: false });
  /** When check-in was asked for a pass, as `performance.now()` has it. Nothing for those that the phone had before. */
  readonly #askedAt = new WeakMap<PassengerPassItem, number>();
  /** What there was before the last refresh, and what has come since. */
  #before: readonly ShownFlight[];
  #fetched: readonly FetchedJourney[] = [];
  #news: JourneyNews | undefined;

  constructor(flights: readonly ShownFlight[], askedAt?: number) {
    this.flights = flights;
    this.#before = flights;
    for (const pass of this.#passes) if (pass.identity.end) this.#ends.set(pass, pass.identity.end);
    this.#noteTime(flights, askedAt);
  }

  /** Why a pass doesn't hold any more, if so. */
  endOf(pass: PassengerPassItem): PassEnd | undefined {
    return this.#ends.get(pass);
  }

  get hasEnded(): boolean {
    return this.#passes.some((pass) => this.#ends.has(pass));
  }

  get journeys(): readonly FetchedJourney[] {
    return [...new Set(this.flights.flatMap(({ journeys = [] }) => journeys))];
  }

  beginRefresh(): void {
    this.#before = this.flights;
    this.#fetched = [];
    this.#news = undefined;
  }

  /** Takes a journey as check-in has it now. `news` are about the booking. */
  take(journey: FetchedJourney, askedAt: number, news?: JourneyNews): void {
    this.#noteTime(journey.groups, askedAt);
    this.#fetched = [...this.#fetched, journey];
    this.#news = news;
    this.#show();
  }

  /** What check-in has said at that time, whoever has asked. The phone may have held other passes of the same connections. */
  @action heed(news: JourneyNews, askedAt: number, stored: readonly BoardingPassGroup[]): void {
    const held = [...this.#passes.map(({ identity }) => identity), ...identitiesIn(stored)];
    for (const pass of this.#passes) {
      const { identity } = pass;
      const isNewer = (this.#askedAt.get(pass) ?? 0) > askedAt || holdsSince(identity, askedAt);
      const end = isNewer ? undefined : endOf(identity, news, held);
      if (end) this.#ends.set(pass, end);
    }
    this.#show();
  }

  get #passes(): readonly PassengerPassItem[] {
    return this.flights.flatMap(({ passengers }) => passengers);
  }

  #noteTime(flights: readonly ShownFlight[], askedAt: number | undefined): void {
    if (askedAt === undefined) return;
    for (const pass of flights.flatMap(({ passengers }) => passengers)) this.#askedAt.set(pass, askedAt);
  }

  /** Shows what there is now. What comes for one flight draws no other anew. */
  #show(): void {
    const refreshed = this.#before.map((flight) => refreshedFlight(flight, this.#fetched, this.#news));
    const flights = shownFlights(refreshed, this.#fetched, (pass) => this.#ends.get(pass) === "moved");
    this.flights = flights.map((flight) => {
      const known = this.flights.find(({ flightKey }) => flightKey === flight.flightKey);
      return known && isSameShown(known, flight) ? known : flight;
    });
  }
}
