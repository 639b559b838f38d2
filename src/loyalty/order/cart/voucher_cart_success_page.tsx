import type { ArgumentsOf } from "#/toolkit/routes";
import { ThanksView } from "./thanks_view";
import { thanksEdition } from "./voucher_cart_edition";

export default function VoucherCartSuccessPage({
  total_price: total = 0,
}: ArgumentsOf<"/zqvoucher_cart_success_page">) {
  return <ThanksView total={total} edition={thanksEdition} />;
}
