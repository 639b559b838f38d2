import type { Provide } from "#/toolkit/routes";
import { VoucherSearchCtrl } from "./voucher_search_ctrl";
import { voucherSearchTraits } from "./voucher_search_traits";
import { VoucherSearchView } from "./voucher_search_view";

export const provide: Provide<"/zqvoucher_search_page"> = (scope, { from_main_page: isFromHome = true }) =>
  scope.provide(VoucherSearchCtrl, () => new VoucherSearchCtrl(voucherSearchTraits, { isFromHome }));

export default VoucherSearchView;
