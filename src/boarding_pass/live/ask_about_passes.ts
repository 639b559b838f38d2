import { buildGroupsFromStored } from "#/boarding_pass/rules/flight_pass_groups";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { readAllPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { departuresOf, isLongPastGroup } from "#/boarding_pass/stored/departure_times";
import { keepPasses } from "#/boarding_pass/stored/keep_passes";
import { isCheckingIn } from "#/boarding_pass/stored/wanted_passes";
import { memoryEntry } from "#/core/store/memory_entry";
import { fetchPasses, findJourneys } from "./calls/live_calls";
import { neededJourneys } from "./rules/refreshed_flights";

/** When check-in was last asked about the passes of each booking. Nothing after a failure. */
const askedAt = memoryEntry<Readonly<Record<string, number>>>("phone", "passes_asked_about_at");

/** How long check-in isn't asked again, in milliseconds. People who come back sooner see what they have seen. */
const PAUSE = 3 * 60_000;

/**
 * Asks check-in about the passes on the phone, or only those of one booking: people may have lost their seat, or go by another flight. What
 * has ended goes, and what is new gets stored. Of flights that are long past, nothing changes any more.
 */
export async function askAboutPasses(signal: AbortSignal | undefined, only?: string): Promise<void> {
  const stored = (await readAllPasses()).filter((group) => {
    const departures = departuresOf(group);
    return departures.some(Boolean) && !isLongPastGroup(departures);
  });
  const bookings = new Set(stored.map(bookingOf).filter((booking) => !only || booking === only));
  for (const booking of bookings) {
    if (Date.now() - (askedAt.read()?.[booking] ?? 0) < PAUSE) continue;
    askedAt.write({ ...askedAt.read(), [booking]: Date.now() });
    const isDone = await askAbout(
      stored.filter((group) => bookingOf(group) === booking),
      signal,
    );
    if (!isDone) askedAt.write({ ...askedAt.read(), [booking]: 0 });
  }
}

const bookingOf = ({ pnr, boardingPasses = [] }: BoardingPassGroup): string =>
  boardingPasses.find(({ bodyAdditional }) => bodyAdditional?.recloc)?.bodyAdditional?.recloc ?? pnr ?? "";

/** Answers whether all could be asked for. */
async function askAbout(
  groups: readonly BoardingPassGroup[],
  signal: AbortSignal | undefined,
): Promise<boolean> {
  if (signal?.aborted || isCheckingIn()) return false;
  const flights = buildGroupsFromStored(groups);
  // An infant's name finds no booking.
  const traveller = flights
    .flatMap(({ passengers }) => passengers)
    .find(({ card }) => card.seatText !== "INF");
  if (!traveller) return true;
  const news = await findJourneys(traveller.card, signal);
  for (const { id = "" } of news ? neededJourneys(flights, news) : []) {
    const passes = await fetchPasses(id, signal);
    if (passes) keepPasses(passes);
  }
  return news !== undefined && !signal?.aborted;
}
