import { appNavigator } from "#/toolkit/navigator";

const OTHER_BOOKING_PAGES = [
  "/cart_page",
  "/special_dietary_meals",
  "/special_assistance",
  "/trip_summary_passenger_contact_page",
  "/extra_service_trip_summary_page",
  "/exit_booking_error_page",
];

export const isBookingPage = (name: string): boolean =>
  name.startsWith("/booking_") || OTHER_BOOKING_PAGES.includes(name);

/**
 * The route on which a new booking begins, and to which people come back from it: the one wanted, or the nearest. A booking
 * that is still open has its own beginning, and is left as a whole.
 */
export function bookingEntryPage(wanted?: string): string {
  const names = appNavigator.stack.pages.map(({ name }) => name);
  const first = names.findIndex(isBookingPage);
  const below = first < 0 ? names : names.slice(0, first);
  return wanted && below.includes(wanted) ? wanted : (below.at(-1) ?? "/home");
}
