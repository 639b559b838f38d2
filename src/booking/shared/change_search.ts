import { currentBookingState } from "#/booking/engine/current_booking";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { appNavigator } from "#/toolkit/navigator";

/**
 * Has the page on top go on with another search for the same booking. What lies between it and the beginning of the booking
 * shows flights of the old one, and closes.
 */
export function changeSearch(search: FlightSearchCriteria): void {
  const state = currentBookingState();
  state.startAgainWith(search);
  const { pages } = appNavigator.stack;
  const beginning = pages.findLastIndex(({ name }) => name === state.entryPage);
  if (beginning >= 0) for (const page of pages.slice(beginning + 1, -1)) page.close();
}
