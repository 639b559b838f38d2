import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";

/** Reports a tap in the older shop. Such reports name no part of the site. */
export const trackEarlierTap = (name: string, route: string, subSection?: string): void =>
  trackButtonTap(name, route, { section: "voucher", subSection });

export const trackEarlierView = (route: string, name: string, subSection?: string): void =>
  void trackPageViewAndLinkClick(route, name, { subSection });
