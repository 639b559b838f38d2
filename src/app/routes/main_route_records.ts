import type { RouteRecords } from "./route_record";

export const mainRouteRecords = {
  "/calendar": {},
  "/contact_pelora": {},
  "/adobe_assure_page": { isTestPage: true },
  "/adobe_target_page": { isTestPage: true },
  "/travel_ready_example_page": { isTestPage: true, opensByLink: false },
  "/google_wallet_page": { isTestPage: true },
  "/target_env_change_page": { isTestPage: true, opensByLink: false },
  "/liveActivitiesExamplePage": { isTestPage: true },
  "/extra_baggage": { isTestPage: true },
  "/poc_page": { isTestPage: true },
  "/app_feedback": {},
  "/crash_anr_test_page": { isTestPage: true, opensByLink: false },
} as const satisfies RouteRecords;
