import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { boundRoute } from "#/booking/shared/flights/bound_route";
import { translate } from "#/toolkit/translations";

/** The heading of the choice: which flight people choose. */
export const boundTitle = (search: FlightSearchCriteria, itineraryIndex: number): string =>
  boundRoute(search, itineraryIndex) ??
  translate(
    itineraryIndex === 0
      ? "booking_fare_selection_departure_flight_title"
      : "booking_fare_selection_return_flight_title",
  );
