import * as v from "valibot";
import { AuthToken } from "#/core/http/auth_token";
import { describeFailure } from "#/core/http/describe_failure";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { errorText } from "#/core/report/report_cleaner";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { accountTripsCame } from "#/trips/store/account_trips";
import { syncMemberTrips } from "#/trips/store/member_trips_sync";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import { removeAccountTrips } from "#/trips/store/trips_store";
import { storeEncryptedMemberId } from "./encrypted_member_id";
import { withKnownDetails } from "./known_details";
import { logout, logoutFinished } from "./logout";
import { fetchProfileToSignIn, getPeloraRemoteDataSource } from "./member_services";
import { membershipNumber } from "./profile_readers";
import { refreshTravellers } from "./profile_refresh";
import texts from "./session_built_in_texts";
import { announceProfileRefreshed, announceSignedIn } from "./session_events";
import { biometricEnabled, endIsUntold, SessionManager, storedProfile } from "./session_manager";

addBuiltInTexts(texts);

/** What a sign-in page does next: close, or say what went wrong and offer to start again. */
export type LoginResult =
  { readonly status: "close" } | { readonly status: "retry-reset"; readonly message: string };

interface LoginWish {
  readonly withBiometrics?: boolean;
  /** Aborted when people leave: until there is a session, nobody is signed in then. */
  readonly signal?: AbortSignal;
}

/**
 * Makes a session of what the hosted sign-in has answered, once the member's profile is there: whoever reads that it failed isn't
 * signed in. Never rejects.
 */
export async function completeLogin(
  answer: unknown,
  { withBiometrics = false, signal }: LoginWish = {},
): Promise<LoginResult> {
  const { success, output: auth } = v.safeParse(AuthToken, answer);
  if (!success || !auth.access_token) return failedLogin();
  try {
    await logoutFinished();
    // People can reach the sign-in page while another member is signed in. Nothing of that one may stay.
    if (memberTokens.auth && !(await memberTokens.isOwner(auth))) await logout();
    const profile = await fetchProfileToSignIn(auth).catch(() => undefined);
    if (!profile) return failedLogin();
    await logoutFinished();
    // The trips of an earlier member: a full phone may have kept them, also in the logout just now.
    if (!(await memberTokens.isOwner(auth))) await removeAccountTrips();
    if (signal?.aborted) return { status: "close" };
    // What the phone still keeps by then is this member's.
    const keepProfile = async () =>
      storedProfile.write(withKnownDetails(profile, await storedProfile.read()));
    await memberTokens.signIn(auth, keepProfile);
    if (!memberTokens.auth) return failedLogin();
    await SessionManager.restoreMemberProfileCache();
    await Promise.all([
      biometricEnabled.write(withBiometrics),
      endIsUntold.write(true),
      accountTripsCame.remove(),
    ]);
    if (membershipNumber(profile)) announceProfileRefreshed(profile);
    void refreshTravellers(getPeloraRemoteDataSource("adb2c"), "_handleTravellers");
    void keepEncryptedId(auth);
    announceSignedIn(profile);
    const asksAccount = !profile.lastName || (await syncMemberTrips(profile.lastName));
    latestTripsChange.set(new TripsChange("login_adb2c", { asksAccount }));
    return { status: "close" };
  } catch (error) {
    logDebug("handleOauth", `Oauth Error ${errorText(error)}`);
    await logout();
    const lacksRoom = error instanceof DOMException && error.name === "QuotaExceededError";
    const { line } = describeFailure(error, { inOwnWords: true });
    return { status: "retry-reset", message: lacksRoom ? translate("sign_in_lacks_room") : line };
  }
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
