import type { MemberProfile } from "#/member/session/member_profile";
import { compactDate, yearsFromToday } from "./dates";

export type Tier = "BLUE" | "SILV" | "GOLD" | "PLAT";

interface TierRule {
  readonly name: string;
  readonly alliance: string;
  /** The elite points that the tier takes in a year. */
  readonly from: number;
  readonly next: string;
}

export const tiers: Readonly<Record<Tier, TierRule>> = {
  BLUE: { name: "Blue", alliance: "", from: 0, next: "SILVER" },
  SILV: { name: "Silver", alliance: "AMBER", from: 30, next: "GOLD" },
  GOLD: { name: "Gold", alliance: "VUZUDUDU", from: 60, next: "PLATINUM" },
  PLAT: { name: "Platinum", alliance: "JADE", from: 100, next: "PLATINUM" },
};

const order = Object.keys(tiers) as Tier[];

/** The tier that so many elite points bring. Nobody loses a higher one that they have. */
export const tierReached = (elite: number, has: Tier): Tier =>
  order.findLast((tier) => tier === has || elite >= tiers[tier].from) ?? has;

/** What somebody has earned in a year beyond the points that their tier takes. It counts for the next year. */
export const beyondTier = (tier: Tier, elite = 0): number =>
  tier === "BLUE" ? 0 : Math.max(elite - tiers[tier].from, 0);

export const nameOfTier = (tier: Tier): string => tiers[tier].name;

/** What a profile says of a tier. */
export function tierFields(tier: Tier): MemberProfile {
  const { name, alliance, from, next } = tiers[tier];
  const upgradeAt = tiers[order[order.indexOf(tier) + 1] ?? "PLAT"].from;
  return {
    ffTier: tier,
    PREF_AIR_FREQ_LEVEL_1_1: tier,
    PREF_AIR_FREQ_LEVEL_NAME_1_1: name,
    allianceTier: alliance,
    barValue: order.map((each) => String(tiers[each].from)),
    nextCard: next,
    renewalCard: name.toUpperCase(),
    maxCapEliteMiles: String(upgradeAt),
    maxCapRenewalEliteMiles: String(from),
    maxCapUpgradeEliteMiles: tier === "PLAT" ? "0" : String(upgradeAt),
  };
}

/** What a profile says of the day on which a tier ends, and by which points for the next year have to be earned. */
export function tierEndFields(end: Date): MemberProfile {
  const date = compactDate(end);
  return {
    targetDate: date,
    renewalTargetDate: date,
    upgradeTargetDate: date,
    tierValidityEndDate: date,
    expireDateOnCard: date,
  };
}

/** What a profile says of a tier that somebody was given for a year, as their card does. */
export function complimentaryFields(tier: Tier): MemberProfile {
  const end = compactDate(yearsFromToday(1));
  return {
    isComplementary: true,
    complementaryFfTier: tier,
    complementaryTargetDate: end,
    expireDateOnCard: end,
    comp_allianceTier: tiers[tier].alliance,
    COMP_PREF_AIR_FREQ_LEVEL_1_1: tier,
    COMP_PREF_AIR_FREQ_LEVEL_NAME_1_1: tiers[tier].name,
  };
}
