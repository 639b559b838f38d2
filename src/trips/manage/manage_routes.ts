import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/manage_booking": {
      lastName?: string | undefined;
      /** A booking reference, or the number of an e-ticket. */
      pnrOrEticket?: string | undefined;
      /** Whether the calendar is offered. It changes nothing: these pages never offer the calendar. */
      enableCalendar?: boolean | undefined;
      /** The title of the page, in place of its own. */
      title?: string | undefined;
      siteSection?: string | undefined;
    };
    "/fix_plan": NoArguments;
  }
}

export const manageRoutes = routes({
  "/manage_booking": {
    load: () => import("./manage_booking_page"),
    args: { lastName: "text?", pnrOrEticket: "text?", enableCalendar: "flag?", title: "text?" },
  },
  "/fix_plan": () => import("./fix_your_plan_page"),
});
