import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/poc_page": NoArguments;
    "/crash_anr_test_page": NoArguments;
    "/target_env_change_page": NoArguments;
    "/travel_ready_example_page": NoArguments;
    "/adobe_assure_page": NoArguments;
    "/adobe_target_page": NoArguments;
    "/liveActivitiesExamplePage": NoArguments;
    "/google_wallet_page": NoArguments;
    "/extra_baggage": NoArguments;
  }
}

/** The developers' pages, in every build but the one that people get. Their words are English in every language. */
export const developerRoutes = routes(
  import.meta.env.APP_ENVIRONMENT === "PROD"
    ? {}
    : {
        "/poc_page": { load: () => import("./developer_menu_page") },
        "/crash_anr_test_page": {
          load: () => import("./crash_anr_tester_page"),
          opensByLink: false,
        },
        "/target_env_change_page": {
          load: () => import("./target_env_change_page"),
          opensByLink: false,
        },
        "/travel_ready_example_page": {
          load: () => import("./travel_ready_example_page"),
          opensByLink: false,
        },
        "/adobe_assure_page": { load: () => import("./adobe_assurance_page") },
        "/adobe_target_page": { load: () => import("./adobe_target_page") },
        "/liveActivitiesExamplePage": {
          load: () => import("./activities/live_activities_example_page"),
        },
        "/google_wallet_page": { load: () => import("./google_wallet_page") },
        "/extra_baggage": { load: () => import("./baggage/extra_baggage_page") },
      },
);
