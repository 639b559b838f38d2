import { observer } from "mobx-react-lite";
import { trackError } from "#/analytics/tracking";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { textLook } from "#/design/base/tokens/text_look";
import { appNavigator } from "#/toolkit/navigator";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { logout } from "./logout";
import { isLogoutRequiredError } from "./logout_required";

/**
 * Signs the member out when a failed call means that the session is over, and says so. Answers whether somebody has
 * signed in again from there; nothing when the error meant something else or people have been told already.
 */
export async function checkLogoutNeeded(error: unknown, offerLogin = true): Promise<boolean | undefined> {
  logDebug("SessionManager check if logout needed");
  if (!isLogoutRequiredError(error)) return undefined;
  logDebug("SessionManager logout process");
  await logout();
  if (!sessionPromptShowing) {
    logDebug("SessionManager prompt user to re-login");
    trackError(appNavigator.currentRouteName, translate("alert_prompt_session_expire"), "UI Error");
  }
  return showSessionExpired(offerLogin);
}

/** For a session that the airline has ended: only tells people. */
export const showSessionExpiredNotice = (): Promise<boolean | undefined> => showSessionExpired(false);

let sessionPromptShowing = false;

/** Calls often fail together. The first dialog stays, the others aren't shown. */
async function showSessionExpired(offerLogin: boolean): Promise<boolean | undefined> {
  if (sessionPromptShowing) return undefined;
  if (!appNavigator.currentRouteName) {
    logDebug("SessionManager Navigator missing, prompt not showing");
    return undefined;
  }
  sessionPromptShowing = true;
  try {
    return await showDialog<boolean>((close) => <SessionExpired offerLogin={offerLogin} close={close} />);
  } finally {
    sessionPromptShowing = false;
  }
}

interface Props {
  offerLogin: boolean;
  close: (signedIn: boolean) => void;
}

const SessionExpired = observer(function SessionExpired({ offerLogin, close }: Props) {
  const signIn = async () => {
    await appNavigator.open("/login");
    close(Boolean(memberTokens.auth?.access_token));
  };
  return (
    <AppDialog
      message={<span style={textLook({ type: "b2" })}>{translate("alert_prompt_session_expire")}</span>}
      secondaryButton={
        <AppSecondaryButton label={translate("alert_close_label")} onPress={() => close(false)} />
      }
      primaryButton={offerLogin && <AppButton label={translate("alert_login")} onPress={signIn} />}
    />
  );
});
