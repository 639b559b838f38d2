import { VoucherShop } from "#/loyalty/shop/voucher_shop";
import type { Provide } from "#/toolkit/routes";
import { VoucherListCtrl } from "./voucher_list_ctrl";
import { voucherListEdition } from "./voucher_list_edition";
import { VoucherListView } from "./voucher_list_view";

export const provide: Provide<"/zqvoucher_list_page"> = (scope, { search_keyword: keyword }) => {
  scope.share(VoucherShop, () => new VoucherShop());
  scope.provide(
    VoucherListCtrl,
    () => new VoucherListCtrl(voucherListEdition(scope.find(VoucherShop)), { keyword }),
  );
};

export default VoucherListView;
