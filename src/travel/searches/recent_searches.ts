import * as v from "valibot";
import { hashOf } from "#/core/hash_of";
import { logDebug } from "#/core/report/app_log";
import { personalEntry } from "#/core/store/personal_entry";
import { cabinKey } from "#/travel/lists/cabins";
import { countAll } from "#/travel/lists/passenger_types";
import { codeOfTripType, TripType, tripTypeOfCode } from "#/travel/lists/trip_types";
import { FlightSearchInput, storedDay, writeFlightSearchInput } from "./flight_search";
import { type RecentSearch, type RecentSearchDisplay, RecentSearchList } from "./recent_search_records";

const storedSearches = personalEntry("flight_search", RecentSearchList);
const MOST = 5;
const A_DAY = 86_400_000;

/** The oldest comes first. What can't be read is forgotten. */
export const readRecentSearches = (): readonly RecentSearch[] => storedSearches.read()?.list ?? [];

export const writeRecentSearches = (list: readonly RecentSearch[]): Promise<boolean> =>
  storedSearches.write({ list: [...list] });

/** The searches without those whose journey began more than a day ago. */
export const pruneRecentSearches = (list: readonly RecentSearch[], now = Date.now()): RecentSearch[] =>
  list.filter(({ departDate }) => !(departDate && now - new Date(departDate).getTime() > A_DAY));

/** Keeps a search unless it is there already; then it also keeps its place. */
export async function saveRecentSearch(tripType: TripType, input: FlightSearchInput): Promise<void> {
  const stored = readRecentSearches();
  const data = writeFlightSearchInput(input);
  const hash = hashOf(data);
  const code = codeOfTripType(tripType);
  if (stored.some((other) => other.hash === hash && other.tripType.toLowerCase() === code)) return;
  const displayModel = describe(tripType, input);
  const { departDate } = displayModel;
  await writeRecentSearches([...makeRoom(stored), { tripType: code, departDate, displayModel, hash, data }]);
}

function makeRoom(stored: readonly RecentSearch[]): readonly RecentSearch[] {
  if (stored.length < MOST) return stored;
  const current = pruneRecentSearches(stored);
  return current.length < stored.length ? current : stored.slice(1 - MOST);
}

function describe(
  tripType: TripType,
  { paxAndCabinData, flightData }: FlightSearchInput,
): RecentSearchDisplay {
  const { ondInput, timeInputs } = flightData[0] ?? {};
  return {
    origin: ondInput?.depart?.display,
    dest: ondInput?.arrival?.display,
    departDate: storedDay(timeInputs?.dateFrom),
    ...(tripType === TripType.roundTrip && { returnDate: storedDay(timeInputs?.dateUntil) }),
    paxCount: countAll(paxAndCabinData.passenger),
    cabinClass: cabinKey(paxAndCabinData.cabinClass),
    ...(tripType === TripType.multiCity && { totalCities: flightData.length - 1 }),
  };
}

/** What a stored search was for; nothing when that can't be read. */
export function readSearchOf({ tripType, data }: RecentSearch) {
  const known = tripTypeOfCode(tripType);
  try {
    return known && { tripType: known, input: v.parse(FlightSearchInput, JSON.parse(data)) };
  } catch (error) {
    logDebug("A recent search can't be read", error);
    return undefined;
  }
}
