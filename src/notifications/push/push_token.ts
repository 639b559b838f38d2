import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { setupPushTokenToAcc } from "#/analytics/launch/campaign";
import { logDebug } from "#/core/report/app_log";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { refreshGeofences } from "#/notifications/geofences/refresh_geofences";
import { PushServiceKind, registerPushToken } from "#/notifications/hub/hub_service";
import { syncHubMessages } from "#/notifications/hub/hub_sync";
import { storedHubToken, storedPushService, storedPushToken } from "#/notifications/hub/hub_tokens";

/** Sign-in and sign-out may follow each other at once. */
const REST = 500;

/** The push service reaches this phone by another token now, or says again which one it is. */
export async function onPushToken(token: string): Promise<void> {
  await storedPushToken.write(token);
  await storedPushService.write("hms");
  void registerAtHub(membershipNumber(SessionManager.profile));
  setupPushTokenToAcc("registration", token);
  void AdobeLaunch.trackAction("targetProfile");
}

let timer: ReturnType<typeof setTimeout>;

/** Somebody else uses the phone. Of quick changes, only the last one counts. */
export async function reRegisterPushToken(
  action: "login" | "logout",
  membershipNumber: string | undefined,
): Promise<void> {
  clearTimeout(timer);
  timer = setTimeout(() => void registerAtHub(membershipNumber), REST);
  const token = await storedPushToken.read();
  if (token) setupPushTokenToAcc(action, token);
}

let lastRegistration: Promise<void> = Promise.resolve();

/** One after the other: the hub sends messages to whom it was told of last. */
function registerAtHub(membershipNumber: string | undefined): Promise<void> {
  lastRegistration = lastRegistration
    .then(() => register(membershipNumber))
    .catch((error) => logDebug("onTokenUpdate", error));
  return lastRegistration;
}

async function register(membershipNumber: string | undefined): Promise<void> {
  const [token, service = "none"] = await Promise.all([storedPushToken.read(), storedPushService.read()]);
  if (!token) return;
  const kind = service in PushServiceKind ? PushServiceKind[service as keyof typeof PushServiceKind] : -1;
  const hubToken = await registerPushToken(kind, token, membershipNumber);
  if (!hubToken || hubToken === (await storedHubToken.read())) return;
  await storedHubToken.write(hubToken);
  void refreshGeofences();
  await syncHubMessages();
}
