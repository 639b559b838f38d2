import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/flight_schedule": NoArguments;
  }
}

export const flightScheduleRoutes = routes({
  "/flight_schedule": {
    load: () => import("./flight_schedule_page"),
    tracking: { pageName: "Flight Schedule Screen", section: "flight schedule", subSection: "roundTrip" },
  },
});
