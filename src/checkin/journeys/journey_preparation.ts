import {
  type CheckInRetrieveRequest,
  removePassengers,
  retrieveJourneysAfterReset,
} from "#/checkin/service/journey_calls";
import { JourneyChangedError } from "#/checkin/service/journey_changed_error";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { lacksItems } from "#/core/records";
import { findAgain } from "./rules/journey_items";

/**
 * Begins the check-in of a journey, for continuing, paying, boarding passes and extras alike: retrieves it anew and takes out
 * everybody who isn't meant. `whoIsMeant` answers ids of travellers, from what the airline knows now. Rejects when the journey is
 * gone or nobody would be left.
 */
export async function prepareJourney(
  tapped: CheckInJourney,
  request: CheckInRetrieveRequest,
  whoIsMeant: (fresh: CheckInJourney) => readonly string[],
  signal: AbortSignal,
): Promise<CheckInJourney & { readonly id: string }> {
  const { data } = await retrieveJourneysAfterReset(request, signal);
  // One that merely can't be read is still known by its former id.
  const fresh = findAgain(tapped, data) ?? (lacksItems(data) ? tapped : undefined);
  if (!fresh?.id) throw new JourneyChangedError("journey_gone", data);
  const meant = new Set(whoIsMeant(fresh));
  const isMeant = (id = "") => meant.has(id);
  const travelers = fresh.travelers.filter(({ id }) => isMeant(id));
  if (!travelers.length) throw new JourneyChangedError("check_in_cancelled", data);
  const others = fresh.travelers.filter(({ id }) => !isMeant(id));
  await removePassengers(
    fresh.id,
    others.map(({ id = "" }) => id),
  );
  return {
    ...fresh,
    id: fresh.id,
    travelers,
    journeyElements: fresh.journeyElements.filter(({ travelerId }) => isMeant(travelerId)),
  };
}
