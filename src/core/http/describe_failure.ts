import { findText, translate } from "#/toolkit/translations";
import { isApiErrorMap } from "./api_error";

/** A failure as people read it. */
export interface FailureTexts {
  /** The heading of a page that couldn't load: what has happened. */
  readonly title: string;
  /** More about the failure, or what to do. Can be empty. */
  readonly message: string;
  /** Title and message at once, for a toast or a notice. */
  readonly line: string;
}

const textsOf = (title: string, message = ""): FailureTexts => ({
  title,
  message,
  line: message ? `${title}${/[.!?…]$/.test(title) ? "" : "."} ${message}` : title,
});

interface Wording {
  /**
   * Whether the service's own words are shown. Some services, such as those of vouchers, write for people; what others say is
   * for developers.
   */
  readonly inOwnWords?: boolean;
  /**
   * What didn't happen, as the page says it: "We couldn't load your vouchers". These words come first, in place of "something".
   */
  readonly what?: string;
}

/** What people read of a failed call, or of anything else that was caught. */
export function describeFailure(error: unknown, { inOwnWords = false, what }: Wording = {}): FailureTexts {
  const { tag = "", code = "", message = "", outcome } = isApiErrorMap(error) ? error : {};
  if (outcome) return textsOf(translate("outcome_unknown"), translate("outcome_unknown_desc"));
  const say = (reason: string) => (what ? textsOf(what, reason) : textsOf(reason));
  if (tag === "no_internet" || tag === "timeout") return say(translate(`network_${tag}`));
  const codeText = code && `[${code}]`;
  if (inOwnWords && tag === "error_response" && message !== codeText) return say(message);
  const [title = "", description] = ["title", "desc"].map((part) => findText(`dsp_error_${part}_${code}`));
  if (description) return title ? textsOf(title, description) : say(description);
  return textsOf(what ?? `${translate("error_general")} ${codeText}`.trim(), translate("error_try_again"));
}
