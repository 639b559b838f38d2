import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_flow_error_page": { errorCode?: number | undefined };
  }
}

export const entryRoutes = routes({
  "/booking_dsp_entry": () => import("./booking_dsp_entry_page"),
  "/exit_booking_error_page": () => import("./exit_booking_error_page"),
  "/booking_flow_error_page": () => import("#/booking/shared/errors/booking_flow_error_page"),
});
