import { trackButtonTap } from "#/analytics/tracking";
import { appNavigator } from "#/toolkit/navigator";
import { showSheet } from "#/toolkit/panels";
import { VoucherAddToCartCtrl, type VoucherToAdd } from "./voucher_add_to_cart_ctrl";
import { VoucherAddToCartSheet } from "./voucher_add_to_cart_sheet";

interface Opener extends VoucherToAdd {
  /** By which taps are reported. */
  readonly route: string;
}

/** Lets members choose how many they want, and leads them to the cart. */
export async function showVoucherAddToCartSheet({ route, ...voucher }: Opener): Promise<void> {
  const cart = new VoucherAddToCartCtrl(voucher);
  const track = (name: string, sku = voucher.item.id) =>
    trackButtonTap(name, route, {
      section: "voucher",
      subSection: `sku: ${sku ?? ""}`,
      siteSection: "zq:app:zqvoucher",
    });
  const goesOn = await showSheet<boolean>((close) => (
    <VoucherAddToCartSheet
      cart={cart}
      onQuantity={() => track("Update cart total price")}
      onProceed={() => close(true)}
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
