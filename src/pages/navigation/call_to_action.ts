import { searchContext } from "#/analytics/launch/action_context";
import { openLinkTarget } from "#/core/link_target";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { openInCustomTab } from "#/web/links/custom_tabs";

/** What the button of a message, a banner or a promotion leads to. */
export interface CallToAction {
  readonly action?: string | undefined;
  readonly link?: string | undefined;
}

/** Analytics tell by the last link what brought people to a booking. */
function saveLaunchDeepLink(link: string): void {
  searchContext.rsDeeplink = encodeURIComponent(link);
}

/** Whether there is anything to follow. A button that does nothing isn't shown. */
export const leadsSomewhere = ({ action = "", link }: CallToAction = {}): boolean =>
  action === "bookaflight" || (Boolean(link) && ["website", "browser", "navigate"].includes(action));

/** Promotions say "browser" of whatever they lead to. The search is here. */
const kindOf = ({ action, link = "" }: CallToAction): string | undefined =>
  action === "browser" && link.startsWith(`${settings.webSite}/book_flight?`) ? "navigate" : action;

/** Does nothing for what it doesn't know, and never fails towards the page. */
export async function handleNotificationCta(call: CallToAction = {}): Promise<void> {
  const [action, { link }] = [kindOf(call), call];
  try {
    if (action === "bookaflight") await openLinkTarget("/book_flight");
    if ((action === "website" || action === "browser") && link) await openInCustomTab(link);
    if (action === "navigate" && link) {
      saveLaunchDeepLink(link);
      await openLinkTarget(link);
    }
  } catch (error) {
    logDebug("Error tracking click and handling CTA action", error);
  }
}
