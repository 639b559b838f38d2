import { tagOfLocale } from "#/core/locale_names";
import { currentLocale } from "#/toolkit/translations";

interface AmountOptions {
  /** Stands before the amount. */
  readonly currency?: string | undefined;
  /** Those of the amount, when it is shown in a currency with others. */
  readonly amountDecimals?: number | undefined;
  readonly exchangeRate?: number;
}

/** An amount of the booking engine, in a currency's smallest unit, as people read it: "USD 1,234.50". */
export function formatBookingAmount(
  amount: number | undefined,
  decimals = 0,
  { currency = "", amountDecimals = decimals, exchangeRate = 1 }: AmountOptions = {},
): string {
  const value = ((amount ?? 0) / 10 ** amountDecimals) * exchangeRate;
  return `${currency} ${formatGroupedNumber(decimals, value)}`.trim();
}

/** A list of flights shows hundreds of prices, and each new format takes longer than all of them. */
const formats = new Map<string, Intl.NumberFormat>();

/** With the separators of the app's language, and exactly so many decimal places. */
export function formatGroupedNumber(decimals: number, value: number): string {
  const key = `${currentLocale()} ${decimals}`;
  const options = { minimumFractionDigits: decimals, maximumFractionDigits: decimals };
  const format = formats.get(key) ?? new Intl.NumberFormat(tagOfLocale(currentLocale()), options);
  formats.set(key, format);
  return format.format(value);
}
