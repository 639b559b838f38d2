import type { CalendarDay } from "#/core/dates/calendar_days";
import { routes } from "#/toolkit/routes";
import type { FlightStatusQuery, FlightStatusResponse } from "#/trips/store/flight_status";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/flight_status": NoArguments;
    "/flight_result": {
      /** The five days that were searched. */
      days: readonly CalendarDay[];
      /** The day to begin with. */
      dateSelected: CalendarDay;
      request: FlightStatusQuery;
      flightResponse: FlightStatusResponse;
      originCity?: string | undefined;
      destCity?: string | undefined;
    };
  }
}

export const flightStatusRoutes = routes({
  "/flight_status": {
    load: () => import("./flight_status_page"),
    tracking: { pageName: "Flight Status Screen", section: "flight status", subSection: "cities" },
  },
  "/flight_result": {
    load: () => import("./flight_result_page"),
    args: {
      days: "texts",
      dateSelected: "text",
      request: "object",
      flightResponse: "object",
      originCity: "text?",
      destCity: "text?",
    },
    tracking: { pageName: "Flight Status Result Screen", section: "flight status result" },
  },
});
