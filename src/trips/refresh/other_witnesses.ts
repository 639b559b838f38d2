import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { SessionManager } from "#/member/session/session_manager";
import { boardingPassesFor } from "#/trips/rules/passes_by_trip";
import { nextFlightOf } from "#/trips/rules/trip_now";
import type { Trip } from "#/trips/store/trip";
import { fetchMemberUpcomingTrips } from "#/trips/store/trips_service";

/**
 * Whether a booking that the trips service denies still stands: the member's account lists it, or people have a pass for its next flight. A
 * service that knows nobody for an hour would take their flight from them on the day they travel. Rejects when the account gives no answer.
 */
export async function standsElsewhere(reference: string, trip: Trip): Promise<boolean> {
  return (await hasPass(reference, trip)) || (await isInAccount(reference, trip));
}

async function hasPass(reference: string, trip: Trip): Promise<boolean> {
  const next = nextFlightOf({ ...trip, isApiUpdateDisabled: undefined });
  return Boolean(next && boardingPassesFor(await readStoredTabList(), reference, next.flight));
}

async function isInAccount(reference: string, { stateType, lastName }: Trip): Promise<boolean> {
  const name = SessionManager.profile.lastName ?? lastName;
  if (stateType !== "account" || !memberTokens.auth || !name) return false;
  const { upcomingTrips = [] } = await fetchMemberUpcomingTrips(createServiceClient("member"), name);
  return upcomingTrips.some(({ bookingReference }) => bookingReference === reference);
}
