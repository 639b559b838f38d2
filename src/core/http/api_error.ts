import { type FailedCall, logApiError } from "#/core/report/api_error_log";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";

/** What kind of failure it was. Empty where the service gave no sign. */
export type ApiErrorTag =
  | "no_internet"
  | "timeout"
  | "unauthorised"
  | "forbidden"
  | "server"
  | "error_response"
  | "format"
  | "unknown"
  | "";

/** What every failed call rejects with. */
export interface ApiErrorMap {
  /** The service's own code, or an empty text. */
  readonly code: string;
  /** The service's message and its code. */
  readonly message: string;
  readonly tag: ApiErrorTag;
  readonly source: "api";
  /** What was caught, if anything. */
  readonly stack?: unknown;
  readonly "correlation-id"?: string;
  /** "logout" when the member has been signed out. */
  readonly actionNeeded?: "logout";
  /** True when only a token was asked for, and the call itself never went out. */
  readonly isUnsent?: true;
  /** "unknown" when a change may have happened all the same. */
  readonly outcome?: "unknown";
}

export interface ApiErrorParts {
  readonly code?: string | undefined;
  readonly message?: string | undefined;
  readonly tag?: ApiErrorTag;
  readonly error?: unknown;
}

/** Makes the one error of a failed call, and reports it on the way. */
export function buildApiErrorMap(
  { code, message = "", tag = "", error }: ApiErrorParts,
  call: FailedCall & { readonly responseHeaders?: Readonly<Record<string, string>> | undefined } = {},
): ApiErrorMap {
  const map: ApiErrorMap = {
    code: code ?? "",
    message: `${message} ${code === undefined ? "" : ` [${code}]`}`.trim(),
    tag,
    source: "api",
    ...(error !== undefined && { stack: error }),
  };
  logApiError(map, { ...call, stack: error });
  const correlationId = call.responseHeaders?.["correlation-id"];
  return correlationId === undefined ? map : { ...map, "correlation-id": correlationId };
}

/** Reports what was caught, unless it is a failed call, which has been reported on its way. */
export function reportFailure(error: unknown): void {
  if (!isApiErrorMap(error)) reportErrorWithApiHeaders(error);
}

export function isApiErrorMap(error: unknown): error is ApiErrorMap {
  return typeof error === "object" && error !== null && "source" in error && error.source === "api";
}
