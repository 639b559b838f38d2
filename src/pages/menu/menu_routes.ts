import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/menu": NoArguments;
    "/quick_menu": NoArguments;
  }
}

export const menuRoutes = routes({
  "/menu": {
    load: () => import("./side/side_menu_page"),
    transition: "from_left",
    tracking: { pageName: "Side Menu Screen", section: "side menu" },
  },
  "/quick_menu": {
    load: () => import("./editor/quick_menu_page"),
    tracking: { pageName: "Quick Menu Screen", section: "quick menu" },
  },
});
