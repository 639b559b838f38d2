import { beforeEach, expect, test, vi } from "vitest";
import { memberTokens } from "#/core/http/member_tokens";
import { loadLocalSettings } from "#/core/store/local_settings";
import { writeSecureValue } from "#/core/store/secure_store";
import { unreadMessages } from "#/notifications/unread_messages";
import { readPreferences, writePreference } from "#/platform/preferences";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { changeBooking } from "#standin/trips/change_booking";
import { subscribeBooking, tellUntoldEnds, unsubscribeBooking } from "./booking_subscriptions";
import type { NotificationHubMessage } from "./hub_message";
import { fetchHubNotifications, registerPushToken, subscribeBookingNotifications } from "./hub_service";
import { deleteMessage, markMessagesRead, syncHubMessages } from "./hub_sync";
import { storedHubToken } from "./hub_tokens";
import { messageStore } from "./message_store";
import { migrateNotificationStore } from "./older_messages";

const LIST = "/api/rest/notification-hub-service/notifications";

const titles = () => messageStore.messages.map(({ title }) => title);
const titled = (title: string) =>
  messageStore.messages.find((message) => message.title === title) as NotificationHubMessage;

/** Reads the messages as the phone has them after a restart. */
async function restart(stored?: object): Promise<void> {
  if (stored) await writePreference("notificationKey", `text:${JSON.stringify(stored)}`);
  await loadLocalSettings();
  messageStore.reload();
}

const signIn = async (member: string, seconds?: number) =>
  memberTokens.signIn(await desk.memberTokens({ member, seconds }));

beforeEach(async () => {
  for (const key of (await readPreferences()).keys()) await writePreference(key, undefined);
  await restart();
  await storedHubToken.write((await registerPushToken(1, "push")) ?? "");
});

test("what people read and delete without a network stays so, and the hub hears of it later", async () => {
  await syncHubMessages();
  expect(titles()).toEqual(["Check in from your sofa", "A week in Lisbon", "Welcome aboard"]);
  expect(unreadMessages.count).toBe(2);

  await desk.switch({ offline: true });
  await markMessagesRead([titled("Check in from your sofa")]);
  await deleteMessage(titled("A week in Lisbon"));
  await expect(syncHubMessages()).rejects.toMatchObject({ tag: "no_internet" });
  await restart();
  expect(titles()).toEqual(["Check in from your sofa", "Welcome aboard"]);
  expect(unreadMessages.count).toBe(0);

  await desk.switch({ offline: false });
  await syncHubMessages();
  expect(titles()).toEqual(["Check in from your sofa", "Welcome aboard"]);
  expect(unreadMessages.count).toBe(0);
  expect((await fetchHubNotifications()).data).toMatchObject([{ status: 2 }, { status: 0 }, { status: 2 }]);
});

test.each([
  ["one call", "as usual", 0],
  ["none that would hide a new one", "a new one", 1],
] as const)("reading all messages without a network takes %s later", async (_, messages, unread) => {
  await signIn("gold");
  await syncHubMessages();
  await desk.switch({ offline: true });
  await markMessagesRead(
    messageStore.messages.filter(({ read }) => !read),
    true,
  );
  await expect(syncHubMessages()).rejects.toMatchObject({ tag: "no_internet" });
  await desk.switch({ offline: false, messages });
  await desk.clearLog();
  await syncHubMessages();
  const calls = (await desk.log()).filter(({ method, path }) => method === "PATCH" && path.endsWith(LIST));
  expect(calls).toHaveLength(unread ? 0 : 1);
  await syncHubMessages();
  expect(unreadMessages.count).toBe(unread);
});

test("a list that was on its way doesn't bring back what people have read and deleted meanwhile", async () => {
  await syncHubMessages();
  await markMessagesRead([]);
  const release = await desk.hold({
    path: LIST,
    method: "GET",
    once: true,
    body: {
      data: [
        { id: "phone-0", mId: "phone-m0", title: "Check in from your sofa", status: 1 },
        { id: "phone-1", mId: "phone-m1", title: "A week in Lisbon", status: 1 },
      ],
    },
  });
  const sync = syncHubMessages();
  await vi.waitFor(async () => expect((await desk.log())[0]).toMatchObject({ method: "GET", status: null }));
  void markMessagesRead([titled("Check in from your sofa")]);
  void deleteMessage(titled("A week in Lisbon"));
  await release();
  await sync;
  expect(titles()).not.toContain("A week in Lisbon");
  expect(unreadMessages.count).toBe(0);
});

test("what people have deleted stays away when news of a trip has come to its end", async () => {
  await desk.switch({ messages: "sixty" });
  await signIn("gold");
  await syncHubMessages();
  await deleteMessage(titled("How was your flight?"));
  await changeBooking("K4TR7M", "cancel", "Ashworth");
  await syncHubMessages();
  expect(titles()).not.toContain("How was your flight?");
});

