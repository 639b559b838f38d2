import type { VoucherMarket } from "#/loyalty/vouchers/records/voucher_catalogue";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/zqvoucher_new": { market?: VoucherMarket | undefined };
    "/zqvoucher_list_page": { search_keyword?: string | undefined };
    /** `from_main_page` is false for those who want the keyword back. */
    "/zqvoucher_search_page": { from_main_page?: boolean | undefined };
    "/zqvoucher_univ_search_page": { search_keyword?: string | undefined };
    "/zqvoucher_market_selection_page": NoArguments;
    "/zq_voucher_campaign_list_page": { id?: number | undefined; banner_image: string; banner_title: string };
    "/zq_voucher_help_centre_page": NoArguments;
  }
  interface RouteAnswers {
    /** The keyword, for those who don't come from the shop's first page. */
    "/zqvoucher_search_page": string;
    "/zqvoucher_market_selection_page": VoucherMarket;
  }
}

const siteSection = "zq:app:zqvoucher";

export const shopRoutes = routes({
  "/zqvoucher_new": {
    load: () => import("./home/voucher_shop_home_page"),
    args: { market: "object?" },
    tracking: { siteSection, sendsView: false },
  },
  "/zqvoucher_list_page": {
    load: () => import("./list/voucher_list_page"),
    args: { search_keyword: "text?" },
    tracking: { pageName: "ZQVoucher Voucher Listing Screen", section: "zqvoucher listing", siteSection },
  },
  "/zqvoucher_search_page": {
    load: () => import("./search/voucher_search_page"),
    args: { from_main_page: "flag?" },
    tracking: { pageName: "ZQVoucher Search Screen", section: "zqvoucher search", siteSection },
  },
  "/zqvoucher_univ_search_page": {
    load: () => import("./results/voucher_universal_search_page"),
    args: { search_keyword: "text?" },
    tracking: { siteSection },
  },
  "/zqvoucher_market_selection_page": {
    load: () => import("./market/voucher_market_selection_page"),
    // Guests see the vouchers of one market only.
    needsMember: true,
    tracking: { siteSection },
  },
  "/zq_voucher_campaign_list_page": {
    load: () => import("./campaign/voucher_campaign_list_page"),
    args: { id: "integer?", banner_image: "text", banner_title: "text" },
    tracking: { siteSection },
  },
  "/zq_voucher_help_centre_page": {
    load: () => import("./help/voucher_help_centre_page"),
    tracking: { pageName: "ZQVoucher Help Center Screen", section: "zqvoucher help center", siteSection },
  },
});
