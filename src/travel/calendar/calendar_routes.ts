import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/calendar": NoArguments;
  }
}

export const calendarRoutes = routes({
  // No link opens the calendar: its opener says which days can be chosen, and what for.
  "/calendar": { load: () => import("./calendar_page"), opensByLink: false },
});
