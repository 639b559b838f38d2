import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/calendar": NoArguments;
  }
}

export const calendarRoutes = routes({
  "/calendar": () => import("./calendar_page"),
});
