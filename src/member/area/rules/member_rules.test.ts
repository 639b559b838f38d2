import { expect, test } from "vitest";
import type { MemberProfile } from "#/member/session/member_profile";
import type { RecentActivityItem } from "#/member/session/points_activities";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/member/member_area.en_GB.json";
import { findCoBrandTexts } from "./co_brand_texts";
import { expiringWithin, formatExpiryMonth } from "./expiring_points";
import { buildMemberCardData, buildTierCardDisplay } from "./member_card";
import { groupByMonth, latestActivities } from "./recent_activities";
import { dialAddress, findPremierLine, splitLineNumber } from "./service_lines";
import {
  buildTierProgressText,
  computeTierProgress,
  tierProgressSteps,
  totalElitePoints,
} from "./tier_progress";

setTranslations("app", { en_GB: texts });

const gold: MemberProfile = {
  ffTier: "GOLD",
  eliteMiles: "70",
  tepCarryForwardAmount: "0",
  maxCapRenewalEliteMiles: "60",
  renewalCard: "GOLD",
  renewalTargetDate: "20270228",
  maxCapUpgradeEliteMiles: "100",
  nextCard: "PLATINUM",
  upgradeTargetDate: "20270331",
  tierValidityEndDate: "20270331",
  complementaryTargetDate: "20270331",
};
const platinum: MemberProfile = { ...gold, ffTier: "PLAT", renewalCard: "PLATINUM" };

/** The sentence about the member's progress, as people read it. */
function sentenceOf(profile: MemberProfile, carriesForward = false): string | undefined {
  const sentence = buildTierProgressText(profile, carriesForward);
  return sentence?.spans.reduce((text, span) => text.replace(`{${span.key}}`, span.text), sentence.text);
}

test.each<[string, MemberProfile, string | RegExp | undefined]>([
  ["reached the tier", gold, "Earn 30 elite points by 31 Mar 2027 to become Platinum."],
  ["lacks a single point", { ...gold, eliteMiles: "99" }, /^Earn 1 elite point by/],
  ["lacks both", { ...gold, eliteMiles: "50" }, /^Earn 10 .* stay Gold, or 50 .* become Platinum\.$/],
  ["may only keep it", { ...gold, eliteMiles: "50", maxCapUpgradeEliteMiles: "" }, /^Earn 10 .*stay Gold\.$/],
  ["has all there is", { ...gold, eliteMiles: "100" }, undefined],
  ["keeps platinum", { ...platinum, eliteMiles: "60", maxCapUpgradeEliteMiles: "0" }, /keep Platinum/],
  ["shares a tier for life", { ...platinum, isLifetime: true, isSpouse: true }, /^You share/],
  ["is platinum for life", { ...platinum, isLifetime: true }, undefined],
  ["was given the tier", { ...gold, complementaryFfTier: "PLAT" }, /^This tier is our gift/],
  ["shares a tier without an end", { ...gold, isSpouse: true, tierValidityEndDate: null }, undefined],
  ["has no amount carried forward", { ...gold, tepCarryForwardAmount: null }, undefined],
])("somebody who %s reads what is missing", (_, profile, expected) => {
  const sentence = sentenceOf(profile);
  if (expected === undefined) expect(sentence).toBeUndefined();
  else expect(sentence).toMatch(expected);
});

test("points carried forward count for those who have that", () => {
  const profile = { eliteMiles: "1000", tepCarryForwardAmount: "200" };
  expect([true, false].map((carries) => totalElitePoints(profile, carries))).toEqual([1200, 1000]);
});

test.each([
  [45, "gold", { current: "silver", next: "gold", fraction: 0.5, isLocked: false }],
  [80, "gold", { current: "gold", next: "platinum", fraction: 0.5, isLocked: true, nextThreshold: 100 }],
  [164, "platinum", { current: "platinum", next: "platinum", fraction: 1, isBeyondAll: true }],
  [0, "blue", { current: "blue", next: "silver", fraction: 0, isLocked: true }],
] as const)(
  "with %d points, the bar of a %s member stands between the right tiers",
  (total, tier, expected) => {
    expect(computeTierProgress(total, [0, 30, 60, 100], tier)).toMatchObject(expected);
  },
);

test("thresholds that are missing or unreadable are the usual ones", () => {
  expect(tierProgressSteps({ barValue: ["5", "abc"] })).toEqual([5, 30, 60, 100]);
  expect(tierProgressSteps({ barValue: [] })).toEqual([]);
});

