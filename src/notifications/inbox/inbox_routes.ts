import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/notification-hub": NoArguments;
  }
}

export const inboxRoutes = routes({
  "/notification-hub": {
    load: () => import("./notification_hub_page"),
    tracking: { pageName: "Notification hub Screen", section: "notification hub listing", subSection: "All" },
  },
});
