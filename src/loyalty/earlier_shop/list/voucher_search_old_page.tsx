import { VoucherSearchCtrl } from "#/loyalty/shop/search/voucher_search_ctrl";
import { VoucherSearchView } from "#/loyalty/shop/search/voucher_search_view";
import type { Provide } from "#/toolkit/routes";
import { earlierSearchTraits } from "./earlier_list_traits";

export const provide: Provide<"/zqvoucher_search_page_old"> = (
  scope,
  { from_main_page: isFromHome = true },
) => scope.provide(VoucherSearchCtrl, () => new VoucherSearchCtrl(earlierSearchTraits, { isFromHome }));

export default VoucherSearchView;
