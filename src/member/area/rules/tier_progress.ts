import { formatParsedDateText } from "#/core/dates/date_texts";
import type { LinkedTextSpan } from "#/design/base/texts/linked_text";
import type { MemberProfile } from "#/member/session/member_profile";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { isPlatinumForLife, shownTier } from "./member_card";
import { readNumber, readWholeNumber } from "./point_texts";
import texts from "./single_point_built_in_texts";
import { isHigherTier, PeloraTierLevel } from "./tiers";

addBuiltInTexts(texts);

/** The elite points of this year, with those carried forward where members may do that. */
export function totalElitePoints(profile: MemberProfile, carriesForward: boolean): number {
  const carried = carriesForward ? readWholeNumber(profile.tepCarryForwardAmount) : 0;
  return (readWholeNumber(profile.eliteMiles) ?? 0) + (carried ?? 0);
}

/** A sentence about the member's progress, for a `LinkedText`. */
export interface TierProgressText {
  readonly text: string;
  readonly spans: readonly LinkedTextSpan[];
}

/** Says what is missing to keep the tier or to reach the next one. Nothing where that can't be told. */
export function buildTierProgressText(
  profile: MemberProfile,
  carriesForward: boolean,
): TierProgressText | undefined {
  const isPlatinum = shownTier(profile) === PeloraTierLevel.platinum;
  if (profile.isSpouse) return say("two_companion", { date: dateText(profile.tierValidityEndDate) });
  if (isPlatinumForLife(profile)) return undefined;
  if (readNumber(profile.tepCarryForwardAmount) === undefined) return undefined;
  if (profile.complementaryFfTier)
    return say("two_complimentary", { date: dateText(profile.complementaryTargetDate) });

  const total = totalElitePoints(profile, carriesForward);
  const toKeep = (readWholeNumber(profile.maxCapRenewalEliteMiles) ?? 0) - total;
  const toUpgrade = (readWholeNumber(profile.maxCapUpgradeEliteMiles) ?? 0) - total;
  const keeping = {
    points: toKeep,
    date: dateText(profile.renewalTargetDate),
    tier: capitalised(profile.renewalCard),
  };
  const upgrading = {
    points: toUpgrade,
    date: dateText(profile.upgradeTargetDate),
    tier: capitalised(profile.nextCard),
  };
  if (toKeep > 0 && toUpgrade > 0) {
    return say("two_maintain_upgrade", {
      maintainPoints: keeping.points,
      maintainDate: keeping.date,
      maintainTier: keeping.tier,
      upgradePoints: upgrading.points,
      upgradeDate: upgrading.date,
      upgradeTier: upgrading.tier,
    });
  }
  if (isPlatinum) return toKeep > 0 ? say("two_reach_plat", keeping) : say("plat_reached", {});
  if (toKeep > 0) return say("two_reach", keeping);
  return toUpgrade > 0 ? say("two_upgrade", upgrading) : undefined;
}

/**
 * A sentence about the member's tier, in which points stand out. Nothing without one of its dates or tiers: it would end in the
 * middle.
 */
function say(
  sentence: string,
  values: Readonly<Record<string, string | number>>,
): TierProgressText | undefined {
  if (Object.values(values).includes("")) return undefined;
  const isSingle = (values.points ?? values.maintainPoints) === 1;
  return {
    text: translate(`pelora_status_desc_${sentence}${isSingle ? "_single" : ""}`),
    spans: Object.entries(values).map(([key, value]) => ({
      key,
      text: String(value),
      ...(typeof value === "number" && { style: { type: "b2", color: "primary2.base" } }),
    })),
  };
}

const dateText = (date: string | null | undefined) => formatParsedDateText(date, "d MMM yyyy");

const capitalised = (text: string | null | undefined): string =>
  text ? text.slice(0, 1).toUpperCase() + text.slice(1).toLowerCase() : "";

const USUAL_THRESHOLDS = [0, 30, 60, 100];

/** The elite points at which each tier begins, the lowest first. Profiles can lack them. */
export const tierProgressSteps = ({ barValue }: MemberProfile): readonly number[] =>
  barValue?.length ? USUAL_THRESHOLDS.map((usual, place) => readWholeNumber(barValue[place]) ?? usual) : [];

/** The way from one tier to the next. At the last one, both are the same. */
export interface TierProgress {
  readonly current: PeloraTierLevel;
  readonly next: PeloraTierLevel;
  readonly nextThreshold: number;
  /** How much of the way is behind the member, from 0 to 1. */
  readonly fraction: number;
  /** Whether the next tier is still ahead of the member. */
  readonly isLocked: boolean;
  /** Whether nothing is left to be reached. */
  readonly isBeyondAll: boolean;
}

export function computeTierProgress(
  total: number,
  steps: readonly number[],
  tier: PeloraTierLevel,
): TierProgress {
  const own = PeloraTierLevel.position(tier);
  const place = total < (steps[own] ?? 0) ? Math.max(own - 1, 0) : own;
  const nextPlace = Math.min(place + 1, steps.length - 1);
  const [low = 0, high = 0] = [steps[place], steps[nextPlace]];
  const next = PeloraTierLevel.values[nextPlace] ?? tier;
  return {
    current: PeloraTierLevel.values[place] ?? tier,
    next,
    nextThreshold: high,
    fraction: Math.min(Math.max((total - low) / Math.max(high - low, 1), 0), 1),
    isLocked: isHigherTier(next, tier),
    isBeyondAll: (steps.at(-1) ?? 0) < total,
  };
}
