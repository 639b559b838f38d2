import type { MemberProfile } from "#/member/session/member_profile";
import { HUB } from "../timetable/airports";

/** How much members have filled in of the form behind "Personal information": each of its sections is a quarter, and their name is there. */
export function completenessOf(profile: MemberProfile): number {
  const { nationality, nationalId, passportNumber, passportExpiryDate, issuanceCountry } = profile;
  const { homAddressLine1, homZipCode, homCity, homCountry } = profile;
  const sections = [
    // The form asks only citizens of the airline's home country for their number there.
    [nationality, nationality !== HUB.country || nationalId],
    [passportNumber, passportExpiryDate, issuanceCountry],
    [homAddressLine1, homZipCode, homCity, homCountry],
  ];
  return 25 + sections.filter((fields) => fields.every(Boolean)).length * 25;
}
