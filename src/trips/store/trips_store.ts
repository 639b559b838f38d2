import { parseApiDateTime } from "#/core/dates/date_texts";
import { isObject } from "#/core/records";
import { reportAppError } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { readSecureValue, readSecureValueToChange, writeSecureValue } from "#/core/store/secure_store";
import { callAll } from "#/toolkit/call_all";
import { readTrip, type Trip } from "./trip";

/**
 * What is stored, by booking reference: trips as `writeTrip` makes them, and whatever a web flow has handed over.
 */
export type StoredTrips = Map<string, unknown>;

/** All stored trips that can be read, the earliest departure first. */
export async function readTrips(): Promise<ReadonlyMap<string, Trip>> {
  await lastChange;
  const trips = [...readMap(await readSecureValue("trips", "bookings"))].flatMap(
    ([key, value]): [string, Trip][] => {
      const trip = tryReadTrip(value);
      if (!trip) logDebug(`Stored trip ${key} can't be read`);
      return trip ? [[key, trip]] : [];
    },
  );
  return new Map(trips.sort(([, one], [, other]) => compareTripsByDeparture(one, other)));
}

/**
 * The only way to write trips. Fetch what you need first: `change` gets the trips as they are now, touches its own
 * entries and doesn't wait for anything. When it throws, everything stays as it was.
 */
export function updateTrips(change: (trips: StoredTrips) => void): Promise<void> {
  const made = lastChange.then(async () => {
    const before = await readSecureValueToChange("trips", "bookings");
    const trips = readMap(before);
    change(trips);
    const after = JSON.stringify(Object.fromEntries(trips));
    if (after === (before || "{}")) return;
    await writeSecureValue("trips", "bookings", after);
    callAll(listeners, (listener) => listener());
  });
  lastChange = made.catch(() => {});
  return made;
}

let lastChange: Promise<void> = Promise.resolve();

const listeners = new Set<() => void>();

/** Tells each time that other trips are stored than before. The function returned ends the listening. */
export function onTripsStored(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Leaves only what somebody added by reference or in a web flow. */
export const removeAccountTrips = (): Promise<void> =>
  updateTrips((trips) => {
    for (const [key, value] of trips) {
      if (!isObject(value)) reportAppError(`trip is not a map ${typeof value}`, "", false);
      else if (value.stateType === "account" || value.stateType === "account-delete") trips.delete(key);
    }
  });

/** What isn't a map at all is of use to nobody, and must not keep new trips out for ever. */
function readMap(text: string | undefined): StoredTrips {
  try {
    const trips: unknown = JSON.parse(text || "{}");
    if (isObject(trips)) return new Map(Object.entries(trips));
  } catch {}
  reportAppError("The stored trips are not a map", "", false);
  return new Map();
}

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
