import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { boundRoute } from "#/booking/shared/flights/bound_route";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./missing_flight_built_in_texts";

addBuiltInTexts(texts);

/** The texts for a direction without a flight. */
export function missingFlightTexts(search: FlightSearchCriteria, itineraryIndex: number) {
  const first = "booking_fare_selection_departure_flight_title";
  if (itineraryIndex === 0) return { button: translate(first), notice: translate(first) };
  const route = boundRoute(search, itineraryIndex);
  return route
    ? {
        button: translate("booking_cart_button_select_flight", { route }),
        notice: translate("booking_select_flight_to_complete", { route }),
      }
    : {
        button: translate("booking_cart_button_select_inbound_flight"),
        notice: translate("booking_select_return_flight"),
      };
}
