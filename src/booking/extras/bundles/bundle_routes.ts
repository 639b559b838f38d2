import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import { routes } from "#/toolkit/routes";

export type BundleArguments = ServicePageArguments & {
  /** The bundle's code: "XBSS", "SBLO" or "LOEL". */
  serviceCode: string;
  bundleDescription: string;
  /** The travellers who have another bundle. */
  excludedPaxIds: readonly string[];
};

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_bundle_selection": BundleArguments;
  }
}

export const bundleRoutes = routes({
  "/booking_bundle_selection": {
    load: () => import("./booking_bundle_selection_page"),
    args: {
      title: "text",
      category: "text",
      serviceCode: "text",
      bundleDescription: "text",
      excludedPaxIds: "texts",
    },
    needsBooking: "order",
  },
});
