import {
  type CertPin,
  isCertificateExpired,
  stripPemCertificate,
  webPinsForHost,
} from "#/core/http/certificate_pins";
import { ParseCertType, reportCertificateCheck, SslCertUseType } from "#/core/http/certificate_report";
import { logDebug } from "#/core/report/app_log";

/** Whether a page's certificate, its DER bytes in base64, is one that the airline has named for the host. */
export async function checkWebCertificate(certificate: string, address: string): Promise<boolean> {
  const pins = webPinsForHost(address);
  const time = String(Date.now());
  const report = (outcome: ParseCertType) =>
    reportCertificateCheck(SslCertUseType.web, time, outcome, address);
  await report(ParseCertType.onCheckStart);
  if (!pins) return true;
  if (!pins.length) {
    await report(ParseCertType.onCertNotFoundFromAPIResponse);
    return false;
  }
  const own = await fingerprintOf(certificate);
  const states = await Promise.all(pins.map((pin) => compare(pin, own)));
  for (const state of states) if (state === "expired") await report(ParseCertType.certExpired);
  const isMatch = states.includes("match");
  if (isMatch || states.some((state) => state !== "expired"))
    await report(isMatch ? ParseCertType.succeed : ParseCertType.invalid);
  return isMatch;
}

/** Compares a pin with the page's certificate. A pin that can't be read matches nothing. */
async function compare({ cert = "", expiry }: CertPin, own: string): Promise<"expired" | "match" | "other"> {
  try {
    if (isCertificateExpired(expiry, SslCertUseType.web)) return "expired";
    return (await fingerprintOf(stripPemCertificate(cert))) === own ? "match" : "other";
  } catch (error) {
    logDebug("getCert A pin can't be read", error);
    return "other";
  }
}

/** The SHA-256 digest of a certificate, in hexadecimal. */
async function fingerprintOf(base64: string): Promise<string> {
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", bytes));
  return [...digest].map((byte) => byte.toString(16).padStart(2, "0")).join("");
}
