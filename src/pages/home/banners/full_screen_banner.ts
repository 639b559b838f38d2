import { fetchFullBanners } from "#/analytics/propositions/banner_calls";
import { reportBannersShown } from "#/analytics/propositions/banner_reports";
import { logDebug } from "#/core/report/app_log";
import { until } from "#/toolkit/until";
import { countOpening, storedInAppBanner } from "./in_app_banner_record";

let wasAsked = false;

/**
 * Asks for the banner that fills the screen, and lays it over the page, once in each start. `isFree` tells whether the home
 * page lies on top with nothing over it. Ends when the banner has been closed; never rejects.
 */
export async function presentFullScreenBanner(isFree: () => boolean): Promise<void> {
  if (wasAsked) return;
  wasAsked = true;
  await offerFullScreenBanner(isFree);
}

/** Only the first banner counts, and only as often a day as it wants. */
export async function offerFullScreenBanner(isFree: () => boolean): Promise<void> {
  try {
    const { contents: [banner] = [], scopes } = await fetchFullBanners();
    if (!banner?.display?.bannerId || !countOpening(banner.display)) return;
    const { openInAppBanner } = await import("./in_app_banner");
    await until(isFree);
    // It may have become another day.
    const record = countOpening(banner.display);
    if (!record) return;
    void storedInAppBanner.write(record);
    reportBannersShown({ scopes });
    await openInAppBanner(banner, scopes);
  } catch (error) {
    logDebug("in_app_banner", error);
  }
}
