import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { allRoutes } from "#/app/routes/route_table";
import { memberTokens } from "#/core/http/member_tokens";
import { loadLocalSettings } from "#/core/store/local_settings";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { syncHubMessages } from "#/notifications/hub/hub_sync";
import { storedHubToken, storedPushToken } from "#/notifications/hub/hub_tokens";
import { messageStore } from "#/notifications/hub/message_store";
import { registerPhone } from "#/notifications/hub/phone_registration";
import { startNotifications } from "#/notifications/start_notifications";
import { unreadMessages } from "#/notifications/unread_messages";
import {
  browserNotifications,
  showLocalNotification,
  tapBrowserNotification,
} from "#/platform/local_notifications";
import { browserMessages } from "#/platform/push_messages";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";

const gate = { _mId: "gate", title: "Your gate has changed", _msg: "It's B14 now", category: "Flight" };
const titles = () => messageStore.messages.map(({ title }) => title);

const trip = { stateType: "account", lastName: "Ashworth" };
const signIn = async (member: string) => completeLogin(await desk.memberTokens({ member }));

const TOKENS = "/api/rest/notification-hub-service/tokens";
const registrations = async () =>
  (await desk.log()).filter(({ path }) => path.endsWith(TOKENS)).map(({ body }) => body);

beforeAll(() => startNotifications());

beforeEach(async () => {
  await startAt("/language_setting", [...allRoutes.values()]);
  browserMessages.issueToken("push-1");
  await vi.waitFor(async () => expect(await storedHubToken.read()).toBeTruthy());
  // Before the hub knows of the last test's sign-out, no message is for anybody.
  await registerPhone();
  browserNotifications.length = 0;
});

test("a message that comes on any page is shown and counted, and a tap on it leads there and back", async () => {
  // The messages of the hub itself have come with the phone's registration.
  await syncHubMessages();
  await messageStore.update((messages) => messages.clear());
  const notificationSection = { title: "Gate B14", body: "Please look" };
  browserMessages.arrive({ ...gate, notificationSection });
  await vi.waitFor(() => expect(browserNotifications).toMatchObject([notificationSection]));
  expect(unreadMessages.count).toBe(1);
  tapBrowserNotification();
  await arrivedAt("/language_setting", "/notification-hub");
  // An open inbox has the next message at once.
  browserMessages.arrive({ ...gate, _mId: "next", title: "Boarding" });
  await expect.element(page.getByRole("button", { name: "Boarding" })).toBeVisible();
  appNavigator.back();
  await arrivedAt("/language_setting");
});

test("messages without an id are told apart, and those that say nothing aren't kept", async () => {
  await messageStore.update((messages) => messages.clear());
  const { _mId, ...nameless } = gate;
  for (const title of ["One", "Two", "Two", ""]) browserMessages.arrive({ ...nameless, title });
  browserMessages.arrive({ ...gate, title: "Last" });
  await expect.poll(titles).toContain("Last");
  // Messages of the hub itself may come meanwhile.
  expect(
    titles()
      .filter((title) => title === undefined || ["", "One", "Two", "Last"].includes(title))
      .sort(),
  ).toEqual(["Last", "One", "Two"]);
});

test("a message stays with the phone until there is room to store it, and is shown once", async () => {
  vi.spyOn(window, "reportError").mockImplementation(() => {});
  const { setItem } = Storage.prototype;
  const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(function (
    this: Storage,
    key,
    value,
  ) {
    if (key.endsWith("notificationKey")) throw new DOMException("The phone is full", "QuotaExceededError");
    setItem.call(this, key, value);
  });
  const waiting = () => localStorage.getItem("push_messages.waiting");
  browserMessages.arrive({ ...gate, title: "While it was full" });
  browserMessages.issueToken("push-3");
  await vi.waitFor(async () => expect(await storedPushToken.read()).toBe("push-3"));
  expect(waiting()).toContain("While it was full");
  full.mockRestore();
  browserMessages.issueToken("push-4");
  await vi.waitFor(() => expect(waiting()).toBe("[]"));
  await loadLocalSettings();
  messageStore.reload();
  expect(titles()).toContain("While it was full");
  expect(browserNotifications).toHaveLength(1);
});

