import type { VoucherSearchEdition } from "#/loyalty/shop/shop_edition";
import { trackShopTap } from "#/loyalty/shop/voucher_actions";
import { appNavigator } from "#/toolkit/navigator";

const SEARCH = "/zqvoucher_search_page";
const RETURN = "Return to listing and search";

export const voucherSearchEdition: VoucherSearchEdition = {
  texts: { hint: "zq_voucher_revamp_search_hint", recent: "zq_voucher_revamp_recent_search_label" },
  showResults(keyword) {
    void appNavigator.replace("/zqvoucher_univ_search_page", { search_keyword: keyword });
    trackShopTap(`${RETURN} ${keyword}`, SEARCH);
  },
  track: {
    chooseRecent: () => trackShopTap(RETURN, SEARCH),
    clear: () => trackShopTap("Clear Search Button", SEARCH),
  },
};
