import { port } from "./port";

/** The names by which the airline's campaigns know a message. Empty where it has none. */
export interface NotificationIds {
  readonly _mId: string;
  readonly _dId: string;
}

interface NativeBridge {
  nlog(entry: { msg: string }): Promise<void>;
  /** Counts a message for the campaign that sent it. */
  trackNotification(ids: NotificationIds): Promise<unknown>;
  /** Counts a tap on a message's notification. */
  trackNotificationClick(ids: NotificationIds): Promise<unknown>;
}

/** The app's own channel to the phone. */
export const nativeBridge = port<NativeBridge>("NativeBridge", () => ({
  nlog: async ({ msg }) => console.debug(msg),
  trackNotification: async () => {},
  trackNotificationClick: async () => {},
}));
