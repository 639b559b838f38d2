import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { shareRun } from "#/core/http/shared_run";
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

const isInAccount = async (reference: string, { stateType }: Trip): Promise<boolean> =>
  stateType === "account" && (await accountReferences()).includes(reference);

/** Of the coming bookings in the member's account. When the service denies them all, the account is asked once. */
const accountReferences = shareRun(async (): Promise<readonly (string | undefined)[]> => {
  const { session, auth } = memberTokens;
  const { lastName } = SessionManager.profile;
  if (!auth || !lastName) return [];
  const { upcomingTrips = [] } = await fetchMemberUpcomingTrips(createServiceClient("member"), lastName);
  if (session !== memberTokens.session) throw new DOMException("The member has left", "AbortError");
  return upcomingTrips.map(({ bookingReference }) => bookingReference);
});
