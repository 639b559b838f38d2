import { trackButtonTap } from "#/analytics/tracking";

export const VOUCHER_SITE_SECTION = "zq:app:zqvoucher";

interface TapOptions {
  readonly section?: string;
  readonly subSection?: string;
}

/** For taps anywhere among the vouchers. */
export const trackVoucherTap = (name: string, route: string, options: TapOptions = {}): void =>
  trackButtonTap(name, route, { section: "voucher", siteSection: VOUCHER_SITE_SECTION, ...options });
