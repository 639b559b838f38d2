import {
  type CheckInRetrieveRequest,
  removePassengers,
  retrieveJourneysAfterReset,
} from "#/checkin/service/journey_calls";
import { JourneyChangedError } from "#/checkin/service/journey_changed_error";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { lacksItems } from "#/core/records";
import { buildJourneyItems, findAgain } from "./rules/journey_items";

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
  // A journey that merely can't be read is still known by its former id.
  const fresh = findAgain(tapped, data) ?? (lacksItems(data) ? tapped : undefined);
  if (!fresh?.id) throw new JourneyChangedError("journey_gone", data);
  const left = withoutOthers(fresh, whoIsMeant(fresh));
  if (!left.travelers.length) throw new JourneyChangedError("check_in_cancelled", data);
  await leaveOut(fresh, left);
  return { ...left, id: fresh.id };
}

/**
 * Each retrieval brings everybody of the booking back. Whoever goes on with a journey for those who are checked in takes the others out of
 * it: they would be told to collect a pass, and be checked in with the next step. Answers the journey without them.
 */
export async function keepCheckedIn(journey: CheckInJourney): Promise<CheckInJourney> {
  const checkedIn = buildJourneyItems([journey]).flatMap((item) => item.checkedIn);
  const ids = checkedIn.flatMap(({ traveller, infant }) => [traveller.id ?? "", infant?.id ?? ""]);
  const left = withoutOthers(journey, ids);
  if (left.travelers.length) await leaveOut(journey, left);
  return left.travelers.length ? left : journey;
}

function withoutOthers(journey: CheckInJourney, ids: readonly string[]): CheckInJourney {
  const isMeant = (id = "") => ids.includes(id);
  return {
    ...journey,
    travelers: journey.travelers.filter(({ id }) => isMeant(id)),
    journeyElements: journey.journeyElements.filter(({ travelerId }) => isMeant(travelerId)),
  };
}

const leaveOut = ({ id = "", travelers }: CheckInJourney, left: CheckInJourney): Promise<unknown> =>
  removePassengers(
    id,
    travelers
      .filter((traveller) => !left.travelers.includes(traveller))
      .map((traveller) => traveller.id ?? ""),
  );
