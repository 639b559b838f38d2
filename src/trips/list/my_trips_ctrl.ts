import { computed, observable, observableRef } from "mobx";
import { trackError } from "#/analytics/tracking";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { onBoardingPassesStored, readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { type ApiErrorMap, isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { reachInternet } from "#/core/http/connectivity";
import { describeFailure } from "#/core/http/describe_failure";
import { deepLinks, readLinkData } from "#/pages/navigation/deep_links";
import type { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { currentMinute } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { afterPicture } from "#/toolkit/use_first_picture";
import type { Trips } from "#/trips/refresh/refresh_trips";
import { isGone } from "#/trips/rules/trip_now";
import { completeBookings, completeLater } from "#/trips/store/store_trip_by_reference";
import { isComplete } from "#/trips/store/trip";
import { latestTripsChange } from "#/trips/store/trips_change";
import { onTripsStored, readTrips, updateTrips } from "#/trips/store/trips_store";
import { bringAccountTrips, fetchTrips } from "./bring_trips";
import { endedHolds, forgetHolds, noteHolds } from "./ended_holds";
import { textsOf } from "./trip_card_texts";
import { isWhole, listTrips, type TripEntry, type TripLists } from "./trip_lists";
import { type MyTripTabType, trackTripTap } from "./trip_tracking";

const ROUTE = "/my_trips";

/** How many coming trips are fetched and shown at first, and how many more at a time. */
const PAGE = 5;
const MOST_PAST = 10;

/** How long the trips count as fresh, in milliseconds. Whoever comes back sooner sees what the airline has just said. */
const PAUSE = 3 * 60_000;

const NO_NETWORK: ApiErrorMap = { source: "api", tag: "no_internet", code: "", message: "" };

/** The stored trips, as they are now. */
export class MyTripsCtrl extends BaseCtrl {
  @observable accessor tab: MyTripTabType = "upcoming";
  /** Whether a refresh has ended, well or not. */
  @observable accessor isLoaded = false;
  @observable accessor isLoadingMore = false;
  /** Why the last refresh didn't bring everything. */
  @observableRef accessor failure: unknown;
  @observableRef accessor boardingPasses: readonly BoardingPassGroup[] = [];
  @observableRef accessor #trips: Trips = new Map();
  @observable accessor #shown = PAGE;
  /** Summaries that nobody sees, since the airline couldn't be asked for the rest. "Load more" asks again. */
  @observableRef accessor #missed: readonly string[] = [];
  /** How often trips had to be refreshed, and how often that had been as the last refresh began. */
  @observable accessor #timesDue = 1;
  @observable accessor #timesDone = 0;
  #refreshedAt = 0;
  /** When the last refresh began that has brought everything. */
  @observable accessor #isKnownUntil = 0;
  readonly #refreshes = this.latestRun();
  readonly #navigation: MainNavigationCtrl;

  constructor(navigation: MainNavigationCtrl) {
    super();
    this.#navigation = navigation;
  }

  override onStart(): void {
    this.own(onTripsStored(() => void this.#readTrips()));
    this.own(onBoardingPassesStored(() => void this.#readBoardingPasses()));
    void this.#readTrips();
    void this.#readBoardingPasses();
    completeLater();
    this.watch(
      () => latestTripsChange.get(),
      (change) => {
        if (change.concerns(ROUTE)) this.#timesDue++;
      },
    );
    this.own(onNetworkChange((isUp) => isUp && this.#onReturn()));
    this.own(onForegroundChange((isBack) => isBack && this.#onReturn()));
    this.watch(
      () => this.#isChosen,
      (isChosen) => (isChosen ? this.#onReturn() : forgetHolds(this.endedHolds)),
    );
    // The count is watched: people may go and come back before anybody notices, so a flag would stay as it was.
    this.watch(
      () => (this.isInFront && this.#timesDue > this.#timesDone ? this.#timesDue : 0),
      this.#refreshIfDue,
    );
    // What is watched is worked out when the trips come, and not when people open the tab.
    this.watch(
      () => [...this.comingTrips, ...this.pastTrips].map(([, trip]) => textsOf(trip)),
      () => {},
    );
    // Only the airline knows whether a booking has been paid for in time.
    this.watch(
      () => endedHolds(this.#lists.coming, currentMinute()).length > this.endedHolds.length,
      (isUnsure) => isUnsure && this.#timesDue++,
    );
    this.watch(
      () => (this.isInFront && this.#isChosen ? this.comingTrips : []),
      (trips) => noteHolds(trips, Date.now()),
    );
    this.#refreshIfDue(this.isInFront ? this.#timesDue : 0);
    this.own(deepLinks.follow("manage_booking", (data) => this.#followLink(data)));
  }

  /** The coming trips, the next one first. */
  @computed get comingTrips(): readonly TripEntry[] {
    const now = currentMinute();
    return this.#lists.coming
      .slice(0, this.#shown)
      .filter((entry) => isWhole(entry[1], now) || this.endedHolds.includes(entry));
  }

  /** The bookings whose time to pay is over, by what the airline has said since. Until people leave the tab, they read so. */
  @computed get endedHolds(): readonly TripEntry[] {
    return endedHolds(this.#lists.coming, this.#isKnownUntil);
  }

  @computed get pastTrips(): readonly TripEntry[] {
    return this.#lists.past.slice(0, MOST_PAST);
  }

  @computed get hasMore(): boolean {
    return this.#lists.coming.length > this.#shown || this.#missed.length > 0;
  }

  /** Refreshes the trips for people who pull the list. */
  async refreshFromTop(): Promise<void> {
    this.#shown = PAGE;
    await this.refresh();
  }

  /** Refreshes the trips. Only the latest refresh goes on. */
  async refresh(): Promise<void> {
    const signal = this.#refreshes.start();
    this.#timesDone = this.#timesDue;
    this.#refreshedAt = Date.now();
    let failure: unknown;
    for (const bring of [bringAccountTrips, completeBookings, () => this.#fetchShown(signal)]) {
      await bring().catch((reason) => {
        failure ??= reason;
      });
      if (signal.aborted) return;
    }
    // Without trips, nobody may have been asked. Only with the internet can it be said that there are none.
    if (!failure && this.#isEmpty && !(await reachInternet())) failure = NO_NETWORK;
    if (signal.aborted) return;
    this.isLoaded = true;
    this.failure = failure;
    if (!failure) this.#isKnownUntil = this.#refreshedAt;
    if (failure && !this.#isEmpty) this.#tell(failure);
  }

  async loadMore(): Promise<void> {
    this.isLoadingMore = true;
    try {
      await this.#fetchNext(this.signal);
    } catch (failure) {
      this.#tell(failure);
    } finally {
      this.isLoadingMore = false;
    }
  }

  onTabChanged(index: number): void {
    this.tab = index ? "past" : "upcoming";
    trackTripTap(undefined, this.tab);
    this.#navigation.onMyTripsTabChanged(this.tab);
  }

  get #isChosen(): boolean {
    return this.#navigation.currentRoute === ROUTE;
  }

  @computed get #lists(): TripLists {
    return listTrips(this.#trips, currentMinute());
  }

  get #isEmpty(): boolean {
    return !this.comingTrips.length && !this.pastTrips.length;
  }

  async #readTrips(): Promise<void> {
    this.#trips = await readTrips();
  }

  async #readBoardingPasses(): Promise<void> {
    try {
      this.boardingPasses = await readStoredTabList();
    } catch (failure) {
      reportFailure(failure);
    }
  }

  /** Gates and times change while people are away. Without a network, nobody could be asked at all. */
  #onReturn(): void {
    const isOffline = isApiErrorMap(this.failure) && this.failure.tag === "no_internet";
    if (isOffline || Date.now() - this.#refreshedAt >= PAUSE) this.#timesDue++;
  }

  /** Refreshes the trips once people see the tab. */
  readonly #refreshIfDue = (timesDue: number): void => {
    if (!timesDue) return;
    const stop = this.own(
      afterPicture(() => {
        stop();
        void this.refresh();
      }),
    );
  };

  /** Fetches the trips in the list. Flown ones, too, but once: from then on, nothing changes about them. */
  async #fetchShown(signal: AbortSignal): Promise<void> {
    await this.#readTrips();
    const { coming, past, unseen } = this.#lists;
    await this.#fetch([...coming.slice(0, this.#shown), ...past, ...unseen], signal);
    const { bygone } = this.#lists;
    if (bygone.length)
      await updateTrips((stored) => {
        for (const [reference] of bygone) stored.delete(reference);
      });
    // Some bookings never become whole. Nobody should have to ask for more to see the first trip.
    while (!this.comingTrips.length && this.hasMore && !signal.aborted) await this.#fetchNext(signal);
  }

  async #fetchNext(signal: AbortSignal): Promise<void> {
    const { coming } = this.#lists;
    const missed = coming.slice(0, this.#shown).filter(([reference]) => this.#missed.includes(reference));
    const next = coming.slice(this.#shown, this.#shown + PAGE);
    this.#shown += PAGE;
    await this.#fetch([...missed, ...next], signal);
  }

  async #fetch(trips: readonly TripEntry[], signal: AbortSignal): Promise<void> {
    const [outcome] = await Promise.allSettled([fetchTrips(trips, signal)]);
    await this.#readTrips();
    const asked = new Set(outcome.status === "rejected" ? trips.map(([reference]) => reference) : []);
    this.#missed = this.#lists.coming.flatMap(([reference, trip]) =>
      asked.has(reference) && !isComplete(trip) && !isGone(trip) ? [reference] : [],
    );
    if (outcome.status === "rejected") throw outcome.reason;
  }

  #tell(failure: unknown): void {
    if (!this.isInFront) return;
    const message = describeFailure(failure).line;
    trackError(ROUTE, message, "UI Error");
    this.showToaster({ message, type: ToastType.error });
  }

  #followLink(data: string): void {
    const { pnrOrEticket, lastName } = readLinkData(data) ?? {};
    if (typeof pnrOrEticket !== "string" || typeof lastName !== "string") return;
    this.leadOn(() => void appNavigator.open("/manage_booking", { pnrOrEticket, lastName }), {
      orLater: true,
    });
  }
}
