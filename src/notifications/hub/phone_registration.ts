import * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { optionalText } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { refreshGeofences } from "#/notifications/geofences/refresh_geofences";
import { PushServiceKind, registerPushToken } from "./hub_service";
import { storedHubToken, storedPushService, storedPushToken } from "./hub_tokens";

/**
 * The hub hasn't been told yet who uses this phone, or where it is reached. Until it is, it sends the messages of whoever was here
 * before.
 */
const isUntold = localEntry("phone", "hub_registration_untold", v.boolean());

/** Somebody else uses the phone, or it is reached by another token: `registerPhone` has to follow, whenever there is a network. */
export const noteOtherUser = (): Promise<boolean> => isUntold.write(true);

/** Until when the hub has sent this phone the messages of a member who has signed out here. Without a time, it still does. */
const formerMember = localEntry("phone", "former_member_messages", v.object({ until: optionalText }));

/** A member has left the phone. */
export const noteMemberLeft = (): Promise<boolean> => formerMember.write({});

/** In ms, for how long after that a notification of theirs may still be tapped. */
const TRAY_HOLDS = 86_400_000;

/**
 * Whether a message may have been meant for a member who has signed out here. Of one whose notification people tap, nobody knows when it
 * came.
 */
export function isOfFormerMember(receivedAt: string, isTapped: boolean): boolean {
  const { until } = formerMember.read() ?? { until: "" };
  if (until === undefined) return true;
  return Date.parse(receivedAt) - (isTapped ? TRAY_HOLDS : 0) < Date.parse(until);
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
  const former = formerMember.read();
  if (isNewest && former && !former.until) await formerMember.write({ until: new Date().toISOString() });
  if (isNewest && number === membershipNumber(SessionManager.profile)) await isUntold.remove();
  if (!hubToken || hubToken === (await storedHubToken.read())) return false;
  await storedHubToken.write(hubToken);
  void refreshGeofences();
  return true;
}
