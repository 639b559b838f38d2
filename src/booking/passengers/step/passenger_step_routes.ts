import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_passengers_info": {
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
