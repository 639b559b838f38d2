import { AppInfo } from "#/core/app_info";
import { currentPageLine, reportAppError } from "./app_errors";
import { answerShape, cleanAddress, cleanErrorMap, cleanHeaders, shapeOf, stackText } from "./report_cleaner";

/** What is known of a failed call. */
export interface FailedCall {
  readonly url?: string | undefined;
  readonly request?: unknown;
  readonly response?: unknown;
  readonly query?: unknown;
  readonly stack?: unknown;
  readonly headers?: Readonly<Record<string, string>> | undefined;
}

/** Reports a failed call, unless there was just no connection. `summary` is the error that the caller gets. */
export function logApiError(
  summary: { readonly tag: string; readonly stack?: unknown },
  call: FailedCall,
): void {
  if (isOffline(summary)) return;
  const said = cleanErrorMap(summary);
  const headers = cleanHeaders(call.headers);
  const record = {
    appTraceId: AppInfo.installationId,
    url: cleanAddress(call.url ?? ""),
    ...(call.request !== undefined && { request: shapeOf(call.request) }),
    ...(call.response !== undefined && {
      response: answerShape(call.response),
      query: shapeOf(call.query),
      stack: String(stackText(call.stack)),
      headers,
      summary: said,
    }),
  };
  const lines = Object.entries({ ...said, ...headers }).map(([key, value]) => `${key}: ${value}`);
  reportAppError(JSON.stringify(record), stackText(call.stack), false, [
    currentPageLine("pageView"),
    ...lines,
  ]);
}

/** Whether a call failed for want of a connection: its own, or that of a call before it, such as a token's renewal. */
const isOffline = ({ tag, stack }: { readonly tag?: unknown; readonly stack?: unknown }): boolean =>
  tag === "no_internet" || (typeof stack === "object" && stack !== null && isOffline(stack));
