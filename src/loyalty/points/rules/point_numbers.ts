import { formatGroupedNumber, withCurrency } from "#/core/number_texts";

/** Points and prices as people read them, and "-" for what nobody knows. Without `decimals`, as many as the number has. */
export const formatPointsNumber = (value: number | undefined, decimals?: number): string =>
  value === undefined ? "-" : formatGroupedNumber(decimals ?? decimalsOf(value), value);

/** What one point costs: "GBP 24.00", or "GBP 0.035" where cents don't tell. */
export const formatPointPrice = (currency: string | undefined, price: number | undefined): string =>
  withCurrency(currency, formatPointsNumber(price, price && Math.max(2, decimalsOf(price))));

const decimalsOf = (value: number): number => String(value).split(".")[1]?.length ?? 0;

/** The whole number in a text that people type in, whatever stands between its digits. */
export const readPoints = (text: string): number => Number(text.replace(/\D/g, ""));

/** A price as services send it. Nothing when there is none or it can't be read. */
export function readPrice(text: string | undefined): number | undefined {
  const price = text?.trim() ? Number(text) : Number.NaN;
  return Number.isFinite(price) && price >= 0 ? price : undefined;
}
