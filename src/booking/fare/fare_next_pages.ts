import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import { currentBookingState } from "#/booking/engine/current_booking";
import { appNavigator } from "#/toolkit/navigator";
import { FARE_SELECTION } from "./fare_tracking";
import type { DateStripState } from "./records/date_strip";

const pageAfterFlights = (config: FlightSelectionPageConfig | undefined) =>
  config?.cartSummaryPage?.shouldDisplay ? "/cart_page" : "/booking_passengers_info";

export const fetchPageAfterFlights = (config: FlightSelectionPageConfig | undefined): void =>
  void appNavigator.fetchAhead(pageAfterFlights(config));

/** Opens the page that follows the choice for a bound, and ends when it closes. */
export function openPageAfterFare(
  itineraryIndex: number,
  config: FlightSelectionPageConfig | undefined,
): Promise<unknown> {
  const next = itineraryIndex + 1;
  if (next < (currentBookingState().entryRequest.search.itineraries?.length ?? 0)) {
    return appNavigator.open(FARE_SELECTION, { itineraryIndex: next }, { again: true });
  }
  const name = pageAfterFlights(config);
  return name === "/cart_page" ? appNavigator.open(name, { itineraryIndex }) : appNavigator.open(name);
}

/** Opens the matrix in the place of the page on top, so that nobody comes back to a page without flights. */
export function replaceByCalendarMatrix(
  dateStrip: DateStripState,
  config: FlightSelectionPageConfig | undefined,
): void {
  void appNavigator.replace("/booking_calendar_matrix", {
    ...(dateStrip.kind === "matrix" && {
      matrixData: dateStrip.matrix,
      flexibility: dateStrip.flexibility,
      config,
    }),
  });
}
