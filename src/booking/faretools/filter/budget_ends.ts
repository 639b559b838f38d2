import type { PriceRange } from "#/booking/model/flight_search_response";

/** The next round amount above one: 50, 100, 150, and from 1000 on 1500 and so on. */
export function roundBudgetBound(amount: number): number {
  if (amount <= 100) return amount <= 50 ? 50 : 100;
  const step = 5 * 10 ** (String(Math.trunc(amount)).length - 2);
  return Math.ceil(amount / step) * step;
}

/** The budgets between which people choose, in the currency's smallest unit as everywhere. */
export function budgetEnds(
  { minimum = 0, maximum = 0 }: PriceRange,
  decimals: number,
): { readonly lower: number; readonly upper: number } {
  const unit = 10 ** decimals;
  return {
    lower: roundBudgetBound(minimum / unit) * unit,
    upper: roundBudgetBound(maximum / unit) * unit,
  };
}
