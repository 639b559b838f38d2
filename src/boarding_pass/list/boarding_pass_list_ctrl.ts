import { computed, observable, observableRef } from "mobx";
import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import {
  type BoardingPassTabs,
  isEnded,
  knownBoardingPassTabs,
  loadBoardingPassTabs,
  onBoardingPassesStored,
} from "#/boarding_pass/stored/boarding_pass_store";
import { departuresOf, placeOfNext } from "#/boarding_pass/stored/departure_times";
import { groupsWith, withEnds } from "#/boarding_pass/stored/merge_passes";
import { wantedPasses } from "#/boarding_pass/stored/wanted_passes_entry";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { appNavigator } from "#/toolkit/navigator";
import { endByTrip, isStillToLeave, newestDepartureOf } from "#/trips/rules/passes_by_trip";
import type { Trip } from "#/trips/store/trip";
import { onTripsStored, readTrips } from "#/trips/store/trips_store";

const ROUTE = "/boarding_pass";

export const BoardingPassTabType = enumeration("BoardingPassTabType", "upcoming", "past");
export type BoardingPassTabType = ValueOf<typeof BoardingPassTabType>;

const nameInReports = (tab: BoardingPassTabType): string => `${tab} boarding pass list`;

/** The stored passes, as they are now. */
export class BoardingPassListCtrl extends BaseCtrl {
  /** The stored passes. Nothing until they have been read. */
  @observableRef accessor #stored: BoardingPassTabs | undefined = knownBoardingPassTabs();
  @observableRef accessor #trips: ReadonlyMap<string, Trip> = new Map();
  /** Why the passes couldn't be read the last time. */
  @observable accessor failure: unknown;

  /** Whether people have checked in, but the phone hasn't got all their passes yet. */
  @observable accessor areOnTheirWay = false;

  override onStart(): void {
    this.own(wantedPasses.onStored(() => void this.#readWanted()));
    void this.#readWanted();
    this.own(onBoardingPassesStored(() => void this.load()));
    this.own(onTripsStored(() => void this.#readTrips()));
    void this.#readTrips();
    if (!this.#stored) void this.load();
    this.whenBack(() => void this.#askAboutPasses());
  }

  /** Asks check-in once people have the list before them. */
  override onReady(): void {
    void this.#askAboutPasses();
  }

  /** The passes as people look for them. Those of a late flight are still needed. */
  @computed get tabs(): BoardingPassTabs | undefined {
    if (!this.#stored) return undefined;
    const { upcoming, past } = this.#stored;
    const late = past.filter((group) => isStillToLeave(group, this.#trips));
    if (!late.length) return this.#stored;
    return { upcoming: [...late, ...upcoming], past: past.filter((group) => !late.includes(group)) };
  }

  /** Whether these passes lead nobody to the airport any more. People find them where they were, and read there why. */
  hasEnded(group: BoardingPassGroup): boolean {
    return isEnded(group) || endByTrip(group, this.#trips) !== undefined;
  }

  /** The day of the next departure, as the calendar at the airport shows it: "Sat, 02 Jan 2027". */
  dayOf(group: BoardingPassGroup): string {
    const [holding = group] = groupsWith([group], ({ end }) => end === undefined);
    const next = holding.boardingPasses?.[placeOfNext(departuresOf(holding))];
    const departure = (next && newestDepartureOf(next, this.#trips)) ?? next?.body?.departureDateTime;
    return formatParsedDateText(departure, "EEE, dd MMM yyyy");
  }

  async load(): Promise<void> {
    try {
      this.#stored = await loadBoardingPassTabs();
      this.failure = undefined;
    } catch (failure) {
      reportFailure(failure);
      this.failure = failure;
    }
  }

  async #askAboutPasses(): Promise<void> {
    const { askAboutPasses } = await import("#/boarding_pass/live/ask_about_passes");
    await askAboutPasses(this.signal).catch(reportFailure);
  }

  async #readWanted(): Promise<void> {
    const { journeys = [] } = (await wantedPasses.read()) ?? {};
    // Whoever is on standby may get no pass.
    this.areOnTheirWay = journeys.some(({ lostSeats }) => !lostSeats);
  }

  async #readTrips(): Promise<void> {
    this.#trips = await readTrips();
  }

  tellTab(index: number): void {
    trackButtonTap(nameInReports(index ? "past" : "upcoming"), ROUTE);
  }

  openPasses(group: BoardingPassGroup, tab: BoardingPassTabType): Promise<undefined> {
    const name = nameInReports(tab);
    trackPageViewAndLinkClick(ROUTE, tab === "past" ? "Boarding Pass Details" : name, { subSection: name });
    // What the list says holds on the page, too, until check-in has answered.
    const endNow = tab === "upcoming" ? endByTrip(group, this.#trips) : undefined;
    const refxBoardingPassData = withEnds([group], ({ end }) => end ?? endNow);
    return appNavigator.open("/boarding_pass_details_page", { refxBoardingPassData });
  }
}
