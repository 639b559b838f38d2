import { expect, test } from "vitest";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { refreshTrips } from "#/trips/refresh/refresh_trips";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { forgetDeletedTrip } from "#/trips/store/deleted_trips";
import { keepIncompleteBooking, readIncompleteBookings } from "#/trips/store/incomplete_bookings";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { readTrips, updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";

const signIn = async (member: string) => completeLogin(await desk.memberTokens({ member }));
const trips = async () => [...(await readTrips()).keys()];
const guests = { bookingReference: "GU5E8T", lastName: "Marlow" };
const byHand = { ...guests, bookingReference: "GU2K6Y", isAddedByHand: true };

test("what a member books goes with the member, and what was added by hand stays", async () => {
  await signIn("blue");
  await storeTripByReference(guests);
  await storeTripByReference(byHand);
  expect((await trips()).sort()).toEqual(["GU2K6Y", "GU5E8T", "OK3F8B"]);
  await logout();
  expect(await trips()).toEqual(["GU2K6Y"]);
  await signIn("silver");
  expect(await trips()).toEqual(expect.arrayContaining(["GU2K6Y", "VD6C2S"]));
  expect(await trips()).not.toContain("OK3F8B");
});

test("so does a booking whose trip couldn't be fetched, or comes too late", async () => {
  await signIn("blue");
  await desk.arrange({ path: "*/booking/trips/*", status: 500 });
  for (const booking of [guests, byHand]) await expect(storeTripByReference(booking)).rejects.toThrow();
  expect(await readIncompleteBookings()).toHaveLength(2);
  await desk.reset();
  await signIn("blue");
  const letGo = await desk.hold({ path: "*/booking/trips/*" });
  const late = storeTripByReference(guests).catch(({ name }) => name);
  await expect.poll(async () => (await desk.log())[0]?.path).toContain("/booking/trips/");
  await logout();
  await letGo();
  expect(await late).toBe("AbortError");
  expect(await trips()).toEqual([]);
  expect(await readIncompleteBookings()).toEqual([{ pnr: "GU2K6Y", lastName: "Marlow" }]);
  await storeTripByReference(byHand);
});

test("what was added before the sign-in stays, also when the account lists it, and what is added later goes", async () => {
  const booking = { bookingReference: "OK3F8B", lastName: "Okafor", isAddedByHand: true };
  await storeTripByReference(booking);
  await signIn("blue");
  await refreshTrips(await readTrips());
  await logout();
  expect(await trips()).toEqual(["OK3F8B"]);
  // Whoever signs in next can delete it, and it doesn't come back.
  await deleteStoredTrip("OK3F8B", "Okafor");
  await signIn("blue");
  await storeTripByReference(booking);
  await logout();
  expect(await trips()).toEqual([]);
});

test("a deleted trip that people add again stays, and tells its messages anew", async () => {
  const booking = { bookingReference: "OK3F8B", lastName: "Okafor", isAddedByHand: true };
  await signIn("blue");
  await updateTrips((stored) => {
    stored.set("OK3F8B", { ...(stored.get("OK3F8B") as object), notificationSubscribed: true });
  });
  await deleteStoredTrip("OK3F8B", "Okafor");
  await storeTripByReference(booking);
  expect((await readTrips()).get("OK3F8B")?.notificationSubscribed).toBeUndefined();
  await logout();
  await signIn("blue");
  expect(await trips()).toEqual(["OK3F8B"]);
});

test("what a member buys on the web and can't be fetched yet goes with the member", async () => {
  await signIn("blue");
  await keepIncompleteBooking({ pnr: "GU5E8T", lastName: "Marlow" });
  await desk.arrange({ path: "*/booking/trips/*", status: 500 });
  await expect(storeTripByReference({ ...guests, isAddedByHand: true })).rejects.toThrow();
  await logout();
  expect(await readIncompleteBookings()).toEqual([]);
});

test("what somebody deletes stays away from them, and stays with others on the same booking", async () => {
  const booking = { bookingReference: "OK3F8B", lastName: "Okafor" };
  await storeTripByReference(booking);
  await deleteStoredTrip("OK3F8B", "Okafor");
  await signIn("blue");
  expect(await trips()).toEqual(["OK3F8B"]);
  await deleteStoredTrip("OK3F8B", "Okafor");
  await logout();
  await signIn("blue");
  expect(await trips()).toEqual([]);
  const upcomingTrips = [{ ...booking, flights: [] }];
  await desk.arrange({ path: "*/upcoming-trips", body: { data: { upcomingTrips } } });
  await signIn("silver");
  expect(await trips()).toEqual(["OK3F8B"]);
  // The deletion is forgotten for the next test.
  await signIn("blue");
  await forgetDeletedTrip("OK3F8B", "Okafor");
});
