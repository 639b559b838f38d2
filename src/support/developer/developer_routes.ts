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

/** Their words are English in every language. */
export const developerRoutes = routes({
  "/poc_page": { load: () => import("./developer_menu_page"), isTestPage: true },
  "/crash_anr_test_page": {
    load: () => import("./crash_anr_tester_page"),
    isTestPage: true,
    opensByLink: false,
  },
  "/target_env_change_page": {
    load: () => import("./target_env_change_page"),
    isTestPage: true,
    opensByLink: false,
  },
  "/travel_ready_example_page": {
    load: () => import("./travel_ready_example_page"),
    isTestPage: true,
    opensByLink: false,
  },
  "/adobe_assure_page": { load: () => import("./adobe_assurance_page"), isTestPage: true },
  "/adobe_target_page": { load: () => import("./adobe_target_page"), isTestPage: true },
  "/liveActivitiesExamplePage": {
    load: () => import("./activities/live_activities_example_page"),
    isTestPage: true,
  },
  "/google_wallet_page": { load: () => import("./google_wallet_page"), isTestPage: true },
  "/extra_baggage": { load: () => import("./baggage/extra_baggage_page"), isTestPage: true },
});
