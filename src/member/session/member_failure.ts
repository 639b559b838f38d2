import { trackError } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { appNavigator } from "#/toolkit/navigator";
import { type ToastMessage, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

/** What members read when something of their account couldn't be read or changed. Tells analytics, too. */
export function memberFailure(error?: unknown): ToastMessage {
  if (error !== undefined) reportFailure(error);
  const message = translate("error_general");
  trackError(appNavigator.currentRouteName, message, "UI Error");
  return { message, type: ToastType.error };
}
