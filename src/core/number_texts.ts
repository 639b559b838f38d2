import { currentLocale } from "#/toolkit/translations";
import { tagOfLocale } from "./locale_names";

/** The formats made so far. A list of flights shows hundreds of prices, and each new format takes longer than all of them. */
const formats = new Map<string, Intl.NumberFormat>();

/** A number with the separators of the app's language, and exactly so many decimal places. */
export function formatGroupedNumber(decimals: number, value: number): string {
  const key = `${currentLocale()} ${decimals}`;
  const options = { minimumFractionDigits: decimals, maximumFractionDigits: decimals };
  const format = formats.get(key) ?? new Intl.NumberFormat(tagOfLocale(currentLocale()), options);
  formats.set(key, format);
  return format.format(value);
}

/**
 * Writes an amount or points for people: "5019.00", as services have it, becomes "5,019.00". What is no number stays as it
 * came.
 */
export function formatAmountText(amount: string): string {
  const [, whole, decimals = ""] = /^\s*([+-]?\d+)(?:\.(\d+))?\s*$/.exec(amount) ?? [];
  return whole ? formatGroupedNumber(decimals.length, Number(amount)) : amount;
}

/**
 * Writes an amount with its currency, such as "GBP 120.00", on all pages and in each language. Without a currency, the amount
 * stands alone.
 */
export const withCurrency = (currency: string | undefined, amount: string): string =>
  `${currency ?? ""} ${amount}`.trim();

/** A share of a hundred: "21%", and "21 %" in French. */
export const withPercent = (amount: string): string =>
  currentLocale().startsWith("fr") ? `${amount}\u00a0%` : `${amount}%`;

const usual = new Map<string, number>();

/** The usual decimal places of a currency, for answers that don't explain it: USD 234.00 would read as 23,400. */
export function usualDecimals(currency: string): number {
  if (!/^[A-Z]{3}$/.test(currency)) return 0;
  const decimals =
    usual.get(currency) ??
    new Intl.NumberFormat("en", { style: "currency", currency }).resolvedOptions().maximumFractionDigits ??
    0;
  usual.set(currency, decimals);
  return decimals;
}
