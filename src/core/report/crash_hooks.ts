import { AppInfo } from "#/core/app_info";
import { crashReporter } from "#/platform/crash_reporter";
import { currentPageLine, isAborted, reportAppError } from "./app_errors";
import { errorText, stackText } from "./report_cleaner";

/** Errors that are nobody's mistake, and nothing to be mended. */
const SILENT = ["TimeoutException", "ResizeObserver loop"];

/** Errors that are seen now and then, and that people hardly notice. Compared without regard to case. */
const NOT_FATAL = ["renderflex overflowed", "pageredirect.needrecheck", "invalid svg data"];

/** Failures of connections and pictures. They are recorded, but developers needn't be told at once. */
const NOISE = [
  "software caused connection abort",
  "operation timed out",
  "unable to load asset",
  "failed to load",
  "failed host lookup",
  "connection reset by peer",
  "invalid svg data",
  "a renderflex overflowed",
];

const mentions = (text: string, noises: readonly string[]): boolean =>
  noises.some((noise) => text.includes(noise));

/** Has everything reported from now on that nobody caught. */
export function initCrashHandling(): void {
  addEventListener("error", ({ error, message }) => handlePlatformError(error ?? message));
  addEventListener("unhandledrejection", ({ reason }) => handlePlatformError(reason));
}

/** The last resort for errors outside of views. Failed calls have been reported when they failed. */
export function handlePlatformError(error: unknown): void {
  if (isAborted(error) || (error as { source?: unknown } | undefined)?.source === "api") return;
  const text = errorText(error);
  if (mentions(text, SILENT)) return;
  const stack = stackText(error);
  const fatal = !mentions(`${text}\n${stack}`.toLowerCase(), NOT_FATAL);
  reportAppError(text, stack, fatal, [
    currentPageLine("pageName"),
    `App-Trace-Id: ${AppInfo.installationId}`,
  ]);
}

/** Reports an error that a view raised while it was drawn. The rest of the app lives on. */
export function handleUiFrameworkError(error: unknown, componentStack = ""): void {
  const text = errorText(error);
  const stack = `${stackText(error)}${componentStack}`;
  if (!mentions(text.toLowerCase(), NOISE)) {
    if (AppInfo.installationId) {
      void crashReporter.setCustomKey({ key: "App-Trace-ID", value: AppInfo.installationId });
    }
    console.error(text, stack);
  }
  reportAppError(text, stack, false);
}