test("what people read and delete stays so when the hub has answered, but not taken it", async () => {
  await syncHubMessages();
  await desk.arrange({ path: `${LIST}/*`, method: "PATCH", body: { message: "Later" } });
  await markMessagesRead([titled("Check in from your sofa")]);
  await deleteMessage(titled("A week in Lisbon"));
  await syncHubMessages();
  await restart();
  await syncHubMessages();
  expect(titles()).toEqual(["Check in from your sofa", "Welcome aboard"]);
  expect(unreadMessages.count).toBe(0);
});

test("what people delete while the hub is busy stays so, and the hub hears of it later", async () => {
  await syncHubMessages();
  await desk.arrange({ path: `${LIST}/*`, method: "PATCH", status: 503 });
  await deleteMessage(titled("A week in Lisbon"));
  await syncHubMessages();
  await desk.arrange({ path: `${LIST}/*`, method: "PATCH" });
  await syncHubMessages();
  expect(titles()).toEqual(["Check in from your sofa", "Welcome aboard"]);
  expect((await fetchHubNotifications()).data[1]).toMatchObject({ status: 0 });
});

test("a message deleted without a network stays so when its member signs out and in again", async () => {
  await signIn("gold");
  await syncHubMessages();
  const [gone] = titles();
  await desk.switch({ offline: true });
  await deleteMessage(titled(gone as string));
  await memberTokens.signOut();
  await desk.switch({ offline: false });
  await syncHubMessages();
  await signIn("gold");
  await syncHubMessages();
  expect(titles()).not.toContain(gone);
  expect((await fetchHubNotifications()).data).toContainEqual(
    expect.objectContaining({ title: gone, status: 0 }),
  );
});

test("who marks all as read hasn't read what comes at that moment", async () => {
  await syncHubMessages();
  const { messages } = messageStore;
  await desk.switch({ messages: "a new one" });
  await markMessagesRead(messages, true);
  await syncHubMessages();
  expect(messageStore.messages.filter(({ read }) => !read)).toHaveLength(1);
  const unread = (await fetchHubNotifications()).data.filter(({ status }) => status === 1);
  expect(unread).toHaveLength(1);
});

test("a message over which the hub stumbles holds back none of the others", async () => {
  await syncHubMessages();
  await desk.switch({ offline: true });
  await markMessagesRead([titled("Check in from your sofa")]);
  await deleteMessage(titled("A week in Lisbon"));
  await expect(syncHubMessages()).rejects.toMatchObject({ tag: "no_internet" });
  await desk.switch({ offline: false });
  await desk.arrange({ path: `${LIST}/phone-0`, method: "PATCH", status: 500 });
  await syncHubMessages();
  expect((await fetchHubNotifications()).data).toMatchObject([{ status: 1 }, { status: 0 }, { status: 2 }]);
});

test("a status that the hub refuses for good keeps no list back", async () => {
  await syncHubMessages();
  await markMessagesRead([{ ...titled("Check in from your sofa"), notificationId: "unheard-of" }]);
  await syncHubMessages();
  await desk.clearLog();
  await syncHubMessages();
  expect((await desk.log()).map(({ method }) => method)).toEqual(["GET"]);
});

test("one damaged message costs only itself, in the store and in the hub's list", async () => {
  const message = { _mId: "a", title: "Whole", _msg: "Text", read: false, isAtBanner: false };
  await restart({ a: JSON.stringify(message), b: "{", c: JSON.stringify({ title: ["A list"] }), d: null });
  expect(titles()).toEqual(["Whole"]);
  await desk.switch({ messages: "one can't be read" });
  await syncHubMessages();
  expect(titles()).toHaveLength(4);
  await desk.arrange({
    path: LIST,
    body: { data: [{}, { id: "silent", status: 1 }, { id: "b", title: "New" }] },
  });
  await syncHubMessages();
  expect(titles()).toHaveLength(5);
  expect(titles()).toContain("New");
});

test("an answer that says nothing is a failure, and the messages stay", async () => {
  await syncHubMessages();
  const before = titles();
  expect(await silentAnswersTaken(LIST, syncHubMessages)).toEqual([]);
  await desk.arrange({ path: LIST, body: { data: ["busy", { title: {} }] }, once: true });
  await expect(syncHubMessages()).rejects.toMatchObject({ tag: "format" });
  expect(await silentAnswersTaken("*/tokens", () => registerPushToken(1, "push"))).toEqual([]);
  expect(titles()).toEqual(before);
});

