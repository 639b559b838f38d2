import { trackButtonTap, trackError } from "#/analytics/tracking";
import { appNavigator } from "#/toolkit/navigator";

export const VOUCHER_SITE_SECTION = "zq:app:zqvoucher";

interface TapOptions {
  readonly section?: string;
  readonly subSection?: string;
}

/** Reports a tap anywhere among the vouchers. */
export const trackVoucherTap = (name: string, route: string, options: TapOptions = {}): void =>
  trackButtonTap(name, route, { section: "voucher", siteSection: VOUCHER_SITE_SECTION, ...options });

/** Reports an error that people have read on this page. */
export function trackVoucherError(message: string, route = appNavigator.currentRouteName): void {
  trackError(route, message, "UI Error", { siteSection: VOUCHER_SITE_SECTION });
}
