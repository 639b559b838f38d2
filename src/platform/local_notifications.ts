import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

interface ShownNotification {
  /** One that is still there gives way to another with its number. */
  readonly id: number;
  readonly title: string;
  readonly body: string;
}

interface LocalNotifications {
  /** What people have refused, the phone leaves out. */
  show(notification: ShownNotification): Promise<void>;
  /** Takes away all that are still there, also those that the push service has shown for the app. */
  clear(): Promise<void>;
  /** A tap that has started the app comes, too, as soon as somebody listens. */
  addListener(event: "tap", listener: () => void): Promise<PluginListenerHandle>;
}

/** What a browser has shown, also where people don't let it: for the gallery and tests. */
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

/** For when somebody has left the phone: nobody else should read or tap theirs. */
export const clearNotifications = (): Promise<void> => localNotifications.clear();

/** Also hears of the tap that has started the app. */
export const onLocalNotificationTap = (listener: () => void): Promise<unknown> =>
  localNotifications.addListener("tap", listener);

/** For the gallery and tests: people tap the notification shown last. */
export const tapBrowserNotification = (): void => inBrowser.tap();
