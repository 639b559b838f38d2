import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { type TapOptions, trackButtonTap } from "#/analytics/tracking";

export const LANDING = "/booking_extra_services_landing_page";

export const trackLandingAction = (name: string, options: TapOptions = {}): void =>
  trackButtonTap(name, LANDING, { siteSection: BOOKING_SITE_SECTION, ...options });
