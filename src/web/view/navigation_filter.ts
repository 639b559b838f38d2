import { isSecureAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { memoryEntry } from "#/core/store/memory_entry";

/** Where links go that don't belong into a web view. Each but the last answers whether it took the link. */
export interface OutsideLinks {
  openWalletApp(address: string): Promise<boolean>;
  openPdf(address: string): boolean;
  openDialer(address: string): Promise<boolean>;
  openOutside(address: string): void;
}

/** What a page has said of its links that belong into the browser. */
export const targetBlankLinks = memoryEntry<readonly unknown[]>("phone", "targetBlankLinks");

const WALLET_APPS = ["weixin", "alipays"];

/** Whether a web view may go where its page wants to; else the app has taken the link. */
export async function filterNavigation(address: string, links?: OutsideLinks): Promise<boolean> {
  logDebug(`WebView shouldOverrideUrlLoading URL: ${cleanAddress(address)}`);
  if (!links) return true;
  if (WALLET_APPS.some((app) => address.startsWith(app))) return !(await links.openWalletApp(address));
  // A page has no business with the phone's own files.
  if (/^https?:/i.test(address) && address.endsWith(".pdf")) return !links.openPdf(address);
  if (address.startsWith("tel:")) return !(await links.openDialer(decodeURIComponent(address)));
  const link = findOutsideLink(address);
  if (link) links.openOutside(link);
  return !link;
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
