import { formatBookingAmount } from "#/booking/model/amounts";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { AirBoundOffer } from "#/booking/model/flight_search_response";
import { currencyDecimals } from "#/booking/model/order_facts";
import type { PriceBreakdown } from "#/booking/model/prices";

export type PriceAmount = NonNullable<PriceBreakdown["original"]>;

/** The amount that is to be paid: the reduced price, if there is any. */
export const effectivePrice = (price: PriceBreakdown | undefined): PriceAmount | undefined =>
  price?.discount?.amount === undefined ? price?.original : price.discount;

export const unitAmount = ({ prices }: AirBoundOffer): number | undefined =>
  effectivePrice(prices?.unitPrice)?.amount;

/** The lowest price for one passenger. Of equal ones the first. */
export function lowestUnitPrice(airBounds: readonly AirBoundOffer[]): PriceBreakdown | undefined {
  let lowest: AirBoundOffer | undefined;
  for (const airBound of airBounds) {
    const amount = unitAmount(airBound);
    if (amount !== undefined && amount < ((lowest && unitAmount(lowest)) ?? Number.POSITIVE_INFINITY))
      lowest = airBound;
  }
  return lowest?.prices?.unitPrice;
}

/** A price as people read it: "GBP 1,234.50", and "-" when the engine gave no amount. */
export function formatPrice(
  price: PriceAmount | undefined,
  dictionaries: BookingDictionaries | undefined,
  { showsCurrency = true } = {},
): string {
  if (price?.amount === undefined) return "-";
  const { amount, currencyCode } = price;
  const decimals = currencyDecimals(currencyCode, dictionaries);
  return formatBookingAmount(amount, decimals, { currency: showsCurrency ? currencyCode : undefined });
}
