import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/geofence_page": NoArguments;
  }
}

export const geofenceRoutes = routes({
  "/geofence_page": { load: () => import("./geofence_debug_page"), isTestPage: true },
});
