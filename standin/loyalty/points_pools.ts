import type { PointsPoolData } from "#/loyalty/nominees/records/points_pool";
import { type Browser, slot } from "../core/browsers";
import { isoDate } from "../member/dates";
import { numberOfMember } from "../member/first_members";
import { memberWithNumber } from "../member/members";
import { nominationOf } from "./nominations";

interface Contributor {
  /** The membership number. */
  readonly id: string;
  readonly relationship: string;
  readonly percentage: number;
  readonly startDate: string;
}

interface Pool {
  readonly name: string;
  /** The beneficiary's membership number. */
  readonly beneficiary: string;
  readonly startDate: string;
  contributors: Contributor[];
}

/** Pools have begun so lately that nobody has flown since. So no points have gone to one, and none are missing in any history. */
const yesterday = () => isoDate(new Date(Date.now() - 86_400_000));

/** Pools last five years. */
function endOf(startDate: string): string {
  const end = new Date(`${startDate}T12:00`);
  return isoDate(new Date(end.setFullYear(end.getFullYear() + 5)));
}

const contributor = (id: string, relationship: string, percentage: number): Contributor => ({
  id,
  relationship,
  percentage,
  startDate: yesterday(),
});

/** All pools of points. Two contributors are members who can't sign in here. */
export const pools = slot((): Pool[] => [
  {
    name: "Ashworth family",
    beneficiary: numberOfMember("gold"),
    startDate: yesterday(),
    contributors: [
      contributor(numberOfMember("silver"), "Friend", 50),
      contributor("800700031", "Family", 100),
    ],
  },
  {
    name: "Sutherland",
    beneficiary: numberOfMember("platinum"),
    startDate: yesterday(),
    contributors: [contributor("800700032", "Family", 80)],
  },
]);

/** The pool that a member gets points from or gives points to. */
export const poolOf = (browser: Browser, number: string): Pool | undefined =>
  browser
    .memory(pools)
    .find((pool) => pool.beneficiary === number || pool.contributors.some(({ id }) => id === number));

export function join(
  browser: Browser,
  beneficiary: string,
  contributor: Omit<Contributor, "startDate">,
): void {
  const startDate = isoDate(new Date());
  const all = browser.memory(pools);
  let pool = all.find((each) => each.beneficiary === beneficiary);
  if (!pool) {
    const name = memberWithNumber(browser, beneficiary)?.profile.lastName ?? "";
    pool = { name, beneficiary, startDate, contributors: [] };
    all.push(pool);
  }
  pool.contributors = [
    ...pool.contributors.filter(({ id }) => id !== contributor.id),
    { ...contributor, startDate },
  ];
  noteMembership(browser, beneficiary, contributor.id, true);
}

export function leave(browser: Browser, pool: Pool, number: string): void {
  pool.contributors = pool.contributors.filter(({ id }) => id !== number);
  noteMembership(browser, pool.beneficiary, number, false);
}

export function closePool(browser: Browser, pool: Pool): void {
  for (const { id } of pool.contributors) leave(browser, pool, id);
  const all = browser.memory(pools);
  all.splice(all.indexOf(pool), 1);
}

function noteMembership(browser: Browser, by: string, whom: string, isIn: boolean): void {
  const nomination = nominationOf(browser, by, whom);
  if (nomination) nomination.poolStatus = isIn ? "has_pool" : "no_pool";
}

export function describePool(pool: Pool, number: string): PointsPoolData {
  const { name, beneficiary, startDate, contributors } = pool;
  const endDate = endOf(startDate);
  const isBeneficiary = beneficiary === number;
  return {
    isBeneficiary,
    isContributor: !isBeneficiary,
    pool: {
      id: `POOL-${beneficiary}`,
      name,
      status: "active",
      startDate,
      endDate,
      size: contributors.length + 1,
      beneficiary: { id: beneficiary, status: "active", startDate, endDate },
      contributors: contributors.map(({ percentage, ...contributor }) => ({
        ...contributor,
        status: "active",
        endDate,
        contribution: { currencyCode: "PTS", percentage },
      })),
    },
  };
}
