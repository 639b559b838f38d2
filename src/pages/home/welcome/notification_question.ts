import { memoryEntry } from "#/core/store/memory_entry";
import { refusedInMenu } from "#/pages/menu/side/refused_permissions";
import { hasPermission, requestPermission } from "#/platform/device_permissions";

const wasAsked = memoryEntry<true>("phone", "notification_question");

/**
 * Has the phone ask whether it may show notifications, once in a visit: Android takes a second "No" for good. It knows when people have
 * answered so.
 */
export async function askForNotifications(untilFree: () => Promise<void>): Promise<void> {
  if (refusedInMenu.notification.read() || (await hasPermission("notifications"))) return;
  await untilFree();
  if (wasAsked.read()) return;
  wasAsked.write(true);
  await requestPermission("notifications");
}
