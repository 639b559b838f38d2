import { buildApiHeaders } from "#/core/http/api_headers";
import { crashReporter } from "#/platform/crash_reporter";
import { appNavigator } from "#/toolkit/navigator";
import { addToMonitoring } from "./monitoring_state";
import { cleanHeaders, cleanText, errorText, stackText } from "./report_cleaner";

/** Where every error ends that nobody can act on. Its texts have been cleaned. */
export function reportAppError(
  error: string,
  stack: string,
  fatal: boolean,
  context: readonly string[] = [],
): void {
  addToMonitoring({ kind: "error", text: error, details: { stack, context } });
  crashReporter
    .recordCrash({ error, stack, fatal, context })
    .catch((failure) => console.debug("The crash reporter can't be reached", errorText(failure)));
}

/** Reports an error that was caught and dealt with, but should be known. */
export function reportErrorWithApiHeaders(error: unknown, context: readonly string[] = []): void {
  if (isAborted(error)) return;
  reportAppError(errorText(error), stackText(error), false, [
    ...context.map(cleanText),
    `apiHeader: ${JSON.stringify(cleanHeaders(buildApiHeaders()))}`,
  ]);
}

/** Whether a request just ended with its page, so that nothing has failed. */
export const isAborted = (error: unknown): boolean =>
  error instanceof DOMException && error.name === "AbortError";

export const currentPageLine = (name: string): string => `${name}: ${appNavigator.currentRouteName}`;
