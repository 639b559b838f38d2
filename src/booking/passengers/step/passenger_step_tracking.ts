import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { type TapOptions, trackButtonTap } from "#/analytics/tracking";

export const PASSENGER_STEP = "/booking_passengers_info";

export const trackStepTap = (name: string, options: TapOptions = {}): void =>
  trackButtonTap(name, PASSENGER_STEP, { siteSection: BOOKING_SITE_SECTION, ...options });

/** Tells of a box that people have ticked or cleared. */
export const trackConsent = (name: string, isOn: boolean): void =>
  trackStepTap(`${name}-${isOn ? "on" : "off"}`);
