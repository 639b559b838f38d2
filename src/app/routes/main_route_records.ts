import type { RouteRecords } from "./route_record";

export const mainRouteRecords = {
  "/calendar": {},
  "/manage_booking": {},
  "/notification-hub": {
    tracking: { pageName: "Notification hub Screen", section: "notification hub listing", subSection: "All" },
  },
  "/boarding_pass_detail": {
    tracking: { pageName: "Boarding Pass Screen", section: "boarding pass detail" },
  },
  "/flight_status": {
    tracking: { pageName: "Flight Status Screen", section: "flight status", subSection: "cities" },
  },
  "/flight_result": {
    tracking: { pageName: "Flight Status Result Screen", section: "flight status result" },
  },
  "/zqvoucher": {
    tracking: { pageName: "ZQVoucher Home Screen", section: "zqvoucher home", sendsView: false },
  },
  "/zqvoucher_list_old_page": {},
  "/zqvoucher_my_old_page": {},
  "/zqvoucher_my_page": {
    tracking: {
      pageName: "ZQVoucher My Voucher Screen",
      section: "zqvoucher my voucher",
      siteSection: "zq:app:zqvoucher",
      sendsView: false,
    },
  },
  "/zqvoucher_search_page_old": { args: { from_main_page: "flag?" } },
  "/zqvoucher_detail_page": {
    tracking: {
      pageName: "ZQVoucher Voucher Details Screen",
      section: "zqvoucher voucher detail",
      siteSection: "zq:app:zqvoucher",
    },
  },
  "/zqvoucher_details_page": { tracking: { siteSection: "zq:app:zqvoucher", sendsView: false } },
  "/zqvoucher_qr_scan_page": {
    transition: "from_bottom",
    tracking: { siteSection: "zq:app:zqvoucher", sendsView: false },
  },
  "/zqvoucher_redeem_page": {
    tracking: { pageName: "ZQVoucher Redeem Screen", section: "zqvoucher redeem" },
  },
  "/zqvoucher_redeem_page_new": { tracking: { siteSection: "zq:app:zqvoucher", sendsView: false } },
  "/zqvoucher_cart_old_page": {},
  "/zqvoucher_cart_page": {
    tracking: {
      pageName: "ZQVoucher Cart  Screen",
      section: "zqvoucher cart",
      siteSection: "zq:app:zqvoucher",
      sendsView: false,
    },
  },
  "/zqvoucher_cart_success_old_page": {},
  "/zqvoucher_cart_success_page": {
    tracking: {
      pageName: "ZQVoucher Cart Success Screen",
      section: "zqvoucher cart success",
      siteSection: "zq:app:zqvoucher",
    },
  },
  "/zq_voucher_bundle_page": { tracking: { siteSection: "zq:app:zqvoucher" } },
  "/geofence_page": { isTestPage: true },
  "/fix_plan": {},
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
