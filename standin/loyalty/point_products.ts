import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import { decimalsOf, exchangeRate } from "../booking/fares";
import { currencyOf } from "../config/countries";
import { fail } from "../core/failure";
import type { Text } from "../home/local_content";
import { compactDate } from "../member/dates";
import type { Member } from "../member/members";
import { EXPIRED, expiringPoints, sumOf, validSince } from "../member/points";
import type { Tier } from "../member/tiers";
import { chance } from "../timetable/chance";

interface Plan {
  readonly code: string;
  readonly from: number;
  readonly to: number;
  readonly steps?: number;
  readonly price: string;
  readonly priceBefore?: string;
  /**
   * The currency of the price. Without one, it is in pounds, and members elsewhere read it in their own money, or in dollars
   * where that has no cents.
   */
  readonly currency?: string;
  readonly months?: number;
  readonly tierPoints?: number;
}

function product(plan: Plan, { profile }: Member): PointServiceCatalogueItem {
  const own = currencyOf(profile.homCountry ?? "");
  const currency = plan.currency ?? (decimalsOf(own) === 2 ? own : "USD");
  const inCurrency = (price: string) =>
    plan.currency || currency === "GBP"
      ? price
      : String(Number((Number(price) * exchangeRate("GBP", currency)).toPrecision(2)));
  const { price, priceBefore = price } = plan;
  return {
    code: plan.code,
    sku: `SKU-${plan.code}`,
    rates: [{ currency, unitPrice: { current: inCurrency(price), original: inCurrency(priceBefore) } }],
    valueRange: { minimum: plan.from, maximum: plan.to, steps: plan.steps },
    validity: { current: plan.months ?? 36 },
    eligibility: plan.tierPoints === undefined ? undefined : { tierPoints: { minimum: plan.tierPoints } },
  };
}

/** Up to which balance tier points are sold. */
const tierPointLimits: Readonly<Record<Tier, number>> = { BLUE: 30, SILV: 60, GOLD: 100, PLAT: 150 };

const offers: Readonly<Record<string, (member: Member) => readonly Plan[]>> = {
  "buy-tier-points": ({ id, profile }) => {
    const from = id === "cases" ? 50 : 5;
    const to = tierPointLimits[(profile.ffTier ?? "BLUE") as Tier];
    return [
      { code: `TIER-${profile.ffTier}`, from, to, steps: 1, price: "24.00", months: 12, tierPoints: 10 },
    ];
  },
  "buy-points": ({ id }) => [
    { code: "BUY-S", from: 1000, to: 10_000, steps: 500, price: "0.035" },
    { code: "BUY-L", from: 10_000, to: 50_000, steps: 1000, price: "0.030", priceBefore: "0.035" },
    ...(id === "cases"
      ? [
          { code: "BUY-EUR", from: 5000, to: 25_000, steps: 1000, price: "0.041", currency: "EUR" },
          { code: "BUY-ANY", from: 2000, to: 8000, price: "0.038", months: 24 },
        ]
      : []),
  ],
  "gift-points": () => [{ code: "GIFT", from: 1500, to: 50_000, steps: 500, price: "0.028" }],
  "extend-points": () => [
    { code: "EXTEND", from: 500, to: Infinity, steps: 100, price: "0.012", months: 12 },
  ],
  "reactivate-points": () => [
    { code: "REACTIVATE", from: 1000, to: 30_000, steps: 1000, price: "0.015", months: 12 },
  ],
  "transfer-points": () => [{ code: "TRANSFER", from: 1000, to: 20_000, steps: 500, price: "0.010" }],
};

/** How many points a member has for those services that need some. */
const points: Readonly<Record<string, (member: Member) => number>> = {
  "extend-points": ({ movements }) => expiringPoints(movements).reduce((sum, due) => sum + due, 0),
  "reactivate-points": expiredPoints,
  "transfer-points": ({ movements }) => sumOf(movements, "pelora"),
};

export const REACTIVATED: Text = ["Reactivated points", "Points réactivés"];

/** Points that have expired and weren't brought back. Whoever has joined within the last three years has none. */
function expiredPoints({ id, profile, movements }: Member): number {
  if ((profile.enrolmentDate ?? "") > compactDate(validSince()) || !movements.length) return 0;
  const since = movements.filter(({ title }) => title === EXPIRED || title === REACTIVATED);
  return 5000 + Math.floor(chance(`expired ${id}`) * 20) * 1000 - sumOf(since, "pelora");
}

/** What a service offers a member. */
export function productsFor(slug: string, member: Member): readonly PointServiceCatalogueItem[] {
  const offer = offers[slug] ?? fail(404, "404", "There is no such point service");
  const available = points[slug]?.(member);
  return offer(member).map((plan) => {
    const { from, steps = 1 } = plan;
    const to = available === undefined ? plan.to : Math.min(plan.to, available - (available % steps));
    if (to < from) fail(400, "400010", "This member has too few points");
    return product({ ...plan, to }, member);
  });
}
