import { VoucherCartCtrl } from "#/loyalty/order/cart/voucher_cart_ctrl";
import { VoucherCartView } from "#/loyalty/order/cart/voucher_cart_view";
import type { Provide } from "#/toolkit/routes";
import { earlierCartTraits } from "./earlier_cart_traits";

export const provide: Provide<"/zqvoucher_cart_old_page"> = (
  scope,
  { voucher, quantity, total_price: total },
) => {
  const { sku: id = "", title: name = "", description: text = "", thumbnailImageURL: picture = "" } = voucher;
  const { fullDisplay: price = "", currency } = voucher.price ?? {};
  const categories = voucher.category ? [voucher.category] : [];
  const line = { id, name, text, picture, price, currency, categories, quantity, total };
  const traits = earlierCartTraits(voucher.termsAndConditions ?? "");
  scope.provide(VoucherCartCtrl, () => new VoucherCartCtrl(line, traits));
};

export default VoucherCartView;
