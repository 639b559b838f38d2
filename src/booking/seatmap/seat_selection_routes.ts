import type { OrderDetailsResponse } from "#/booking/model/order";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_seat_selection": {
      /** The order to choose seats for. Without it, that is the order of the booking. */
      bookingOrderDetailsResponse?: OrderDetailsResponse | undefined;
      /** Whether the order has changed since, as after the choice of a bundle. */
      isBackRefresh?: boolean | undefined;
    };
  }
}

export const seatSelectionRoutes = routes({
  "/booking_seat_selection": {
    load: () => import("./booking_seat_selection_page"),
    args: { bookingOrderDetailsResponse: "object?", isBackRefresh: "flag?" },
    needsBooking: "order",
  },
});
