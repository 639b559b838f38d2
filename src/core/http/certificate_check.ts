import * as v from "valibot";
import { logDebug } from "#/core/report/app_log";
import { secureEntry } from "#/core/store/secure_entry";
import { ParseCertType, reportCertificateCheck, SslCertUseType } from "./certificate_report";

interface CheckResult {
  /** Whether the hosts have been checked at all. */
  readonly checked: boolean;
  readonly passed: boolean;
}

const storedFirstTime = secureEntry("phone", "secure", "ssl_cert_api_first_time_flag", v.boolean());
const storedPassed = secureEntry("phone", "secure", "ssl_cert_api_flag", v.boolean());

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
  const [firstTime = true, passed = false] = await Promise.all([storedFirstTime.read(), storedPassed.read()]);
  return { checked: !firstTime, passed };
}

/** Keeps what a check of the service hosts has found, for this run and the next ones. */
export async function saveCertificateResult(passed: boolean): Promise<void> {
  result = Promise.resolve({ checked: true, passed });
  await storedPassed.write(passed);
  await storedFirstTime.write(false);
}

/** Reports the check of the host before a request, and never stops the request. */
export async function validateHostCertificate(url: string): Promise<void> {
  const time = String(Date.now());
  await reportCertificateCheck(SslCertUseType.api, time, ParseCertType.onCheckStart, url);
  const status = (await isSslCertApiEnabled()) ? ParseCertType.succeed : ParseCertType.invalid;
  await reportCertificateCheck(SslCertUseType.api, time, status, url);
}
