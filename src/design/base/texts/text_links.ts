import { readAddress } from "#/core/addresses";

const OPENABLE = new Set(["https:", "http:", "mailto:", "tel:"]);

/** A link that people may follow. One that hides its site behind a name ("https://talvora.com@site") is none. */
export function isTextLink(address: string): boolean {
  const url = readAddress(address);
  return url !== undefined && OPENABLE.has(url.protocol) && !url.username && !url.password;
}

/** How links to web pages open. The feature that leads out of the app fills this in at the start. */
export const textLinks = {
  openPage: (address: string): unknown => window.open(address, "_blank", "noopener,noreferrer"),
};

/** Opens a link of a text outside the app: in the browser, the phone or the mail program. */
export async function openTextLink(address: string): Promise<void> {
  if (!isTextLink(address)) return;
  if (/^http/i.test(address)) textLinks.openPage(address);
  else if (/^tel:/i.test(address)) await (await import("./call_number")).callNumber(address);
  else window.location.assign(address);
}
