import { port } from "./port";

/** By what the airline's campaigns know a message. Empty where it has none. */
export interface NotificationIds {
  readonly _mId: string;
  readonly _dId: string;
}

interface NativeBridge {
  nlog(entry: { msg: string }): Promise<void>;
  /** Counts a message for the campaign that sent it. */
  trackNotification(ids: NotificationIds): Promise<unknown>;
  /** The same for a tap on its notification. */
  trackNotificationClick(ids: NotificationIds): Promise<unknown>;
}

/** The app's own channel to the phone. */
export const nativeBridge = port<NativeBridge>("NativeBridge", () => ({
  nlog: async ({ msg }) => console.debug(msg),
  trackNotification: async () => {},
  trackNotificationClick: async () => {},
}));
