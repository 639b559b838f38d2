import type { BoundSegment } from "#/booking/model/bound_details";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_seat_map_preview_page": {
      /** The flights of a bound, in order. */
      segments?: readonly BoundSegment[] | undefined;
      dictionaries?: BookingDictionaries | undefined;
    };
  }
}

export const seatPreviewRoutes = routes({
  "/booking_seat_map_preview_page": {
    load: () => import("./booking_seat_map_preview_page"),
    args: { segments: "list?", dictionaries: "object?" },
    transition: "from_top",
    tracking: { tellsOfBooking: true },
    opensByLink: false,
  },
});
