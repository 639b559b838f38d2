import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_flight_fare_selection": {
      /** The bound to choose a fare for, from 0. */
      itineraryIndex: number;
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const fareRoutes = routes({
  "/booking_flight_fare_selection": {
    load: () => import("./fare_selection_page"),
    args: { itineraryIndex: "integer", bookingStateDataProvider: "object?" },
    needsBooking: true,
  },
});
