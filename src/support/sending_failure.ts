import { trackError } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";

/** What people read when the airline hasn't got what they have written. Its reports hear of that, too. */
export function sendingFailure(route: string, error: unknown): string {
  reportFailure(error);
  const { line } = describeFailure(error);
  trackError(route, line, "UI Error");
  return line;
}
