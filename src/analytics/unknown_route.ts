import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { cleanAddress } from "#/core/report/report_cleaner";

/**
 * Reports that somebody wanted to open a page that doesn't exist. Of its arguments, which can be a whole booking, only the
 * names are told.
 */
export function captureUnknownRoute(name: string, args: object): void {
  const names = Object.keys(args).join(", ");
  reportErrorWithApiHeaders(new Error(`Capture unknown route ${cleanAddress(name)} ${names}`.trim()));
}
