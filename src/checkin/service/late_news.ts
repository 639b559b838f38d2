import type { CheckInJourney, CheckInJourneyElement } from "./records/journeys";

/** In milliseconds. The airline has checked people in, and doesn't know it everywhere yet. */
export const LATEST_NEWS = 60_000;

/** Until when journey elements may still be told as they were before. */
const awaited = new Map<string | undefined, number>();

export function awaitNewsOf(elements: readonly CheckInJourneyElement[]): void {
  for (const { journeyElementId } of elements) awaited.set(journeyElementId, performance.now() + LATEST_NEWS);
}

/** People cancel it themselves. */
export const awaitNoNews = (): void => awaited.clear();

/** From now on, whatever is told of those who are checked in counts. */
export function noteKnown(journeys: readonly CheckInJourney[]): void {
  for (const { journeyElementId, checkInStatus } of journeys.flatMap((journey) => journey.journeyElements))
    if (checkInStatus !== "notAccepted") awaited.delete(journeyElementId);
}

/** "Not checked in" is no cancellation here: this answer doesn't know yet that they are. */
export const isLate = ({ journeyElementId, checkInStatus }: CheckInJourneyElement): boolean =>
  checkInStatus === "notAccepted" && (awaited.get(journeyElementId) ?? 0) > performance.now();
