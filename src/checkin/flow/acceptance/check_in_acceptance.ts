import { fetchWantedPasses, wantPasses } from "#/boarding_pass/stored/wanted_passes";
import { acceptCheckIn } from "#/checkin/service/journey_calls";
import { awaitNewsOf, LATEST_NEWS } from "#/checkin/service/late_news";
import { type CheckInJourney, isWhollyCheckedIn } from "#/checkin/service/records/journeys";
import { isUnknown, settleChange } from "#/checkin/service/settle_change";

/** How long the airline may take to check people in, in milliseconds. A gateway gives up long before that. */
const LONGEST_CHECK_IN = 5 * 60_000;

/** Says that nobody could be checked in, and that trying again at once won't help. */
class NotAcceptedError extends Error {
  override readonly name = "NotAcceptedError";
}

/** Checks in everybody of a journey. What has worked isn't done again, whatever got lost on the way. */
export class CheckInAcceptance {
  /** Whether the airline has said that people are checked in, but the journey hasn't been read since. */
  hasWorked = false;
  /** Whether the airline's answer got lost, or it may still be at it. */
  isUncertain = false;
  #allowsExtras = false;

  /** Checks people in. Answers whether they may choose extras now. `readJourney` asks the airline for the journey as it is. */
  async run(known: CheckInJourney, readJourney: () => Promise<CheckInJourney>): Promise<boolean> {
    const journey = this.isUncertain ? await readJourney() : known;
    this.isUncertain = false;
    if (!this.hasWorked) {
      const { journeyConfigurations } = await this.#accept(journey, readJourney);
      this.#allowsExtras = journeyConfigurations?.enableAncillaryService === true;
      this.hasWorked = true;
    }
    await readJourney();
    this.hasWorked = false;
    return this.#allowsExtras;
  }

  /**
   * Checks people in. Whatever becomes of the answer and of the app, the phone will have the passes of all who are checked in.
   */
  async #accept(
    known: CheckInJourney,
    readJourney: () => Promise<CheckInJourney>,
  ): Promise<Pick<CheckInJourney, "journeyConfigurations">> {
    await wantPasses(known, LONGEST_CHECK_IN);
    let hasEnded = false;
    try {
      const ended = isWhollyCheckedIn(known)
        ? known
        : await this.#send(known, readJourney).catch(async (refusal) => {
            // Another phone may have been first.
            const journey = isUnknown(refusal) ? undefined : await readJourney().catch(() => undefined);
            if (journey && isWhollyCheckedIn(journey)) return journey;
            throw refusal;
          });
      hasEnded = true;
      return ended;
    } finally {
      void (hasEnded ? wantPasses(known, LATEST_NEWS) : Promise.resolve()).then(fetchWantedPasses);
    }
  }

  #send(
    known: CheckInJourney,
    readJourney: () => Promise<CheckInJourney>,
  ): Promise<Pick<CheckInJourney, "journeyConfigurations">> {
    return settleChange<Pick<CheckInJourney, "journeyConfigurations">>(
      async () => {
        const { data } = await acceptCheckIn(known.id ?? "");
        if (!data.accepted && !data.checkedIn.length) throw new NotAcceptedError("nobody is checked in");
        awaitNewsOf(
          known.journeyElements.filter(({ travelerId = "" }) => data.checkedIn.includes(travelerId)),
        );
        return data;
      },
      async () => {
        // Should the check-in be under way still, the next try looks first, too.
        this.isUncertain = true;
        const journey = await readJourney();
        return countCheckedIn(journey) > countCheckedIn(known) ? journey : undefined;
      },
    );
  }
}

const countCheckedIn = ({ journeyElements }: CheckInJourney): number =>
  journeyElements.filter(({ checkInStatus }) => checkInStatus === "accepted" || checkInStatus === "standBy")
    .length;
