import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import { saveCertificateResult } from "#/core/http/certificate_check";
import { type CertPin, isCertificateExpired, stripPemCertificate } from "#/core/http/certificate_pins";
import { SslCertUseType } from "#/core/http/certificate_report";
import { logDebug } from "#/core/report/app_log";
import { checkServerCertificate, type ServerCheck } from "#/platform/certificate_pinning";
import { ConfigAddresses } from "./config_addresses";
import { installPins, type PinsByHost, SslCertsConfig, storedCertificates } from "./stored_certificates";

/** An answer without any group doesn't say that nothing is pinned any more. */
const ServedCerts = v.pipe(
  SslCertsConfig,
  v.check(({ web, apiService }) => Boolean(web ?? apiService)),
);

/** The pins of web pages and service hosts, as JSON text. */
export async function fetchSslCertificatesJson(): Promise<string> {
  const client = createServiceClient("mobile");
  const answer = await client.call(ConfigAddresses.certificates, { decoder: ServedCerts });
  return JSON.stringify(answer.body);
}

/** Fetches the pins, keeps them and has them hold from now on. */
export async function loadSslCerts(): Promise<void> {
  const text = await fetchSslCertificatesJson();
  await storedCertificates.write(text);
  await applySslCertificates(text);
}

export async function applySslCertificates(text: string): Promise<void> {
  try {
    await verifyApiCertificates(installPins(text).apiService ?? {});
  } catch (error) {
    logDebug("SslCerts init error:", error);
  }
}

/** Checks the service hosts one after another; the first that fails decides. */
export async function verifyApiCertificates(
  hosts: Readonly<PinsByHost>,
  check: ServerCheck = checkServerCertificate,
): Promise<void> {
  for (const [host, pins] of Object.entries(hosts)) {
    const passed = await verifyHostCertificates(host, pins, check);
    // A platform that can't tell says nothing about the host.
    if (passed === undefined) return;
    if (!passed) {
      logDebug("getCert SSL API CERT ENTERING: FALSE");
      return saveCertificateResult(false);
    }
  }
  if (!Object.keys(hosts).length) return;
  logDebug("SSL API CERT STORING: SUCCESS");
  await saveCertificateResult(true);
}

async function verifyHostCertificates(
  host: string,
  pins: readonly CertPin[],
  check: ServerCheck,
): Promise<boolean | undefined> {
  let passed = false;
  for (const { expiry, cert } of pins) {
    try {
      if (!expiry || !cert || isCertificateExpired(expiry, SslCertUseType.api)) continue;
      const answer = await check(host, await fingerprint(cert));
      if (answer === undefined) return undefined;
      const isSecure = answer.includes("CONNECTION_SECURE");
      logDebug(`SSL API CERT: ${host} ${isSecure ? "success" : "failed"}`);
      passed ||= isSecure;
    } catch (error) {
      logDebug(`getCert for ${host} SSL API CERT ERROR: `, error);
    }
  }
  return passed;
}

async function fingerprint(certificate: string): Promise<string> {
  const text = atob(decodeURIComponent(stripPemCertificate(certificate)));
  const bytes = Uint8Array.from(text, (character) => character.charCodeAt(0));
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", bytes));
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, "0")).join("");
}
