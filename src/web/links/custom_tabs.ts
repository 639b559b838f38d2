import { trackPageView } from "#/analytics/tracking";
import { isSecureAddress, readAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { colorFromToken } from "#/design/base/tokens/style_kit";
import { launchUrl, openBrowserTab } from "#/platform/outside_browser";
import { confirmExternalDomain } from "./external_domain";
import { prepareWebUrl } from "./prepare_web_url";

/** How long no other tab opens, in milliseconds, so that a double tap doesn't open the page twice. */
const PAUSE = 800;

let isOpening = false;

/** Lets the next tab open at once. */
export function endTabPause(): void {
  isOpening = false;
}

/**
 * Opens a web page in a browser tab over the app: the one way out of it. People are asked when it isn't one of the
 * airline's. Only secure addresses open. Ends when the tab has been handed over, and never rejects.
 */
export async function openInCustomTab(text: string, toolbarColor = "primary1.base"): Promise<void> {
  const address = readAddress(text)?.href ?? "";
  if (!isSecureAddress(address)) return;
  if (isOpening) return logDebug("Custom Tabs:", "Opening previous request");
  isOpening = true;
  let pause = 0;
  try {
    if (!(await confirmExternalDomain(address))) return;
    pause = PAUSE;
    await launchCustomTab(address, toolbarColor);
  } finally {
    setTimeout(() => {
      isOpening = false;
    }, pause);
  }
}

/** Opens a browser tab for a link of the app's own pages and menus, which counts as a page view. */
export function openCustomTabTracked(address: string, subSection?: string): Promise<void> {
  trackPageView(`/customTabs:url-${address}`, { subSection });
  return openInCustomTab(address);
}

async function launchCustomTab(address: string, toolbarColor: string): Promise<void> {
  const prepared = prepare(address);
  try {
    await openBrowserTab(prepared, colorFromToken(toolbarColor));
  } catch (error) {
    logDebug("Custom Tabs error, retrying with launchUrl", error);
    await launch(prepared);
  }
}

/** An address with its parameters, or without them: the page opens all the same. */
function prepare(address: string): string {
  try {
    return prepareWebUrl(address);
  } catch (error) {
    logDebug("Custom Tabs - the address can't be prepared", error);
    return address;
  }
}

async function launch(address: string): Promise<void> {
  try {
    if (!(await launchUrl(address)))
      logDebug("Custom Tabs - launchUrl:", `Could not launch ${cleanAddress(address)}`);
  } catch (error) {
    logDebug("Custom Tabs - launchUrl:", error);
  }
}
