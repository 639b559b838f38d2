import { observable, observableRef } from "mobx";
import { fetchWantedPasses, wantPasses } from "#/boarding_pass/stored/wanted_passes";
import type { CheckInSeatUpdateResponse } from "#/checkin/extras/seats/records/check_in_seat_map";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { getJourneyDetails } from "#/checkin/service/journey_calls";
import type { CheckInFlight, CheckInJourney } from "#/checkin/service/records/journeys";
import { isUnknown, settleChange } from "#/checkin/service/settle_change";
import { ask } from "#/design/base/panels/ask";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { withColon } from "#/design/base/texts/with_colon";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { readErrorCode } from "#/travel/failures/error_codes";
import { assignSeats, getSeatMap } from "./calls/seat_calls";
import { CheckInSeatMapState } from "./check_in_seat_map_state";
import { isSeatSelectionBlocked } from "./rules/seat_flights";
import { applySeatUpdate, haveSeats, refusedSeats } from "./rules/seat_updates";
import {
  JUST_TAKEN,
  NOT_AVAILABLE,
  reportUiError,
  SEAT_SELECTION,
  trackConfirmSeat,
  trackFlightView,
  trackSeatsAddedToCart,
} from "./seat_selection_tracking";

/** What people see of the flight in sight. */
type FlightContent =
  | { readonly kind: "loading" }
  /** Another airline flies there, so there is no seat map. */
  | { readonly kind: "unavailable" }
  | { readonly kind: "failed"; readonly message: string; readonly canRetry: boolean }
  | { readonly kind: "ready"; readonly seats: CheckInSeatMapState };

/** The code that says that somebody else has got a seat first. */
const SEAT_GONE = 700027;

