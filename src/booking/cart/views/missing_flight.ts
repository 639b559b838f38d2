import { translate } from "#/toolkit/translations";

/** What people read of a direction without a flight. All but the first count as the way back. */
export function missingFlightTexts(itineraryIndex: number) {
  const first = "booking_fare_selection_departure_flight_title";
  return itineraryIndex === 0
    ? { button: translate(first), notice: translate(first) }
    : {
        button: translate("booking_cart_button_select_inbound_flight"),
        notice: translate("booking_select_return_flight"),
      };
}
