import { buildGroupsFromStored } from "#/boarding_pass/rules/flight_pass_groups";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { departuresOf, isLongPastGroup } from "#/boarding_pass/stored/departure_times";
import { keepPasses } from "#/boarding_pass/stored/keep_passes";
import { isCheckingIn } from "#/boarding_pass/stored/wanted_passes";
import { fetchPasses, findJourneys } from "./calls/live_calls";
import { neededJourneys } from "./rules/refreshed_flights";

/**
 * Whether the flight of these passes has just left by its time. It may be late, or people have missed it and go by another one.
 */
export function mayBeNeeded(group: BoardingPassGroup, now = Date.now()): boolean {
  const departures = departuresOf(group);
  return (
    departures.some(Boolean) &&
    departures.every((departure) => !departure || departure.getTime() < now) &&
    !isLongPastGroup(departures, now)
  );
}

/**
 * Asks check-in about passes of which the phone can't tell whether they are still needed. What is new gets stored, and what has taken
 * their place. Answers whether all could be asked for.
 */
export async function askAboutPasses(
  stored: readonly BoardingPassGroup[],
  signal: AbortSignal | undefined,
): Promise<boolean> {
  let isDone = true;
  for (const booking of new Set(stored.map(({ pnr }) => pnr))) {
    if (signal?.aborted || isCheckingIn()) return false;
    const flights = buildGroupsFromStored(stored.filter(({ pnr }) => pnr === booking));
    // An infant's name finds no booking.
    const traveller = flights
      .flatMap(({ passengers }) => passengers)
      .find(({ card }) => card.seatText !== "INF");
    if (!traveller) continue;
    const news = await findJourneys(traveller.card, signal);
    if (!news) isDone = false;
    for (const { id = "" } of news ? neededJourneys(flights, news) : []) {
      const passes = await fetchPasses(id, signal);
      if (passes) keepPasses(passes);
    }
  }
  return isDone && !signal?.aborted;
}
