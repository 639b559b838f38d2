import { trackError } from "#/analytics/tracking";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { appNavigator } from "#/toolkit/navigator";
import { type ToastMessage, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

/** What people read of a failure. The airline's own codes can have texts, whose keys are given. */
export function failureToast(
  error: unknown,
  textsByCode: Readonly<Record<string, string>> = {},
): ToastMessage {
  reportFailure(error);
  const { code = "", tag = "" } = isApiErrorMap(error) ? error : {};
  const isOffline = tag === "no_internet" || tag === "timeout";
  const message = translate(textsByCode[code] ?? (isOffline ? `network_${tag}` : "error_general"));
  return { message, type: ToastType.error };
}

/** What people read of a failure that the airline's reports know of, too. */
export function trackedFailureToast(...failure: Parameters<typeof failureToast>): ToastMessage {
  const toast = failureToast(...failure);
  trackError(appNavigator.currentRouteName, toast.message ?? "", "UI Error");
  return toast;
}
