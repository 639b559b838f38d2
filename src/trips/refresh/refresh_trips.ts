import { createServiceClient } from "#/core/http/api_services";
import { onSignedOut } from "#/member/session/session_events";
import { flightNow, MAY_RETURN } from "#/trips/rules/flight_now";
import { flightsOf, hasFlown, isGone, lastFlightOf, nextFlightOf } from "#/trips/rules/trip_now";
import { refreshFlightStatuses, withStatuses } from "#/trips/store/flight_statuses";
import { isComplete, type Trip, type TripSegment, writeTrip } from "#/trips/store/trip";
import { unsubscribeTrip } from "#/trips/store/trip_notifications";
import { fetchTripByReference, isBookingGone } from "#/trips/store/trips_service";
import { readTrips, type StoredTrips, tryReadTrip, updateTrips } from "#/trips/store/trips_store";
import { findWitness } from "./other_witnesses";
import { tellTripNews } from "./trip_news";
import { updateTripNotifications } from "./trip_subscriptions";

/** Trips by booking reference. */
export type Trips = ReadonlyMap<string, Trip>;

interface Answer {
  trip?: Trip | undefined;
  /** Whether the airline has no such booking, or says so. */
  isDenied?: true;
  /** What speaks for a booking that the trips service denies. Then the service isn't believed. */
  witness?: "pass" | "account";
}

interface Options {
  readonly signal?: AbortSignal;
  /** The last name for trips that have none. */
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
  /**
   * Stores an answer, together with all that come until the store is free: each change is encrypted, and whoever shows trips
   * reads them anew.
   */
  const store = (reference: string, answer: Answer): Promise<void> => {
    answers.set(reference, answer);
    storing ??= updateTrips((stored) => {
      storing = undefined;
      for (const [reference, answer] of answers) applyAnswer(stored, reference, answer);
      answers.clear();
    });
    return storing;
  };
  /** Finds out what the airline has of a trip. Rejects when nobody can tell. */
  const findOut = async (reference: string, trip: Trip, lastName: string): Promise<Answer> => {
    const fetch = () => fetchTripByReference(service, reference, { lastName }, signal);
    try {
      const answer = await fetch().catch((failure) => {
        // One wrong answer takes nobody's trip away.
        if (isBookingGone(failure) && !isGone(trip) && !hasFlown(trip)) return fetch();
        throw failure;
      });
      return { trip: answer };
    } catch (failure) {
      if (!isBookingGone(failure)) throw failure;
      const witness = isSeen(trip) ? await findWitness(reference, trip) : undefined;
      if (witness) return { witness };
      deniedAt.set(reference, Date.now());
      return { isDenied: true };
    }
  };
  const ask = async ([reference, trip]: [string, Trip]): Promise<unknown> => {
    const name = trip.lastName ?? lastName;
    if (!name || !isAskedFor(reference, trip)) return undefined;
    const [outcome] = await Promise.allSettled([findOut(reference, trip, name)]);
    if (outcome.status === "rejected") return outcome.reason;
    const answer = outcome.value;
    if (!signal?.aborted) await store(reference, answer);
    if (answer.trip) tellTripNews(reference, signal);
    const isLacking = answer.trip && isComplete(trip) && !isWhole(answer.trip, reference);
    return isLacking ? new Error("The trips service leaves out what is known of a booking") : undefined;
  };
  return (await Promise.all([...trips].map(ask))).find((failure) => failure !== undefined);
}

/** Refreshes trips, and then how their next flights stand. */
export async function refreshTripsAndFlights(trips: Trips, options: Options = {}): Promise<unknown> {
  const failure = await refreshTrips(trips, options);
  const stored = await readTrips();
  const newest = [...trips.keys()].flatMap((reference) => stored.get(reference) ?? []);
  const next = newest.flatMap((trip) => nextFlightOf(trip)?.flight ?? []);
  try {
    await refreshFlightStatuses([...new Set([...newest.flatMap(unsureFlights), ...next])], options.signal);
  } catch (statusFailure) {
    return failure ?? statusFailure;
  }
  return failure;
}

const A_DAY = 86_400_000;

/**
 * Flights that have just left or won't go, by their timetable or their status. Only the airline can tell whether they are late,
 * or come back.
 */
export const unsureFlights = (trip: Trip): TripSegment[] =>
  flightsOf(trip).flatMap(({ flight }) => {
    const { plannedDeparture, departure, status = "", hasLeft } = flightNow(flight);
    if (!plannedDeparture || !departure) return [];
    const now = Date.now();
    // Whoever has another trip wouldn't see a flight again that one wrong status calls cancelled. What the booking says of it holds.
    const isDoubtful = status === "CANCELLED" && !flight.flightStatus?.startsWith("cancelled");
    const isOver = now > plannedDeparture.getTime() || hasLeft || isDoubtful;
    const isSettled =
      ["DEPART", "ARRIVED", "CANCELLED"].includes(status) && now - departure.getTime() > MAY_RETURN;
    return isOver && !isSettled && now - plannedDeparture.getTime() < A_DAY ? [flight] : [];
  });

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

/** When the airline denied a booking last. */
const deniedAt = new Map<string, number>();
onSignedOut(() => deniedAt.clear());

/** How long the airline isn't asked again for a denied trip that nobody misses, in milliseconds. */
const PAUSE = 600_000;

const isSeen = (trip: Trip): boolean => isComplete(trip) && !hasFlown(trip);

/** Whether the last flight of a trip left less than a day ago. Whoever has missed it gets another one. */
export const hasJustFlown = (trip: Trip): boolean => {
  const last = lastFlightOf(trip);
  const { departure } = last ? flightNow(last.flight) : {};
  return hasFlown(trip) && departure !== undefined && Date.now() - departure.getTime() < A_DAY;
};

/**
 * Whether the airline is asked for a trip. Nothing changes any more about a booking that has been fetched a day after its last
 * flight. One that is gone may come back: the airline may have been wrong.
 */
function isAskedFor(reference: string, trip: Trip): boolean {
  const pause = Date.now() - (deniedAt.get(reference) ?? Number.NEGATIVE_INFINITY);
  if (trip.isPastTrip && hasFlown(trip)) return hasJustFlown(trip) && pause > PAUSE;
  return !isGone(trip) || isSeen(trip) || pause > PAUSE;
}

/** Whether an answer tells all of a trip. Half an answer is worth less than what is there. */
const isWhole = (answer: Trip, reference: string): boolean =>
  isComplete(answer) && (answer.bookingReference ?? reference) === reference;

function applyAnswer(stored: StoredTrips, reference: string, { trip, isDenied, witness }: Answer): void {
  const before = tryReadTrip(stored.get(reference));
  if (!before || before.stateType === "account-delete") return;
  const { stateType, notificationSubscribed, lastName = trip?.lastName } = before;
  const newest =
    trip && isWhole(trip, reference)
      ? withStatuses({ ...trip, lastName, stateType, notificationSubscribed }, before)
      : before;
  // A trip that was gone before its last flight hasn't been flown.
  const isPastTrip = hasFlown(newest) && !(isDenied && isGone(before));
  // A pass speaks for itself. Accounts may go on listing what has been deleted, so people are told to look it up.
  const isOnlyListed = witness === "account" || undefined;
  stored.set(reference, writeTrip({ ...newest, isPastTrip, isApiUpdateDisabled: isDenied, isOnlyListed }));
}
