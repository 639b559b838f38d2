import { trackButtonTap } from "#/analytics/tracking";
import { addQuery } from "#/core/addresses";
import { memberTokens } from "#/core/http/member_tokens";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { areaSettings } from "./area_settings";

export const trackAreaTap = (label: string): void => void trackButtonTap(label, "/profile");

const HOME_COUNTRY_SITE = `${settings.webSite}/${settings.homeCountry}/en`;

export async function openMidTierBooster(): Promise<void> {
  trackAreaTap("Pelora Mid-Tier Booster");
  await openMemberPage("/pelora-portal/summary.html#mid-tier", "pelora_mid_tier_booster");
}

export async function openCarryForwardNews(): Promise<void> {
  trackAreaTap("Pelora Elite Points Carried Forward");
  await openMemberPage("/news/tier-carry-forward.html", "pelora_elite_points_carried_forward_title");
}

/** A page of the airline that knows the member. */
const openMemberPage = (path: string, titleKey: string): Promise<unknown> =>
  appNavigator.open("/webview", {
    title: translate(titleKey),
    url: HOME_COUNTRY_SITE + path,
    cookieToken: memberTokens.auth?.access_token,
    confirmClose: true,
    enableLegacyBridge: true,
  });

export async function openQuilloPage(): Promise<void> {
  trackAreaTap("Quillo More");
  await openInCustomTab(`${HOME_COUNTRY_SITE}/other-offerings/travel-passes.html?empty`);
}

/** The shop is a stranger: it gets nothing of the member, and the app doesn't listen to it. */
export async function buyQuillo(): Promise<void> {
  trackAreaTap("Buy Quillo");
  const query = { category: "3120", cid: areaSettings.shopCampaign };
  await appNavigator.open("/webview", {
    title: translate("quillo_buy_now_web_title"),
    url: addQuery(`${areaSettings.groupShop}/search`, query),
    confirmClose: true,
  });
}

export async function bookWithQuillo(): Promise<void> {
  trackAreaTap("Book Quillo");
  await appNavigator.open("/webview", {
    title: translate("quillo_book_flights_web_title"),
    url: `${settings.webSite}/zqapp/hq/en/travelpass.html?empty`,
    cookieToken: memberTokens.auth?.access_token,
    confirmClose: true,
    enableCustomBridge: true,
    adaptiveKeyboard: true,
  });
}
