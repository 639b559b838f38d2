import { observer } from "mobx-react-lite";
import { ThanksView } from "#/loyalty/order/cart/thanks_view";
import type { ArgumentsOf } from "#/toolkit/routes";
import { earlierThanksTraits } from "./earlier_cart_traits";

export default observer(function VoucherCartSuccessOldPage({
  total_price: total = 0,
  categories,
}: ArgumentsOf<"/zqvoucher_cart_success_old_page">) {
  return <ThanksView total={total} categories={categories} traits={earlierThanksTraits} />;
});
