import { routes } from "../../../toolkit/routes";

declare module "../../../toolkit/routes" {
  interface RouteArguments {
    "/login": NoArguments;
  }
}

/** Signs in as one of the stand-in airline's members, in every build but the one that people get. */
export const loginRoutes = routes(
  import.meta.env.APP_ENVIRONMENT === "PROD" ? {} : { "/login": () => import("./login_page") },
);
