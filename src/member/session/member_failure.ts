import { trackError } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { appNavigator } from "#/toolkit/navigator";
import { type ToastMessage, ToastType } from "#/toolkit/toaster";

/** What members read when something of their account couldn't be read or changed. Tells analytics, too. */
export function memberFailure(error?: unknown, message = describeFailure(error).line): ToastMessage {
  if (error !== undefined) reportFailure(error);
  trackError(appNavigator.currentRouteName, message, "UI Error");
  return { message, type: ToastType.error };
}
