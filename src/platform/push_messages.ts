import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

/** What the airline sends along with a message. */
export type PushData = Readonly<Record<string, unknown>>;

/** What the push service has for the app. */
export type PushEvent =
  | { readonly kind: "token"; readonly token: string }
  | {
      /**
       * "message" for one that has arrived, "tap" when people have tapped the notification that the phone itself has shown for
       * it.
       */
      readonly kind: "message" | "tap";
      readonly data: PushData;
      /** When the message arrived, in ISO 8601. */
      readonly receivedAt: string;
      /** Whether the message came while the app was closed or out of sight. Then the phone has shown whatever was to be shown. */
      readonly hasWaited: boolean;
    };

type WaitingEvent = PushEvent & { readonly id: string };

/**
 * The phone's half of the push service. No script runs while the app is closed, or has been out of sight for some minutes. So the
 * phone keeps each event until the app says that it is done with it, also over a restart, and adds one to the app's badge for each
 * message that has to wait.
 */
interface PushMessages {
  /** Has the service send a token, as an event. Without the service, nothing ever comes. */
  start(): Promise<{ isAvailable: boolean }>;
  /** The events that wait, the oldest first. */
  readWaiting(): Promise<{ events: readonly WaitingEvent[] }>;
  remove(event: { id: string }): Promise<void>;
  addListener(event: "waiting", listener: () => void): Promise<PluginListenerHandle>;
}

const WAITING = "push_messages.waiting";
const TOKEN = "push_messages.token";

/** The push service of a browser, which gets no messages of the airline: they come from the gallery and from tests. */
class BrowserPush extends WebPlugin implements PushMessages {
  async start(): Promise<{ isAvailable: boolean }> {
    const token = localStorage.getItem(TOKEN) ?? crypto.randomUUID();
    localStorage.setItem(TOKEN, token);
    this.keep({ kind: "token", token });
    return { isAvailable: true };
  }

  async readWaiting(): Promise<{ events: readonly WaitingEvent[] }> {
    return { events: this.#events };
  }

  async remove({ id }: { id: string }): Promise<void> {
    this.#events = this.#events.filter((event) => event.id !== id);
  }

  keep(event: PushEvent): void {
    this.#events = [...this.#events, { ...event, id: crypto.randomUUID() }];
    // An event that waits for the next start isn't for the app that runs now.
    if (event.kind === "token" || !event.hasWaited) this.notifyListeners("waiting", {});
  }

  get #events(): readonly WaitingEvent[] {
    return JSON.parse(localStorage.getItem(WAITING) ?? "[]");
  }

  set #events(events: readonly WaitingEvent[]) {
    localStorage.setItem(WAITING, JSON.stringify(events));
  }
}

const browserPush = new BrowserPush();
const pushMessages = port<PushMessages>("PushMessages", () => browserPush);

/** What the airline sends, and what people do with it, for the gallery and tests. */
export const browserMessages = {
  issueToken: (token: string) => browserPush.keep({ kind: "token", token }),
  arrive: (data: PushData, { hasWaited = false } = {}) =>
    browserPush.keep({ kind: "message", data, hasWaited, receivedAt: new Date().toISOString() }),
  tap: (data: PushData, { hasWaited = false } = {}) =>
    browserPush.keep({ kind: "tap", data, hasWaited, receivedAt: new Date().toISOString() }),
};

/**
 * Hands over all that has waited and all that comes, one after the other. An event is done with once `take` has ended; when
 * that rejects, it comes again with the next one or the next start. Answers whether the phone has the push service.
 */
export async function takePushEvents(take: (event: PushEvent) => Promise<unknown>): Promise<boolean> {
  let taking: Promise<unknown> = Promise.resolve();
  const takeAll = async () => {
    for (const { id, ...event } of (await pushMessages.readWaiting()).events) {
      try {
        await take(event);
        await pushMessages.remove({ id });
      } catch (error) {
        reportError(error);
      }
    }
  };
  await pushMessages.addListener("waiting", () => {
    taking = taking.then(takeAll).catch(reportError);
  });
  const { isAvailable } = await pushMessages.start();
  taking = taking.then(takeAll).catch(reportError);
  return isAvailable;
}
