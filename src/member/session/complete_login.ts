import * as v from "valibot";
import { registerApiServices } from "#/core/http/api_services";
import { AuthToken } from "#/core/http/auth_token";
import { describeFailure } from "#/core/http/describe_failure";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { errorText } from "#/core/report/report_cleaner";
import { translate } from "#/toolkit/translations";
import { syncMemberTrips } from "#/trips/store/member_trips_sync";
import { currentTabRequest, TabNavigationRequest } from "#/trips/store/tab_navigation_request";
import { removeAccountTrips } from "#/trips/store/trips_store";
import { getTokenSubject } from "./access_token";
import { storeEncryptedMemberId } from "./encrypted_member_id";
import { logout, logoutFinished } from "./logout";
import { getPeloraRemoteDataSource } from "./member_services";
import { refreshProfile, refreshTravellers } from "./profile_refresh";
import { announceSignedIn } from "./session_events";
import { SessionManager } from "./session_manager";

/** What a sign-in page does next: close, or say what went wrong and offer to start again. */
export type LoginResult =
  { readonly status: "close" } | { readonly status: "retry-reset"; readonly message: string };

/** Makes a session of what the hosted sign-in has answered. Never rejects. */
export async function completeLogin(answer: unknown, biometricEnabled = false): Promise<LoginResult> {
  const { success, output: auth } = v.safeParse(AuthToken, answer);
  if (!success || !auth.access_token) return failedLogin();
  try {
    await logoutFinished();
    if (isSomebodyElse(auth)) await logout();
    // A full phone may have kept those of an earlier member, also in the logout just now.
    if (!memberTokens.auth) await removeAccountTrips();
    await registerApiServices({ auth });
    const service = getPeloraRemoteDataSource("adb2c");
    const profile = await refreshProfile(service, { save: false });
    if (!profile) return failedLogin();
    await SessionManager.saveMemberProfile(profile, biometricEnabled);
    void refreshTravellers(service, "_handleTravellers");
    void keepEncryptedId(auth);
    announceSignedIn(profile);
    const tripsAreComplete = !profile.lastName || (await syncMemberTrips(profile.lastName));
    const params = tripsAreComplete ? { retryTripCall: true } : {};
    currentTabRequest.set(new TabNavigationRequest({ name: "trips", from: "login_adb2c", params }));
    return { status: "close" };
  } catch (error) {
    logDebug("handleOauth", `Oauth Error ${errorText(error)}`);
    await logout();
    return { status: "retry-reset", message: describeFailure(error, { inOwnWords: true }).line };
  }
}

/** People can reach the sign-in page while another member is signed in. Nothing of that one may stay. */
function isSomebodyElse(auth: AuthToken): boolean {
  const subject = getTokenSubject(auth);
  return memberTokens.auth !== undefined && (!subject || subject !== getTokenSubject());
}

const failedLogin = (): LoginResult => ({
  status: "retry-reset",
  message: `${translate("error_general")} (-9999)`,
});

async function keepEncryptedId(auth: AuthToken): Promise<void> {
  try {
    if (await storeEncryptedMemberId(auth)) logDebug("enc_Id stored");
  } catch (error) {
    logDebug("_handleEncId", error);
  }
}
