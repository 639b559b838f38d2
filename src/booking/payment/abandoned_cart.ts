import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import type { TripCost } from "#/booking/model/trip_cost";
import { AppInfo } from "#/core/app_info";

/** The fields in the order in which the airline takes them. */
const order = [
  ...(["p", "fid", "adult", "child", "infant", "price", "lang", "fnum", "ori", "dest", "cabin"] as const),
  ...(["dt", "at", "rbd", "fares_type", "pnr", "cartid", "officeid", "insurance", "coupon"] as const),
  ...(["fn", "ln", "email", "ancillary", "evoucher", "isTime", "timePrice", "timeExpiry"] as const),
] as const;

/** What the airline learns of a booking at each of its steps, in case people don't finish it. */
export interface AbandonCartData
  extends Partial<Record<(typeof order)[number], string | number | undefined>> {
  /** The step: 1 when the passengers begin, 2 when they are saved, 3 before the payment. */
  readonly p: number;
  /** The installation. */
  readonly fid?: string | undefined;
}

/** The fields that are there even without a value. */
const always: readonly (keyof AbandonCartData)[] = ["p", "fid", "cabin"];

export const buildAbandonCartPayload = (data: AbandonCartData): Record<string, string | null> =>
  Object.fromEntries(
    order
      .filter((key) => always.includes(key) || data[key] !== undefined)
      .map((key) => [key, data[key] === undefined ? null : String(data[key])]),
  );

/**
 * Tells the airline of a booking that people may not finish. Names and addresses in it are for the airline alone: never log it.
 */
export function trackAbandonCart(data: Omit<AbandonCartData, "fid">): void {
  void AdobeLaunch.trackAction(
    "trackAbandonCart",
    buildAbandonCartPayload({ ...data, fid: AppInfo.installationId }),
  );
}

/** The price of the flights as the events of the passenger page write it, such as "GBP 1234.5" or "GBP 800.0". */
export function abandonedCartPrice(cost: TripCost | undefined): string | undefined {
  if (!cost) return undefined;
  const amount = (cost.flights.total ?? 0) / 10 ** cost.orderDecimals;
  return `${cost.flights.currencyCode ?? ""} ${Number.isInteger(amount) ? amount.toFixed(1) : amount}`;
}