test("expired messages are neither seen nor counted, and leave the phone with the next change", async () => {
  const at = (time: number) => new Date(time).toISOString().replace(/\.\d+/, "");
  const messages = {
    over: { _mId: "over", title: "Over", expireOn: at(Date.now() - 120_000) },
    open: { _mId: "open", title: "Open", expireOn: at(Date.now() + 600_000) },
    odd: { _mId: "odd", title: "Odd", expireOn: "next week" },
  };
  await restart(Object.fromEntries(Object.entries(messages).map(([key, one]) => [key, JSON.stringify(one)])));
  expect(titles().sort()).toEqual(["Odd", "Open"]);
  expect(unreadMessages.count).toBe(2);
  await messageStore.update(() => {});
  expect((await readPreferences()).get("notificationKey")).not.toContain("Over");
});

test("after a logout nothing of the member is left, and a list on its way is nobody's", async () => {
  await desk.switch({ messages: "sixty" });
  await syncHubMessages();
  await signIn("gold");
  await syncHubMessages();
  // One of the hub's first fifty messages is deleted.
  expect(titles()).toHaveLength(49);
  const release = await desk.hold({
    path: LIST,
    once: true,
    body: { data: [{ mId: "x", title: "Private" }] },
  });
  const late = syncHubMessages();
  await vi.waitFor(async () => expect((await desk.log())[0]?.status).toBeNull());

  await memberTokens.signOut();
  expect(titles()).toEqual([]);
  expect(unreadMessages.count).toBe(0);
  await release();
  await Promise.all([late, syncHubMessages()]);
  expect(titles()).toEqual(["Check in from your sofa", "A week in Lisbon", "Welcome aboard"]);
  const [last] = await desk.log();
  expect(last?.headers).toContain("notification-hub-token");
  expect(last?.headers).not.toContain("authorization");
  await restart();
  expect(titles()).toHaveLength(3);
});

test("the hub gets a member's token as it is now, also where it stands in the body", async () => {
  await signIn("gold", 0);
  expect(await registerPushToken(1, "push", "PL1")).toBe(await storedHubToken.read());
  await signIn("gold", 0);
  await syncHubMessages();
  expect(titles()).toHaveLength(5);
});

test("a booking that is subscribed already counts as subscribed, and no other failure does", async () => {
  expect(await subscribeBookingNotifications("K4TR7M", "Ashworth")).toBe(true);
  expect(await subscribeBookingNotifications("K4TR7M", "Ashworth")).toBe(true);
  await storedHubToken.write("another phone's");
  await expect(subscribeBookingNotifications("HJ6L3V", "Ashworth")).rejects.toMatchObject({ code: "401" });
});

test("a subscription that couldn't be ended without a network ends at the next chance, unless people want it again", async () => {
  await desk.switch({ offline: true });
  for (const pnr of ["K4TR7M", "HJ6L3V"])
    await expect(unsubscribeBooking(pnr, "Ashworth")).rejects.toBeDefined();
  await desk.switch({ offline: false });
  await subscribeBooking("K4TR7M", "Ashworth");
  await desk.clearLog();
  await tellUntoldEnds();
  await tellUntoldEnds();
  expect((await desk.log()).map(({ method, body }) => [method, body])).toMatchObject([
    ["PATCH", { pnr: "HJ6L3V" }],
  ]);
});

test("a booking that people want again while others are being taken off stays subscribed", async () => {
  await desk.switch({ offline: true });
  for (const pnr of ["K4TR7M", "HJ6L3V"])
    await expect(unsubscribeBooking(pnr, "Ashworth")).rejects.toBeDefined();
  await desk.switch({ offline: false });
  await desk.clearLog();
  const letGo = await desk.hold({ path: "*/subscriptions/bookings", method: "PATCH", once: true });
  const ends = tellUntoldEnds();
  await expect.poll(async () => (await desk.log()).length).toBe(1);
  const wanted = ["K4TR7M", "HJ6L3V"].map((pnr) => subscribeBooking(pnr, "Ashworth"));
  await letGo();
  await Promise.all([ends, ...wanted]);
  const last = async (pnr: string) =>
    (await desk.log()).find(({ body }) => (body as { pnr?: string }).pnr === pnr)?.method;
  expect([await last("K4TR7M"), await last("HJ6L3V")]).toEqual(["POST", "POST"]);
});

test("messages of earlier versions join those that have come since", async () => {
  const older = (title: string, key: string) =>
    writeSecureValue("notificationKey", key, JSON.stringify({ _mId: key, title, read: true }));
  await older("Old", "phone-m0");
  await older("Older", "b");
  await syncHubMessages();
  await migrateNotificationStore();
  expect(titles()).toEqual(["Check in from your sofa", "A week in Lisbon", "Welcome aboard", "Older"]);
  await messageStore.update((messages) => messages.clear());
  await migrateNotificationStore();
  expect(titles()).toEqual([]);
});
