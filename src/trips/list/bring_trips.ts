import { reportFailure } from "#/core/http/api_error";
import { SessionManager } from "#/member/session/session_manager";
import { refreshTripNotifications, refreshTripsAndFlights } from "#/trips/refresh/refresh_trips";
import { bringMemberTrips } from "#/trips/store/member_trips_sync";
import type { TripEntry } from "./trip_lists";

// Each function here stores what has come, also when something else of it has failed. Then it rejects with the first failure.

/** Brings the trips that lie in the member's account. */
export async function bringAccountTrips(): Promise<void> {
  const { lastName } = SessionManager.profile;
  if (lastName) await bringMemberTrips(lastName);
}

export async function fetchTrips(trips: readonly TripEntry[], signal: AbortSignal): Promise<void> {
  const { lastName } = SessionManager.profile;
  const failure = await refreshTripsAndFlights(new Map(trips), { signal, lastName: lastName ?? undefined });
  if (signal.aborted) return;
  void refreshTripNotifications(trips.map(([reference]) => reference)).catch(reportFailure);
  if (failure !== undefined) throw failure;
}
