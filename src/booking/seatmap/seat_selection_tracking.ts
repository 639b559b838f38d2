import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap, trackPageView } from "#/analytics/tracking";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { classifyBookingError } from "#/travel/failures/classify_error";

export const SEAT_SELECTION = "/booking_seat_selection";

export const trackSeatTap = (name: string, booking: BookingStateDataProvider): void =>
  trackButtonTap(name, SEAT_SELECTION, {
    siteSection: BOOKING_SITE_SECTION,
    flightInfo: buildBookingAnalyticsContext(booking).flightInfo,
  });

/** Tells of the view of a flight. Each counts as a page. */
export function trackFlightView(booking: BookingStateDataProvider): void {
  const { flightInfo, productListItems } = buildBookingAnalyticsContext(booking);
  trackPageView(SEAT_SELECTION, { siteSection: BOOKING_SITE_SECTION, flightInfo, productListItems });
}

/** Tells that people read that another airline flies there. */
export function reportSeatServiceUnavailable(): void {
  classifyBookingError(undefined, SEAT_SELECTION, {
    defaultDescription: "booking_seat_selection_service_unavailable_description",
  });
}
