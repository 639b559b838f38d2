import type { RouteRecords } from "./route_record";

export const checkInRouteRecords = {
  "/check_in_seat_selection": {
    args: { journeyDetailsResponse: "object?", onConfirmSeat: "function", backToPage: "function" },
  },
  "/check_in_resend_boarding_pass": {
    args: { journeyId: "text", dspBoardingPassData: "object", boardingStatus: "text" },
  },
  "/check_in_confirmation": { tracking: { sendsView: false } },
  "/lounge_access": {},
  "/check_in_payment": {},
  "/check_in_cancel": {},
  "/check_in_boarding_pass": {
    args: { journeyId: "text", data: "object?", journeyElements: "list?", boardingStatus: "text" },
  },
} as const satisfies RouteRecords;
