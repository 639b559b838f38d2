import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { BookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_trip_summary_page": BookingAnalyticsContext & {
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
    "/trip_summary_passenger_contact_page": BookingAnalyticsContext;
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
