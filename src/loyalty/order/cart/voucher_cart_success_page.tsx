import type { ArgumentsOf } from "#/toolkit/routes";
import { ThanksView } from "./thanks_view";
import { thanksTraits } from "./voucher_cart_traits";

export default function VoucherCartSuccessPage({
  total_price: total = 0,
  categories,
}: ArgumentsOf<"/zqvoucher_cart_success_page">) {
  return <ThanksView total={total} categories={categories} traits={thanksTraits} />;
}
