import type { OrderDetailsResponse } from "#/booking/model/order";
import { routes } from "#/toolkit/routes";

export interface ExtrasSummaryArguments {
  orderDetailResponse: OrderDetailsResponse;
  /** The time until which a booking on hold has to be paid. */
  fareFreezeExpiryTime?: Date | undefined;
  /** The amount that is then left to be paid, as people read it. */
  fareFreezePayBalance: string;
}

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/extra_service_trip_summary_page": ExtrasSummaryArguments;
  }
}

export const extrasSummaryRoutes = routes({
  "/extra_service_trip_summary_page": {
    load: () => import("./extra_service_trip_summary_page"),
    args: { orderDetailResponse: "object", fareFreezeExpiryTime: "object?", fareFreezePayBalance: "text" },
    needsBooking: "order",
    opensByLink: false,
  },
});
