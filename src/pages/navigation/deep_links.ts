import { action, observableRef, reaction } from "mobx";
import * as v from "valibot";
import { isObject, type JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { type LinkSession, onLinkSession } from "#/platform/deep_links";
import { appNavigator } from "#/toolkit/navigator";
import { navigationInFront } from "./navigation_in_front";
import { BOOK_FLIGHT_TAB, CHECK_IN_TAB, HOME_TAB, MY_TRIPS_TAB } from "./tab_page";
import { leadHomeFromOutside } from "./way_home";

/** Where the airline's marketing links lead, and the tab that shows it. */
export const DeepLinkTarget = {
  book_flight: BOOK_FLIGHT_TAB,
  check_in: CHECK_IN_TAB,
  manage_booking: MY_TRIPS_TAB,
  custom_tab: HOME_TAB,
} as const;
export type DeepLinkTarget = keyof typeof DeepLinkTarget;

/** How long a link is still known, in milliseconds, so that its page has come to the front before it is forgotten. */
const FORGOTTEN_AFTER = 5000;

/** Links of the airline's marketing. The last one is kept until the tab that shows it has used it. */
class DeepLinks {
  @observableRef accessor target: DeepLinkTarget | undefined;
  @observableRef accessor linkData: { readonly data: string | undefined } | undefined;

  /** Has the links that people follow lead them on from now on. */
  listen(): Promise<void> {
    return onLinkSession(this.#onSession, (message) =>
      logDebug("The service that counts links failed", message),
    );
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

  /** Brings the tab of the waiting link to the front. Until people know their way around, the link waits. */
  handlePendingDeepLink(): void {
    if (!isOnboardingDone() || !appNavigator.stack.pages.some(({ name }) => name === "/home")) return;
    const tab = this.target ? DeepLinkTarget[this.target] : HOME_TAB;
    leadHomeFromOutside(() => navigationInFront()?.tabs.select(tab));
  }

  /** Opens the waiting link, if it leads to a web page, once. */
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

  readonly #onSession = (session: LinkSession): void => {
    const { "+clicked_branch_link": isFollowed, $deeplink_path: path, data } = session;
    if (isFollowed !== true) {
      logDebug(`A link was opened but not clicked: ${Object.keys(session).join(", ")}`);
      return;
    }
    if (typeof path !== "string" || !Object.hasOwn(DeepLinkTarget, path)) return;
    this.#keep(path as DeepLinkTarget, typeof data === "string" ? data : undefined);
    this.handlePendingDeepLink();
  };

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

export const deepLinks = new DeepLinks();

export const onboardingStatus = localEntry("phone", "onboarding_status", v.boolean());

/** Whether people have seen the introduction to the main pages. */
export const isOnboardingDone = (): boolean => onboardingStatus.read() ?? false;

async function openWebPage(url: string): Promise<void> {
  const { openInCustomTab } = await import("#/web/links/custom_tabs");
  await openInCustomTab(url);
}

/** The data of a link, as JSON. Nothing when that can't be read. */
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
