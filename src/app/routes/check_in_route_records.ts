import type { RouteRecords } from "./route_record";

export const checkInRouteRecords = {
  "/check_in_resend_boarding_pass": {
    args: { journeyId: "text", dspBoardingPassData: "object", boardingStatus: "text" },
  },
  "/check_in_boarding_pass": {
    args: { journeyId: "text", data: "object?", journeyElements: "list?", boardingStatus: "text" },
  },
} as const satisfies RouteRecords;
