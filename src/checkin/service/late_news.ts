import type { CheckInJourney, CheckInJourneyElement } from "./records/journeys";

/** How long after a check-in the airline may not know it everywhere yet, in milliseconds. */
export const LATEST_NEWS = 60_000;

/** Until when journey elements may still be told as they were before. */
const awaited = new Map<string | undefined, number>();

export function awaitNewsOf(elements: readonly CheckInJourneyElement[]): void {
  for (const { journeyElementId } of elements) awaited.set(journeyElementId, performance.now() + LATEST_NEWS);
}

/** Awaits no late news any more, as when people cancel their check-in themselves. */
export const awaitNoNews = (): void => awaited.clear();

/** Notes who is known to be checked in: from now on, whatever is told of them counts. */
export function noteKnown(journeys: readonly CheckInJourney[]): void {
  for (const { journeyElementId, checkInStatus } of journeys.flatMap((journey) => journey.journeyElements))
    if (checkInStatus !== "notAccepted") awaited.delete(journeyElementId);
}

/** Whether an answer doesn't know yet that somebody is checked in. Then "not checked in" is no cancellation. */
export const isLate = ({ journeyElementId, checkInStatus }: CheckInJourneyElement): boolean =>
  checkInStatus === "notAccepted" && (awaited.get(journeyElementId) ?? 0) > performance.now();
