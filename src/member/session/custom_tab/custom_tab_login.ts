import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { completeLogin } from "#/member/session/complete_login";
import { isTabClosed } from "#/platform/web_authentication";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts } from "#/toolkit/translations";
import { askForCode, type LoginFailure } from "./authorize_request";
import { authenticateWithBiometrics, confirmBiometricLogin } from "./biometric_login";
import texts from "./login_built_in_texts";
import { buildLoginRetryDialog } from "./login_panels";
import { createPkceCodeVerifier } from "./pkce";
import { fetchTokens } from "./token_requests";

addBuiltInTexts(texts);

/**
 * Has people sign in in a tab of the phone's browser, as often as they want to try. Answers whether somebody has. It ends without
 * a session when the page that asked has gone.
 */
export async function loginWithCustomTab(): Promise<boolean> {
  const asker = appNavigator.stack.pages.at(-1);
  const isWanted = () => asker !== undefined && appNavigator.stack.pages.includes(asker);
  const verifier = createPkceCodeVerifier();
  while (isWanted()) {
    const outcome = await tryLogin(verifier, isWanted).catch(failureOf);
    if (typeof outcome === "boolean") return outcome;
    if (!isWanted() || !(await buildLoginRetryDialog(outcome))) return false;
  }
  return false;
}

/** Tries to sign people in once. Answers false when they have given up. */
async function tryLogin(verifier: string, isWanted: () => boolean): Promise<boolean | LoginFailure> {
  const answer = await askForCode(verifier);
  if ("error" in answer) return answer;
  if (!isWanted()) return false;
  const tokens = await showLoadingDuring(fetchTokens(answer.code, verifier));
  if (!isWanted()) return false;
  const withBiometrics = await confirmBiometricLogin();
  if (withBiometrics && !(await authenticateWithBiometrics())) return false;
  if (!isWanted()) return false;
  const result = await showLoadingDuring(completeLogin(tokens, { withBiometrics }));
  return result.status === "close" || { error: result.message };
}

function failureOf(error: unknown): false | LoginFailure {
  logDebug("B2C error", error);
  if (isTabClosed(error)) return false;
  reportFailure(error);
  return { error: describeFailure(error).title };
}
