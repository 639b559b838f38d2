import * as v from "valibot";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { keyOfMessage, NotificationHubMessage } from "#/notifications/hub/hub_message";
import { messageStore } from "#/notifications/hub/message_store";
import { isOfFormerMember } from "#/notifications/hub/phone_registration";
import { showLocalNotification } from "#/platform/local_notifications";
import type { PushData, PushEvent } from "#/platform/push_messages";
import { trackNotification, trackNotificationClick } from "./notification_tracking";
import { openInboxFromLaunch } from "./open_inbox";
import { onPushToken } from "./push_token";

/** Takes whatever the push service has for the app. */
export async function onPushEvent(event: PushEvent): Promise<void> {
  if (event.kind === "token") await onPushToken(event.token);
  else await onPushMessage(event);
}

/** What the phone couldn't store comes again. By then, people have been told of it, and may have read or deleted it. */
const taken = new Set<string>();

/**
 * How long a tap on a notification counts, in milliseconds. Whoever has tapped one in an earlier run doesn't wait for its
 * message any more.
 */
const TAP_HOLDS = 600_000;

/**
 * Takes a message that has come, or whose notification people have tapped to read it. Rejects when the phone can't store it.
 */
async function onPushMessage({ kind, data, receivedAt, hasWaited }: Exclude<PushEvent, { kind: "token" }>) {
  const isTapped = kind === "tap";
  const name = JSON.stringify([kind, receivedAt, data]);
  let isStored: boolean;
  if (taken.has(name)) isStored = await messageStore.keep();
  else {
    taken.add(name);
    void (isTapped ? trackNotificationClick(data) : trackNotification(data));
    isStored = await handlePushPayload(data, { receivedAt, showLocal: !isTapped && !hasWaited });
    if (isTapped && Date.now() - Date.parse(receivedAt) < TAP_HOLDS) openInboxFromLaunch();
  }
  if (!isStored) throw new Error("The phone can't store a message");
}

interface Handling {
  readonly receivedAt: string;
  readonly showLocal: boolean;
}

/**
 * Puts a message into the inbox and shows it. One that says nothing to people is for somebody else. Answers whether the phone has
 * stored what it has to.
 */
async function handlePushPayload(payload: PushData, { receivedAt, showLocal }: Handling): Promise<boolean> {
  const { success, output: message } = v.safeParse(NotificationHubMessage, payload);
  if (!success) logDebug("A push message can't be read");
  if (!success || !message.title || !message._msg) return true;
  const key = keyOfMessage(message);
  // A message that is for whoever is here now all the same comes with the hub's list.
  if (!messageStore.has(key) && isOfFormerMember(receivedAt)) return true;
  const isStored = await messageStore.update((messages) => {
    // The phone hands over the same message again when people tap its notification. Perhaps they have read it already.
    const { read = message.read, dateReceived = receivedAt } = messages.get(key) ?? {};
    messages.set(key, { ...message, read, dateReceived });
  });
  if (showLocal) showMessage(payload, message);
  return isStored;
}

function showMessage({ notificationSection }: PushData, { title, _msg }: NotificationHubMessage): void {
  const section = isObject(notificationSection) ? notificationSection : {};
  const words = { title: String(section.title ?? title), body: String(section.body ?? _msg) };
  const id = 100 + Math.floor(Math.random() * 1000);
  showLocalNotification({ id, ...words }).catch((error) => logDebug("A notification can't be shown", error));
}
