import type { ActiveVoucherDetail, VoucherMerchantLocation } from "#/loyalty/vouchers/records/owned_vouchers";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { UsedVouchers } from "#/loyalty/vouchers/records/voucher_use";
import type { WalletPlace } from "#/loyalty/vouchers/wallet_changes";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/zqvoucher_my_page": WalletPlace & {
      /** The categories, where they have been read already. */
      category_list?: readonly VoucherCategoryTab[] | undefined;
    };
    "/zq_voucher_bundle_page": { selected_voucher: ActiveVoucherDetail };
    "/zqvoucher_qr_scan_page": {
      reqIds: readonly number[];
      type?: string | undefined;
      location: readonly VoucherMerchantLocation[];
    };
    "/zqvoucher_redeem_page_new": {
      past_vouchers: UsedVouchers;
      /** How the vouchers stand: "used", "expired", or anything else for one just used. */
      voucher_status?: string | undefined;
      isLocation?: boolean | undefined;
      locationCount?: string | undefined;
      iconUrl?: string | undefined;
    };
  }
}

const siteSection = "zq:app:zqvoucher";

export const walletRoutes = routes({
  "/zqvoucher_my_page": {
    load: () => import("./my_vouchers_page"),
    args: { category_list: "list?", categories: "texts?", moveToPast: "flag?" },
    tracking: {
      pageName: "ZQVoucher My Voucher Screen",
      section: "zqvoucher my voucher",
      siteSection,
      sendsView: false,
    },
  },
  "/zq_voucher_bundle_page": {
    load: () => import("./voucher_bundle_page"),
    args: { selected_voucher: "object" },
    tracking: { siteSection },
  },
  "/zqvoucher_qr_scan_page": {
    load: () => import("./scan/voucher_qr_scan_page"),
    args: { reqIds: "list", type: "text?", location: "list" },
    transition: "from_bottom",
    tracking: { siteSection, sendsView: false },
  },
  "/zqvoucher_redeem_page_new": {
    load: () => import("./codes/voucher_redeem_new_page"),
    args: {
      past_vouchers: "object",
      voucher_status: "text?",
      isLocation: "flag?",
      locationCount: "text?",
      iconUrl: "text?",
    },
    tracking: { siteSection, sendsView: false },
  },
});
