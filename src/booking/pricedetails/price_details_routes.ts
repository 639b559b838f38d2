import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_trip_summary_side_sheet_page": {
      /** The tab to begin with: the price is 0, then come the baggage and the conditions. */
      initialTabViewIndex?: number;
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const priceDetailsRoutes = routes({
  "/booking_trip_summary_side_sheet_page": {
    load: () => import("./booking_trip_summary_side_sheet_page"),
    args: { initialTabViewIndex: "integer?", bookingStateDataProvider: "object?" },
    needsBooking: "to read",
  },
});
