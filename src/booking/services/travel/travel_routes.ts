import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_extra_baggage_page": ServicePageArguments;
    "/booking_lounge_access": ServicePageArguments;
    "/booking_kelvara_express": ServicePageArguments;
    "/booking_multi_attraction_pass": ServicePageArguments;
  }
}

const args = { title: "text", category: "text" } as const;

export const travelRoutes = routes({
  "/booking_extra_baggage_page": {
    load: () => import("./baggage/booking_extra_baggage_page"),
    args,
    needsBooking: "order",
  },
  "/booking_lounge_access": {
    load: () => import("./lounge/booking_lounge_access_page"),
    args,
    needsBooking: "order",
    opensByLink: false,
  },
  "/booking_kelvara_express": {
    load: () => import("./train/booking_kelvara_express_page"),
    args,
    needsBooking: "order",
    opensByLink: false,
  },
  "/booking_multi_attraction_pass": {
    load: () => import("./pass/booking_multi_attraction_pass_page"),
    args,
    needsBooking: "order",
  },
});
