import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { shareRun } from "#/core/http/shared_run";
import { SessionManager } from "#/member/session/session_manager";
import { boardingPassesFor } from "#/trips/rules/passes_by_trip";
import { plannedFlightOf } from "#/trips/rules/trip_now";
import type { Trip } from "#/trips/store/trip";
import { fetchMemberUpcomingTrips } from "#/trips/store/trips_service";

/**
 * What speaks for a booking that the trips service denies: people have a pass for its next flight, or the member's account lists it. A
 * service that knows nobody for an hour would take their flight from them on the day they travel. Rejects when the account gives no answer.
 */
export async function findWitness(reference: string, trip: Trip): Promise<"pass" | "account" | undefined> {
  if (await hasPass(reference, trip)) return "pass";
  return (await isInAccount(reference, trip)) ? "account" : undefined;
}

async function hasPass(reference: string, trip: Trip): Promise<boolean> {
  const next = plannedFlightOf(trip);
  return Boolean(next && boardingPassesFor(await readStoredTabList(), reference, next.flight));
}

const isInAccount = async (reference: string, { stateType }: Trip): Promise<boolean> =>
  stateType === "account" && (await accountReferences()).includes(reference);

/**
 * The references of the coming bookings in the member's account. When the service denies them all, the account is asked once.
 */
const accountReferences = shareRun(async (): Promise<readonly (string | undefined)[]> => {
  const { session, auth } = memberTokens;
  const { lastName } = SessionManager.profile;
  if (!auth || !lastName) return [];
  const { upcomingTrips = [] } = await fetchMemberUpcomingTrips(createServiceClient("member"), lastName);
  if (session !== memberTokens.session) throw new DOMException("The member has left", "AbortError");
  return upcomingTrips.map(({ bookingReference }) => bookingReference);
});
