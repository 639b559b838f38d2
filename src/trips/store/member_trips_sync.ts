import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { accountTripsCame } from "./account_trips";
import { withoutDeletedTrips } from "./deleted_trips";
import { isComplete, writeTrip } from "./trip";
import { fetchMemberUpcomingTrips } from "./trips_service";
import { compareTripsByDeparture, type StoredTrips, tryReadTrip, updateTrips } from "./trips_store";
import { tripFromUpcoming, type UpcomingTrip } from "./upcoming_trip";

/** Does what `bringMemberTrips` does, but never rejects: a failure is logged, changes nothing, and answers false. */
export async function syncMemberTrips(lastName: string | null | undefined): Promise<boolean> {
  if (!lastName) {
    logDebug("homepage - _handleTrips", new Error("lastName is missing or empty"));
    return true;
  }
  try {
    await bringMemberTrips(lastName);
    return true;
  } catch (error) {
    logDebug("homepage - _handleTrips", error);
    return false;
  }
}

/** Merges the coming bookings of the signed-in member into the stored trips. */
export async function bringMemberTrips(lastName: string): Promise<void> {
  const { session } = memberTokens;
  const answer = await fetchMemberUpcomingTrips(createServiceClient("member"), lastName);
  const upcomingTrips = await withoutDeletedTrips(answer.upcomingTrips ?? []);
  logDebug(`user trips - obtained: ${upcomingTrips.length}`);
  await updateTrips((trips) => {
    // The member who asked may have left in the meantime.
    if (session !== memberTokens.session) return;
    for (const upcoming of upcomingTrips) mergeUpcoming(trips, upcoming, lastName);
    completeAndSort(trips, lastName);
  });
  if (session === memberTokens.session) await accountTripsCame.write(true);
  logDebug("user trips stored (sorted)");
}

/**
 * Puts a trip of the account among the stored ones. A summary gives way to a newer one. What has been fetched in full, deleted
 * or can't be read stays. Whatever the account lists is the account's from now on, also when it was added by hand. What was there before the
 * member signed in is still there once they have left.
 */
function mergeUpcoming(trips: StoredTrips, upcoming: UpcomingTrip, lastName: string): void {
  const { bookingReference } = upcoming;
  if (!bookingReference) return;
  const stored = tryReadTrip(trips.get(bookingReference));
  if (stored?.stateType === "account-delete" || (!stored && trips.has(bookingReference))) return;
  const defaults = { lastName: upcoming.lastName ?? lastName, stateType: "account" };
  const summary = tripFromUpcoming(upcoming, defaults);
  const { notificationSubscribed, isApiUpdateDisabled } = stored ?? {};
  const trip =
    stored && isComplete(stored)
      ? { ...stored, stateType: "account" }
      : { ...summary, notificationSubscribed, isApiUpdateDisabled };
  trips.set(bookingReference, writeTrip(trip));
}

/** Entries without a last name or a state become the member's. Each keeps its key. */
function completeAndSort(trips: StoredTrips, lastName: string): void {
  const readable = [...trips].flatMap(([key, value]) => {
    const trip = tryReadTrip(value);
    if (!trip) return [];
    const { lastName: ownName, stateType } = trip;
    return [{ key, trip: { ...trip, lastName: ownName ?? lastName, stateType: stateType ?? "account" } }];
  });
  for (const { key, trip } of readable.sort((one, other) => compareTripsByDeparture(one.trip, other.trip))) {
    trips.delete(key);
    trips.set(key, writeTrip(trip));
  }
}
