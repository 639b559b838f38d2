import { readAddress } from "../../../core/addresses";

const OPENABLE = new Set(["https:", "http:", "mailto:", "tel:"]);

/** A link that people may follow. One that hides its site behind a name ("https://talvora.com@site") is none. */
export function isTextLink(address: string): boolean {
  const url = readAddress(address);
  return url !== undefined && OPENABLE.has(url.protocol) && !url.username && !url.password;
}

/** Opens a link of a text outside the app: in the browser, the phone or the mail program. */
export function openTextLink(address: string): void {
  if (!isTextLink(address)) return;
  if (/^http/i.test(address)) window.open(address, "_blank", "noopener,noreferrer");
  else window.location.assign(address);
}
