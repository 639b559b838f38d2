import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { InteractiveNotificationChannel } from "./flight_notification";
import { port } from "./port";

interface ShownNotification {
  /** The notification's number. One that is still there gives way to another with the same. */
  readonly id: number;
  readonly title: string;
  readonly body: string;
}

interface LocalNotifications {
  /** Shows a notification. The phone leaves out what people have refused. */
  show(notification: ShownNotification): Promise<void>;
  /** Takes away all notifications that are still there, also those that the push service has shown for the app. */
  clear(): Promise<void>;
  /** Tells of each tap, also of the one that has started the app, as soon as somebody listens. */
  addListener(event: "tap", listener: () => void): Promise<PluginListenerHandle>;
}

/** The notifications that a browser has shown, also where people don't let it: for the gallery and tests. */
export const browserNotifications: ShownNotification[] = [];

class BrowserNotifications extends WebPlugin implements LocalNotifications {
  async show({ id, title, body }: ShownNotification): Promise<void> {
    browserNotifications.push({ id, title, body });
    if (globalThis.Notification?.permission !== "granted") return;
    const shown = new Notification(title, { body, tag: String(id) });
    shown.onclick = () => {
      window.focus();
      shown.close();
      this.tap();
    };
  }

  async clear(): Promise<void> {
    browserNotifications.length = 0;
  }

  tap(): void {
    this.notifyListeners("tap", {});
  }
}

const inBrowser = new BrowserNotifications();
const localNotifications = port<LocalNotifications>("LocalNotifications", () => inBrowser);

/** Shows a notification of the app's own. */
export const showLocalNotification = (notification: ShownNotification): Promise<void> =>
  localNotifications.show(notification);

/**
 * Takes all messages away when somebody has left the phone: nobody else should read or tap theirs. What the phone tells of the next flight
 * follows the home page, and stays.
 */
export async function clearNotifications(): Promise<void> {
  await localNotifications.clear();
  await InteractiveNotificationChannel.showAgain();
}

/** Calls `listener` for each tap on a notification of the app's own, also for the one that has started the app. */
export const onLocalNotificationTap = (listener: () => void): Promise<unknown> =>
  localNotifications.addListener("tap", listener);

/** Taps the notification shown last, for the gallery and tests. */
export const tapBrowserNotification = (): void => inBrowser.tap();
