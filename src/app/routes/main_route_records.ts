import type { RouteRecords } from "./route_record";

export const mainRouteRecords = {
  "/calendar": {},
  "/notification-hub": {
    tracking: { pageName: "Notification hub Screen", section: "notification hub listing", subSection: "All" },
  },
  "/boarding_pass_detail": {
    tracking: { pageName: "Boarding Pass Screen", section: "boarding pass detail" },
  },
  "/geofence_page": { isTestPage: true },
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
} as const satisfies RouteRecords;
