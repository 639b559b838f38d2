import { memberTokens } from "#/core/http/member_tokens";
import { getMemberFeature } from "#/member/features/member_feature";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";
import { trackLoginSuccess } from "./auth_events";
import { memberFailure } from "./member_failure";
import { hasStoredMember, isSignedIn } from "./signed_in";

const IN_TAB = "sso_custom_tab";

let underWay: Promise<void> | undefined;

/**
 * Asks people to sign in, for a page of this route. Answers whether there is a session afterwards. Who asks meanwhile waits for
 * the same sign-in.
 */
export async function requestSignIn(route: string): Promise<boolean> {
  underWay ??= signIn(route).finally(() => {
    underWay = undefined;
  });
  await underWay;
  return hasStoredMember();
}

/**
 * Asks people to sign in for what only members can open, unless they have done so. To look into the phone's store takes a
 * while. Whose name is known needn't wait for it.
 */
export const requestMember = async (route: string): Promise<boolean> =>
  isSignedIn() || (await hasStoredMember()) || requestSignIn(route);

async function signIn(route: string): Promise<void> {
  if (getMemberFeature(IN_TAB)) return signInInTab(route);
  const { signIns } = memberTokens;
  await appNavigator.open("/login");
  if (memberTokens.signIns !== signIns && (await hasStoredMember())) trackLoginSuccess(route);
}

async function signInInTab(route: string): Promise<void> {
  try {
    const { loginWithCustomTab } = await import("./custom_tab/custom_tab_login");
    if (await loginWithCustomTab()) trackLoginSuccess(route, { login_type: IN_TAB });
  } catch (error) {
    showToaster(memberFailure(error));
  }
}
