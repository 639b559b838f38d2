import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { type TapOptions, trackButtonTap } from "#/analytics/tracking";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";

// Where people go from their cart. Pages that lie below are returned to: opened anew, they would lose what was typed.

export const CART = "/cart_page";
const FARES = "/booking_flight_fare_selection";
const PASSENGERS = "/booking_passengers_info";
const EXTRAS = "/booking_extra_services_landing_page";

export const trackCartTap = (name: string, options: TapOptions = {}): void =>
  trackButtonTap(name, CART, { siteSection: BOOKING_SITE_SECTION, ...options });

const liesBelow = (name: RouteName): boolean => appNavigator.stack.pages.some((page) => page.name === name);

/** Opens the choice of flights for one direction. */
export function openFares(booking: BookingStateDataProvider, itineraryIndex: number): void {
  const { pages } = appNavigator.stack;
  const place = pages.findLastIndex(
    ({ name, args }) =>
      name === FARES && (args as { itineraryIndex?: number }).itineraryIndex === itineraryIndex,
  );
  if (place >= 0) {
    // The cart closes last, so that people see only one page go.
    for (const page of pages.slice(place + 1)) page.close();
    return;
  }
  void appNavigator.openAbove(booking.entryPage as RouteName, FARES, { itineraryIndex });
}

export function openPassengers(): void {
  if (liesBelow(PASSENGERS)) appNavigator.closeUntil(PASSENGERS);
  else void appNavigator.openAbove(FARES, PASSENGERS);
}

export function openExtras(): void {
  if (liesBelow(EXTRAS)) appNavigator.closeUntil(EXTRAS);
  else void appNavigator.replace(EXTRAS);
}

/** Whether closing the cart leads back into the booking, not to where it began. */
export const hasBookingBelow = ({ entryPage }: BookingStateDataProvider): boolean =>
  appNavigator.previousRouteName !== entryPage;
