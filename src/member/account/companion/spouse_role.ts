import type { MemberProfile } from "#/member/session/member_profile";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** What somebody is in a pair of companions. */
export const SpouseRole = enumeration(
  "SpouseRole",
  "principalWithSpouse",
  "principalWithoutSpouse",
  "spouse",
);
export type SpouseRole = ValueOf<typeof SpouseRole>;

export function spouseRoleOf({ isPrinciple, isSpouse, spouseProfile }: MemberProfile): SpouseRole {
  if (isPrinciple && spouseProfile) return "principalWithSpouse";
  return isSpouse ? "spouse" : "principalWithoutSpouse";
}
