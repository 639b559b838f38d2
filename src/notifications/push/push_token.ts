import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { setupPushTokenToAcc } from "#/analytics/launch/campaign";
import { logDebug } from "#/core/report/app_log";
import { syncHubMessages } from "#/notifications/hub/hub_sync";
import { storedPushService, storedPushToken } from "#/notifications/hub/hub_tokens";
import { noteOtherUser, registerPhone } from "#/notifications/hub/phone_registration";

/** Sign-in and sign-out may follow each other at once. */
const REST = 500;

/** Notes the token by which the push service reaches this phone now. It may be another one, or the same once more. */
export async function onPushToken(token: string): Promise<void> {
  await storedPushToken.write(token);
  await storedPushService.write("hms");
  await noteOtherUser();
  void registerAtHub();
  setupPushTokenToAcc("registration", token);
  void AdobeLaunch.trackAction("targetProfile");
}

/** Registers the phone anew, since somebody else uses it. */
export async function reRegisterPushToken(action: "login" | "logout"): Promise<void> {
  registerSoon();
  const token = await storedPushToken.read();
  if (token) setupPushTokenToAcc(action, token);
}

let timer: ReturnType<typeof setTimeout>;

/** Registers the phone in a moment: of quick changes between people, only the last one counts. */
export function registerSoon(): void {
  void noteOtherUser();
  clearTimeout(timer);
  timer = setTimeout(() => void registerAtHub(), REST);
}

/** Tells the hub what it hasn't been told yet. Never rejects. */
export async function registerAtHub(): Promise<void> {
  try {
    if (await registerPhone()) await syncHubMessages();
  } catch (error) {
    logDebug("onTokenUpdate", error);
  }
}
