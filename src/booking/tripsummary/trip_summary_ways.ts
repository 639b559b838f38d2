import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { buildFlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { isSecureAddress } from "#/core/addresses";
import { openLinkTarget } from "#/core/link_target";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { trackTripSummaryAction } from "./trip_summary_tracking";

// Where people go from the trip summary: mostly to read all about one of its lines.

export const PASSENGERS = "/booking_passengers_info";

export function openExtraServices(booking: BookingStateDataProvider): void {
  if (!booking.orderDetails) return;
  void appNavigator.open("/extra_service_trip_summary_page", {
    orderDetailResponse: booking.orderDetails,
    fareFreezeExpiryTime: booking.timeToThinkChoice?.expiry,
    fareFreezePayBalance: formatTripAmount(tripCost(booking)),
  });
  trackTripSummaryAction(booking, "Extra services");
}

export function openPassengerContact(booking: BookingStateDataProvider): void {
  void appNavigator.open("/trip_summary_passenger_contact_page");
  trackTripSummaryAction(booking, "Passenger & contact details");
}

export function openPriceDetails(booking: BookingStateDataProvider): void {
  void appNavigator.open("/booking_trip_summary_side_sheet_page");
  trackTripSummaryAction(booking, "price details");
}

export function openBookedFlights(booking: BookingStateDataProvider): void {
  trackTripSummaryAction(booking, "Trip details");
  openTripDetails(buildFlightDetailsData(booking));
}

/** Leads back to the extras when people want others instead of paying. */
export function returnToExtrasLanding(booking: BookingStateDataProvider): void {
  trackTripSummaryAction(booking, "Edit Extra Services");
  void appNavigator.openAbove(PASSENGERS, "/booking_extra_services_landing_page");
}

export function openInsurancePolicy(booking: BookingStateDataProvider, url: string): void {
  openDocument(booking, url, translate("booking_insurance_policy"));
}

export function openInsuranceTerms(booking: BookingStateDataProvider, url: string): void {
  openDocument(booking, url, translate("booking_terms_conditions"));
}

function openDocument(booking: BookingStateDataProvider, url: string, title: string): void {
  if (!isSecureAddress(url)) return;
  trackTripSummaryAction(booking, `deepLink:${url}`);
  if (url.endsWith(".pdf")) void appNavigator.open("/pdf_viewer", { title, url });
  else void openLinkTarget(url);
}
