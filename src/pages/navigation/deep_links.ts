import { observableRef } from "mobx";
import * as v from "valibot";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { appNavigator } from "#/toolkit/navigator";
import { navigationInFront } from "./navigation_in_front";
import { BOOK_FLIGHT_TAB, CHECK_IN_TAB, HOME_TAB, MY_TRIPS_TAB } from "./tab_page";

/** Where the airline's marketing links lead, and the tab that shows it. */
export const DeepLinkTarget = {
  book_flight: BOOK_FLIGHT_TAB,
  check_in: CHECK_IN_TAB,
  manage_booking: MY_TRIPS_TAB,
  custom_tab: HOME_TAB,
} as const;
export type DeepLinkTarget = keyof typeof DeepLinkTarget;

/** What the service that counts these links tells of the one that was followed. */
type SessionData = Readonly<Record<string, unknown>>;

/** So that the page has come to the front before its link is forgotten. */
const FORGOTTEN_AFTER = 5000;

/**
 * Links of the airline's marketing. Only editions that count them register this service; there it keeps the last link until
 * the tab that shows it has used it.
 */
export class DeepLinkService {
  @observableRef accessor target: DeepLinkTarget | undefined;
  @observableRef accessor linkData: { readonly data: string | undefined } | undefined;

  onAttributionSession(session: SessionData): void {
    if (session["+clicked_branch_link"] === true) this.onDeepLinkOpened(session);
    else logDebug(`A link was opened but not clicked: ${Object.keys(session).join(", ")}`);
  }

  onAttributionError(error: unknown): void {
    logDebug("The service that counts links failed", error);
  }

  onDeepLinkOpened(session: SessionData): void {
    const path = session.$deeplink_path;
    if (typeof path !== "string" || !Object.hasOwn(DeepLinkTarget, path)) return;
    this.target = path as DeepLinkTarget;
    this.linkData = { data: typeof session.data === "string" ? session.data : undefined };
    this.handlePendingDeepLink();
  }

  /** Brings the target's tab to the front. Until people know their way around, the link waits. */
  handlePendingDeepLink(): void {
    if (!isOnboardingDone() || !appNavigator.stack.pages.some(({ name }) => name === "/home")) return;
    appNavigator.closeUntil("/home");
    navigationInFront()?.tabs.select(this.target ? DeepLinkTarget[this.target] : HOME_TAB);
  }

  /** Opens a link that leads to a web page, once. */
  handlePendingCustomTabLink(): void {
    const { linkData } = this;
    if (!isOnboardingDone() || this.target !== "custom_tab" || !linkData) return;
    const url = urlIn(linkData.data);
    if (url) void openWebPage(url);
    setTimeout(() => {
      if (this.linkData === linkData) this.clearPendingDeepLink();
    }, FORGOTTEN_AFTER);
  }

  clearPendingDeepLink(): void {
    this.linkData = undefined;
    this.target = undefined;
  }
}

export const onboardingStatus = localEntry("phone", "onboarding_status", v.boolean());

/** Whether people have seen the introduction to the main pages. */
export const isOnboardingDone = (): boolean => onboardingStatus.read() ?? false;

async function openWebPage(url: string): Promise<void> {
  const { openInCustomTab } = await import("#/web/links/custom_tabs");
  await openInCustomTab(url);
}

function urlIn(data: string | undefined): string | undefined {
  try {
    const content: unknown = JSON.parse(data ?? "");
    return isObject(content) && typeof content.url === "string" ? content.url : undefined;
  } catch {
    return undefined;
  }
}
