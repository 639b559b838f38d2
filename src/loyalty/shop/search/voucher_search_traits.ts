import type { VoucherSearchTraits } from "#/loyalty/shop/shop_traits";
import { trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { appNavigator } from "#/toolkit/navigator";

const SEARCH = "/zqvoucher_search_page";
const RETURN = "Return to listing and search";

export const voucherSearchTraits: VoucherSearchTraits = {
  texts: {
    title: "zq_voucher_revamp_search_title",
    hint: "zq_voucher_revamp_search_hint",
    recent: "zq_voucher_revamp_recent_search_label",
  },
  showResults(keyword) {
    void appNavigator.replace("/zqvoucher_univ_search_page", { search_keyword: keyword });
    trackVoucherTap(`${RETURN} ${keyword}`, SEARCH);
  },
  track: {
    chooseRecent: () => trackVoucherTap(RETURN, SEARCH),
    clear: () => trackVoucherTap("Clear Search Button", SEARCH),
  },
};
