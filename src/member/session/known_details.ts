import { isAbsent } from "#/core/records";
import { withRemembered } from "#/core/store/left_out";
import { type MemberProfile, ownDetailsOf } from "./member_profile";

/** The name by which the phone notes what answers leave out of the profile. */
export const PROFILE_RECORD = "profile";

/** Details that go together, since they belong to one passport, address or phone. */
const GO_TOGETHER: readonly (readonly (keyof MemberProfile)[])[] = [
  ["passportNumber", "passportExpiryDate", "issuanceCountry"],
  [
    "homAddressLine1",
    "homAddressLine2",
    "homAddressLine3",
    "homZipCode",
    "homCountry",
    "homCity",
    "homState",
    "homPoBox",
  ],
  ["cellPhoneIntCode", "cellPhoneNumber"],
];

/** The newest profile. Half of one doesn't take from members what they have told, but a new address has no second line of the old one. */
export function withKnownDetails(profile: MemberProfile, known: MemberProfile = {}): MemberProfile {
  const isNew = (name: keyof MemberProfile) => !isAbsent(profile[name]) && profile[name] !== known[name];
  const outdated = GO_TOGETHER.filter((names) => names.some(isNew)).flat();
  const valid = Object.entries(ownDetailsOf(known)).filter(
    ([name]) => !outdated.includes(name as keyof MemberProfile),
  );
  return withRemembered(PROFILE_RECORD, profile, Object.fromEntries(valid));
}
