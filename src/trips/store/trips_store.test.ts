import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createServiceClient, registerApiServices } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { readSecureValue, writeSecureValue } from "#/core/store/secure_store";
import { desk } from "#standin/core/desk_client";
import { deleteStoredTrip } from "./delete_trip";
import { syncMemberTrips } from "./member_trips_sync";
import { readTrip, writeTrip } from "./trip";
import { bookingNotifications } from "./trip_notifications";
import { BOOKING_GONE, fetchTripByReference } from "./trips_service";
import { onTripsStored, readTrips, removeAccountTrips, updateTrips } from "./trips_store";

const UPCOMING = "/api/rest/pelora/booking/v1/upcoming-trips";

const stored = async () => JSON.parse((await readSecureValue("trips", "bookings")) ?? "{}");
const store = (trips: object) => writeSecureValue("trips", "bookings", JSON.stringify(trips));
const signIn = async (member: string) => registerApiServices({ auth: await desk.memberTokens({ member }) });
const departing = (dateTime: string) => [{ departure: { airportCode: "LHR", dateTime } }];

beforeEach(() => store({}));
afterEach(() => memberTokens.signOut());

test("hundreds of interleaved additions, deletions and syncs lose no trip", async () => {
  await signIn("cases");
  const work: Promise<unknown>[] = [];
  for (let count = 0; count < 150; count++) {
    const reference = `T${count}`;
    work.push(updateTrips((trips) => trips.set(reference, writeTrip(readTrip({ stateType: "manual" })))));
    if (count % 2 === 0) work.push(deleteStoredTrip(reference, "Ashworth"));
    if (count % 30 === 0) work.push(syncMemberTrips("Ashworth"));
  }
  await Promise.all(work);
  const references = Object.keys(await stored());
  expect(references.filter((reference) => /^T\d+$/.test(reference))).toHaveLength(75);
  expect(references).toEqual(expect.arrayContaining(["PW2X9C", "CX7B2K", "GN9K4X"]));
});

test("a change that fails writes nothing and doesn't hold up the next one", async () => {
  const heard = vi.fn();
  const stop = onTripsStored(heard);
  const failing = updateTrips((trips) => {
    trips.set("A", {});
    throw new Error("No");
  });
  const next = updateTrips((trips) => trips.set("B", {}));
  await expect(failing).rejects.toThrow("No");
  await next;
  await updateTrips(() => {});
  stop();
  expect(await stored()).toEqual({ B: {} });
  expect(heard).toHaveBeenCalledTimes(1);
});

test("a phone that can't be read for a moment loses no trips", async () => {
  await store({ A: {} });
  const read = vi.spyOn(IDBObjectStore.prototype, "get").mockImplementation(() => {
    throw new DOMException("The connection is closing", "InvalidStateError");
  });
  await expect(updateTrips((trips) => trips.set("B", {}))).rejects.toThrow();
  read.mockRestore();
  await updateTrips((trips) => trips.set("B", {}));
  expect(await stored()).toEqual({ A: {}, B: {} });
});

test("what hasn't changed stays the same object, so that nobody draws it anew", async () => {
  await store({ A: { lastName: "Marlow" }, B: { lastName: "Okafor" } });
  const before = await readTrips();
  await updateTrips((trips) => trips.set("B", { lastName: "Ashworth" }));
  const [one, other] = await Promise.all([readTrips(), readTrips()]);
  expect(one).toBe(other);
  expect(one.get("A")).toBe(before.get("A"));
  expect(one.get("B")).toMatchObject({ lastName: "Ashworth" });
});

test("what isn't a map is gone with the next change, and keeps nobody from storing trips", async () => {
  for (const text of ["[1", '["Ashworth"]']) {
    await writeSecureValue("trips", "bookings", text);
    expect([...(await readTrips())]).toEqual([]);
    await removeAccountTrips();
    expect(await stored()).toEqual({});
  }
});

test("a sync replaces summaries, keeps the rest as it is, and leaves what it can't read alone", async () => {
  await signIn("platinum");
  const broken = { bookingReference: 5, stateType: "account" };
  await store({
    "482913": { bookingReference: "482913", stateType: "account" },
    SU7M4E: { bookingReference: "SU7M4E", stateType: "account-delete" },
    OTHER1: { bookingReference: "OTHER1", flightType: "ONEWAY", bounds: departing("2020-01-01T10:00:00Z") },
    "under its own key": { lastName: "Marlow", stateType: "manual" },
    BROKEN: broken,
    TEXT: "no trip",
  });
  expect(await syncMemberTrips("Sutherland")).toBe(true);
  const trips = await stored();
  expect(trips["482913"]).toMatchObject({
    lastName: "Sutherland",
    paxNumber: 2,
    bounds: [{ segments: [{}] }],
  });
  expect(trips.SU7M4E).toMatchObject({ stateType: "account-delete" });
  expect(trips.OTHER1).toMatchObject({ flightType: "ONEWAY", stateType: "account", lastName: "Sutherland" });
  expect(trips["under its own key"]).toMatchObject({ lastName: "Marlow", stateType: "manual" });
  expect(trips).toMatchObject({ BROKEN: broken, TEXT: "no trip" });
  const sorted = [...(await readTrips()).keys()].filter((key) => ["OTHER1", "482913"].includes(key));
  expect(sorted).toEqual(["OTHER1", "482913"]);
});

