import type { ActiveVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherProgramme } from "#/loyalty/vouchers/records/voucher_programme";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    /** The voucher to show, as one of the two. The member's own comes first. */
    "/zqvoucher_details_page": {
      voucher?: VoucherCatalogueItem | undefined;
      active_voucher?: ActiveVoucherDetail | undefined;
      /** How a gift stands: a voucher that the airline has given to the member, who doesn't pay for it. */
      gift?: "unclaimed" | "claimed" | undefined;
    };
    "/zqvoucher_cart_page": {
      voucher: VoucherCatalogueItem;
      quantity: number;
      /** The price of all of them, in points. */
      total_price: number;
      voucher_details?: VoucherProgramme | undefined;
    };
    "/zqvoucher_cart_success_page": {
      total_price?: number | undefined;
      /** The categories of what was ordered. */
      categories?: readonly string[] | undefined;
    };
  }
  interface RouteAnswers {
    /** Whether somebody wants to claim or use a gift. */
    "/zqvoucher_details_page": boolean;
  }
}

const siteSection = "zq:app:zqvoucher";

export const orderRoutes = routes({
  "/zqvoucher_details_page": {
    load: () => import("./details/voucher_details_page"),
    args: { voucher: "object?", active_voucher: "object?", gift: "text?" },
    opensByLink: false,
    tracking: { siteSection, sendsView: false },
  },
  "/zqvoucher_cart_page": {
    load: () => import("./cart/voucher_cart_page"),
    args: { voucher: "object", quantity: "integer", total_price: "integer", voucher_details: "object?" },
    tracking: {
      pageName: "ZQVoucher Cart  Screen",
      section: "zqvoucher cart",
      siteSection,
      sendsView: false,
    },
  },
  "/zqvoucher_cart_success_page": {
    load: () => import("./cart/voucher_cart_success_page"),
    args: { total_price: "integer?", categories: "texts?" },
    // A link could thank for an order that nobody made.
    opensByLink: false,
    tracking: {
      pageName: "ZQVoucher Cart Success Screen",
      section: "zqvoucher cart success",
      siteSection,
    },
  },
});
