import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { allRoutes } from "#/app/routes/route_table";
import { loadLocalSettings } from "#/core/store/local_settings";
import { messageStore } from "#/notifications/hub/message_store";
import notificationsStep from "#/notifications/notifications_step";
import { browserNotifications } from "#/platform/local_notifications";
import { browserMessages } from "#/platform/push_messages";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { removeAccountTrips, updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";

const account = { bookingReference: "K4TR7M", lastName: "Ashworth", stateType: "account" };

test("what came while the app was closed is there once people have arrived, and a tapped one leads to the inbox", async () => {
  await desk.switch({ messages: "none" });
  await loadLocalSettings();
  const message = (_mId: string, title: string) => ({ _mId, title, _msg: "Text" });
  browserMessages.arrive(message("a", "While you were away"), { hasWaited: true });
  browserMessages.arrive(message("b", "Tapped"), { hasWaited: true });
  browserMessages.tap(message("b", "Tapped"), { hasWaited: true });

  // A sign-out was cut short: its trips go with this start.
  await updateTrips((trips) => trips.set("K4TR7M", { ...account, notificationSubscribed: true }));
  await removeAccountTrips();

  notificationsStep.run();
  await startAt("/first_launch", [...allRoutes.values()]);
  expect(messageStore.messages).toEqual([]);
  void appNavigator.replace("/language_setting");
  await arrivedAt("/language_setting", "/notification-hub");
  expect(messageStore.messages.map(({ title }) => title).sort()).toEqual(["Tapped", "While you were away"]);
  expect(browserNotifications).toEqual([]);
  await expect.element(page.getByRole("button", { name: "While you were away" })).toBeVisible();
  appNavigator.back();
  await arrivedAt("/language_setting");
  const ended = (await desk.log()).find(({ path }) => path.endsWith("/subscriptions/bookings"));
  expect(ended).toMatchObject({ method: "PATCH", body: { pnr: "K4TR7M" } });
});
