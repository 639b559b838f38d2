import { daytimeOf } from "../member/dates";

/** Points that somebody bought before the airline opened for a browser. */
export interface FormerPurchase {
  readonly memberId: string;
  readonly quantity: number;
  readonly amount: string;
  readonly currency: string;
  readonly at: number;
  readonly status: string;
}

const DAY = 86_400_000;
const statuses = ["completed", "completed", "cancelled", "pending", "completed", "refunded"];

/**
 * Earlier purchases, the newest of each member first. "cases" has ordered for years; "refunded" is a status that the app
 * doesn't know.
 */
export const formerPurchases = (): FormerPurchase[] => [
  ...Array.from({ length: 70 }, (_, place) =>
    purchase("cases", (place + 1) * 16, 1000 + (place % 9) * 500, {
      currency: place % 11 === 5 ? "EUR" : "GBP",
      status: statuses[place % statuses.length] ?? "completed",
    }),
  ),
  purchase("gold", 74, 3000),
  purchase("gold", 402, 5500),
];

function purchase(
  memberId: string,
  daysAgo: number,
  quantity: number,
  { currency = "GBP", status = "completed" } = {},
): FormerPurchase {
  const at = daytimeOf(Date.now() - daysAgo * DAY, `${memberId} ${quantity} ${daysAgo}`);
  return { memberId, quantity, amount: (quantity * 0.035).toFixed(2), currency, at, status };
}