/** Seats for the travellers of a journey, flight by flight. What people choose is sent when they go on. */
export class CheckInSeatSelectionCtrl extends BaseCtrl {
  @observable accessor flightInSight = 0;
  @observableRef accessor content: FlightContent = { kind: "loading" };
  readonly work = this.oneAtATime<"changing seats">((failure) => {
    const { title, description } = mapCheckInError(failure, SEAT_SELECTION);
    this.leadOn(
      () => (isUnknown(failure) ? this.#offerToLook(title, description) : showUpdateError(description)),
      {
        orLater: true,
      },
    );
  });
  /** The page's own journey. Whoever has opened it reads theirs again. */
  @observableRef accessor journey: CheckInJourney;
  readonly #loading = this.latestRun();
  /** Whether an answer got lost, so that others may have these seats than the ones known here. */
  #isJourneyOld = false;

  constructor(journey: CheckInJourney) {
    super();
    this.journey = journey;
  }

  override onStart(): void {
    if (isSeatSelectionBlocked(this.#flight)) reportUiError(NOT_AVAILABLE);
    void this.loadFlight();
  }

  override onBack(): boolean {
    return this.work.current !== undefined;
  }

  get isLastFlight(): boolean {
    return this.flightInSight >= this.journey.flights.length - 1;
  }

  get #flight(): CheckInFlight | undefined {
    return this.journey.flights[this.flightInSight];
  }

  /** Goes back to the flight before. What has been chosen on this one and not confirmed is gone. */
  showPreviousFlight(): void {
    if (!this.work.current) this.#showFlight(this.flightInSight - 1);
  }

  async goOn(): Promise<void> {
    if (this.work.current) return;
    trackConfirmSeat(this.journey, this.flightInSight);
    const seats = this.content.kind === "ready" ? this.content.seats : undefined;
    let isDone = true;
    if (seats && (this.#isJourneyOld || seats.changes.length)) {
      isDone = false;
      await this.work.run("changing seats", async () => {
        isDone = await this.#confirmSeats(seats);
      });
    }
    // The next flight waits until the loading layer goes: it couldn't take the focus from it.
    if (!isDone) return;
    if (this.isLastFlight) this.leadOn(() => this.closePage(true), { orLater: true });
    else this.#showFlight(this.flightInSight + 1);
  }

  #showFlight(flight: number): void {
    this.flightInSight = flight;
    trackFlightView(this.journey, flight);
    if (isSeatSelectionBlocked(this.#flight)) reportUiError(NOT_AVAILABLE);
    void this.loadFlight();
  }

  async loadFlight(): Promise<void> {
    const signal = this.#loading.start();
    const flight = this.#flight;
    if (isSeatSelectionBlocked(flight)) {
      this.content = { kind: "unavailable" };
      return;
    }
    this.content = { kind: "loading" };
    try {
      const { id: flightId = "" } = flight ?? {};
      const [map] = await Promise.all([
        getSeatMap(this.#journeyId, flightId, signal),
        this.#readOldJourney(signal),
      ]);
      const seats = new CheckInSeatMapState(flightId, map, () => this.journey);
      if (!signal.aborted) this.content = { kind: "ready", seats };
    } catch (failure) {
      if (signal.aborted) return;
      const { description } = mapCheckInError(failure, SEAT_SELECTION, {
        defaultDescription: "check_in_seat_selection_seat_map_error",
      });
      // What the airline has a text for isn't over in a moment.
      const canRetry = !hasTranslation(`dsp_error_desc_${readErrorCode(failure)}`);
      this.content = { kind: "failed", message: description, canRetry };
    }
  }

  /** Tells the airline of the seats chosen. Answers whether everybody has theirs. */
  async #confirmSeats(seats: CheckInSeatMapState): Promise<boolean> {
    await this.#readOldJourney(this.signal);
    const { changes } = seats;
    if (!changes.length) return true;
    const { id: flightId = "" } = this.#flight ?? {};
    this.#isJourneyOld = true;
    // Whatever becomes of the answer, the passes have to name the new seats.
    await wantPasses(this.journey);
    const answer = await settleChange<CheckInSeatUpdateResponse | "as asked">(
      () => assignSeats(this.#journeyId, { flightId, seatSelections: changes }),
      async () => {
        await this.#readOldJourney(this.signal);
        return haveSeats(this.journey, flightId, changes) ? "as asked" : undefined;
      },
    ).finally(() => void fetchWantedPasses());
    if (answer === "as asked") {
      seats.endChoices([]);
      return true;
    }
    const { data, warnings = [] } = answer;
    const updates = data.seats ?? [];
    this.#isJourneyOld = changes.some(
      (asked) => !updates.some(({ travelerId }) => travelerId === asked.travelerId),
    );
    const isGone = warnings.some(({ code }) => code === SEAT_GONE);
    const refused = isGone ? refusedSeats(changes, updates) : [];
    this.journey = applySeatUpdate(this.journey, flightId, updates);
    seats.endChoices(refused);
    trackSeatsAddedToCart(
      updates.filter(({ currentSeat }) =>
        changes.some((asked) => asked.seatNumber === currentSeat?.seatNumber),
      ),
    );
    if (!isGone) return true;
    reportUiError(JUST_TAKEN);
    const text = translate(JUST_TAKEN);
    const message = refused.length ? `${withColon(refused.join(", "))} ${text}` : text;
    this.leadOn(() => showUpdateError(message), { orLater: true });
    return false;
  }

  /** Offers people to see where they sit, when nobody knows whether they have the new seat. */
  async #offerToLook(title = "", message: string): Promise<void> {
    const no = translate("check_in_seat_selection_seat_update_button");
    if (await ask({ title, message, yes: ownText`See where you sit`, no })) await this.loadFlight();
  }

  async #readOldJourney(signal: AbortSignal): Promise<void> {
    if (!this.#isJourneyOld) return;
    this.journey = (await getJourneyDetails(this.#journeyId, signal)).data;
    this.#isJourneyOld = false;
  }

  get #journeyId(): string {
    return this.journey.id ?? "";
  }
}

const showUpdateError = (message: string): Promise<unknown> =>
  ask({
    title: translate("check_in_seat_selection_seat_update_error_title"),
    message,
    yes: translate("check_in_seat_selection_seat_update_button"),
  });
