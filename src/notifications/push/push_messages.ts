import * as v from "valibot";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { keyOfMessage, NotificationHubMessage } from "#/notifications/hub/hub_message";
import { messageStore } from "#/notifications/hub/message_store";
import { showLocalNotification } from "#/platform/local_notifications";
import type { PushData, PushEvent } from "#/platform/push_messages";
import { trackNotification, trackNotificationClick } from "./notification_tracking";
import { openInboxFromLaunch } from "./open_inbox";
import { onPushToken } from "./push_token";

/** Whatever the push service has for the app. */
export async function onPushEvent(event: PushEvent): Promise<void> {
  if (event.kind === "token") await onPushToken(event.token);
  else await onPushMessage(event);
}

/** A message has come, or people have tapped its notification and want to read it. */
async function onPushMessage({ kind, data, receivedAt, hasWaited }: Exclude<PushEvent, { kind: "token" }>) {
  const isTapped = kind === "tap";
  void (isTapped ? trackNotificationClick(data) : trackNotification(data));
  await handlePushPayload(data, { receivedAt, showLocal: !isTapped && !hasWaited });
  if (isTapped) openInboxFromLaunch();
}

interface Handling {
  readonly receivedAt: string;
  readonly showLocal: boolean;
}

/** Puts a message into the inbox and shows it. One that says nothing to people is for somebody else. */
async function handlePushPayload(payload: PushData, { receivedAt, showLocal }: Handling): Promise<void> {
  const { success, output: message } = v.safeParse(NotificationHubMessage, payload);
  if (!success) return logDebug("A push message can't be read");
  const { title, _msg: body } = message;
  if (!title || !body) return;
  await messageStore.update((messages) => {
    // The phone hands over the same one again when people tap its notification. Perhaps they have read it already.
    const key = keyOfMessage(message);
    const { read = message.read, dateReceived = receivedAt } = messages.get(key) ?? {};
    messages.set(key, { ...message, read, dateReceived });
  });
  if (!showLocal) return;
  const section = isObject(payload.notificationSection) ? payload.notificationSection : {};
  const words = { title: String(section.title ?? title), body: String(section.body ?? body) };
  const id = 100 + Math.floor(Math.random() * 1000);
  showLocalNotification({ id, ...words }).catch((error) => logDebug("A notification can't be shown", error));
}