test("of quick changes between people, the hub hears of the last one", async () => {
  browserMessages.issueToken("push-2");
  await vi.waitFor(async () =>
    expect((await registrations())[0]).toEqual({
      device: expect.objectContaining({ serviceToken: "push-2" }),
    }),
  );
  await desk.clearLog();
  const { announceSignedIn, announceSignedOut } = await import("#/member/session/session_events");
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
  announceSignedOut({});
  SessionManager.profile = { PREF_AIR_FREQ_NUMBER_1_1: "PL1" };
  announceSignedIn(SessionManager.profile);
  await vi.waitFor(async () => expect(await registrations()).toHaveLength(1));
  expect((await registrations())[0]).toMatchObject({ user: { peloraId: "PL1" } });
  await logout();
});

test("the hub hears of a member whom the phone has found late, also while it is told of the phone", async () => {
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
  const release = await desk.hold({ path: `*${TOKENS}`, once: true });
  browserMessages.issueToken("push-3");
  await vi.waitFor(async () => expect((await desk.log())[0]).toMatchObject({ status: null }));
  SessionManager.profile = { PREF_AIR_FREQ_NUMBER_1_1: "PL1" };
  // This is longer than it takes the app to tell.
  await new Promise((done) => setTimeout(done, 700));
  await release();
  await expect.poll(async () => (await registrations())[0]).toMatchObject({ user: { peloraId: "PL1" } });
  await logout();
});

test("what the hub sent before it knew of a sign-out is in nobody's inbox, and out of the phone's tray", async () => {
  await signIn("gold");
  await vi.waitFor(async () => expect((await registrations())[0]).toHaveProperty("user"));
  browserMessages.arrive({ ...gate, _mId: "tray", title: "In the tray" });
  await expect.poll(() => browserNotifications.length).toBe(1);
  await desk.switch({ offline: true });
  await logout();
  await expect.poll(() => browserNotifications.length).toBe(0);
  browserMessages.arrive({ ...gate, _mId: "late", title: "Too late" });
  browserMessages.issueToken("push-5");
  await vi.waitFor(async () => expect(await storedPushToken.read()).toBe("push-5"));
  expect(browserNotifications).toEqual([]);
  // The push service shows what comes while the app is closed.
  await showLocalNotification({ id: 1, title: "Too late", body: "" });
  await desk.switch({ offline: false });
  await desk.clearLog();
  await signIn("silver");
  await vi.waitFor(async () => expect((await registrations())[0]).toHaveProperty("user"));
  // The hub has been told, but the phone may still be waiting for its answer.
  await registerPhone();
  expect(browserNotifications).toEqual([]);
  browserMessages.tap({ ...gate, _mId: "silver", title: "For whoever is here" });
  await expect.poll(titles).toContain("For whoever is here");
  expect(titles()).not.toContain("Too late");
  // A while after the tap.
  await arrivedAt("/language_setting", "/notification-hub");
  await logout();
});

test("a member who is back reads what came meanwhile, also without a network", async () => {
  await signIn("gold");
  await vi.waitFor(async () => expect((await registrations())[0]).toHaveProperty("user"));
  await logout();
  await signIn("gold");
  await desk.switch({ offline: true });
  browserMessages.tap({ ...gate, _mId: "back", title: "New gate" });
  await expect.poll(titles).toContain("New gate");
  await arrivedAt("/language_setting", "/notification-hub");
});

test("who has signed out without a network gets no more messages here as soon as there is one", async () => {
  await signIn("gold");
  await vi.waitFor(async () => expect((await registrations())[0]).toHaveProperty("user"));
  await updateTrips((trips) =>
    trips.set("K4TR7M", { ...trip, bookingReference: "K4TR7M", notificationSubscribed: true }),
  );
  await desk.switch({ offline: true });
  await logout();
  // This is longer than sign-ins and sign-outs are waited for.
  await new Promise((done) => setTimeout(done, 700));
  await expect(syncHubMessages()).rejects.toMatchObject({ tag: "no_internet" });
  await desk.switch({ offline: false });
  await desk.clearLog();
  window.dispatchEvent(new Event("online"));
  await vi.waitFor(async () => {
    expect(await registrations()).toEqual([{ device: expect.anything() }]);
    expect((await desk.log()).find(({ path }) => path.endsWith("/subscriptions/bookings"))).toMatchObject({
      method: "PATCH",
      body: { pnr: "K4TR7M", status: 0 },
    });
  });
  await desk.clearLog();
  window.dispatchEvent(new Event("online"));
  await syncHubMessages();
  expect((await desk.log()).filter(({ method }) => method !== "GET")).toEqual([]);
});
