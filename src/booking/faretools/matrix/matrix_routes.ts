import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { CalendarMatrixResponse } from "#/booking/fare/records/calendar_matrix";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_calendar_matrix": {
      /** The first prices to show. With them, the page asks for nothing. */
      matrixData?: CalendarMatrixResponse | undefined;
      /** How many days there are on each side of those searched for. */
      flexibility?: number | undefined;
      config?: FlightSelectionPageConfig | undefined;
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const matrixRoutes = routes({
  "/booking_calendar_matrix": {
    load: () => import("./calendar_matrix_page"),
    args: {
      matrixData: "object?",
      flexibility: "integer?",
      config: "object?",
      bookingStateDataProvider: "object?",
    },
    needsBooking: true,
  },
});
