import type { Provide } from "#/toolkit/routes";
import { VoucherCartCtrl } from "./voucher_cart_ctrl";
import { voucherCartTraits } from "./voucher_cart_traits";
import { VoucherCartView } from "./voucher_cart_view";

export const provide: Provide<"/zqvoucher_cart_page"> = (scope, cart) => {
  const { voucher, quantity, total_price: total, voucher_details: programme } = cart;
  const {
    id = "",
    name = "",
    description: text = "",
    thumbnailImage: picture = "",
    price,
    categories,
  } = voucher;
  const line = {
    id,
    name,
    text,
    picture,
    price: price?.fullDisplay ?? "",
    currency: price?.currency,
    categories,
    quantity,
    total,
  };
  scope.provide(VoucherCartCtrl, () => new VoucherCartCtrl(line, voucherCartTraits(id, programme)));
};

export default VoucherCartView;
