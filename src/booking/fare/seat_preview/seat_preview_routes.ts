import { routes } from "../../../toolkit/routes";
import type { BookingDictionaries } from "../../model/dictionaries";
import type { BookingAnalyticsContext } from "../../shared/tracking/booking_analytics_context";
import type { BoundSegment } from "../records/bound_details";

declare module "../../../toolkit/routes" {
  interface RouteArguments {
    "/booking_seat_map_preview_page": Partial<BookingAnalyticsContext> & {
      /** The flights of a bound, in order. */
      segments?: readonly BoundSegment[] | undefined;
      dictionaries?: BookingDictionaries | undefined;
    };
  }
}

export const seatPreviewRoutes = routes({
  "/booking_seat_map_preview_page": () => import("./booking_seat_map_preview_page"),
});
