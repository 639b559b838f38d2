import * as v from "valibot";
import { readAddress } from "#/core/addresses";
import { optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { SslCertUseType } from "./certificate_report";

export const CertPin = v.object({
  /** When the certificate ends, in ISO 8601. */
  expiry: optionalText,
  /** The certificate as PEM text, or only its base64 content. */
  cert: optionalText,
});
export type CertPin = v.InferOutput<typeof CertPin>;

/** The pinned certificates by group and host name. */
export type PinTable = Readonly<Record<string, Readonly<Record<string, readonly CertPin[]>>>>;

/** The list of certificates in force; none until the start-up has read or loaded one. */
export const pinnedCertificates: { table?: PinTable } = {};

const webPins = (url: string): readonly CertPin[] | undefined => {
  const host = readAddress(url)?.hostname;
  const group = pinnedCertificates.table?.web;
  return host && group && Object.hasOwn(group, host) ? group[host] : undefined;
};

export function isWebPinnedHost(url: string): boolean {
  if (!pinnedCertificates.table) logDebug("getCert Not initialized");
  return webPins(url) !== undefined;
}

/** The pins that a web page's certificate has to match; none when its host isn't pinned. */
export function webPinsForHost(url: string): readonly CertPin[] | undefined {
  if (!pinnedCertificates.table) logDebug("getCert Not initialised");
  return webPins(url)?.filter(({ cert }) => cert);
}

/** The base64 content of a certificate, whatever stands around it. */
export function stripPemCertificate(text: string): string {
  return text.replace(/-----(BEGIN|END) CERTIFICATE-----|[\r\n" ]/g, "").trim();
}

/** Whether a certificate has expired. Fails for a date that can't be read. */
export function isCertificateExpired(expiry: string | undefined, use: SslCertUseType): boolean {
  if (!expiry) return false;
  const end = Date.parse(expiry);
  if (Number.isNaN(end)) throw new RangeError("The certificate's expiry is no date");
  const passed = Date.now() <= end;
  logDebug(
    `getCert SSL ${use === SslCertUseType.web ? "WEB" : "API"} CERT: EXPIRY DATE: ${passed ? "PASSED" : "FAILED"}`,
  );
  return !passed;
}
