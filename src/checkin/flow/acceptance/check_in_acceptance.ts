import { acceptCheckIn } from "#/checkin/service/journey_calls";
import type { CheckInAcceptanceResult } from "#/checkin/service/records/acceptance";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { isObject } from "#/core/records";
import { readErrorCode } from "#/travel/failures/error_codes";

/** Nobody could be checked in, and trying again at once won't help. */
class NotAcceptedError extends Error {
  override readonly name = "NotAcceptedError";
}

/** Checks in everybody of a journey. What has worked isn't done again, whatever got lost on the way. */
export class CheckInAcceptance {
  /** The airline has said so, but the journey hasn't been read since. */
  hasWorked = false;
  /** The airline's answer got lost. */
  #isUncertain = false;
  #allowsExtras = false;

  /** Answers whether people may choose extras now. `readJourney` asks the airline for the journey as it is. */
  async run(known: CheckInJourney, readJourney: () => Promise<CheckInJourney>): Promise<boolean> {
    const journey = this.#isUncertain ? await readJourney() : known;
    this.#isUncertain = false;
    if (!this.hasWorked) {
      const { journeyConfigurations } = isCheckedIn(journey) ? journey : await this.#accept(journey.id);
      this.#allowsExtras = journeyConfigurations?.enableAncillaryService === true;
      this.hasWorked = true;
    }
    await readJourney();
    this.hasWorked = false;
    return this.#allowsExtras;
  }

  async #accept(journeyId = ""): Promise<CheckInAcceptanceResult> {
    try {
      const { data } = await acceptCheckIn(journeyId);
      if (!data.accepted && !data.checkedIn.length) throw new NotAcceptedError("nobody is checked in");
      return data;
    } catch (failure) {
      this.#isUncertain = isConnectionLost(failure);
      throw failure;
    }
  }
}

export const isConnectionLost = (failure: unknown): boolean =>
  isObject(failure) &&
  (failure.tag === "no_internet" || failure.tag === "timeout") &&
  readErrorCode(failure) === undefined;

/** Everybody, on all flights. Staff get on standby, which the airline doesn't count as accepted. */
function isCheckedIn({ acceptance, journeyElements }: CheckInJourney): boolean {
  const isDone = journeyElements.every(
    ({ checkInStatus }) => checkInStatus === "accepted" || checkInStatus === "standBy",
  );
  return (acceptance?.isAccepted && !acceptance.isPartial) || (journeyElements.length > 0 && isDone);
}
