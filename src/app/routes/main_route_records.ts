import type { RouteRecords } from "./route_record";

export const mainRouteRecords = {
  "/calendar": {},
  "/notification-hub": {
    tracking: { pageName: "Notification hub Screen", section: "notification hub listing", subSection: "All" },
  },
  "/boarding_pass_detail": {
    tracking: { pageName: "Boarding Pass Screen", section: "boarding pass detail" },
  },
  "/contact_pelora": {},
  "/adobe_assure_page": { isTestPage: true },
  "/adobe_target_page": { isTestPage: true },
  "/geofence_page": { isTestPage: true },
  "/travel_ready_example_page": { isTestPage: true, opensByLink: false },
  "/google_wallet_page": { isTestPage: true },
  "/target_env_change_page": { isTestPage: true, opensByLink: false },
  "/liveActivitiesExamplePage": { isTestPage: true },
  "/extra_baggage": { isTestPage: true },
  "/poc_page": { isTestPage: true },
  "/app_feedback": {},
  "/boarding_pass_unified_details_page": {
    args: {
      journeyId: "text",
      refxBoardingPass: "object?",
      data: "object?",
      journeyElements: "list?",
      boardingStatus: "text?",
      isDSP: "flag",
    },
  },
  "/crash_anr_test_page": { isTestPage: true, opensByLink: false },
} as const satisfies RouteRecords;
