import { trackError } from "#/analytics/tracking";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { appNavigator } from "#/toolkit/navigator";
import { type ToastMessage, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

/** What members read when something of their account couldn't be read or changed. Tells analytics, too. */
export function memberFailure(error?: unknown, message = textOf(error)): ToastMessage {
  if (error !== undefined) reportFailure(error);
  trackError(appNavigator.currentRouteName, message, "UI Error");
  return { message, type: ToastType.error };
}

/** After a change that nobody has answered, "it went wrong" would be a guess. */
const textOf = (error: unknown): string =>
  isApiErrorMap(error) && error.outcome ? describeFailure(error).line : translate("error_general");
