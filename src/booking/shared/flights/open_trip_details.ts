import { currentBookingState } from "#/booking/engine/current_booking";
import { bookingSessionCountry, bookingSessionLanguage } from "#/booking/shared/session_locale";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import type { FlightDetailsData } from "./flight_details_data";

/** Tells people exactly where and when they fly. `buildFlightDetailsData` has the whole trip. */
export function openTripDetails(
  data: FlightDetailsData,
  title = translate("booking_flight_detail_title"),
): void {
  const state = currentBookingState();
  void appNavigator.open("/booking_flight_detail", {
    data,
    title,
    airportDictionary: state.entryAirports.airportsByCode,
    sessionLanguage: bookingSessionLanguage(state),
    sessionCountry: bookingSessionCountry(state),
  });
}
