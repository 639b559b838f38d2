import { logDebug } from "#/core/report/app_log";
import { type NotificationIds, nativeBridge } from "#/platform/native_bridge";
import type { PushData } from "#/platform/push_messages";

/** Tells the campaign that a message has come. Never rejects. */
export const trackNotification = (payload: PushData): Promise<void> =>
  track(payload, "notification", (ids) => nativeBridge.trackNotification(ids));

/** Tells the campaign that people have tapped its notification. Never rejects. */
export const trackNotificationClick = (payload: PushData): Promise<void> =>
  track(payload, "notification click", (ids) => nativeBridge.trackNotificationClick(ids));

async function track(
  payload: PushData,
  what: string,
  send: (ids: NotificationIds) => Promise<unknown>,
): Promise<void> {
  if (!Object.keys(payload).length) return;
  try {
    await send(trackingIds(payload));
    logDebug(`Success to track ${what}`);
  } catch (error) {
    logDebug(`Failed to track ${what}`, error);
  }
}

/** Campaigns aren't of one mind about the names. */
const trackingIds = (payload: PushData): NotificationIds => ({
  _mId: String(payload._mId ?? payload.mId ?? ""),
  _dId: String(payload._dId ?? payload.dId ?? payload.subscriptionId ?? ""),
});
