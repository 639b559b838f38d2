import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/home": {
      /** The tab to begin with. */
      index?: number;
      /** The search of a link to the book-flight tab. */
      query?: Readonly<Record<string, string>>;
      /** The search of a link that was opened on another page. */
      data?: string | undefined;
    };
  }
}

export const navigationRoutes = routes({
  "/home": {
    load: () => import("./main_navigation_page"),
    args: { index: "integer?", query: "object?", data: "text?" },
    tracking: { pageName: "Home Screen", section: "home" },
  },
});
