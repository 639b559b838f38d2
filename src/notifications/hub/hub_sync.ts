import * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { askForSession } from "#/member/session/own_session";
import {
  type HubNotificationList,
  HubNotificationStatus,
  keyOfMessage,
  type NotificationHubMessage,
  readHubNotification,
} from "./hub_message";
import {
  canBeTriedAgain,
  fetchHubNotifications,
  updateAllHubNotificationsStatus,
  updateHubNotificationStatus,
} from "./hub_service";
import { isKnownToHub } from "./hub_tokens";
import { inboxEntry } from "./inbox_entry";
import { messageStore } from "./message_store";
import { registerPhone } from "./phone_registration";

const Statuses = v.record(v.string(), v.picklist([0, 2]));

/** What people have read and deleted, by the hub's ids, until a list of the hub shows that it has taken it. */
const ownStatuses = inboxEntry("notification_statuses", Statuses);

/**
 * What people have read and deleted, as far as the hub hasn't been told. It outlasts a logout: as soon as the hub lists these
 * messages again, their reader is back.
 */
const unheardStatuses = localEntry("phone", "unheard_notification_statuses", Statuses);

/** What the hub has been told in this run. Whether it has taken that, its answer doesn't say. */
const told = new Set<string>();

const nameOf = (id: string, status: HubNotificationStatus): string =>
  `${memberTokens.session} ${id} ${status}`;

/** What the hub hasn't been told in this run. */
const untoldStatuses = (): Readonly<Record<string, HubNotificationStatus>> =>
  Object.fromEntries(
    Object.entries(ownStatuses.read()).filter(([id, status]) => !told.has(nameOf(id, status))),
  );

let lastStep: Promise<unknown> = Promise.resolve();

/** Does one step after the other: a list that was asked for earlier must not undo what the hub has been told since. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const done = lastStep.then(step);
  lastStep = done.catch(() => {});
  return done;
}

let current: { readonly session: number; readonly sync: Promise<void> } | undefined;

/**
 * Brings the hub's messages to the phone. All who ask meanwhile get the same run, unless somebody has signed in or out since.
 * When it rejects, everything is as it was.
 */
export function syncHubMessages(): Promise<void> {
  const { session } = memberTokens;
  if (current?.session !== session) {
    const sync = inTurn(runSync).finally(() => {
      if (current?.sync === sync) current = undefined;
    });
    current = { session, sync };
  }
  return current.sync;
}

async function runSync(): Promise<void> {
  try {
    await registerPhone();
  } catch (error) {
    // The hub may still take this phone for another member's.
    if (!memberTokens.auth) throw error;
    logDebug("onTokenUpdate", error);
  }
  if (!(await isKnownToHub())) return;
  const list = await bringList();
  if (!list) return;
  await forgetTaken(list);
  await tellUntoldStatuses(list).catch(logUntold);
}

async function bringList(): Promise<HubNotificationList | undefined> {
  const list = await askForSession(fetchHubNotifications);
  if (!list) return undefined;
  const unheard = unheardStatuses.read() ?? {};
  const back = list.data.flatMap(({ id = "" }) => (unheard[id] === undefined ? [] : [[id, unheard[id]]]));
  if (back.length) await ownStatuses.write({ ...Object.fromEntries(back), ...ownStatuses.read() });
  await mergeHubNotifications(list);
  return list;
}

/** The hub's version of a message wins, except for what it hasn't taken yet. The others stay. */
async function mergeHubNotifications({ data }: HubNotificationList): Promise<void> {
  const own = ownStatuses.read();
  const served = data.flatMap((item) => readHubNotification(item) ?? []);
  const statusOf = ({ notificationId = "" }: NotificationHubMessage) => own[notificationId];
  const wanted = served
    .filter((message) => statusOf(message) !== HubNotificationStatus.deleted)
    .map((message) => (statusOf(message) === undefined ? message : { ...message, read: true }));
  if (wanted.length) await messageStore.put(...wanted);
}

async function forgetTaken({ data }: HubNotificationList): Promise<void> {
  const served = new Map(data.map(({ id = "", status }) => [id, status]));
  await forgetUnanswered((id, status) => served.get(id) === status);
  await forget((id, status) => {
    if (!served.has(id)) return told.has(nameOf(id, status));
    return served.get(id) === status || served.get(id) === HubNotificationStatus.deleted;
  });
}

