import { isSecureAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { memoryEntry } from "#/core/store/memory_entry";
import { decodeSegment } from "#/web/documents/file_names";
import type { PageManners } from "./page_manners";

/** The places that links lead to which don't belong into a web view. Each function answers whether it took the link. */
export interface OutsideLinks {
  openWalletApp(address: string): Promise<boolean>;
  openPdf(address: string): boolean;
  openDialer(address: string): Promise<boolean>;
  openOutside(address: string): boolean;
  /** Tells people who have tapped that they wait in vain for another app. */
  tellOfRefusedApp(): void;
}

/** What a page has said of its links that belong into the browser. */
export const targetBlankLinks = memoryEntry<readonly unknown[]>("phone", "targetBlankLinks");

/** What a web view can show. All else belongs to other apps: mail, maps, or a bank's own. */
const SHOWN = /^(https?|about|blob|data|file|javascript):/i;

const WALLET_APPS = ["weixin", "alipays"];

/** Whether a web view may go where its page wants to; else the app has taken the link, or refused it. */
export async function filterNavigation(
  address: string,
  links: OutsideLinks | undefined,
  manners: PageManners,
): Promise<boolean> {
  logDebug(`WebView shouldOverrideUrlLoading URL: ${cleanAddress(address)}`);
  const isPhones = !SHOWN.test(address);
  const way = (links && findWayOut(address, links)) ?? (isPhones && { isApp: true, take: () => false });
  if (!way) return true;
  if (!(way.isApp ? manners.mayOpenApps : manners.hasTurn)) {
    if (way.isApp && manners.hasOpenTap) {
      links?.tellOfRefusedApp();
      manners.endTurn();
    }
    return false;
  }
  const isTaken = await way.take();
  // A link that isn't taken here is opened by the phone.
  if (isTaken || isPhones) manners.endTurn();
  return !isTaken;
}

interface WayOut {
  /** Whether the way leads to another app. */
  readonly isApp?: boolean;
  /** Takes the link, and answers whether it has been taken. */
  take(): Promise<boolean> | boolean;
}

function findWayOut(address: string, links: OutsideLinks): WayOut | undefined {
  if (WALLET_APPS.some((app) => address.startsWith(app)))
    return { isApp: true, take: () => links.openWalletApp(address) };
  // Only documents of the web count: a page has no business with the phone's own files.
  if (/^https?:/i.test(address) && address.endsWith(".pdf")) return { take: () => links.openPdf(address) };
  if (address.startsWith("tel:"))
    return { isApp: true, take: () => links.openDialer(decodeSegment(address)) };
  const link = findOutsideLink(address);
  return link === undefined ? undefined : { take: () => links.openOutside(link) };
}

/**
 * The link as the page has listed it: its query may differ from the one that was followed. What no browser tab takes, such as
 * a mail address, isn't one.
 */
function findOutsideLink(address: string): string | undefined {
  const [links] = targetBlankLinks.read() ?? [];
  const withoutQuery = (text: string) => text.split("?", 1)[0];
  if (!Array.isArray(links)) return undefined;
  const isSame = (link: string) => withoutQuery(link) === withoutQuery(address);
  return links.map(String).find((link) => isSame(link) && isSecureAddress(link));
}
