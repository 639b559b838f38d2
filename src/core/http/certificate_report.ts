import { readAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { settings } from "#/core/settings";

/** Whose certificate is checked: that of a page in the web view, or of a service host. */
export const SslCertUseType = { web: "web", api: "apiService" } as const;
export type SslCertUseType = (typeof SslCertUseType)[keyof typeof SslCertUseType];

export const ParseCertType = {
  invalid: "parseOnInvalid",
  succeed: "parseOnValid",
  certExpired: "parseOnCertExpired",
  onCheckStart: "parseOnCheckStart",
  onCertNotFoundFromAPIResponse: "parseOnCertNotFoundFromAPIResponse",
} as const;
export type ParseCertType = (typeof ParseCertType)[keyof typeof ParseCertType];

interface CertificateReport {
  /** When the check began, in milliseconds since 1970. All reports of one check share it. */
  readonly time: string;
  readonly resource: string;
  /** 200 or 400, and none at the start of a check. */
  readonly statusCode: number | undefined;
}

/** Who hears of certificate checks. Nobody does, unless a listener is set. */
export const certificateChecks: { hook?: (report: CertificateReport) => void | Promise<void> } = {};

export async function reportCertificateCheck(
  use: SslCertUseType,
  time: string,
  status: ParseCertType,
  url: string,
): Promise<void> {
  if (!certificateChecks.hook) return;
  const host = readAddress(url)?.hostname;
  if (!host) return logDebug(`SSLCertHelper: ${status} Failed to convert to URI ${cleanAddress(url)}`);
  await certificateChecks.hook({
    time,
    resource: `${settings.certificateReportLabel}/${use}/${host.replaceAll(".", "/")}`,
    statusCode:
      status === ParseCertType.onCheckStart ? undefined : status === ParseCertType.succeed ? 200 : 400,
  });
}
