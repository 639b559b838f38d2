import { trackButtonTap } from "#/analytics/tracking";
import { VariantChoice } from "#/loyalty/vouchers/views/variant_choice";
import { appNavigator } from "#/toolkit/navigator";
import { showSheet } from "#/toolkit/panels";
import { VoucherAddToCartCtrl, type VoucherToAdd } from "./voucher_add_to_cart_ctrl";
import { VoucherAddToCartSheet } from "./voucher_add_to_cart_sheet";

interface Opener extends VoucherToAdd {
  /** The route by which taps are reported. */
  readonly route: string;
}

const texts = {
  points: "zq_voucher_revamp_total_point_required_label",
  tooFew: "zq_voucher_revamp_not_enough_pts_alert",
  quantity: "zq_voucher_revamp_quantity_label",
  proceed: "zq_voucher_revamp_proceed_title",
};

/** Lets members choose how many they want, and leads them to the cart. */
export async function showVoucherAddToCartSheet({ route, ...voucher }: Opener): Promise<void> {
  const cart = new VoucherAddToCartCtrl(voucher, () => track("Update cart total price"));
  const track = (name: string, sku = voucher.item.id) =>
    trackButtonTap(name, route, {
      section: "voucher",
      subSection: `sku: ${sku ?? ""}`,
      siteSection: "zq:app:zqvoucher",
    });
  const goesOn = await showSheet<boolean>((close) => (
    <VoucherAddToCartSheet
      title={cart.title}
      texts={texts}
      cart={cart}
      currency={cart.currencyText}
      options={
        cart.options.length > 0 && (
          <VariantChoice
            variants={cart.options}
            selected={cart.selectedOption}
            onSelect={(option) => cart.selectOption(option)}
          />
        )
      }
      onProceed={cart.isChosen ? () => close(true) : undefined}
    />
  ));
  if (!goesOn) return;
  track(`${voucher.item.name ?? ""} proceed`, voucher.item.name);
  if (cart.hasTooFewPoints) return;
  void appNavigator.open("/zqvoucher_cart_page", {
    voucher: cart.ordered,
    quantity: cart.quantity,
    total_price: cart.totalPoints,
    voucher_details: voucher.programme,
  });
}
