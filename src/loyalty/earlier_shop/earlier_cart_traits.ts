import { describeFailure } from "#/core/http/describe_failure";
import { backToShop } from "#/loyalty/order/cart/back_to_shop";
import type { CartTraits, ThanksTraits } from "#/loyalty/order/cart/cart_traits";
import { createEarlierOrder } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import { appNavigator } from "#/toolkit/navigator";
import { trackEarlierTap } from "./earlier_taps";

const CART = "/zqvoucher_cart_page";
const SUCCESS = "/zqvoucher_cart_success_page";
const HOME = "/zqvoucher";

export const earlierCartTraits = (terms: string): CartTraits => ({
  texts: {
    title: "zq_voucher_cart_title",
    points: "zq_voucher_available_points",
    quantity: "zq_voucher_quantity_label",
    total: "zq_voucher_total_point_required_label",
    agreement: "zq_voucher_tnc_label_top",
    terms: "zq_voucher_term_condition_label",
    confirm: "zq_voucher_confirm_label",
  },
  hasCheck: false,
  loadTerms: async () => terms,
  order: ({ id: sku, quantity, total: value, currency }) =>
    createEarlierOrder({ sku, quantity, price: { value, currency } }),
  errorText: (error) => describeFailure(error, { inOwnWords: true }).line,
  openThanks: ({ total: total_price, categories }) =>
    void appNavigator.replace("/zqvoucher_cart_success_old_page", { total_price, categories }),
  track: {
    confirm: () => trackEarlierTap("Redeem Cart Voucher", CART),
    terms: () => trackEarlierTap("Terms and conditons page", CART),
  },
});

export const earlierThanksTraits: ThanksTraits = {
  texts: {
    title: "zq_voucher_successful_redemption_title",
    thanks: "zq_voucher_thanks_for_shopping_label",
    description: "zq_voucher_thanks_for_shopping_desc",
    spent: "zq_voucher_total_point_redeemed_label",
    left: "zq_voucher_total_point_balance_label",
    wallet: "zq_voucher_view_my_voucher_label",
    shop: "zq_voucher_continue_shop_label",
  },
  openWallet(categories) {
    void appNavigator.openAbove(HOME, "/zqvoucher_my_old_page", { categories });
    trackEarlierTap("My Voucher Button", SUCCESS);
  },
  openShop() {
    backToShop(HOME);
    trackEarlierTap("ZQVoucher Button", SUCCESS);
  },
};
