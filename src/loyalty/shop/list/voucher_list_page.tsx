import { VoucherShop } from "#/loyalty/shop/voucher_shop";
import type { Provide } from "#/toolkit/routes";
import { VoucherListCtrl } from "./voucher_list_ctrl";
import { voucherListTraits } from "./voucher_list_traits";
import { VoucherListView } from "./voucher_list_view";

export const provide: Provide<"/zqvoucher_list_page"> = (scope, { search_keyword: keyword }) => {
  scope.share(VoucherShop, () => new VoucherShop());
  scope.provide(
    VoucherListCtrl,
    () => new VoucherListCtrl(voucherListTraits(scope.find(VoucherShop)), { keyword }),
  );
};

export default VoucherListView;
