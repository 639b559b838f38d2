import { observable } from "mobx";
import { keepPasses } from "#/boarding_pass/stored/keep_passes";
import { checkInPayments } from "#/checkin/extras/payment/check_in_payments";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { getUnpaidItems } from "#/checkin/service/journey_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { LatestRun } from "#/toolkit/latest_run";
import {
  checkedInIds,
  type JourneyBoardingState,
  type JourneyState,
  type JourneyUnpaidState,
  mayHaveDocuments,
  mayHaveUnpaidItems,
} from "./rules/journey_states";

/** What those who are checked in still have to pay, and which passes they have. Each is asked for by itself and can fail alone. */
export class UnpaidAndPasses {
  // The answers by the id of the journey. Without an entry, the answer isn't there yet.
  readonly #unpaid = observable.map<string, JourneyUnpaidState>(undefined, { deep: false });
  readonly #passes = observable.map<string, JourneyBoardingState>(undefined, { deep: false });
  readonly #loads: LatestRun;

  constructor(loads: LatestRun) {
    this.#loads = loads;
  }

  unpaidOf({ id = "" }: CheckInJourney): JourneyUnpaidState | undefined {
    return this.#unpaid.get(id);
  }

  passesOf({ id = "" }: CheckInJourney): JourneyBoardingState | undefined {
    return this.#passes.get(id);
  }

  /** Asks for these journeys. Their answers take the place of those before. */
  async load(journeys: readonly CheckInJourney[]): Promise<void> {
    const signal = this.#loads.start();
    this.#unpaid.clear();
    this.#passes.clear();
    await Promise.all(
      journeys.flatMap((journey) => [this.#loadUnpaid(journey, signal), this.#loadPasses(journey, signal)]),
    );
  }

  /** Asks again for what has failed of a journey. */
  async reload(journey: CheckInJourney, wanted: { unpaid: boolean; passes: boolean }): Promise<void> {
    const { signal } = this.#loads;
    await Promise.all([
      wanted.unpaid && this.#loadUnpaid(journey, signal),
      wanted.passes && this.#loadPasses(journey, signal),
    ]);
  }

  #loadUnpaid(journey: CheckInJourney, signal: AbortSignal): Promise<void> {
    const ask = async (id: string) => checkInPayments.dueOf((await getUnpaidItems(id, signal)).data, journey);
    const isWanted = mayHaveUnpaidItems(journey, Date.now());
    return loadState(this.#unpaid, journey, isWanted && ask, "check_in_journey_error_load_unpaid", signal);
  }

  #loadPasses(journey: CheckInJourney, signal: AbortSignal): Promise<void> {
    const ask = async (id: string) => {
      const { data } = await getBoardingPasses(id, signal);
      // Somebody may have been checked in elsewhere.
      keepPasses(data);
      return boardingDocumentStatusOf(data, checkedInIds(journey));
    };
    const isWanted = mayHaveDocuments(journey);
    return loadState(this.#passes, journey, isWanted && ask, "check_in_journey_error_load_boarding", signal);
  }
}

/**
 * Asks for one answer and notes how it stands. Without `ask`, there is nothing to ask for. `failureKey` is for a failure that
 * has no text of its own.
 */
async function loadState<Value>(
  states: Map<string, JourneyState<Value>>,
  { id = "" }: CheckInJourney,
  ask: false | ((id: string) => Promise<Value | undefined>),
  failureKey: string,
  signal: AbortSignal,
): Promise<void> {
  states.delete(id);
  try {
    const value = ask && id ? await ask(id) : undefined;
    if (!signal.aborted) states.set(id, { value });
  } catch (failure) {
    if (signal.aborted) return;
    const { description } = mapCheckInError(failure, "/check_in_journey_selection", {
      withoutCode: { descKey: failureKey },
      defaultDescription: failureKey,
    });
    states.set(id, { failure: description });
  }
}
