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
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { hasJustFlown, refreshTrips, type Trips, unsureFlights } from "#/trips/refresh/refresh_trips";
import { flightNow } from "#/trips/rules/flight_now";
import { hasFlown, isDenied, isGone, type NextStep, type TripState, tripState } from "#/trips/rules/trip_now";
import { flightKey, refreshFlightStatuses } from "#/trips/store/flight_statuses";
import { isComplete } from "#/trips/store/trip";
import { latestTripsChange } from "#/trips/store/trips_change";
import { onTripsStored, readTrips } from "#/trips/store/trips_store";
import { checkInAnnouncementText } from "./check_in_announcement";
import { flightLiveActivity, type LiveActivity, refreshFlightLiveActivity } from "./flight_live_activity";
import { canBeShown, chooseFlight, nextFlights, type ShownFlight } from "./next_flight_choice";
import { describeNextFlight, type NextFlightTexts } from "./next_flight_texts";

const ROUTE = "/home";

/** How long the airline isn't asked for the same twice, in milliseconds. */
const PAUSE = 11_000;

const stepLabels: Readonly<Record<NextStep, string>> = {
  "choose another flight": "check_in_view_manage_booking",
  "manage the booking": "my_trips_manage_booking_title",
  "accept the new time": "check_in_view_accept_new_time",
  "show the pass": "e_boarding_pass",
  "check in": "check_in_title",
};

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
  #hasAsked = false;
  readonly #asked = new Map<string, { readonly at: number; readonly answer: Promise<boolean> }>();

  override onStart(): void {
    this.own(onTripsStored(() => void this.#readTrips()));
    this.own(onBoardingPassesStored(() => void this.#readBoardingPasses()));
    this.watch(
      () => this.shown?.id,
      (id) => {
        this.#shownId = id;
        // People shouldn't have to pull to hear how another flight stands. The first one is asked for with all else.
        if (this.#hasAsked) void this.#refreshStatus();
      },
    );
    this.watch(
      () => this.isLoaded && JSON.stringify(this.#liveActivity ?? {}),
      () => void refreshFlightLiveActivity(this.#liveActivity).catch(reportFailure),
    );
    this.watch(
      () => latestTripsChange.get(),
      ({ from }) => {
        // What the airline said before may be wrong by now.
        if (from === "/manage_booking") this.#asked.clear();
      },
    );
    void this.#readTrips();
    void this.#readBoardingPasses();
  }

  /** Whether the stored trips have been read. */
  get isLoaded(): boolean {
    return this.#trips !== undefined;
  }

  @computed get shown(): ShownFlight | undefined {
    return chooseFlight(this.#trips ?? new Map(), this.#shownId);
  }

  @computed get texts(): NextFlightTexts | undefined {
    return this.shown && describeNextFlight(this.shown.trip, this.shown.flight);
  }

  @computed get #state(): TripState | undefined {
    return this.shown && tripState(this.shown, this.#boardingPasses);
  }

  /** How long it is until the departure. */
  @computed get departureCountdownText(): string {
    const { shown } = this;
    const { departure, isCancelled } = shown ? flightNow(shown.flight) : {};
    if (isCancelled || (shown && isGone(shown.trip))) return "";
    const keys = {
      days: "home_departure_days_hours_minutes_desc",
      hours: "home_departure_hours_minutes_desc",
      minutes: "home_departure_minutes_desc",
    };
    return countdownText(departure, keys, currentMinute());
  }

  @computed get checkInAnnouncement(): string {
    if (this.shown && isDenied(this.shown.trip)) return ownText`We can't find this booking at the moment`;
    return this.#state ? checkInAnnouncementText(this.#state) : "";
  }

  /** What to do next. */
  @computed get action(): CardAction | undefined {
    const { step } = this.#state ?? {};
    return step && { label: translate(stepLabels[step]), run: () => this.#take(step) };
  }

  /** Asks the airline how trip and flight stand. Meanwhile the old card stays. */
  async reload(): Promise<boolean> {
    void compactStoredBoardingPasses().catch(reportFailure);
    await this.#readTrips();
    this.#hasAsked = true;
    const status = this.#refreshStatus();
    const trips = await Promise.all([this.#refreshDoubtful(), this.#refreshNext()]);
    return ![...trips.flat(), await status, await this.#refreshStatus()].includes(false);
  }

  openTrip(): void {
    trackPageViewAndLinkClick(ROUTE, "Home");
    this.#openTripManageBooking();
  }

  get #liveActivity(): LiveActivity | undefined {
    const { shown, texts } = this;
    return shown && texts && this.#state && flightLiveActivity(shown.flight, this.#state, texts);
  }

  /**
   * Asks again for trips that are gone, about which the airline may have been wrong, and for those whose last flight people may
   * have missed.
   */
  #refreshDoubtful(): Promise<boolean[]> {
    const doubtful = [...(this.#trips ?? [])].filter(
      ([, trip]) =>
        (isGone(trip) ? !hasFlown(trip) : hasJustFlown(trip)) && trip.stateType !== "account-delete",
    );
    return Promise.all(doubtful.map(([reference]) => this.#refreshTrip(reference)));
  }

  /**
   * Asks for the trip shown, and before that for the summaries of those that leave earlier. When it is gone, the next one takes
   * its place.
   */
  async #refreshNext(): Promise<boolean[]> {
    const tried = new Map<string, boolean>();
    for (;;) {
      const next = nextFlights(this.#trips ?? new Map()).find(
        ({ reference, trip }) => isComplete(trip) || !tried.has(reference),
      );
      if (!next || tried.has(next.reference)) return [...tried.values()];
      tried.set(next.reference, await this.#refreshTrip(next.reference));
    }
  }

  /**
   * Asks how the flight stands that comes first, be its trip complete or not, and those that may be late. Answers whether it
   * worked.
   */
  async #refreshStatus(): Promise<boolean> {
    const trips = [...(this.#trips ?? new Map<string, never>())].filter(([, trip]) => canBeShown(trip));
    const flights = trips.flatMap(([, trip]) => unsureFlights(trip));
    const next = this.shown ?? nextFlights(this.#trips ?? new Map())[0];
    if (next) flights.push(next.flight);
    const results = [...new Set(flights)].map((flight) =>
      this.#ask(flightKey(flight), () => refreshFlightStatuses([flight], this.signal)),
    );
    return !(await Promise.all(results)).includes(false);
  }

  #refreshTrip(reference: string): Promise<boolean> {
    return this.#ask(reference, async () => {
      const trip = this.#trips?.get(reference);
      const failure = trip && (await refreshTrips(new Map([[reference, trip]]), { signal: this.signal }));
      await this.#readTrips();
      if (failure) throw failure;
    });
  }

  /**
   * Does some work that asks the airline, and answers whether it worked. Who asks for the same soon after gets the same answer,
   * unless it has never reached the airline.
   */
  #ask(what: string, work: () => Promise<void>): Promise<boolean> {
    const last = this.#asked.get(what);
    // While a phone sleeps, only the date goes on. People may set it back.
    if (last && Math.abs(Date.now() - last.at) < PAUSE) return last.answer;
    const answer = work().then(
      () => true,
      (failure) => {
        if (isApiErrorMap(failure) && failure.tag === "no_internet") this.#asked.delete(what);
        return this.signal.aborted;
      },
    );
    this.#asked.set(what, { at: Date.now(), answer });
    return answer;
  }

  async #readTrips(): Promise<void> {
    const trips = await readTrips();
    // Trips of a member go with the sign-out, and come back as summaries with the next sign-in.
    for (const reference of this.#trips?.keys() ?? [])
      if (!trips.has(reference)) this.#asked.delete(reference);
    this.#trips = trips;
  }

  async #readBoardingPasses(): Promise<void> {
    try {
      this.#boardingPasses = await readStoredTabList();
    } catch (failure) {
      reportFailure(failure);
    }
  }

  #openTripManageBooking(): void {
    const { reference: pnrOrEticket, trip } = this.shown ?? {};
    void appNavigator.open("/manage_booking", { pnrOrEticket, lastName: trip?.lastName });
  }

  #take(step: NextStep): unknown {
    const { passes } = this.#state ?? {};
    if (step === "check in") return this.#startTripCheckIn();
    if (step === "show the pass") return passes && openTripBoardingPass(passes);
    return this.#openTripManageBooking();
  }

  async #startTripCheckIn(): Promise<void> {
    const { reference = "", trip } = this.shown ?? {};
    trackButtonTap("Trip Card Check In", ROUTE);
    await globalActions["upgrade:callOffers"]?.(reference, trip?.lastName ?? "", undefined, true);
  }
}

function openTripBoardingPass(passes: BoardingPassGroup): void {
  trackButtonTap("Trip Card Boarding Pass", ROUTE);
  void appNavigator.open("/boarding_pass_details_page", { refxBoardingPassData: [passes] });
}
