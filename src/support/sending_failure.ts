import { trackError } from "#/analytics/tracking";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./support_built_in_texts";

addBuiltInTexts(texts);

/** Whether a letter may have arrived. Nobody can look, so people decide whether to send it once more. */
export const mayHaveArrived = (error: unknown): boolean =>
  isApiErrorMap(error) && error.outcome !== undefined;

/** What people read when what they have written got no answer, or a bad one. The airline's reports hear of that, too. */
export function sendingFailure(route: string, error: unknown): string {
  reportFailure(error);
  const text = mayHaveArrived(error) ? translate("letter_unanswered") : describeRefusal(error);
  trackError(route, text, "UI Error");
  return text;
}

function describeRefusal(error: unknown): string {
  const { title, message, line } = describeFailure(error);
  return message ? line : `${title}. ${translate("error_try_again")}`;
}
