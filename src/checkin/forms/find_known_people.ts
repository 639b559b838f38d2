import { storedFormData } from "#/core/config/form_data";
import type { MemberProfile } from "#/member/session/member_profile";
import { SessionManager } from "#/member/session/session_manager";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { isCalled, type KnownPerson, memberAsPerson, travellerAsPerson } from "./rules/known_people";

/** The member of this name, if one is signed in, and the first of the member's travellers who has it. */
export function findByName(passengerName: string): {
  readonly member: MemberProfile | undefined;
  readonly traveller: SavedTraveller | undefined;
} {
  const { profile, savedTravellers } = SessionManager;
  return {
    member: isCalled(passengerName, profile) ? profile : undefined,
    traveller: savedTravellers.items?.find((each) => isCalled(passengerName, each)),
  };
}

/** What the app knows of a passenger. Whoever comes first knows best. */
export function findKnownPeople(passengerName: string): readonly KnownPerson[] {
  const { member, traveller } = findByName(passengerName);
  const titles = storedFormData.read() ?? { titleMale: [], titleFemale: [] };
  return [
    ...(member ? [memberAsPerson(member)] : []),
    ...(traveller ? [travellerAsPerson(traveller, titles)] : []),
  ];
}
