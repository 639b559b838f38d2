import * as v from "valibot";
import { hashOf } from "#/core/hash_of";
import { memberTokens } from "#/core/http/member_tokens";
import { optionalText } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { refreshGeofences } from "#/notifications/geofences/refresh_geofences";
import { clearNotifications } from "#/platform/local_notifications";
import { PushServiceKind, registerPushToken } from "./hub_service";
import { storedHubToken, storedPushService, storedPushToken } from "./hub_tokens";

/**
 * Whether the hub hasn't been told yet who uses this phone, or where it is reached. Until it is, it sends the messages of
 * whoever was here before.
 */
const isUntold = localEntry("phone", "hub_registration_untold", v.boolean());

/**
 * Notes that somebody else uses the phone, or that it is reached by another token: `registerPhone` has to follow, whenever
 * there is a network.
 */
export const noteOtherUser = (): Promise<boolean> => isUntold.write(true);

/**
 * A member who has signed out here, as a number, and until when the hub has gone on sending their messages. Without a time, it still does.
 */
const formerMember = localEntry(
  "phone",
  "former_member_messages",
  v.object({ member: optionalText, until: optionalText }),
);

/** Notes that a member has left the phone. Nobody else reads what it has shown them. */
export async function noteMemberLeft(number: string | undefined): Promise<void> {
  await formerMember.write({ member: number && hashOf(number) });
  await clearNotifications();
}

/** Whether the member who has signed out is here again. Guests have no number. */
function isBack({ member }: { readonly member?: string | undefined }): boolean {
  const number = membershipNumber(SessionManager.profile);
  return number !== undefined && member === hashOf(number);
}

/** Whether a message was meant for a member who has signed out here. */
export function isOfFormerMember(receivedAt: string): boolean {
  const former = formerMember.read();
  if (!former || isBack(former)) return false;
  return former.until === undefined || receivedAt < former.until;
}

/** Notes that the hub sends this phone what is for whoever is here, from now on. */
async function endFormerMember(): Promise<void> {
  const former = formerMember.read();
  if (!former || former.until) return;
  if (isBack(former)) return void (await formerMember.remove());
  await formerMember.write({ ...former, until: new Date().toISOString() });
  // Notifications on the phone go, since nobody knows when one that people tap has come.
  await clearNotifications();
}

let lastRegistration: Promise<unknown> = Promise.resolve();

/**
 * Tells the hub where and for whom this phone is, unless it knows. One after the other: the hub sends messages to whom it was told
 * of last. Answers whether the hub knows the phone by another token now, and rejects when it can't be told.
 */
export function registerPhone(): Promise<boolean> {
  const registration = lastRegistration.then(register);
  lastRegistration = registration.catch(() => {});
  return registration;
}

async function register(): Promise<boolean> {
  if (!isUntold.read()) return false;
  const [token, service = "none"] = await Promise.all([storedPushToken.read(), storedPushService.read()]);
  if (!token) return false;
  const kind = service in PushServiceKind ? PushServiceKind[service as keyof typeof PushServiceKind] : -1;
  const { session } = memberTokens;
  const number = membershipNumber(SessionManager.profile);
  const hubToken = await registerPushToken(kind, token, number);
  // What has changed meanwhile comes with the next registration.
  const isNewest = token === (await storedPushToken.read()) && session === memberTokens.session;
  if (isNewest) await endFormerMember();
  if (isNewest && number === membershipNumber(SessionManager.profile)) await isUntold.remove();
  if (!hubToken || hubToken === (await storedHubToken.read())) return false;
  await storedHubToken.write(hubToken);
  void refreshGeofences();
  return true;
}
