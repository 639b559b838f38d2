import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { hasNamesake } from "#/checkin/service/traveller_names";
import { storedFormData } from "#/core/config/form_data";
import { shortNameOf } from "#/core/people_names";
import type { MemberProfile } from "#/member/session/member_profile";
import { SessionManager } from "#/member/session/session_manager";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { isCalled, type KnownPerson, memberAsPerson, travellerAsPerson } from "./rules/known_people";

/**
 * The member with the name of a passenger, if one is signed in, and the first of the member's travellers who has it. Of two passengers with
 * one name, nobody knows which of them that is.
 */
export function findByName(passenger: Pick<CheckInTraveler, "id" | "name">): {
  readonly member?: MemberProfile | undefined;
  readonly traveller?: SavedTraveller | undefined;
} {
  if (hasNamesake(passenger)) return {};
  const passengerName = shortNameOf(passenger.name);
  const { profile, savedTravellers } = SessionManager;
  return {
    member: isCalled(passengerName, profile) ? profile : undefined,
    traveller: savedTravellers.items?.find((each) => isCalled(passengerName, each)),
  };
}

/** What the app knows of a passenger. Whoever comes first knows best. */
export function findKnownPeople(passenger: Pick<CheckInTraveler, "id" | "name">): readonly KnownPerson[] {
  const { member, traveller } = findByName(passenger);
  const titles = storedFormData.read() ?? { titleMale: [], titleFemale: [] };
  return [
    ...(member ? [memberAsPerson(member)] : []),
    ...(traveller ? [travellerAsPerson(traveller, titles)] : []),
  ];
}
