import { MyVouchersCtrl } from "#/loyalty/wallet/my_vouchers_ctrl";
import { WalletView } from "#/loyalty/wallet/wallet_view";
import type { Provide } from "#/toolkit/routes";
import { earlierWalletTraits, withoutAll } from "./earlier_wallet_traits";

export const provide: Provide<"/zqvoucher_my_old_page"> = (scope, { category_list: tabs = [], ...place }) =>
  scope.provide(
    MyVouchersCtrl,
    () => new MyVouchersCtrl(earlierWalletTraits, { tabs: withoutAll(tabs), ...place }),
  );

export default WalletView;
