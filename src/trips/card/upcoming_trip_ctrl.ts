import { computed, observable, observableRef } from "mobx";
import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import {
  compactStoredBoardingPasses,
  onBoardingPassesStored,
  readStoredTabList,
} from "#/boarding_pass/stored/boarding_pass_store";
import { countdownText } from "#/core/dates/countdown_text";
import { globalActions } from "#/core/global_actions";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { currentMinute } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { newestDeparture, refreshFlightStatus } from "#/trips/rules/flight_statuses";
import {
  boardingPassesFor,
  checkInAnnouncement,
  isCancelled,
  isCheckInOffered,
  isReplaced,
  isRescheduled,
} from "#/trips/rules/next_flight";
import { refreshTrips, type Trips } from "#/trips/store/refresh_trips";
import { currentTabRequest } from "#/trips/store/tab_navigation_request";
import { onTripsStored, readTrips } from "#/trips/store/trips_store";
import { flightLiveActivity, type LiveActivity, refreshFlightLiveActivity } from "./flight_live_activity";
import { chooseFlight, nextFlights, type ShownFlight } from "./next_flight_choice";
import { describeNextFlight, type NextFlightTexts } from "./next_flight_texts";

const ROUTE = "/home";

/** In ms. The airline isn't asked for the same twice within that time. */
const PAUSE = 11_000;

interface CardAction {
  readonly label: string;
  readonly run: () => unknown;
}

/** The next flight, as the home page shows it. It comes from what the phone knows, so it is there without a network, too. */
export class UpcomingTripCtrl extends BaseCtrl {
  readonly data = "home";
  @observableRef accessor #trips: Trips | undefined;
  @observableRef accessor #boardingPasses: readonly BoardingPassGroup[] = [];
  @observable accessor #shownId: string | undefined;
  readonly #asked = new Map<string, { readonly at: number; readonly answer: Promise<boolean> }>();

  override onStart(): void {
    this.own(onTripsStored(() => void this.#readTrips()));
    this.own(onBoardingPassesStored(() => void this.#readBoardingPasses()));
    this.watch(
      () => this.shown?.id,
      (id) => {
        this.#shownId = id;
      },
    );
    this.watch(
      () => this.isLoaded && JSON.stringify(this.#liveActivity ?? {}),
      () => void refreshFlightLiveActivity(this.#liveActivity).catch(reportFailure),
    );
    this.watch(
      () => currentTabRequest.get(),
      ({ from }) => {
        // What the airline said before may be wrong by now.
        if (from === "/manage_booking") this.#asked.clear();
      },
    );
    void this.#readTrips();
    void this.#readBoardingPasses();
  }

  /** The stored trips have been read. */
  get isLoaded(): boolean {
    return this.#trips !== undefined;
  }

  @computed get shown(): ShownFlight | undefined {
    return chooseFlight(this.#trips ?? new Map(), this.#shownId);
  }

  @computed get texts(): NextFlightTexts | undefined {
    return this.shown && describeNextFlight(this.shown.trip, this.shown.flight);
  }

  /** How long it is until the departure. */
  @computed get departureCountdownText(): string {
    const { flight } = this.shown ?? {};
    if (!flight || isCancelled(flight)) return "";
    const keys = {
      days: "home_departure_days_hours_minutes_desc",
      hours: "home_departure_hours_minutes_desc",
      minutes: "home_departure_minutes_desc",
    };
    return countdownText(newestDeparture(flight), keys, currentMinute());
  }

  @computed get announcement(): string {
    return this.shown && !isCancelled(this.shown.flight) ? checkInAnnouncement(this.shown) : "";
  }

  /** What to do next. */
  @computed get action(): CardAction | undefined {
    if (!this.shown) return undefined;
    const { reference, flight } = this.shown;
    const passes = boardingPassesFor(this.#boardingPasses, reference, flight);
    if (passes) return { label: translate("e_boarding_pass"), run: () => openBoardingPass(passes) };
    if (isReplaced(flight))
      return { label: translate("check_in_view_manage_booking"), run: () => this.#manageBooking() };
    if (isRescheduled(flight))
      return { label: translate("check_in_view_accept_new_time"), run: () => this.#manageBooking() };
    if (isCancelled(flight) || !isCheckInOffered(this.shown)) return undefined;
    return { label: translate("check_in_title"), run: () => this.#checkIn() };
  }

  /** Asks the airline how trip and flight stand. Meanwhile the old card stays. */
  async reload(): Promise<boolean> {
    void compactStoredBoardingPasses().catch(reportFailure);
    await this.#readTrips();
    const results = await this.#completeSummaries();
    const { shown } = this;
    if (shown) {
      const { reference, id, flight } = shown;
      const status = this.#ask(id, () => refreshFlightStatus(flight, this.signal));
      results.push(...(await Promise.all([this.#refreshTrip(reference), status])));
    }
    return !results.includes(false);
  }

  openTrip(): void {
    trackPageViewAndLinkClick(ROUTE, "Home");
    this.#manageBooking();
  }

  get #liveActivity(): LiveActivity | undefined {
    return this.shown && this.texts && flightLiveActivity(this.shown.flight, this.texts);
  }

  /** Those that leave before the flight shown: the first that becomes whole takes its place. */
  async #completeSummaries(): Promise<boolean[]> {
    const tried = new Map<string, boolean>();
    for (;;) {
      const next = nextFlights(this.#trips ?? new Map()).find(({ reference }) => !tried.has(reference));
      if (!next || next.trip.flightType) return [...tried.values()];
      tried.set(next.reference, await this.#refreshTrip(next.reference));
    }
  }

  #refreshTrip(reference: string): Promise<boolean> {
    return this.#ask(reference, async () => {
      const trip = this.#trips?.get(reference);
      const failure = trip && (await refreshTrips(new Map([[reference, trip]]), { signal: this.signal }));
      await this.#readTrips();
      if (failure) throw failure;
    });
  }

  /** Answers whether it worked. Who asks for the same soon after gets the same answer, unless it has never reached the airline. */
  #ask(what: string, work: () => Promise<void>): Promise<boolean> {
    const last = this.#asked.get(what);
    if (last && performance.now() - last.at < PAUSE) return last.answer;
    const answer = work().then(
      () => true,
      (failure) => {
        if (isApiErrorMap(failure) && failure.tag === "no_internet") this.#asked.delete(what);
        return this.signal.aborted;
      },
    );
    this.#asked.set(what, { at: performance.now(), answer });
    return answer;
  }

  async #readTrips(): Promise<void> {
    this.#trips = await readTrips();
  }

  async #readBoardingPasses(): Promise<void> {
    try {
      this.#boardingPasses = await readStoredTabList();
    } catch (failure) {
      reportFailure(failure);
    }
  }

  #manageBooking(): void {
    const { reference: pnrOrEticket, trip } = this.shown ?? {};
    void appNavigator.open("/manage_booking", { pnrOrEticket, lastName: trip?.lastName });
  }

  async #checkIn(): Promise<void> {
    const { reference = "", trip } = this.shown ?? {};
    trackButtonTap("Trip Card Check In", ROUTE);
    await globalActions["upgrade:callOffers"]?.(reference, trip?.lastName ?? "", undefined, true);
  }
}

function openBoardingPass(passes: BoardingPassGroup): void {
  trackButtonTap("Trip Card Boarding Pass", ROUTE);
  void appNavigator.open("/boarding_pass_details_page", { refxBoardingPassData: [passes] });
}
