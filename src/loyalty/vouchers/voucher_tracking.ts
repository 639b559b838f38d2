import { trackButtonTap, trackError } from "#/analytics/tracking";
import { appNavigator } from "#/toolkit/navigator";

export const VOUCHER_SITE_SECTION = "zq:app:zqvoucher";

interface TapOptions {
  readonly section?: string;
  readonly subSection?: string;
}

/** For taps anywhere among the vouchers. */
export const trackVoucherTap = (name: string, route: string, options: TapOptions = {}): void =>
  trackButtonTap(name, route, { section: "voucher", siteSection: VOUCHER_SITE_SECTION, ...options });

/** People have read it on this page. */
export function trackVoucherError(message: string, route = appNavigator.currentRouteName): void {
  trackError(route, message, "UI Error", { siteSection: VOUCHER_SITE_SECTION });
}
