import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { ShownConditions } from "#/booking/pricedetails/fare_conditions_ctrl";
import { cityNameFor } from "#/booking/shared/flights/place_names";
import { translate } from "#/toolkit/translations";
import type { PassengerType } from "#/travel/lists/passenger_types";

const names: Readonly<Record<PassengerType, string>> = {
  ADT: "adult",
  C15: "teenager",
  CHD: "child",
  INF: "infant",
};

export const passengerTypeText = (type: PassengerType): string =>
  translate(`booking_fare_conditions_${names[type]}`);

/** The cities between which a flight goes, as in "Kelvara - London". */
export function flightRoute({ conditions, places }: ShownConditions, flightId: string): string {
  const { departure, arrival } = findDictionaryFlight(conditions, flightId) ?? {};
  return `${cityNameFor(places, departure?.locationCode)} - ${cityNameFor(places, arrival?.locationCode)}`;
}
