import { buildGroupsFromStored } from "#/boarding_pass/rules/flight_pass_groups";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { readAllPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { departuresOf, isLongPastGroup } from "#/boarding_pass/stored/departure_times";
import { keepPasses } from "#/boarding_pass/stored/keep_passes";
import { isCheckingIn } from "#/boarding_pass/stored/wanted_passes";
import { memoryEntry } from "#/core/store/memory_entry";
import { segmentsOf, type Trip } from "#/trips/store/trip";
import { readTrips } from "#/trips/store/trips_store";
import { fetchPasses, findJourneys } from "./calls/live_calls";
import { neededJourneys } from "./rules/refreshed_flights";

interface Question {
  readonly at: number;
  /** The flights of the booking by then, as far as the phone knew them. */
  readonly flights: string;
}

/** When check-in was last asked about the passes of each booking. Nothing after a failure. */
const lastAsked = memoryEntry<Readonly<Record<string, Question | undefined>>>("phone", "passes_asked_about");

/**
 * How long check-in isn't asked again, in milliseconds. People who come back sooner see what they have seen, unless the booking has other
 * flights by now: they may have chosen them a moment ago.
 */
const PAUSE = 3 * 60_000;

/**
 * Asks check-in about the passes on the phone, or only those of one booking: people may have lost their seat, or go by another flight. What
 * has ended is noted, and what is new gets stored. Of flights that are long past, nothing changes any more.
 */
export async function askAboutPasses(signal: AbortSignal | undefined, only?: string): Promise<void> {
  const stored = (await readAllPasses()).filter((group) => {
    const departures = departuresOf(group);
    return departures.some(Boolean) && !isLongPastGroup(departures);
  });
  const bookings = new Set(stored.map(bookingOf).filter((booking) => !only || booking === only));
  const trips = await readTrips();
  for (const booking of bookings) {
    const flights = describeFlights(trips.get(booking));
    const last = lastAsked.read()?.[booking];
    if (last && last.flights === flights && Date.now() - last.at < PAUSE) continue;
    lastAsked.write({ ...lastAsked.read(), [booking]: { at: Date.now(), flights } });
    const isDone = await askAbout(
      stored.filter((group) => bookingOf(group) === booking),
      signal,
    );
    if (!isDone) lastAsked.write({ ...lastAsked.read(), [booking]: undefined });
  }
}

const describeFlights = (trip: Trip | undefined): string =>
  JSON.stringify(
    segmentsOf(trip).map(({ departure, arrival, flightDesignator, flightStatus }) => [
      departure?.airportCode,
      departure?.dateTime,
      arrival?.airportCode,
      flightDesignator?.marketing?.flightNumber,
      flightStatus,
    ]),
  );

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
