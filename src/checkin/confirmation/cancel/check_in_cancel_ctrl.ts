import { action, observable, observableRef } from "mobx";
import { dropCancelledPasses } from "#/boarding_pass/stored/keep_passes";
import { fetchWantedPasses, wantPasses } from "#/boarding_pass/stored/wanted_passes";
import { openCheckInItinerary } from "#/checkin/journeys/itinerary/open_check_in_itinerary";
import { hasStatus } from "#/checkin/journeys/rules/journey_items";
import { answerIn, type JourneyState } from "#/checkin/journeys/rules/journey_states";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { LOAD_FAILED, mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { cancelCheckIn, getJourneyDetails } from "#/checkin/service/journey_calls";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { settleChange } from "#/checkin/service/settle_change";
import { reportFailure } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./cancel_built_in_texts";
import {
  buildCancelPassengerRows,
  type CancelPassengerRow,
  travelerIdsIn,
  withoutCheckInOf,
} from "./cancel_rows";

addBuiltInTexts(texts);

const ROUTE = "/check_in_cancel";

/** Takes people out of check-in again. */
export class CheckInCancelCtrl extends BaseCtrl {
  readonly journey: CheckInJourney;
  readonly rows: readonly CancelPassengerRow[];
  /** The rows of those whose check-in has been cancelled. */
  @observableRef accessor cancelled: readonly CancelPassengerRow[] | undefined;
  readonly work = this.oneAtATime<"cancelling", { readonly text: string }>((failure) => ({
    text: mapCheckInError(failure, ROUTE, { withoutCode: LOAD_FAILED }).description,
  }));
  /** The passes, which tell the status of the flight. */
  @observableRef accessor passesState: JourneyState<DspBoardingPassResponse> | undefined;
  /** Ids of travellers. In a map, a tick redraws its own row only. */
  readonly #chosen = observable.map<string, true>();

  constructor(journey: CheckInJourney) {
    super();
    this.journey = journey;
    this.rows = buildCancelPassengerRows(journey);
  }

  override onReady(): void {
    void this.#loadBoardingPasses();
  }

  override onBack(): boolean {
    if (this.cancelled) this.#returnToJourneySelection();
    return this.work.current !== undefined || this.cancelled !== undefined;
  }

  isChosen({ travelerId }: CancelPassengerRow): boolean {
    return this.#chosen.has(travelerId);
  }

  get hasChosen(): boolean {
    return this.#chosen.size > 0;
  }

  @action toggleRowSelection({ travelerId }: CancelPassengerRow): void {
    if (!this.#chosen.delete(travelerId)) this.#chosen.set(travelerId, true);
  }

  exit(): void {
    trackCheckInAction("Exit Cancel Check-in Button click", ROUTE);
    this.#returnToJourneySelection();
  }

  openItinerary(): void {
    void openCheckInItinerary(this.journey, answerIn(this.passesState));
  }

  /**
   * Cancels the check-in of those who are chosen. It runs to its end, whatever becomes of the page: no pass may stay that isn't
   * valid any more.
   */
  async cancelSelected(): Promise<void> {
    const chosen = this.rows.filter((row) => this.isChosen(row));
    if (!chosen.length) return;
    await this.work.run("cancelling", async () => {
      await this.#cancel(chosen);
      await this.#removeCancelledStoredBoardingPasses(chosen);
      trackCheckInAction("Cancel Check-in", ROUTE);
      this.cancelled = chosen;
    });
  }

  /**
   * Cancels by how the journey is now. Others may have checked in since the page was opened, or an earlier try has worked and
   * its answer got lost.
   */
  async #cancel(chosen: readonly CancelPassengerRow[]): Promise<void> {
    const { id = "" } = this.journey;
    const ids = travelerIdsIn(chosen);
    const isChosen = ({ travelerId = "" }: { readonly travelerId?: string | undefined }) =>
      ids.includes(travelerId);
    const isDone = ({ journeyElements }: CheckInJourney) =>
      !hasStatus(journeyElements.filter(isChosen), "accepted", "standBy");
    const { data: journey } = await getJourneyDetails(id);
    if (isDone(journey)) return;
    const staying = buildCancelPassengerRows(journey).filter((row) => !isChosen(row));
    // Whatever becomes of the answer and of the app, the phone will hear who is still checked in.
    await wantPasses(journey);
    await settleChange(
      async () => {
        await cancelCheckIn(id, travelerIdsIn(staying));
        return true;
      },
      async () => isDone((await getJourneyDetails(id)).data) || undefined,
    ).finally(() => void fetchWantedPasses());
  }

  /**
   * Takes the passes of cancelled people from the phone. They are cancelled all the same when the phone can't do it. But people
   * have to know.
   */
  async #removeCancelledStoredBoardingPasses(cancelled: readonly CancelPassengerRow[]): Promise<void> {
    const journey = withoutCheckInOf(this.journey, travelerIdsIn(cancelled));
    try {
      await dropCancelledPasses({ journeys: [journey], isWhole: false });
    } catch (failure) {
      reportFailure(failure);
      this.work.failure = { text: translate("check_in_cancel_passes_left") };
    }
  }

  async #loadBoardingPasses(): Promise<void> {
    try {
      const { data } = await getBoardingPasses(this.journey.id ?? "", this.signal);
      this.passesState = { value: data };
    } catch (failure) {
      if (this.signal.aborted) return;
      logDebug("error parse", failure);
      this.passesState = { failure: "" };
    }
  }

  /** The pages between show people who aren't checked in any more. */
  #returnToJourneySelection(): void {
    appNavigator.closeUntil("/check_in_journey_selection");
  }
}
