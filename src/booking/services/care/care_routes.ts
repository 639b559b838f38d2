import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import { routes } from "#/toolkit/routes";

export type MealPageArguments = ServicePageArguments & {
  /** The configuration of the page of extras: how many meals a passenger can have where the catalogue doesn't say. */
  configExtraServicesDetails?: ExtraServicePageConfig | undefined;
};

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_meal_order": MealPageArguments;
    "/special_dietary_meals": MealPageArguments;
    "/special_assistance": ServicePageArguments;
  }
}

const texts = { title: "text", category: "text" } as const;

export const careRoutes = routes({
  "/booking_meal_order": {
    load: () => import("./booking_meal_order_page"),
    args: { ...texts, configExtraServicesDetails: "object?" },
    needsBooking: "order",
  },
  "/special_dietary_meals": {
    load: () => import("./special_dietary_meals_page"),
    args: { ...texts, configExtraServicesDetails: "object?" },
    needsBooking: "order",
    opensByLink: false,
  },
  "/special_assistance": {
    load: () => import("./special_assistance_page"),
    args: texts,
    needsBooking: "order",
    opensByLink: false,
  },
});
