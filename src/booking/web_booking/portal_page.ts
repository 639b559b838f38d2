import type { BookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { isSecureAddress } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import type { JsonObject } from "#/core/records";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { isSignedIn } from "#/member/session/signed_in";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";

/** A page of the airline's web booking: what to post there, and by which bridge it talks to the app. */
export interface PortalPage {
  readonly url: string;
  readonly body: string;
  readonly bridge: "legacy" | "custom";
}

/** Makes the page that an answer speaks of. Without an address to go to, the answer is a failure. */
export function portalPage(
  bridge: PortalPage["bridge"],
  url: string | undefined,
  payload: JsonObject | undefined = {},
): PortalPage {
  if (!url || !isSecureAddress(url)) throw new Error("The web booking has no address");
  return { url, bridge, body: bridge === "legacy" ? legacyPortalBody(payload) : customPortalBody(payload) };
}

/** The body for a page with the "legacy" bridge, in which a blank is "%20". */
export const legacyPortalBody = (payload: JsonObject): string =>
  Object.entries(payload)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(textOf(value))}`)
    .join("&");

/** The body for a page with the "custom" bridge, in which a blank is "+". */
export const customPortalBody = (payload: JsonObject): string =>
  new URLSearchParams(
    Object.entries({ ...payload, SO_SITE_ENABLE_ERR_REDIRECT: "FALSE", RODEV: AppInfo.version }).map(
      ([name, value]) => [name, textOf(value)],
    ),
  ).toString();

const textOf = (value: unknown): string =>
  typeof value === "string" ? value : (JSON.stringify(value) ?? "null");

interface OpenOptions {
  /** The name of the page that stays. Those above it close. */
  readonly keepRoute?: string;
  /** Whether the page that takes the post is none to go back to. */
  readonly skipFirstHistory?: boolean;
  /** The facts that the page view tells of the booking. */
  readonly tracking?: BookingAnalyticsContext;
}

/** Goes on with a booking in the airline's web booking, inside the app. Members may pay with points there. */
export function openPortalWebView(
  { url, body, bridge }: PortalPage,
  { keepRoute, skipFirstHistory = bridge === "legacy", tracking }: OpenOptions = {},
): void {
  const args = {
    ...tracking,
    title: translate("book_flight_title"),
    url,
    method: "POST",
    requestBody: body,
    ...(bridge === "legacy" ? { enableLegacyBridge: true } : { enableCustomBridge: true }),
    skipFirstHistory,
    pullRefreshAtContains: ["TripPlan"],
    forceEnableIosLinkBridge: true,
  } as const;
  const closed =
    keepRoute === undefined
      ? appNavigator.open("/webview", args)
      : appNavigator.openAbove(keepRoute as RouteName, "/webview", args);
  void closed.then(() => {
    if (isSignedIn()) void refreshProfile(getPeloraRemoteDataSource());
  });
}
