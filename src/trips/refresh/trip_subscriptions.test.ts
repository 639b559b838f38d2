import { beforeEach, expect, test } from "vitest";
import { readTrip, type Trip } from "#/trips/store/trip";
import { bookingNotifications } from "#/trips/store/trip_notifications";
import { updateTripNotifications } from "./trip_subscriptions";

beforeEach(() => {
  Object.assign(bookingNotifications, { subscribe: undefined, unsubscribe: undefined });
});

test("notifications follow a trip, and a refused change is tried again", async () => {
  const trip = (days: number, notificationSubscribed?: boolean): Trip => {
    const dateTime = new Date(Date.now() + days * 86_400_000).toISOString();
    const bounds = [{ segments: [{ departure: { dateTime } }] }];
    return readTrip({ bookingReference: "ABC123", lastName: "Marlow", notificationSubscribed, bounds });
  };
  const held = { ...trip(1), onHoldExpiry: "2020-01-01T00:00:00Z" };
  const trips = [trip(1), trip(1, false), trip(-1, true), trip(-1, false), trip(-1), held];
  const flags = async () =>
    (await updateTripNotifications(trips)).map(({ notificationSubscribed }) => notificationSubscribed);
  const unchanged = [undefined, false, true, false, undefined, undefined];
  expect(await flags()).toEqual(unchanged);
  const refuse = async () => {
    throw new Error("Down");
  };
  Object.assign(bookingNotifications, { subscribe: refuse, unsubscribe: refuse });
  expect(await flags()).toEqual(unchanged);
  Object.assign(bookingNotifications, { subscribe: async () => true, unsubscribe: async () => true });
  expect(await flags()).toEqual([true, true, false, false, undefined, undefined]);
});
