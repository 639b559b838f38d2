import { navigationButtonNames } from "#/analytics/tables/navigation_button_names";
import { trackPageViewAndLinkClick } from "#/analytics/tracking";
import { showVoucherAddToCartSheet } from "#/loyalty/order/sheet/show_voucher_add_to_cart_sheet";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { appNavigator } from "#/toolkit/navigator";

const skuOf = ({ id = "" }: VoucherCatalogueItem) => ({ subSection: `sku: ${id}` });

/** The plus of each voucher. Guests are asked to sign in, for a page of the route `signInRoute`. */
export async function addVoucherToCart(
  item: VoucherCatalogueItem,
  { route, signInRoute = route }: { route: string; signInRoute?: string },
): Promise<void> {
  if (!isMember()) {
    await requestSignIn(signInRoute);
    return;
  }
  void showVoucherAddToCartSheet({ route, item });
  trackVoucherTap("Add Voucher To Cart", route, skuOf(item));
}

/** Reports that people look at a voucher in full. The catalogue's own pages do so besides reporting the tap. */
export function trackVoucherDetails({ name = "" }: VoucherCatalogueItem): void {
  trackPageViewAndLinkClick("/zqvoucher", `Voucher details ${name}`, { siteSection: VOUCHER_SITE_SECTION });
}

/** Opens a voucher after a tap on it. */
export function openVoucherDetails(item: VoucherCatalogueItem, route: string): void {
  void appNavigator.open("/zqvoucher_details_page", { voucher: item });
  const name = navigationButtonNames["/zqvoucher_detail_page"];
  trackVoucherTap(`${name} - ${item.name ?? ""}`, route, skuOf(item));
}
