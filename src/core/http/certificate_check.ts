import { logDebug } from "#/core/report/app_log";
import { readSecureValue, writeSecureValue } from "#/core/store/secure_store";
import { ParseCertType, reportCertificateCheck, SslCertUseType } from "./certificate_report";

interface CheckResult {
  /** False until the hosts have been checked for the first time. */
  readonly checked: boolean;
  readonly passed: boolean;
}

let result: Promise<CheckResult> | undefined;

/** Whether the certificates of the service hosts counted as valid when they were checked last. */
export async function isSslCertApiEnabled(): Promise<boolean> {
  result ??= readResult();
  const { checked, passed } = await result;
  if (!checked) return true;
  logDebug(passed ? "SSL API : SSL validation Success" : "SSL API : SSL validation failed");
  return passed;
}

async function readResult(): Promise<CheckResult> {
  const [firstTime = "true", passed] = await Promise.all([
    readSecureValue("secure", "ssl_cert_api_first_time_flag"),
    readSecureValue("secure", "ssl_cert_api_flag"),
  ]);
  return { checked: firstTime.toLowerCase() !== "true", passed: passed?.toLowerCase() === "true" };
}

/** Keeps what a check of the service hosts has found, for this run and the next ones. */
export async function saveCertificateResult(passed: boolean): Promise<void> {
  result = Promise.resolve({ checked: true, passed });
  await writeSecureValue("secure", "ssl_cert_api_flag", String(passed));
  await writeSecureValue("secure", "ssl_cert_api_first_time_flag", "false");
}

/** Reports the check before a request. It never stops the request. */
export async function validateHostCertificate(url: string): Promise<void> {
  const time = String(Date.now());
  await reportCertificateCheck(SslCertUseType.api, time, ParseCertType.onCheckStart, url);
  const status = (await isSslCertApiEnabled()) ? ParseCertType.succeed : ParseCertType.invalid;
  await reportCertificateCheck(SslCertUseType.api, time, status, url);
}
