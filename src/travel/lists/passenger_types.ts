import { translate } from "#/toolkit/translations";
import { type CabinClass, cabinLabel } from "./cabins";

export const PassengerType = { adult: "ADT", teen: "C15", child: "CHD", infant: "INF" } as const;
export type PassengerType = (typeof PassengerType)[keyof typeof PassengerType];

export const passengerTypes = Object.values(PassengerType);

/** How many travel of each type, in the order in which they are shown. */
export type PassengerCounts = Readonly<Partial<Record<PassengerType, number>>>;

/** How many people can travel together, besides infants. */
export const MOST_TRAVELLERS = 9;

export const countAll = (counts: PassengerCounts): number =>
  Object.values(counts).reduce((sum, count) => sum + count, 0);

export const countWithSeat = (counts: PassengerCounts): number => countAll(counts) - (counts.INF ?? 0);

/** The travellers and their cabin: "3 passengers Economy". The sheet sets the two parts apart. */
export function passengerSummary(counts: PassengerCounts, cabin: CabinClass, separator = " "): string {
  const total = countAll(counts);
  const unit = total < 2 ? "book_flight_passengers_unit_singular" : "book_flight_passengers_unit_plural";
  return `${total} ${translate(unit)}${separator}${cabinLabel(cabin)}`;
}
