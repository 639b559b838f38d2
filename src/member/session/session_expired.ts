import { trackError } from "#/analytics/tracking";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { isClosedOff } from "#/core/store/owner";
import { ask } from "#/design/base/panels/ask";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { endSession } from "./logout";
import { isLogoutRequiredError } from "./logout_required";
import texts from "./session_built_in_texts";
import { endIsUntold } from "./session_manager";
import { forgetWaysBack, goBackAfterSignIn } from "./ways_back";

addBuiltInTexts(texts);

/**
 * Signs the member out when a failed call means that the session is over, and says so. Answers whether somebody has
 * signed in again from there; nothing when the error meant something else or people have been told already.
 */
export async function checkLogoutNeeded(error: unknown, offerLogin = true): Promise<boolean | undefined> {
  logDebug("SessionManager check if logout needed");
  if (!isLogoutRequiredError(error)) return undefined;
  logDebug("SessionManager logout process");
  const isNews = Boolean(memberTokens.auth) || !isTold();
  await endSession();
  if (!isNews) return undefined;
  if (!sessionPromptShowing) {
    logDebug("SessionManager prompt user to re-login");
    trackError(appNavigator.currentRouteName, translate("alert_prompt_session_expire"), "UI Error");
  }
  return showSessionExpired(offerLogin);
}

/** Tells people of a session that has ended by itself, unless a page has done so by now. */
export const showSessionExpiredNotice = async (): Promise<boolean | undefined> =>
  isTold() ? undefined : showSessionExpired();

/** The number of the sign-in whose end people have been told of. */
let toldOf: number | undefined;

const isTold = (): boolean => toldOf === memberTokens.signIns;

let sessionPromptShowing = false;

/** Calls often fail together. The first dialog stays, the others aren't shown. */
async function showSessionExpired(offerLogin = true): Promise<boolean | undefined> {
  if (sessionPromptShowing) return undefined;
  if (!appNavigator.currentRouteName) {
    logDebug("SessionManager Navigator missing, prompt not showing");
    return undefined;
  }
  sessionPromptShowing = true;
  toldOf = memberTokens.signIns;
  try {
    const waitsForMember = isClosedOff();
    const signsIn = await ask({
      ...(waitsForMember
        ? { title: translate("sign_in_again_title"), message: translate("sign_in_again_desc") }
        : { message: translate("alert_prompt_session_expire") }),
      yes: offerLogin || waitsForMember ? translate("alert_login") : undefined,
      no: translate("alert_close_label"),
    });
    void endIsUntold.remove();
    if (!signsIn) return signsIn;
    await appNavigator.open("/login");
    const isBack = Boolean(memberTokens.auth?.access_token);
    if (isBack) goBackAfterSignIn();
    return isBack;
  } finally {
    forgetWaysBack();
    sessionPromptShowing = false;
  }
}
