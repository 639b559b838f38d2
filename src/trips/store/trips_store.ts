import { parseApiDateTime } from "#/core/dates/date_texts";
import { isObject, JsonObject } from "#/core/records";
import { reportAppError } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";
import { readTrip, type Trip } from "./trip";

/** The phone's, since people also add trips by reference: `removeAccountTrips` leaves those. */
const storedTrips = sharedEntry(
  secureEntry("phone", "trips", "bookings", JsonObject),
  (trips) => !Object.keys(trips).length,
);

/**
 * What is stored, by booking reference: trips as `writeTrip` makes them, and whatever a web flow has handed over.
 */
export type StoredTrips = Map<string, unknown>;

/** After each change, half a dozen features ask at once. */
let reading: Promise<ReadonlyMap<string, Trip>> | undefined;

/** What was read last, with its text. A trip that is still the same stays the same object, so that nobody draws it anew. */
let known: ReadonlyMap<string, { readonly text: string; readonly trip: Trip | undefined }> = new Map();

/** All stored trips that can be read, the earliest departure first. */
export function readTrips(): Promise<ReadonlyMap<string, Trip>> {
  if (reading) return reading;
  const run = readStoredTrips().finally(() => {
    if (reading === run) reading = undefined;
  });
  reading = run;
  return run;
}

async function readStoredTrips(): Promise<ReadonlyMap<string, Trip>> {
  const stored = Object.entries((await storedTrips.read()) ?? {});
  const before = known;
  known = new Map(
    stored.map(([key, value]) => {
      const text = JSON.stringify(value);
      const last = before.get(key);
      return [key, last?.text === text ? last : { text, trip: tryReadTrip(value) }];
    }),
  );
  const trips = [...known].flatMap(([key, { trip }]): [string, Trip, number][] => {
    if (!trip) logDebug("A stored trip can't be read");
    return trip ? [[key, trip, departureOf(trip)]] : [];
  });
  trips.sort(([, , one], [, , other]) => one - other);
  return new Map(trips.map(([key, trip]) => [key, trip]));
}

/**
 * The only way to write trips. Fetch what you need first: `change` gets the trips as they are now, touches its own
 * entries and doesn't wait for anything. When it throws, everything stays as it was.
 */
export function updateTrips(change: (trips: StoredTrips) => void): Promise<void> {
  // Who asks from now on gets what is there afterwards.
  reading = undefined;
  return storedTrips.update((before) => {
    const trips: StoredTrips = new Map(Object.entries(before ?? {}));
    change(trips);
    return Object.fromEntries(trips);
  });
}

/** Tells each time that other trips are stored than before. The function returned ends the listening. */
export const onTripsStored = storedTrips.onStored;

/** Leaves only what somebody added by reference or in a web flow. */
export const removeAccountTrips = (): Promise<void> =>
  updateTrips((trips) => {
    for (const [key, value] of trips) {
      if (!isObject(value)) reportAppError(`trip is not a map ${typeof value}`, "", false);
      else if (value.stateType === "account" || value.stateType === "account-delete") trips.delete(key);
    }
  });

export function tryReadTrip(value: unknown): Trip | undefined {
  try {
    return readTrip(value);
  } catch {
    return undefined;
  }
}

/** The earliest first, after those without a date. */
export const compareTripsByDeparture = (one: Trip, other: Trip): number =>
  departureOf(one) - departureOf(other);

const departureOf = ({ bounds }: Trip): number =>
  parseApiDateTime(bounds?.[0]?.departure?.dateTime)?.getTime() ?? Number.MIN_SAFE_INTEGER;
