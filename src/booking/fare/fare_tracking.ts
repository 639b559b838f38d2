import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { type TapOptions, trackButtonTap } from "#/analytics/tracking";

export const FARE_SELECTION = "/booking_flight_fare_selection";

/** The name under which taps on a bound's page are tracked. */
export const fareSelectionBoundActionName = (itineraryIndex: number): string =>
  `${FARE_SELECTION}-${itineraryIndex === 0 ? "depart" : "return"}`;

export const trackFareTap = (name: string, itineraryIndex: number, options: TapOptions = {}): void =>
  trackButtonTap(name, fareSelectionBoundActionName(itineraryIndex), {
    siteSection: BOOKING_SITE_SECTION,
    ...options,
  });
