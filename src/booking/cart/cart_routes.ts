import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/cart_page": {
      /** The direction whose flights people were choosing. */
      itineraryIndex?: number | undefined;
    };
  }
}

export const cartRoutes = routes({
  "/cart_page": {
    load: () => import("./cart_page"),
    args: { itineraryIndex: "integer?" },
    needsBooking: true,
    opensByLink: false,
  },
});
