import * as v from "valibot";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { localEntry } from "#/core/store/local_entry";
import { secureBox } from "#/core/store/secure_entry";
import { deleteSecureBoxes, hasSecureBoxes } from "#/core/store/secure_store";
import { keyOfMessage, NotificationHubMessage } from "./hub_message";
import { messageStore } from "./message_store";

const BOX = "notificationKey";
const olderMessages = secureBox("phone", BOX, NotificationHubMessage);
const isMoved = localEntry("phone", "migration_notificationKey_done", v.boolean());

/** Earlier versions of the app kept messages encrypted. What has come since stays as it is. */
export async function migrateNotificationStore(): Promise<void> {
  try {
    if (isMoved.read() || !(await hasSecureBoxes(BOX))) return;
    const older = await olderMessages.readAll();
    if (!older.length) return;
    const isStored = await messageStore.update((messages) => {
      for (const message of older) {
        const key = keyOfMessage(message);
        if (!messages.has(key)) messages.set(key, message);
      }
    });
    if (!isStored) return;
    await isMoved.write(true);
    await deleteSecureBoxes(BOX);
  } catch (error) {
    reportErrorWithApiHeaders(error);
  }
}
