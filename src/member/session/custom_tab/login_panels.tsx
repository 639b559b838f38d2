import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import type { LoginFailure } from "./authorize_request";

/** Says why a sign-in has failed. Answers whether people want to try again. */
export async function buildLoginRetryDialog({ error, description }: LoginFailure): Promise<boolean> {
  const reason = [error, description].filter(Boolean).join("\n");
  const triesAgain = await ask({
    title: translate("login_failed_title"),
    message: (
      <span style={{ whiteSpace: "pre-line" }}>{translate("login_failed_desc", { error: reason })}</span>
    ),
    no: translate("login_failed_cancel"),
    yes: translate("login_failed_retry"),
  });
  return triesAgain === true;
}
