import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { type TapOptions, trackButtonTap } from "#/analytics/tracking";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { buildBookedFlightInfo } from "#/booking/shared/tracking/booked_flight_info";

export const TRIP_SUMMARY = "/booking_trip_summary_page";

export const trackTripSummaryAction = (
  booking: BookingStateDataProvider,
  label: string,
  options: TapOptions = {},
): void =>
  trackButtonTap(label, TRIP_SUMMARY, {
    siteSection: BOOKING_SITE_SECTION,
    flightInfo: buildBookedFlightInfo(booking),
    ...options,
  });
