import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { BookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_passengers_info": BookingAnalyticsContext & {
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const passengerStepRoutes = routes({
  "/booking_passengers_info": {
    load: () => import("./booking_passengers_page"),
    args: { bookingStateDataProvider: "object?" },
    needsBooking: "cart",
  },
});
