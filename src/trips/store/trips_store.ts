import { reaction } from "mobx";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { memberTokens } from "#/core/http/member_tokens";
import { isObject, JsonObject } from "#/core/records";
import { reportAppError } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { isClosedOff } from "#/core/store/owner";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";
import { callAll } from "#/toolkit/call_all";
import { readTrip, type Trip } from "./trip";
import { unsubscribeTrip } from "./trip_notifications";

/** The stored trips. They are the phone's, since people also add trips by reference: `removeAccountTrips` leaves those. */
const storedTrips = sharedEntry(
  secureEntry("phone", "trips", "bookings", JsonObject),
  (trips) => !Object.keys(trips).length,
);

/**
 * What is stored, by booking reference: trips as `writeTrip` makes them, and whatever a web flow has handed over.
 */
export type StoredTrips = Map<string, unknown>;

/**
 * Whether somebody has added a trip while nobody was signed in. It stays on the phone, also when an account lists it later. Only
 * `updateTrips` notes this, so that no change can lose it.
 */
const isOfPhone = (trip: unknown): boolean => isObject(trip) && trip.isOfPhone === true;

const isOfAccount = (trip: unknown): boolean =>
  isObject(trip) &&
  (trip.stateType === "account-delete" || (trip.stateType === "account" && !isOfPhone(trip)));

/** An account's trips are there for its member alone, who may have to sign in again first. */
const isThere = ([, trip]: [string, unknown]): boolean => !isClosedOff() || !isOfAccount(trip);

/** The reading that is under way. After each change, half a dozen features ask at once. */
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
  const stored = Object.entries((await storedTrips.read()) ?? {}).filter(isThere);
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
  return storedTrips.update((before = {}) => {
    const all = Object.entries(before);
    const trips: StoredTrips = new Map(all.filter(isThere));
    change(trips);
    const isGuests = memberTokens.auth === undefined;
    const noted = [...trips].map(([key, trip]): [string, unknown] => {
      if (!isObject(trip)) return [key, trip];
      const stays = isOfPhone(before[key]) || (isGuests && trip.stateType === "manual");
      return [key, stays ? { ...trip, isOfPhone: true } : trip];
    });
    return Object.fromEntries([...all.filter((entry) => !isThere(entry)), ...noted]);
  });
}

const listeners = new Set<() => void>();

function tellListeners(): void {
  reading = undefined;
  callAll(listeners, (listener) => listener());
}

storedTrips.onStored(tellListeners);
reaction(isClosedOff, tellListeners);

/** Tells each time that there are other trips than before. The function returned ends the listening. */
export function onTripsStored(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * Leaves only what somebody added by reference or in a web flow, and what was there before the member. Whoever has the phone next hears
 * nothing of the others.
 */
export async function removeAccountTrips(): Promise<void> {
  reading = undefined;
  let removed: readonly Trip[] = [];
  await storedTrips.update((trips = {}) => {
    for (const trip of Object.values(trips))
      if (!isObject(trip)) reportAppError(`trip is not a map ${typeof trip}`, "", false);
    removed = Object.values(trips).flatMap((trip) => (isOfAccount(trip) && tryReadTrip(trip)) || []);
    return Object.fromEntries(
      Object.entries(trips)
        .filter(([, trip]) => !isOfAccount(trip))
        .map(([key, trip]) => [key, isOfPhone(trip) ? { ...(trip as object), stateType: "manual" } : trip]),
    );
  });
  for (const { bookingReference = "", lastName, notificationSubscribed } of removed)
    if (notificationSubscribed) void unsubscribeTrip(bookingReference, lastName);
}

export function tryReadTrip(value: unknown): Trip | undefined {
  try {
    return readTrip(value);
  } catch {
    return undefined;
  }
}

/** Puts the earliest trip first, after those without a date. */
export const compareTripsByDeparture = (one: Trip, other: Trip): number =>
  departureOf(one) - departureOf(other);

const departureOf = ({ bounds }: Trip): number =>
  parseApiDateTime(bounds?.[0]?.departure?.dateTime)?.getTime() ?? Number.MIN_SAFE_INTEGER;
