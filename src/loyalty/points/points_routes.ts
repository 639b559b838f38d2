import { routes } from "#/toolkit/routes";
import type { PointServiceConfirmation, PointServiceOrderResult } from "./records/point_service_orders";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/points_services": NoArguments;
    "/points_services_history": NoArguments;
    "/points_services_confirmation_order": {
      status: PointServiceOrderResult;
      data?: PointServiceConfirmation | undefined;
      sku?: string | undefined;
      /** The `ppId` of what people read of here: that it has arrived, or that it still may. */
      payment?: string | undefined;
    };
  }
}

export const pointsRoutes = routes({
  "/points_services": {
    load: () => import("./point_services_page"),
    needsMember: true,
    tracking: { pageName: "Points Services Screen", section: "points services" },
  },
  "/points_services_history": {
    load: () => import("./point_services_history_page"),
    needsMember: true,
    tracking: { pageName: "Points Services History Screen", section: "points services history" },
  },
  "/points_services_confirmation_order": {
    load: () => import("./points_services_confirmation_order_page"),
    args: { status: "text", data: "object?", sku: "text?", payment: "text?" },
    // A link could claim that somebody has paid.
    opensByLink: false,
    tracking: {
      pageName: "Points Services Confirmation Order Screen",
      section: "points services confirmation order",
    },
  },
});
