import { VoucherListCtrl } from "#/loyalty/shop/list/voucher_list_ctrl";
import { VoucherListView } from "#/loyalty/shop/list/voucher_list_view";
import type { Provide } from "#/toolkit/routes";
import { earlierListTraits } from "./earlier_list_traits";

export const provide: Provide<"/zqvoucher_list_old_page"> = (scope, { index, search_keyword: keyword }) =>
  scope.provide(VoucherListCtrl, () => new VoucherListCtrl(earlierListTraits, { index, keyword }));

export default VoucherListView;
