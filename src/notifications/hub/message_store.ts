import { computed, observable, reaction, runInAction } from "mobx";
import * as v from "valibot";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { MemberSessionState, memberSession } from "#/core/http/member_session_state";
import { isObject, writeRecord } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { unreadMessages } from "#/notifications/unread_messages";
import { setAppBadge } from "#/platform/app_badge";
import { currentMinute } from "#/toolkit/minute_clock";
import { keyOfMessage, NotificationHubMessage, parseExpireOn } from "./hub_message";
import { inboxEntry } from "./inbox_entry";

/** The messages on the phone. Each is a text of JSON by itself, so that a damaged one costs only itself. */
const storedMessages = inboxEntry("notificationKey", v.record(v.string(), v.unknown()));

type Messages = Map<string, NotificationHubMessage>;

/**
 * All messages on this phone. They are read once, and whatever people see of them follows from here: lists, order, what has
 * expired, the count on the bell and on the app's icon.
 */
class MessageStore {
  readonly #messages = observable.map<string, NotificationHubMessage>({}, { deep: false });
  /** Messages as they are stored. Writing one takes its time, and most of them never change. */
  readonly #texts = new WeakMap<NotificationHubMessage, string>();
  #isLoaded = false;

  constructor() {
    reaction(
      () => memberSession.state === MemberSessionState.loggedIn,
      (isMember) => {
        if (!isMember) this.#messages.clear();
        // Messages of a member who is back have waited for them.
        else if (this.#isLoaded) this.#addStored();
      },
    );
    reaction(
      () => this.unreadCount,
      (count) => {
        unreadMessages.count = count;
        setAppBadge(count).catch((error) => logDebug("The app's badge can't be set", error));
      },
    );
  }

  /** What hasn't expired, the newest first. */
  @computed get messages(): readonly NotificationHubMessage[] {
    const now = currentMinute();
    return [...this.#messages.values()]
      .filter((message) => !isExpired(message, now))
      .map((message) => ({ message, received: receivedAt(message) }))
      .sort((one, other) => other.received - one.received)
      .map(({ message }) => message);
  }

  @computed get unreadCount(): number {
    return this.messages.filter(({ read }) => !read).length;
  }

  /** Brings what is stored into memory, unless that has been done. */
  load(): void {
    if (!this.#isLoaded) this.reload();
  }

  /** Reads the stored messages anew, as a start does it. */
  reload(): void {
    this.#isLoaded = true;
    runInAction(() => {
      this.#messages.clear();
      this.#addStored();
    });
  }

  #addStored(): void {
    const stored = Object.entries(storedMessages.read());
    const readable = stored.flatMap(([key, value]): [string, NotificationHubMessage][] => {
      const message = tryReadMessage(value);
      return message ? [[key, message]] : [];
    });
    this.#messages.merge(readable);
    const lost = stored.length - readable.length;
    if (lost) logDebug(`${lost} of ${stored.length} stored messages can't be read`);
  }

  /**
   * Changes the messages. There is no other way to do so. What has expired leaves the phone on the way. Answers whether it has
   * stored the rest.
   */
  update(change: (messages: Messages) => void): Promise<boolean> {
    this.load();
    const messages = new Map(this.#messages);
    change(messages);
    const now = Date.now();
    for (const [key, message] of messages) if (isExpired(message, now)) messages.delete(key);
    runInAction(() => this.#messages.replace(messages));
    return this.#store();
  }

  has(key: string): boolean {
    this.load();
    return this.#messages.has(key);
  }

  put(...messages: readonly NotificationHubMessage[]): Promise<boolean> {
    return this.update((all) => {
      for (const message of messages) all.set(keyOfMessage(message), message);
    });
  }

  /**
   * Stores the messages once more: for somebody who has signed in, with whose logout they go from now on, or after the phone
   * was full.
   */
  keep(): Promise<boolean> {
    return this.update(() => {});
  }

  #store(): Promise<boolean> {
    const texts = [...this.#messages].map(([key, message]) => [key, this.#textOf(message)]);
    return storedMessages.write(Object.fromEntries(texts));
  }

  #textOf(message: NotificationHubMessage): string {
    const text = this.#texts.get(message) ?? JSON.stringify(writeRecord(NotificationHubMessage, message));
    this.#texts.set(message, text);
    return text;
  }
}

export const messageStore = new MessageStore();

const isExpired = ({ expireOn }: NotificationHubMessage, now: number): boolean =>
  (parseExpireOn(expireOn) ?? Number.POSITIVE_INFINITY) < now;

/** When a message came. Those that don't say it come last. */
const receivedAt = ({ dateReceived }: NotificationHubMessage): number =>
  parseApiDateTime(dateReceived)?.getTime() ?? 0;

/** Reads a message as it lies in a store: a text of JSON, or a record. */
function tryReadMessage(stored: unknown): NotificationHubMessage | undefined {
  try {
    const value = typeof stored === "string" ? JSON.parse(stored) : stored;
    return isObject(value) ? v.parse(NotificationHubMessage, value) : undefined;
  } catch {
    return undefined;
  }
}
