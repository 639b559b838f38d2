import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_extra_services_landing_page": {
      /**
       * The page before this one. Coming from the passengers, people read what has become of their newsletter and membership.
       */
      previousRoute?: string | undefined;
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const landingRoutes = routes({
  "/booking_extra_services_landing_page": {
    load: () => import("./booking_extra_services_landing_page"),
    args: { previousRoute: "text?", bookingStateDataProvider: "object?" },
    needsBooking: "order",
  },
});
