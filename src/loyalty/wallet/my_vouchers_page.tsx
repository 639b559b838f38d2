import type { Provide } from "#/toolkit/routes";
import { MyVouchersCtrl } from "./my_vouchers_ctrl";
import { myWalletTraits } from "./my_wallet_traits";
import { WalletView } from "./wallet_view";

export const provide: Provide<"/zqvoucher_my_page"> = (scope, { category_list: tabs, ...place }) =>
  scope.provide(MyVouchersCtrl, () => new MyVouchersCtrl(myWalletTraits, { tabs, ...place }));

export default WalletView;
