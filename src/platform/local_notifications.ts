import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

interface ShownNotification {
  /** One that is still there gives way to another with its number. */
  readonly id: number;
  readonly title: string;
  readonly body: string;
}

interface LocalNotifications {
  /** Does nothing when the phone has the channel. */
  createChannel(channel: { id: string; name: string; importance: number; vibration: boolean }): Promise<void>;
  schedule(options: {
    notifications: readonly (ShownNotification & {
      channelId: string;
      group: string;
      smallIcon: string;
      autoCancel: boolean;
    })[];
  }): Promise<unknown>;
  addListener(event: "localNotificationActionPerformed", listener: () => void): Promise<PluginListenerHandle>;
}

/** What a browser has shown, also where people don't let it: for the gallery and tests. */
export const browserNotifications: ShownNotification[] = [];

class BrowserNotifications extends WebPlugin implements LocalNotifications {
  async createChannel(): Promise<void> {}

  async schedule({ notifications }: Parameters<LocalNotifications["schedule"]>[0]): Promise<void> {
    for (const { id, title, body } of notifications) {
      browserNotifications.push({ id, title, body });
      if (globalThis.Notification?.permission !== "granted") continue;
      const shown = new Notification(title, { body, tag: String(id) });
      shown.onclick = () => {
        window.focus();
        shown.close();
        this.tap();
      };
    }
  }

  tap(): void {
    this.notifyListeners("localNotificationActionPerformed", {});
  }
}

const inBrowser = new BrowserNotifications();
const localNotifications = port<LocalNotifications>("LocalNotifications", () => inBrowser);

const channel = { id: "channelId", name: "channelName", importance: 4, vibration: true };

/** Shows a notification of the app's own. What people have refused, the phone leaves out. */
export async function showLocalNotification(notification: ShownNotification): Promise<void> {
  await localNotifications.createChannel(channel);
  const look = {
    channelId: channel.id,
    group: "zq_group",
    smallIcon: "notification_icon_white",
    autoCancel: true,
  };
  await localNotifications.schedule({ notifications: [{ ...notification, ...look }] });
}

/** A tap that has started the app comes, too, as soon as somebody listens. */
export const onLocalNotificationTap = (listener: () => void): Promise<unknown> =>
  localNotifications.addListener("localNotificationActionPerformed", listener);

/** For the gallery and tests: people tap the notification shown last. */
export const tapBrowserNotification = (): void => inBrowser.tap();