test("a failed sync, and one for nobody, change nothing", async () => {
  await signIn("gold");
  await desk.arrange({ path: UPCOMING, status: 500, once: true });
  expect(await syncMemberTrips("Ashworth")).toBe(false);
  const flight = { departure: { dateTime: "tomorrow" } };
  await desk.arrange({
    path: UPCOMING,
    body: { data: { upcomingTrips: [{ flights: [flight] }] } },
    once: true,
  });
  expect(await syncMemberTrips("Ashworth")).toBe(false);
  await desk.clearLog();
  await syncMemberTrips("");
  expect(await desk.log()).toEqual([]);
  expect(await stored()).toEqual({});
});

test("after a logout the member's trips are gone, also those still on their way", async () => {
  await signIn("cases");
  await syncMemberTrips("Ashworth");
  await deleteStoredTrip("PW2X9C", "Ashworth");
  const added = await fetchTripByReference(createServiceClient("mobile"), "GU5E8T", {
    lastName: "marlow",
    stateType: "manual",
  });
  await updateTrips((trips) => {
    if (added) trips.set("GU5E8T", writeTrip(added));
    trips.set("TEXT", "no trip").set("BROKEN", { bookingReference: 5, stateType: "account" });
  });
  const release = await desk.hold({ path: UPCOMING });
  const late = syncMemberTrips("Ashworth");
  await vi.waitFor(async () => expect((await desk.log())[0]?.path).toContain(UPCOMING));
  await Promise.all([memberTokens.signOut(), removeAccountTrips()]);
  await release();
  await late;
  expect(Object.keys(await stored())).toEqual(["GU5E8T", "TEXT"]);
});

test("nobody who has the phone next hears of an account's flights", async () => {
  const trip = (stateType: string) => ({ stateType, lastName: "Ashworth", notificationSubscribed: true });
  await store({
    ACCNT1: { bookingReference: "ACCNT1", ...trip("account") },
    QUIET1: { bookingReference: "QUIET1", ...trip("account"), notificationSubscribed: false },
    ADDED1: { bookingReference: "ADDED1", ...trip("manual") },
  });
  const unsubscribe = vi.fn(async () => true);
  Object.assign(bookingNotifications, { unsubscribe });
  await removeAccountTrips();
  bookingNotifications.unsubscribe = undefined;
  expect(unsubscribe.mock.calls).toEqual([["ACCNT1", "Ashworth"]]);
});

test("a deleted trip of the account stays hidden from the next sync; others go for good", async () => {
  await signIn("blue");
  await syncMemberTrips("Okafor");
  const unsubscribe = vi.fn(async () => true);
  Object.assign(bookingNotifications, { unsubscribe });
  await updateTrips((trips) =>
    trips.set("MINE", { bookingReference: "MINE", stateType: "manual", notificationSubscribed: true }),
  );
  for (const reference of ["OK3F8B", "MINE", "UNKNOWN"]) await deleteStoredTrip(reference, "Okafor");
  bookingNotifications.unsubscribe = undefined;
  await syncMemberTrips("Okafor");
  expect(await stored()).toEqual({ OK3F8B: expect.objectContaining({ stateType: "account-delete" }) });
  expect(unsubscribe.mock.calls).toEqual([["MINE", "Okafor"]]);
});

test("a booking is fetched by reference and name, whatever they hold, and one that is gone says so", async () => {
  const client = createServiceClient("mobile");
  const trip = await fetchTripByReference(client, "HJ6L3V", { lastName: "Ashworth", stateType: "manual" });
  expect(trip).toMatchObject({ flightType: "MULTICITY", stateType: "manual", bounds: [{}, {}, {}] });
  await expect(fetchTripByReference(client, "GN9K4X", { lastName: "Ashworth" })).rejects.toMatchObject({
    code: BOOKING_GONE,
  });
  const send = vi.spyOn(window, "fetch");
  await fetchTripByReference(client, "A B/1", { lastName: "de la Cruz+" }).catch(() => {});
  expect(String(send.mock.lastCall?.[0])).toMatch(/\/trips\/A%20B%2F1\?lastName=de%20la%20Cruz%2B$/);
});
