import * as v from "valibot";
import { optional, optionalFlag, optionalInteger, optionalText, wholeListOrEmpty } from "#/core/records";
import { CheckInTravelerName } from "./journeys";

/** A price. Amounts are decimal texts, such as "120.50". */
export const CheckInPrice = v.object({ currency: optionalText, amount: optionalText, taxes: optionalText });
export type CheckInPrice = v.InferOutput<typeof CheckInPrice>;

export const CheckInUnpaidItem = v.object({
  itemId: optionalText,
  traveler: optional(v.object({ id: optionalText, name: optional(CheckInTravelerName) })),
  price: optional(CheckInPrice),
  /** The number of a seat, if the item is one. */
  seatNumber: optionalText,
  itemType: optionalText,
  quantity: optionalInteger,
  isBlocked: optionalFlag,
  pointRedemptionEnabled: optionalFlag,
});
export type CheckInUnpaidItem = v.InferOutput<typeof CheckInUnpaidItem>;

export const CheckInUnpaidFlight = v.object({
  flightId: optionalText,
  arrivalLocationCode: optionalText,
  departureLocationCode: optionalText,
  items: wholeListOrEmpty(CheckInUnpaidItem),
});

export const CheckInUnpaidGroup = v.object({
  flights: wholeListOrEmpty(CheckInUnpaidFlight),
  unpaidCount: optionalInteger,
  price: optional(CheckInPrice),
});
export type CheckInUnpaidGroup = v.InferOutput<typeof CheckInUnpaidGroup>;

export const CheckInUnpaidSummary = v.object({
  seats: optional(CheckInUnpaidGroup),
  services: optional(CheckInUnpaidGroup),
  total: optional(CheckInPrice),
});
export type CheckInUnpaidSummary = v.InferOutput<typeof CheckInUnpaidSummary>;

const countsUnpaid = ({ flights, unpaidCount }: CheckInUnpaidGroup = { flights: [] }): boolean =>
  unpaidCount === undefined ? flights.some(({ items }) => items.length) : unpaidCount > 0;

export const hasUnpaidItems = ({ seats, services }: CheckInUnpaidSummary): boolean =>
  countsUnpaid(seats) || countsUnpaid(services);

/** Whether people have to pay before they go on. Where the total doesn't tell, what is unpaid does. */
export function isPaymentDue(summary: CheckInUnpaidSummary): boolean {
  const total = Number(summary.total?.amount || Number.NaN);
  return Number.isNaN(total) ? hasUnpaidItems(summary) : total !== 0;
}

/** What people have chosen and not paid. For whoever has chosen nothing, there may be nothing on it. */
export const CheckInUnpaidItems = v.object({ data: v.nonOptional(optional(CheckInUnpaidSummary)) });
export type CheckInUnpaidItems = v.InferOutput<typeof CheckInUnpaidItems>;
