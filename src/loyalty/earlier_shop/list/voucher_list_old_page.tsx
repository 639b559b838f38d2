import { VoucherListCtrl } from "#/loyalty/shop/list/voucher_list_ctrl";
import { VoucherListView } from "#/loyalty/shop/list/voucher_list_view";
import type { Provide } from "#/toolkit/routes";
import { earlierListEdition } from "./earlier_list_edition";

export const provide: Provide<"/zqvoucher_list_old_page"> = (scope, { index, search_keyword: keyword }) =>
  scope.provide(VoucherListCtrl, () => new VoucherListCtrl(earlierListEdition, { index, keyword }));

export default VoucherListView;
