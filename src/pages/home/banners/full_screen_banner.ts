import { fetchFullBanners } from "#/analytics/propositions/banner_calls";
import { reportBannersShown } from "#/analytics/propositions/banner_reports";
import { logDebug } from "#/core/report/app_log";
import { until } from "#/toolkit/until";
import { InAppBannerManager } from "./in_app_banner_manager";

type Opener = () => Promise<unknown>;

/** What opens the banner of this start. When the home page is replaced before the banner has opened, the new one opens it. */
let opener: Promise<Opener | undefined> | undefined;

/**
 * Asks for the banner that fills the screen, and lays it over the page, once in each start. `isFree` tells whether the home
 * page lies on top with nothing over it. Ends when the banner has been closed; never rejects.
 */
export async function presentFullScreenBanner(isFree: () => boolean): Promise<void> {
  // A home page that has closed meanwhile asks for nothing.
  await until(isFree);
  opener ??= loadInAppBanner();
  const open = await opener;
  if (!open) return;
  await until(isFree);
  opener = Promise.resolve(undefined);
  await open();
}

/**
 * Fetches the banner that fills the screen, and answers what opens it. Only the first one counts, and only as often a day as it
 * wants.
 */
export async function loadInAppBanner(): Promise<Opener | undefined> {
  try {
    const { contents: [banner] = [], scopes } = await fetchFullBanners();
    const display = banner?.display;
    if (!banner || !display?.bannerId || !InAppBannerManager.shouldShowBanner(display)) return undefined;
    const { openInAppBanner } = await import("./in_app_banner");
    return () => {
      InAppBannerManager.noteOpening(display);
      reportBannersShown({ scopes });
      return openInAppBanner(banner, scopes);
    };
  } catch (error) {
    logDebug("in_app_banner", error);
    // The next home page asks again.
    opener = undefined;
    return undefined;
  }
}
