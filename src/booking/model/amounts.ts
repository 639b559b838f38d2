import { formatGroupedNumber, withCurrency } from "#/core/number_texts";

interface AmountOptions {
  /** The currency that stands before the amount. */
  readonly currency?: string | undefined;
  /** The decimal places of the amount, when it is shown in a currency with others. */
  readonly amountDecimals?: number | undefined;
  readonly exchangeRate?: number;
}

/** An amount of the booking engine, in a currency's smallest unit, as people read it: "USD 1,234.50". */
export function formatBookingAmount(
  amount: number | undefined,
  decimals = 0,
  { currency, amountDecimals = decimals, exchangeRate = 1 }: AmountOptions = {},
): string {
  const value = ((amount ?? 0) / 10 ** amountDecimals) * exchangeRate;
  return withCurrency(currency, formatGroupedNumber(decimals, value));
}
