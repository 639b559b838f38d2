import type {
  MyActiveVoucherV1Item,
  MyVoucherV1Item,
  VoucherCatalogueDetailV1,
} from "#/loyalty/vouchers/records/earlier_vouchers";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { WalletPlace } from "#/loyalty/vouchers/wallet_changes";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/zqvoucher": NoArguments;
    "/zqvoucher_list_old_page": {
      /** The number of the tab to begin with, from 1 on. */
      index?: number | undefined;
      search_keyword?: string | undefined;
    };
    "/zqvoucher_search_page_old": { from_main_page?: boolean | undefined };
    /** The voucher to show, as one of the two. The member's own comes first. */
    "/zqvoucher_detail_page": {
      sku?: string | undefined;
      active_voucher?: MyActiveVoucherV1Item | undefined;
    };
    "/zqvoucher_cart_old_page": { voucher: VoucherCatalogueDetailV1; quantity: number; total_price: number };
    "/zqvoucher_cart_success_old_page": {
      total_price?: number | undefined;
      /** The categories of what was ordered. */
      categories?: readonly string[] | undefined;
    };
    "/zqvoucher_my_old_page": WalletPlace & { category_list?: readonly VoucherCategoryTab[] | undefined };
    "/zqvoucher_redeem_page": {
      past_voucher?: MyVoucherV1Item | undefined;
      is_redeem_voucher?: boolean | undefined;
    };
  }
  interface RouteAnswers {
    "/zqvoucher_search_page_old": string;
  }
}

export const earlierShopRoutes = routes({
  "/zqvoucher": {
    load: () => import("./home/voucher_shop_home_old_page"),
    tracking: { pageName: "ZQVoucher Home Screen", section: "zqvoucher home", sendsView: false },
  },
  "/zqvoucher_list_old_page": {
    load: () => import("./list/voucher_list_old_page"),
    args: { index: "integer?", search_keyword: "text?" },
  },
  "/zqvoucher_search_page_old": {
    load: () => import("./list/voucher_search_old_page"),
    args: { from_main_page: "flag?" },
  },
  "/zqvoucher_detail_page": {
    load: () => import("./detail/voucher_catalogue_detail_page"),
    args: { sku: "text?", active_voucher: "object?" },
    about: "sku",
    tracking: {
      pageName: "ZQVoucher Voucher Details Screen",
      section: "zqvoucher voucher detail",
      siteSection: "zq:app:zqvoucher",
    },
  },
  "/zqvoucher_cart_old_page": {
    load: () => import("./voucher_cart_old_page"),
    args: { voucher: "object", quantity: "integer", total_price: "integer" },
  },
  "/zqvoucher_cart_success_old_page": {
    load: () => import("./voucher_cart_success_old_page"),
    args: { total_price: "integer?", categories: "texts?" },
    // A link could thank for an order that nobody made.
    opensByLink: false,
  },
  "/zqvoucher_my_old_page": {
    load: () => import("./wallet/zq_voucher_my_old_page"),
    args: { category_list: "list?", categories: "texts?", moveToPast: "flag?" },
  },
  "/zqvoucher_redeem_page": {
    load: () => import("./codes/voucher_redeem_page"),
    args: { past_voucher: "object?", is_redeem_voucher: "flag?" },
    about: "past_voucher",
    tracking: { pageName: "ZQVoucher Redeem Screen", section: "zqvoucher redeem" },
  },
});
