import { type RouteName, routes } from "#/toolkit/routes";

/** The page to go on to once the app is ready. */
interface NextRoute {
  nextRoute?: RouteName;
}

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/pre_launch": NextRoute;
    "/updater": NextRoute;
  }
  interface RouteAnswers {
    /** "reload" for the side menu, which has the configuration loaded anew. */
    "/updater": "reload";
  }
}

export const startupRoutes = routes({
  "/pre_launch": {
    load: () => import("./pre_launch_page"),
    args: { nextRoute: "text?" },
    transition: "none",
  },
  "/updater": {
    load: () => import("./updater_page"),
    args: { nextRoute: "text?" },
    transition: "none",
    tracking: { pageName: "Splash Screen", section: "splash" },
  },
});
