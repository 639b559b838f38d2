import { action, observableRef, reaction } from "mobx";
import * as v from "valibot";
import { isObject, type JsonObject } from "#/core/records";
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
    this.#keep(path as DeepLinkTarget, typeof session.data === "string" ? session.data : undefined);
    this.handlePendingDeepLink();
  }

  /** Hands a tab what its links say: the one that waits, and each that comes later. The function returned ends that. */
  follow(target: DeepLinkTarget, use: (data: string) => void): () => void {
    return reaction(
      () => (this.target === target ? this.linkData : undefined),
      (linkData) => {
        if (!linkData) return;
        if (linkData.data) use(linkData.data);
        this.#forgetLater();
      },
      { fireImmediately: true, onError: reportError },
    );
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
    const url = readLinkData(linkData.data)?.url;
    if (typeof url === "string") void openWebPage(url);
    this.#forgetLater();
  }

  @action clearPendingDeepLink(): void {
    this.linkData = undefined;
    this.target = undefined;
  }

  @action #keep(target: DeepLinkTarget, data: string | undefined): void {
    this.target = target;
    this.linkData = { data };
  }

  /** Another link may have come by then. */
  #forgetLater(): void {
    const { linkData } = this;
    setTimeout(() => {
      if (this.linkData === linkData) this.clearPendingDeepLink();
    }, FORGOTTEN_AFTER);
  }
}

export const onboardingStatus = localEntry("phone", "onboarding_status", v.boolean());

/** Whether people have seen the introduction to the main pages. */
export const isOnboardingDone = (): boolean => onboardingStatus.read() ?? false;

async function openWebPage(url: string): Promise<void> {
  const { openInCustomTab } = await import("#/web/links/custom_tabs");
  await openInCustomTab(url);
}

/** What a link says, as JSON. Nothing when that can't be read. */
export function readLinkData(data: string | undefined): JsonObject | undefined {
  try {
    const content: unknown = JSON.parse(data ?? "");
    return isObject(content) ? content : undefined;
  } catch {
    // The error would name some of it.
    logDebug("What a link says can't be read");
    return undefined;
  }
}
