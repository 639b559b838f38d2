import { refusedInMenu } from "#/pages/menu/side/refused_permissions";
import { hasPermission, requestPermission } from "#/platform/device_permissions";

/** Has the phone ask whether it may show notifications. It knows when people have answered for good. */
export async function askForNotifications(untilFree: () => Promise<void>): Promise<void> {
  if (refusedInMenu.notification.read() || (await hasPermission("notifications"))) return;
  await untilFree();
  await requestPermission("notifications");
}
