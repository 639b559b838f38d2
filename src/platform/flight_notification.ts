import { port } from "./port";

/** What the phone writes into its notification of a flight. The texts are ready to be read. */
export interface LiveActivityPayload {
  /** How much of the time for check-in is over, in percent. */
  readonly progress: number;
  /** When check-in closes: "13:40, 29 Oct 2024". */
  readonly activityValue: string;
  /** The airline's code with the flight number: "ZQ1". */
  readonly operatingAirlineCode: string;
  readonly flightStatus: string | null;
  readonly flightFrom: string | null;
  readonly flightTo: string | null;
  readonly flightDate: string;
  /** When the flight leaves, as "HH:mm". */
  readonly flightActualDepartureTime: string | null;
  readonly flightActualArrivalTime: string;
  readonly activityAction: string;
  readonly lastUpdatedAt: string;
  /** The names of pictures that the phone's half has. */
  readonly appBarIcon: "app_bar_icon";
  readonly appIcon: "app_icon";
  /** The colour of the status, as "#1db36e". */
  readonly flightStatusColor: string;
}

interface Content {
  readonly payload: LiveActivityPayload;
  /**
   * When the notification ends, in milliseconds since 1970. The app may never run again, so the phone ends it by itself then.
   */
  readonly endsAt: number;
}

interface FlightNotifications {
  startNotifications(content: Content): Promise<void>;
  updateNotifications(content: Content): Promise<void>;
  endNotifications(): Promise<void>;
}

const notifications = port<FlightNotifications>("androidInteractiveNotifications", () => ({
  startNotifications: async () => {},
  updateNotifications: async () => {},
  endNotifications: async () => {},
}));

/** The call before. Each waits for it, or a late one would bring back what has just ended. */
let lastCall: Promise<unknown> = Promise.resolve();

function inTurn(call: () => Promise<void>): Promise<void> {
  const made = lastCall.then(call);
  lastCall = made.catch(() => {});
  return made;
}

/** What the notification shows, or null for none. Nobody knows until the first call: an earlier run may have left one. */
let shown: Content | null | undefined;

/** The notification that stays for as long as people can check in for their next flight. A browser shows none. */
export const InteractiveNotificationChannel = {
  show: (payload: LiveActivityPayload, endsAt: number): Promise<void> =>
    inTurn(async () => {
      if (shown) await notifications.updateNotifications({ payload, endsAt });
      else await notifications.startNotifications({ payload, endsAt });
      shown = { payload, endsAt };
    }),

  /** Shows the notification again after the phone has taken all of them away. */
  showAgain: (): Promise<void> =>
    inTurn(async () => {
      if (shown && shown.endsAt > Date.now()) await notifications.startNotifications(shown);
    }),

  end: (): Promise<void> =>
    inTurn(async () => {
      if (shown === null) return;
      await notifications.endNotifications();
      shown = null;
    }),
};
