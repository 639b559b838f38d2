import type { NomineePoolStatus, NomineeStatus } from "#/loyalty/nominees/records/nominees";
import { type Browser, slot } from "../core/browsers";
import { isoDate, yearsFromToday } from "../member/dates";
import { numberOfMember } from "../member/first_members";

/**
 * A nomination: one member has named another. Each of them sees one side of it. Both are in here by their membership numbers.
 */
export interface Nomination {
  readonly id: string;
  readonly by: string;
  readonly whom: string;
  status: NomineeStatus;
  poolStatus: NomineePoolStatus;
  readonly startDate: string;
  readonly endDate: string;
}

type Plan = readonly [by: string, whom: string, status: NomineeStatus, poolStatus: NomineePoolStatus];

const plans: readonly Plan[] = [
  ["gold", "silver", "activated", "has_pool"],
  ["gold", "blue", "deactivated", "no_pool"],
  ["gold", "complimentary", "created", "not_applicable"],
  ["gold", "companion", "closed", "not_applicable"],
  ["platinum", "companion", "activated", "no_pool"],
  ["platinum", "blue", "activated", "no_pool"],
  ["platinum", "silver", "activated", "not_applicable"],
  ["platinum", "complimentary", "activated", "not_applicable"],
  ["platinum", "seventeen", "deactivated", "not_applicable"],
  ["platinum", "short", "activated", "no_pool"],
  ["platinum", "refused", "deactivated", "no_pool"],
  ["platinum", "slow", "activated", "no_pool"],
];

/** All nominations, the oldest first. */
export const nominations = slot((): Nomination[] =>
  plans.map(([by, whom, status, poolStatus], place) => ({
    id: `NOM-${1000 + place}`,
    by: numberOfMember(by),
    whom: numberOfMember(whom),
    status,
    poolStatus,
    startDate: isoDate(yearsFromToday(-1, { month: 2, day: 1 + place })),
    endDate: isoDate(yearsFromToday(2, { month: 2, day: 1 + place })),
  })),
);

export function nominate(browser: Browser, by: string, whom: string): Nomination {
  const all = browser.memory(nominations);
  const nomination: Nomination = {
    id: `NOM-${1000 + all.length}`,
    by,
    whom,
    status: "created",
    poolStatus: "no_pool",
    startDate: isoDate(new Date()),
    endDate: isoDate(yearsFromToday(3)),
  };
  all.push(nomination);
  return nomination;
}

/** What holds between two members, if anything does. */
export const nominationOf = (browser: Browser, by: string, whom: string | undefined) =>
  browser
    .memory(nominations)
    .find((nomination) => nomination.by === by && nomination.whom === whom && nomination.status !== "closed");
