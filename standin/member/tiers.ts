import type { MemberProfile } from "#/member/session/member_profile";
import { compactDate, yearsFromToday } from "./dates";

export type Tier = "BLUE" | "SILV" | "GOLD" | "PLAT";

interface TierRule {
  readonly name: string;
  readonly alliance: string;
  /** The elite points that it takes. */
  readonly from: number;
  readonly next: string;
}

const tiers: Readonly<Record<Tier, TierRule>> = {
  BLUE: { name: "Blue", alliance: "", from: 0, next: "SILVER" },
  SILV: { name: "Silver", alliance: "RUBY", from: 30_000, next: "GOLD" },
  GOLD: { name: "Gold", alliance: "SAPPHIRE", from: 60_000, next: "PLATINUM" },
  PLAT: { name: "Platinum", alliance: "EMERALD", from: 100_000, next: "PLATINUM" },
};

const order = Object.keys(tiers) as Tier[];

/** What a profile says of a tier, for somebody with these elite points. */
export function tierFields(tier: Tier, elitePoints: number): Partial<MemberProfile> {
  const { name, alliance, from, next } = tiers[tier];
  const upgradeAt = tiers[order[order.indexOf(tier) + 1] ?? "PLAT"].from;
  const periodEnd = compactDate(yearsFromToday(1, { month: 12, day: 31 }));
  return {
    ffTier: tier,
    PREF_AIR_FREQ_LEVEL_1_1: tier,
    PREF_AIR_FREQ_LEVEL_NAME_1_1: name,
    allianceTier: alliance,
    barValue: order.map((each) => String(tiers[each].from)),
    eliteMiles: String(elitePoints),
    nextCard: next,
    renewalCard: name.toUpperCase(),
    maxCapEliteMiles: String(upgradeAt),
    maxCapRenewalEliteMiles: String(from),
    maxCapUpgradeEliteMiles: tier === "PLAT" ? "0" : String(upgradeAt),
    targetDate: periodEnd,
    renewalTargetDate: periodEnd,
    upgradeTargetDate: periodEnd,
    tierValidityEndDate: periodEnd,
    expireDateOnCard: periodEnd,
  };
}

/** What a profile says of a tier that somebody was given for a year. */
export const complimentaryFields = (tier: Tier): Partial<MemberProfile> => ({
  isComplementary: true,
  complementaryFfTier: tier,
  complementaryTargetDate: compactDate(yearsFromToday(1)),
  comp_allianceTier: tiers[tier].alliance,
  COMP_PREF_AIR_FREQ_LEVEL_1_1: tier,
  COMP_PREF_AIR_FREQ_LEVEL_NAME_1_1: tiers[tier].name,
});
