import { parseApiDateTime } from "#/core/dates/date_texts";
import { isApiErrorMap } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { type Trip, writeTrip } from "./trip";
import { unsubscribeTrip, updateTripNotifications } from "./trip_notifications";
import { BOOKING_GONE, fetchTripByReference } from "./trips_service";
import { readTrips, type StoredTrips, tryReadTrip, updateTrips } from "./trips_store";

/** By booking reference. */
export type Trips = ReadonlyMap<string, Trip>;

interface Answer {
  trip?: Trip | undefined;
  /** The airline has no such booking any more. */
  isGone?: boolean;
}

interface Options {
  readonly signal?: AbortSignal;
  /** For trips that have none. */
  readonly lastName?: string | undefined;
}

/**
 * Asks the airline for stored trips and brings each up to date as soon as its answer is there, unless it has been deleted by
 * then. Answers with the first failure, if there was one. Rejects only when the phone can't store them.
 */
export async function refreshTrips(trips: Trips, { signal, lastName = "" }: Options = {}): Promise<unknown> {
  const service = createServiceClient("mobile");
  const answers = new Map<string, Answer>();
  let storing: Promise<void> | undefined;
  /** Together with all that come until the store is free: each change is encrypted, and whoever shows trips reads them anew. */
  const store = (reference: string, answer: Answer): Promise<void> => {
    answers.set(reference, answer);
    storing ??= updateTrips((stored) => {
      storing = undefined;
      for (const [reference, answer] of answers) applyAnswer(stored, reference, answer);
      answers.clear();
    });
    return storing;
  };
  const ask = async ([reference, trip]: [string, Trip]): Promise<unknown> => {
    const who = { lastName: trip.lastName ?? lastName };
    if (!who.lastName || !isAskedFor(trip)) return undefined;
    const answer: Answer = {};
    try {
      answer.trip = await fetchTripByReference(service, reference, who, signal);
    } catch (failure) {
      if (!isBookingGone(failure)) return failure;
      answer.isGone = true;
    }
    if (!signal?.aborted) await store(reference, answer);
    return undefined;
  };
  return (await Promise.all([...trips].map(ask))).find((failure) => failure !== undefined);
}

/** Has the phone hear of coming trips, and no more of flown ones. Whoever deletes a trip meanwhile hears no more of it, either. */
export async function refreshTripNotifications(references: Iterable<string>): Promise<void> {
  const stored = await readTrips();
  const before = [...references].flatMap((reference): [string, Trip][] => {
    const trip = stored.get(reference);
    return trip ? [[reference, trip]] : [];
  });
  const after = await updateTripNotifications(before.map(([, trip]) => trip));
  const orphans: Trip[] = [];
  await updateTrips((trips) => {
    for (const [place, [reference, { notificationSubscribed: was }]] of before.entries()) {
      const { notificationSubscribed } = after[place] ?? {};
      if (notificationSubscribed === was) continue;
      const trip = tryReadTrip(trips.get(reference));
      if (trip && trip.stateType !== "account-delete")
        trips.set(reference, writeTrip({ ...trip, notificationSubscribed }));
      else if (notificationSubscribed && after[place]) orphans.push(after[place]);
    }
  });
  for (const { bookingReference = "", lastName } of orphans) void unsubscribeTrip(bookingReference, lastName);
}

export const isBookingGone = (failure: unknown): boolean =>
  isApiErrorMap(failure) && failure.code === BOOKING_GONE;

/** Nothing changes any more about a booking that is gone, or has been fetched after its last flight. */
const isAskedFor = ({ isApiUpdateDisabled, isPastTrip }: Trip): boolean =>
  !isApiUpdateDisabled && !isPastTrip;

function applyAnswer(stored: StoredTrips, reference: string, { trip, isGone }: Answer): void {
  const before = tryReadTrip(stored.get(reference));
  if (!before || before.stateType === "account-delete") return;
  const { stateType, notificationSubscribed, isApiUpdateDisabled, lastName = trip?.lastName } = before;
  // Half an answer is worth less than what is there.
  const isWhole = trip?.flightType && (trip.bookingReference ?? reference) === reference;
  const newest = isWhole ? { ...trip, lastName, stateType, notificationSubscribed } : before;
  const isPastTrip = hasFlown(newest);
  stored.set(
    reference,
    writeTrip({ ...newest, isPastTrip, isApiUpdateDisabled: isGone || isApiUpdateDisabled }),
  );
}

export const lastDeparture = ({ bounds }: Trip): Date | undefined =>
  parseApiDateTime(bounds?.at(-1)?.segments?.at(-1)?.departure?.dateTime);

/** Whether the last flight has left, by its timetable. */
export function hasFlown(trip: Trip, now = Date.now()): boolean {
  const departure = lastDeparture(trip);
  return departure !== undefined && departure.getTime() < now;
}
