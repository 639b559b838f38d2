import { fareSelectionBoundActionName } from "#/analytics/analytics_names";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { type TapOptions, trackButtonTap } from "#/analytics/tracking";

export const FARE_SELECTION = "/booking_flight_fare_selection";

export const trackFareTap = (name: string, itineraryIndex: number, options: TapOptions = {}): void =>
  trackButtonTap(name, fareSelectionBoundActionName(itineraryIndex), {
    siteSection: BOOKING_SITE_SECTION,
    ...options,
  });
