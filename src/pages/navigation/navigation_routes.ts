import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/home": {
      /** The tab to begin with. */
      index?: number;
      /** From a link: what the book-flight tab shall have searched. */
      query?: Readonly<Record<string, string>>;
      /** The same, from a link that was opened on another page. */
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
