import { observable } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { readAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { StartupFlags } from "#/core/startup_flags";
import { isSignedIn } from "#/member/session/signed_in";
import { isProduction } from "#/platform/environment";
import { onAppLink, readLaunchLink } from "#/platform/phone_app";
import { appNavigator } from "#/toolkit/navigator";

/** How long a link waits for the pages behind to come to rest, in milliseconds. */
const OPENED_AFTER = 2000;

/** Whether a link is about to open its page: nothing else should come before. */
export const isLinkOpening = observable.box(false);

/** Takes the links that come from outside of the app. */
export async function startAppLinks(): Promise<void> {
  StartupFlags.pendingAppLink = await readLaunchLink();
  void onAppLink(handleIncomingAppLink);
}

/** Takes a link from outside. Before the app has found its first page, only the latest one is kept. */
function handleIncomingAppLink(link: string): void {
  logDebug(`AppLink: received ${pathOf(link)}`);
  if (StartupFlags.launched) openLaunchLink(link);
  else StartupFlags.pendingAppLink = link;
}

/** Opens the link that has waited for the first page after the start. */
export function openPendingAppLink(): void {
  const { pendingAppLink } = StartupFlags;
  StartupFlags.pendingAppLink = undefined;
  if (pendingAppLink) openLaunchLink(pendingAppLink);
}

export function openLaunchLink(link: string): void {
  const path = pathOf(link);
  logDebug(`AppLink: open link ${path}`);
  if (path === "/login" && !isSignedIn()) openSoon(() => void appNavigator.open("/login"));
  // This is the only way to the developers' pages. In production there are none, and people stay on the home page.
  if (path === "/poc_page" && !isProduction) openSoon(() => void appNavigator.open("/poc_page"));
  if (path === "/booking_dsp_entry") openSoon(() => openBookingSimulationEntry(link));
}

function openSoon(open: () => void): void {
  isLinkOpening.set(true);
  setTimeout(() => {
    open();
    isLinkOpening.set(false);
  }, OPENED_AFTER);
}

/** Opens a booking that begins with a prepared search. */
function openBookingSimulationEntry(link: string): void {
  const args = {
    cacheKey: readAddress(link)?.searchParams.get("simulatorId") ?? undefined,
    entryPage: appNavigator.currentRouteName,
    siteSection: BOOKING_SITE_SECTION,
  };
  void appNavigator.open("/booking_dsp_entry", args, { again: true });
}

const pathOf = (link: string): string => readAddress(link)?.pathname ?? "";
