import { ask } from "#/design/base/panels/ask";
import { biometricEnabled } from "#/member/session/session_manager";
import { canCheckBiometrics, checkBiometrics } from "#/platform/local_authentication";
import { translate } from "#/toolkit/translations";

/** Whether people want to be known by finger or face. Who has agreed before isn't asked again. */
export async function confirmBiometricLogin(): Promise<boolean> {
  if (biometricEnabled.read()) return true;
  const agrees = await ask({
    title: translate("biometric_login_title"),
    message: translate("biometric_login_desc"),
    no: translate("biometric_login_no"),
    yes: translate("biometric_login_yes"),
  });
  return agrees === true;
}

/** Checks people by finger or face. On a phone that can't do that, they pass, too. */
export const authenticateWithBiometrics = async (): Promise<boolean> =>
  !(await canCheckBiometrics()) || (await checkBiometrics(translate("biometric_login_reason")));
