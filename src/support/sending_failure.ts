import { trackError } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { translate } from "#/toolkit/translations";

/** What people read when the airline hasn't got what they have written. Its reports hear of that, too. */
export function sendingFailure(route: string, error: unknown): string {
  reportFailure(error);
  const { title, message, line } = describeFailure(error);
  const text = message ? line : `${title}. ${translate("error_try_again")}`;
  trackError(route, text, "UI Error");
  return text;
}
