import { expect, test } from "vitest";
import { desk } from "#standin/core/desk_client";
import { deleteStoredTrip } from "./delete_trip";
import { readIncompleteBookings } from "./incomplete_bookings";
import { completeBookings, storeTripByReference } from "./store_trip_by_reference";
import { latestTripsChange } from "./trips_change";
import { BOOKING_GONE } from "./trips_service";
import { readTrips, updateTrips } from "./trips_store";

const booking = { bookingReference: "HD9V4L", lastName: "Ashworth", from: "booking_bridge" };

test("a new booking joins those stored meanwhile, and what the phone knows of it stays", async () => {
  const release = await desk.hold({ path: "/api/rest/mobileservices/*" });
  const stored = storeTripByReference(booking);
  await updateTrips((trips) => {
    trips.set("OTHER", {});
    trips.set("HD9V4L", { stateType: "account", notificationSubscribed: true, status: "OLD" });
  });
  await release();
  await stored;
  const trips = await readTrips();
  expect(trips.has("OTHER")).toBe(true);
  expect(trips.get("HD9V4L")).toMatchObject({
    status: "ONHOLD",
    stateType: "account",
    notificationSubscribed: true,
  });
  expect(latestTripsChange.get()).toMatchObject({ from: "booking_bridge" });
  expect(await readIncompleteBookings()).toEqual([]);
});

test("one that can't be fetched is known as incomplete, until it can", async () => {
  await desk.arrange({ path: "/api/rest/mobileservices/*", status: 500, once: true });
  await expect(storeTripByReference(booking)).rejects.toMatchObject({ code: "500" });
  expect(await readIncompleteBookings()).toEqual([{ pnr: "HD9V4L", lastName: "Ashworth" }]);
  await storeTripByReference(booking);
  expect(await readIncompleteBookings()).toEqual([]);
});

test("one that has just been paid for comes by itself, once the trips service has heard of it", async () => {
  const path = "/api/rest/mobileservices/*";
  await desk.arrange({ path, status: 404, body: { errors: [{ code: BOOKING_GONE }] }, once: true });
  await expect(storeTripByReference(booking)).rejects.toMatchObject({ code: BOOKING_GONE });
  expect([...(await readTrips()).keys()]).toEqual([]);
  await expect.poll(async () => [...(await readTrips()).keys()]).toEqual(["HD9V4L"]);
});

test("a trip that people delete while the phone still asks for it a second time stays deleted", async () => {
  await desk.arrange({ path: "/api/rest/mobileservices/*", status: 500, once: true });
  await expect(storeTripByReference(booking)).rejects.toMatchObject({ code: "500" });
  const release = await desk.hold({ path: "/api/rest/mobileservices/*", once: true });
  const second = completeBookings();
  await expect.poll(async () => (await desk.log()).length).toBe(2);
  await storeTripByReference(booking);
  await deleteStoredTrip("HD9V4L", "Ashworth");
  await release();
  await second;
  expect([...(await readTrips()).keys()]).toEqual([]);
});

test.each([{}, { bookingReference: "HD9V4L" }])(
  "an answer without any flights, %j, is a failure, and the trip that is there stays whole",
  async (data) => {
    const stored = await storeTripByReference(booking);
    await desk.arrange({ path: "/api/rest/mobileservices/*", body: { data }, once: true });
    await expect(storeTripByReference(booking)).rejects.toThrow();
    expect((await readTrips()).get("HD9V4L")?.bounds).toEqual(stored.bounds);
    expect(await readIncompleteBookings()).toHaveLength(1);
  },
);
