import { AppInfo } from "#/core/app_info";
import { copyText } from "#/platform/clipboard";
import { errorText, stackText } from "./report_cleaner";

/** An error that people see, with what support needs to find it. */
export interface ErrorDetails {
  readonly time: Date;
  readonly error: unknown;
  readonly stack?: unknown;
}

/** Copies what support asks for. Fails when the phone refuses. */
export function copyErrorReport({ time, error, stack = error }: ErrorDetails): Promise<void> {
  return copyText(
    `AppTraceId: ${AppInfo.installationId} \nTimestamp: ${time.toISOString()} \nError: ${errorText(error)}` +
      ` \n\nStackTrace: \n${stackText(stack)}`,
  );
}
