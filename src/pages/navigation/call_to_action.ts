import { searchContext } from "#/analytics/launch/action_context";
import { openLinkTarget } from "#/core/link_target";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { openInCustomTab } from "#/web/links/custom_tabs";

/** The target of the button of a message, a banner or a promotion. */
export interface CallToAction {
  readonly action?: string | undefined;
  readonly link?: string | undefined;
}

/** Notes the last link, by which analytics tell what brought people to a booking. */
function saveLaunchDeepLink(link: string): void {
  searchContext.rsDeeplink = encodeURIComponent(link);
}

/** Whether a button leads somewhere. One that does nothing isn't shown. */
export const leadsSomewhere = ({ action = "", link }: CallToAction = {}): boolean =>
  action === "bookaflight" || (Boolean(link) && ["website", "browser", "navigate"].includes(action));

/** The action of a button. Promotions say "browser" of whatever they lead to, and the search is in the app. */
const kindOf = ({ action, link = "" }: CallToAction): string | undefined =>
  action === "browser" && link.startsWith(`${settings.webSite}/book_flight?`) ? "navigate" : action;

/** Follows a button. An unknown action does nothing, and nothing ever fails towards the page. */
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