/** People have read messages. That holds at once, whenever the hub hears of it. */
export const markMessagesRead = (
  messages: readonly NotificationHubMessage[],
  areAll = false,
): Promise<void> => change(messages, HubNotificationStatus.read, areAll);

export const deleteMessage = (message: NotificationHubMessage): Promise<void> =>
  change([message], HubNotificationStatus.deleted);

async function change(
  messages: readonly NotificationHubMessage[],
  status: HubNotificationStatus,
  areAll = false,
): Promise<void> {
  const isStored = messageStore.update((all) => {
    for (const message of messages) {
      const key = keyOfMessage(message);
      if (status === HubNotificationStatus.deleted) all.delete(key);
      else if (all.has(key)) all.set(key, { ...message, read: true });
    }
  });
  const ids = messages.flatMap(({ notificationId }) => notificationId ?? []);
  const changed = Object.fromEntries(ids.map((id) => [id, status]));
  for (const id of ids) told.delete(nameOf(id, status));
  const isNoted = ownStatuses.write({ ...ownStatuses.read(), ...changed });
  const isKept = unheardStatuses.write({ ...unheardStatuses.read(), ...changed });
  inTurn(() => (areAll ? tellAllOfList() : tellStatuses(ids))).catch(logUntold);
  await Promise.all([isStored, isNoted, isKept]);
}

/**
 * Tells the hub what people have read, with a new list at hand. The hub may have a message by now that isn't on this phone yet,
 * such as a new gate. Nobody has read that one.
 */
async function tellAllOfList(): Promise<void> {
  const list = await bringList();
  if (list) await tellUntoldStatuses(list);
}

/** What waits since people had no network. Once they have read all messages of the list, one call says so for all of them. */
async function tellUntoldStatuses({ data }: HubNotificationList): Promise<void> {
  const untold = untoldStatuses();
  const read = Object.keys(untold).filter((id) => untold[id] === HubNotificationStatus.read);
  const own = ownStatuses.read();
  const isRead = ({ id = "", status }: HubNotificationList["data"][number]) =>
    id in own || status === HubNotificationStatus.read || status === HubNotificationStatus.deleted;
  if (read.length > 1 && data.every(isRead)) await tellAllRead(read);
  await tellStatuses(Object.keys(untoldStatuses()));
}

async function tellAllRead(ids: readonly string[]): Promise<void> {
  await updateAllHubNotificationsStatus(HubNotificationStatus.read);
  await noteTold(ids, HubNotificationStatus.read);
}

async function noteTold(ids: readonly string[], status: HubNotificationStatus): Promise<void> {
  for (const id of ids) told.add(nameOf(id, status));
  await forgetUnanswered((id, latest) => ids.includes(id) && latest === status);
}

async function forgetUnanswered(
  isHeard: (id: string, status: HubNotificationStatus) => boolean,
): Promise<void> {
  const unheard = Object.entries(unheardStatuses.read() ?? {});
  const left = unheard.filter(([id, status]) => !isHeard(id, status));
  if (left.length < unheard.length) await unheardStatuses.write(Object.fromEntries(left));
}

/**
 * Tells the hub what people have done with these messages. Rejects when it can't be told: what it hasn't heard by then waits
 * for the next time. One message may be too much for it. With a second one, it is busy or out of reach.
 */
async function tellStatuses(ids: readonly string[]): Promise<void> {
  let failure: unknown;
  for (const id of ids) {
    // Somebody may have signed out meanwhile, or the hub has been told.
    const status = untoldStatuses()[id];
    if (status === undefined) continue;
    try {
      await updateHubNotificationStatus(id, status);
      await noteTold([id], status);
    } catch (error) {
      if (canBeTriedAgain(error)) {
        if (failure) throw error;
        failure = error;
        continue;
      }
      logUntold(error);
      await noteTold([id], status);
      // People may have deleted a message while the hub was told that they had read it.
      await forget((other, latest) => other === id && latest === status);
    }
  }
  if (failure) throw failure;
}

async function forget(isOver: (id: string, status: HubNotificationStatus) => boolean): Promise<void> {
  const own = Object.entries(ownStatuses.read());
  const left = own.filter(([id, status]) => !isOver(id, status));
  if (left.length < own.length) await ownStatuses.write(Object.fromEntries(left));
}

const logUntold = (error: unknown): void => logDebug("failed to retrieve notification", error);
