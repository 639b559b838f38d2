import { routes } from "../../toolkit/routes";
import type { BookingStateDataProvider } from "../engine/booking_state";
import type { BookingAnalyticsContext } from "../shared/tracking/booking_analytics_context";

declare module "../../toolkit/routes" {
  interface RouteArguments {
    "/booking_flight_fare_selection": BookingAnalyticsContext & {
      /** The bound to choose a fare for, from 0. */
      itineraryIndex: number;
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const fareRoutes = routes({
  "/booking_flight_fare_selection": () => import("./fare_selection_page"),
});
