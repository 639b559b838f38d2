import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/geofence_page": NoArguments;
  }
}

/** The page for testers, in every build but the one that people get. */
export const geofenceRoutes = routes(
  import.meta.env.APP_ENVIRONMENT === "PROD"
    ? {}
    : {
        "/geofence_page": { load: () => import("./geofence_debug_page") },
      },
);
