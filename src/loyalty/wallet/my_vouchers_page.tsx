import type { Provide } from "#/toolkit/routes";
import { MyVouchersCtrl } from "./my_vouchers_ctrl";
import { myWalletTraits } from "./my_wallet_traits";
import { WalletView } from "./wallet_view";

export const provide: Provide<"/zqvoucher_my_page"> = (scope, { category_list: categories, moveToPast }) =>
  scope.provide(MyVouchersCtrl, () => new MyVouchersCtrl(myWalletTraits, { categories, moveToPast }));

export default WalletView;
