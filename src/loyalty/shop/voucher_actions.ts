import { navigationButtonNames } from "#/analytics/tables/navigation_button_names";
import { trackButtonTap } from "#/analytics/tracking";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isSignedIn } from "#/member/session/signed_in";
import { appNavigator } from "#/toolkit/navigator";

export const SITE_SECTION = "zq:app:zqvoucher";

interface TapOptions {
  readonly section?: string;
  readonly subSection?: string;
}

/** For taps anywhere in the shop. */
export const trackShopTap = (name: string, route: string, options: TapOptions = {}): void =>
  trackButtonTap(name, route, { section: "voucher", siteSection: SITE_SECTION, ...options });

const skuOf = ({ id = "" }: VoucherCatalogueItem): TapOptions => ({ subSection: `sku: ${id}` });

/** The plus of each voucher. Guests are asked to sign in, for a page of the route `signInRoute`. */
export async function addVoucherToCart(
  item: VoucherCatalogueItem,
  { route, signInRoute = route }: { route: string; signInRoute?: string },
): Promise<void> {
  if (!isSignedIn()) {
    await requestSignIn(signInRoute);
    return;
  }
  void appNavigator.open("/zqvoucher_details_page", { voucher: item });
  trackShopTap("Add Voucher To Cart", route, skuOf(item));
}

/** Leads members to what they have claimed. */
export const openClaimedVoucher = (): Promise<unknown> => appNavigator.open("/zqvoucher_my_page");

/** For a tap on a voucher. */
export function openVoucher(item: VoucherCatalogueItem, route: string): void {
  void appNavigator.open("/zqvoucher_details_page", { voucher: item });
  const name = navigationButtonNames["/zqvoucher_detail_page"];
  trackShopTap(`${name} - ${item.name ?? ""}`, route, skuOf(item));
}