test("a tier that was given shows on the card", () => {
  const profile = { ffTier: "SILV", complementaryFfTier: "gold", isSpecialCard: true };
  expect(buildTierCardDisplay(profile)).toMatchObject({
    tier: "gold",
    tierName: "Gold",
    cardImageUrl: expect.stringMatching(/\/gold_special\.png$/),
  });
  expect(buildTierCardDisplay({ ffTier: "PLATINUM" }).tier).toBe("blue");
});

test("the card says since when and until when", () => {
  const dates = { enrolmentDate: "20210302", expireDateOnCard: "20270228" };
  const card = { memberSinceYear: "2021", cardValidTill: "02/2027" };
  expect(buildMemberCardData({ ...dates, ffTier: "GOLD", isLifetime: true })).toMatchObject(card);
  expect(buildMemberCardData({ ...dates, ffTier: "PLAT", isLifetime: true }).cardValidTill).toBe("Lifetime");
  expect(buildMemberCardData({ enrolmentDate: "soon" }).memberSinceYear).toBe("");
});

test("members with a single name are called by it", () => {
  expect(buildMemberCardData({ title: "MR", firstName: "", lastName: "Sukarno" }).name).toBe("Mr Sukarno");
});

test("the latest six come by month, those without a date last", () => {
  const on = (transactionDate: string | null): RecentActivityItem => ({
    transactionDate,
    pointsType: "elite",
  });
  const dates = ["2026-04-28T10:00:00Z", "2026-05-03", null, "2026-05-20T10:00:00+08:00", "pending"];
  const months = groupByMonth(latestActivities(dates.map(on)));
  expect(months.map(({ name, activities }) => [name, activities.length])).toEqual([
    ["May 2026", 2],
    ["April 2026", 1],
    ["", 2],
  ]);
  expect(latestActivities(Array.from({ length: 9 }, () => on("2026-05-03")))).toHaveLength(6);
});

test("each window of expiring points begins where it should", () => {
  const entries = Array.from({ length: 12 }, (_, place) => ({
    milesExpiryDate: String(place + 1),
    expiringPeloraMiles: "5",
  }));
  const shown = (["current", "sixMonths", "elevenMonths"] as const).map((option) => {
    const window = expiringWithin(entries, option);
    return [window[0]?.milesExpiryDate, window.at(-1)?.milesExpiryDate];
  });
  expect(shown).toEqual([
    ["1", "1"],
    ["2", "7"],
    ["2", "12"],
  ]);
  expect(expiringWithin(entries.slice(0, 1), "sixMonths")).toEqual([]);
  expect(["September 2026", "Mai 2026", null].map(formatExpiryMonth)).toEqual(["Sep 2026", "Mai 2026", ""]);
});

const card = (cardType: string, isPrinciple = false) => ({
  coBrand: "",
  codeOfCard: "",
  cardType,
  isPrinciple,
});

test.each([
  ["a card of their own among others", [card("S"), card("P", true)], /holder_bottom/],
  ["one supplementary card", [card("S")], /supplementary_bottom/],
  ["two supplementary cards", [card("S"), card("S")], undefined],
  ["none", undefined, undefined],
])("members with %s read what it is good for", (_, cards, description) => {
  const texts = findCoBrandTexts(cards);
  if (description) expect(texts?.description).toMatch(description);
  else expect(texts).toBeUndefined();
});

test("a number is dialled without its remark, and from abroad, too", () => {
  const { number, note } = splitLineNumber("+44 20 7946-0100 (from abroad)");
  expect(note).toBe("(from abroad)");
  expect(dialAddress(number)).toBe("tel://+44207946-0100");
  expect(splitLineNumber("020 (7946) 0100").note).toBe("");
});

test("a line is for the tier that it names", () => {
  const line = {
    lineNumber: "1",
    businessDay: { start: "monday", end: "friday", publicHolidays: false },
    businessHours: { start: "08:00", end: "20:00" },
  };
  const feature = {
    id: "line",
    rules: { displayAtTier: ["PLAT", { GOLD: line }, { SILV: { lineNumber: 7 } }] },
  };
  expect(findPremierLine("GOLD", feature)).toMatchObject({ lineNumber: "1", dayEndKey: "friday" });
  expect(findPremierLine("PLAT", feature)).toBeUndefined();
  expect(() => findPremierLine("SILV", feature)).toThrow();
});
