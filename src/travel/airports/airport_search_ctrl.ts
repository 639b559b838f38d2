import { action, computed, observable, observableRef } from "mobx";
import { describeFailure } from "#/core/http/describe_failure";
import { lacksItems } from "#/core/records";
import { isAborted } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { TripType } from "#/travel/lists/trip_types";
import type { RouteEnd } from "#/travel/searches/flight_search";
import type { RecentSearch } from "#/travel/searches/recent_search_records";
import {
  pruneRecentSearches,
  readRecentSearches,
  readSearchOf,
  writeRecentSearches,
} from "#/travel/searches/recent_searches";
import { refreshNames } from "#/travel/searches/refresh_names";
import { fetchOndAirports } from "./airport_calls";
import { filterOndAirportsByCategory, splitOndAirportsByCategory } from "./airport_lists";
import type { OndAirport, OndAirportsResponse } from "./airports";
import type { Position } from "./distance";
import { filterAirports, searchedText } from "./filter_airports";
import { pickNearestAirports } from "./nearest_airports";

export interface AirportSearchArgs {
  /** The end of the route to choose. */
  readonly end: RouteEnd;
  /** The code of the airport at the other end. Only airports that go with that one are offered. */
  readonly otherEnd?: string | undefined;
  /**
   * The lists to show: the own network and, below it, the partners'; or one list of the airports for journeys to several
   * cities.
   */
  readonly lists: "own" | "own and partners" | "several cities";
  readonly showsRecentSearches?: boolean;
  /** The kinds of recent searches to show. All others are left out. */
  readonly tripTypes?: readonly TripType[];
  /** Finds where people are. Without an answer, no airports around them are shown. */
  readonly locate?: () => Promise<Position | undefined>;
}

/** The choice that a search for an airport ends with. */
export type AirportSearchResult = { readonly airport: OndAirport } | { readonly recent: RecentSearch };

interface AirportBlock {
  /** The key of the block's heading. */
  readonly heading?: string;
  readonly airports: readonly OndAirport[];
}

export class AirportSearchCtrl extends BaseCtrl {
  readonly end: RouteEnd;
  /** Whether recent searches are offered, as in a choice for a booking. */
  readonly showsRecentSearches: boolean;
  @observable accessor query = "";
  @observable accessor isLoading = false;
  /** What people read when the airports can't be loaded. */
  @observable accessor failure = "";
  /** The searches made before, the newest first. */
  @observableRef accessor recentSearches: readonly RecentSearch[] = [];
  @observableRef accessor nearest: readonly OndAirport[] = [];
  @observableRef accessor lists: readonly AirportBlock[] = [];
  readonly #args: AirportSearchArgs;

  constructor(args: AirportSearchArgs) {
    super();
    this.#args = args;
    this.end = args.end;
    this.showsRecentSearches = args.showsRecentSearches ?? false;
  }

  /** Loads the airports. Recent searches need no network. */
  override onStart(): void {
    if (this.showsRecentSearches) this.#showRecent(pruneRecentSearches(readRecentSearches()));
    void this.load();
  }

  /** The airports that match what was typed. */
  @computed get found(): readonly AirportBlock[] {
    return this.lists
      .map((list) => ({ ...list, airports: filterAirports(list.airports, this.query) }))
      .filter(({ airports }) => airports.length > 0);
  }

  /** Reads all airports once, so that the first letter finds them sooner. */
  readonly lookAhead = (): void => {
    for (const { airports } of this.lists) airports.forEach(searchedText);
  };

  async load(): Promise<void> {
    this.isLoading = true;
    this.failure = "";
    try {
      const { end, otherEnd } = this.#args;
      const ends = end === "depart" ? { destination: otherEnd } : { origin: otherEnd };
      const answer = await fetchOndAirports(ends, this.signal);
      const airports = answer[this.#side];
      if (!airports?.length && lacksItems(airports)) throw new Error("No airport can be read");
      this.#take(answer);
      await this.#findNearest();
    } catch (error) {
      if (isAborted(error)) return;
      logDebug("failed to get ond list", error);
      this.failure = describeFailure(error).line;
    } finally {
      this.isLoading = false;
    }
  }

  choose(result: AirportSearchResult): void {
    this.closePage(result);
  }

  get #side(): keyof OndAirportsResponse {
    return this.end === "depart" ? "origins" : "destinations";
  }

  @action #take(answer: OndAirportsResponse): void {
    const { lists } = this.#args;
    const side = this.#side;
    if (lists === "several cities") {
      this.lists = [{ airports: filterOndAirportsByCategory(answer, "multicity")[side] }];
    } else {
      const { zqFlight, codeShare } = splitOndAirportsByCategory(answer);
      const partners = { heading: "airport_search_other_header", airports: codeShare[side] };
      this.lists = [
        { heading: "airport_search_dovrania_header", airports: zqFlight[side] },
        ...(lists === "own and partners" ? [partners] : []),
      ];
    }
    this.isLoading = false;
    this.#renameRecent();
  }

  /** Renames the places of recent searches after a change of language. */
  #renameRecent(): void {
    if (!this.recentSearches.length) return;
    const airports = this.lists.flatMap((list) => list.airports);
    const old = readRecentSearches();
    const renamed = old.map((recent) => refreshNames(recent, airports));
    if (renamed.every((recent, place) => recent === old[place])) return;
    // The place of a search among the others. By its new names, it may be the same as another.
    const placeOf = ({ tripType, hash }: RecentSearch) =>
      renamed.findIndex((other) => other.tripType === tripType && other.hash === hash);
    const current = pruneRecentSearches(renamed.filter((recent, place) => placeOf(recent) === place));
    void writeRecentSearches(current);
    this.#showRecent(current);
  }

  #showRecent(stored: readonly RecentSearch[]): void {
    const { tripTypes = TripType.values } = this.#args;
    const isOffered = (recent: RecentSearch) => {
      const { origin, dest } = recent.displayModel;
      const search = readSearchOf(recent);
      return Boolean(origin && dest && search && tripTypes.includes(search.tripType));
    };
    this.recentSearches = stored.filter(isOffered).reverse();
  }

  async #findNearest(): Promise<void> {
    if (this.end !== "depart") return;
    const position = await this.#args.locate?.();
    if (!position) return;
    const airports = this.lists.flatMap((list) => list.airports);
    this.nearest = pickNearestAirports(
      position,
      airports.filter(({ latitude }) => latitude),
    );
  }
}
