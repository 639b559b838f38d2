import type { MemberProfile } from "./member_profile";

// The service's own names say little, and an empty text is as good as none.

export const membershipNumber = (profile: MemberProfile): string | undefined =>
  profile.PREF_AIR_FREQ_NUMBER_1_1 || undefined;

/** The code of the member's tier: "BLUE", "SILV", "GOLD" or "PLAT". */
export const tierCode = (profile: MemberProfile): string | undefined => profile.ffTier || undefined;

/** The member's tier as people know it, such as "Gold". */
export const tierName = (profile: MemberProfile): string | undefined =>
  profile.PREF_AIR_FREQ_LEVEL_NAME_1_1 || undefined;

/** The points that can be spent. */
export const pointsBalance = (profile: MemberProfile): string | undefined =>
  profile.PREF_AIR_FREQ_MILES_1_1 || undefined;

export const withPointsBalance = (profile: MemberProfile, points: string): MemberProfile => ({
  ...profile,
  PREF_AIR_FREQ_MILES_1_1: points,
});

export const emailAddress = (profile: MemberProfile): string | undefined =>
  profile.perEmailAddress || undefined;
