import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_trip_summary_page": {
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
    "/trip_summary_passenger_contact_page": NoArguments;
  }
}

export const tripSummaryRoutes = routes({
  "/booking_trip_summary_page": {
    load: () => import("./booking_trip_summary_page"),
    args: { bookingStateDataProvider: "object?" },
    needsBooking: "order",
  },
  "/trip_summary_passenger_contact_page": {
    load: () => import("./contacts/trip_summary_passenger_contact_page"),
    needsBooking: "order",
    opensByLink: false,
  },
});
