import { beforeEach, expect, test } from "vitest";
import { mergeStoredBoardingPasses, updateBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { saveAccessControl } from "#/core/config/access_control";
import { createServiceClient, registerApiServices } from "#/core/http/api_services";
import { SessionManager } from "#/member/session/session_manager";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { deniedNotice } from "./list/trip_card_texts";
import { isWhole, listTrips } from "./list/trip_lists";
import { exampleTrip } from "./list/trips_example";
import { fetchDisruptionStatus } from "./manage/disruption_status";
import { findManageBooking } from "./manage/find_manage_booking";
import { refreshTrips, unsureFlights } from "./refresh/refresh_trips";
import { nextFlightOf } from "./rules/trip_now";
import { fetchGateAndBaggageDetails } from "./store/flight_status";
import { flightKey, flightStatuses } from "./store/flight_statuses";
import { syncMemberTrips } from "./store/member_trips_sync";
import { readTrip, type Trip, writeTrip } from "./store/trip";
import { BOOKING_GONE, fetchMemberUpcomingTrips, fetchTripByReference } from "./store/trips_service";
import { readTrips, updateTrips } from "./store/trips_store";

const UPCOMING = "/api/rest/pelora/booking/v1/upcoming-trips";
const STATUS = "/api/rest/flights/gate-and-baggage/details";
const booking = { reference: "K4TR7M", lastName: "Ashworth" };
const { signal } = new AbortController();

const manageWith = (feature: string) => async () => {
  await saveAccessControl({
    features: { [feature]: { label: "x" } },
    template: { guest: { featureIds: [feature] } },
  });
  return findManageBooking(booking, signal);
};
const askForStatus = () => fetchGateAndBaggageDetails(createServiceClient("mobile"), [{ id: "1" }]);

const signIn = async (member: string) => registerApiServices({ auth: await desk.memberTokens({ member }) });

beforeEach(async () => {
  await signIn("gold");
  SessionManager.profile = {};
});

test.each<[string, () => Promise<unknown>]>([
  [UPCOMING, () => fetchMemberUpcomingTrips(createServiceClient("member"), "Ashworth")],
  ["*/booking/trips/*", () => fetchTripByReference(createServiceClient("mobile"), "K4TR7M", booking)],
  [STATUS, askForStatus],
  ["*/booking/status/disruption", () => fetchDisruptionStatus(booking, signal)],
  ["*/proxy/manage-booking", manageWith("mmb_dx_aem")],
  ["*", manageWith("mmb_refx")],
])("%s: an answer that says nothing is a failure", async (path, ask) => {
  expect(await silentAnswersTaken(path, ask)).toEqual([]);
  await ask();
});

const flight = {
  departure: { airportCode: "LHR", dateTime: "2030-01-01T10:00:00Z" },
  arrival: { airportCode: "SIN", dateTime: "" },
};
const wrong = { bookingReference: "PW2X9C", flights: [{ departure: { dateTime: "tomorrow" } }] };

test("a booking that can't be read hides no other, and isn't taken for gone", async () => {
  await signIn("cases");
  await syncMemberTrips("Ashworth");
  const before = [...(await readTrips()).keys()];
  expect(before).toContain("PW2X9C");
  const upcomingTrips = [wrong, { bookingReference: "NEWONE", flights: [flight] }];
  await desk.arrange({ path: UPCOMING, body: { data: { upcomingTrips } } });
  expect(await syncMemberTrips("Ashworth")).toBe(true);
  expect([...(await readTrips()).keys()].sort()).toEqual([...before, "NEWONE"].sort());
});

test.each([
  [UPCOMING, { data: { upcomingTrips: [wrong] } }],
  [UPCOMING, { data: null, errors: [{ code: "5" }] }],
  [STATUS, { response: [{ id: "1", results: [{ origin: {} }] }] }],
  [STATUS, { response: [{ id: "1", results: [{}] }] }],
  [STATUS, { response: ["busy"] }],
])("%s: %j doesn't say that there is nothing", async (path, body) => {
  const ask =
    path === STATUS ? askForStatus : () => fetchMemberUpcomingTrips(createServiceClient("member"), "A");
  await desk.arrange({ path, body });
  await expect(ask()).rejects.toMatchObject({ tag: "format" });
});

test("whoever has no coming trips may get no list, and whoever has some keeps them then", async () => {
  await desk.arrange({ path: UPCOMING, body: { data: {} }, once: true });
  expect(await syncMemberTrips("Ashworth")).toBe(true);
  expect(await readTrips()).toEqual(new Map());
  await syncMemberTrips("Ashworth");
  const before = await readTrips();
  await desk.arrange({ path: UPCOMING, body: { data: {} }, once: true });
  expect(await syncMemberTrips("Ashworth")).toBe(true);
  expect(before.size).toBeGreaterThan(0);
  expect(await readTrips()).toEqual(before);
});

test("a trip keeps its flights when the airline leaves them out, and one that has none is asked for again", async () => {
  await syncMemberTrips("Ashworth");
  const refresh = async () => {
    const trip = (await readTrips()).get("K4TR7M");
    const failure = trip && (await refreshTrips(new Map([["K4TR7M", trip]])));
    return [(await readTrips()).get("K4TR7M")?.bounds?.length, failure !== undefined];
  };
  expect(await refresh()).toEqual([2, false]);
  const data = { bookingReference: "K4TR7M", flightType: "ROUNDTRIP", bounds: [] };
  // Whoever has asked for the trip hears that it couldn't be brought up to date.
  for (const lacking of [data, {}, { message: "Later" }]) {
    await desk.arrange({ path: "*/booking/trips/*", body: { data: lacking }, once: true });
    expect(await refresh()).toEqual([2, true]);
  }
  // The phone's clock may have been ahead, too.
  await updateTrips((trips) => trips.set("K4TR7M", { ...data, lastName: "Ashworth", isPastTrip: true }));
  expect(await refresh()).toEqual([2, false]);
});

const unknown = { path: "*/booking/trips/K4TR7M", status: 404, body: { errors: [{ code: BOOKING_GONE }] } };

/** Where the next flight leaves, once the airline has been asked for the trip. */
async function nextAfterRefresh(): Promise<string | undefined> {
  await refreshTrips(await readTrips());
  const trip = (await readTrips()).get("K4TR7M");
  return trip && nextFlightOf(trip)?.flight.departure?.airportCode;
}

test("one wrong answer takes no trip away, and one that is gone comes back when the airline knows it again", async () => {
  SessionManager.profile = { lastName: "Ashworth" };
  await syncMemberTrips("Ashworth");
  expect(await nextAfterRefresh()).toBe("LHR");
  await desk.arrange({ path: UPCOMING, body: { data: {} } });
  await desk.arrange({ ...unknown, once: true });
  expect(await nextAfterRefresh()).toBe("LHR");
  await desk.arrange(unknown);
  for (let refreshes = 0; refreshes < 2; refreshes++) expect(await nextAfterRefresh()).toBeUndefined();
  expect((await readTrips()).get("K4TR7M")?.bounds).toHaveLength(2);
  // The trips service may go on denying what the account lists again.
  await desk.reset();
  await desk.arrange(unknown);
  expect(await nextAfterRefresh()).toBe("LHR");
});

test("a coming flight is asked about again when its status alone calls it cancelled", () => {
  const departure = { airportCode: "LHR", dateTime: new Date(Date.now() + 9 * 3_600_000).toISOString() };
  const flight = { departure, flightDesignator: { marketing: { airlineCode: "ZQ", flightNumber: "52" } } };
  flightStatuses.set(flightKey(flight), { overallStatus: "CANCELLED" });
  const asked = ["scheduled", "cancelled"].map((flightStatus) =>
    unsureFlights(readTrip({ bounds: [{ segments: [{ ...flight, flightStatus }] }] })),
  );
  expect(asked.map(({ length }) => length)).toEqual([1, 0]);
});

test("a trips service that knows nobody takes no flight from those who are about to leave", async () => {
  SessionManager.profile = { lastName: "Ashworth" };
  await syncMemberTrips("Ashworth");
  expect(await nextAfterRefresh()).toBe("LHR");
  await desk.arrange(unknown);
  const trip = (await readTrips()).get("K4TR7M") as Trip;
  const refresh = async () => (await refreshTrips(new Map([["K4TR7M", trip]]))) !== undefined;
  const isToldOf = async () => deniedNotice((await readTrips()).get("K4TR7M") ?? expect.fail()) !== "";
  // The account lists the trip, maybe for too long, or can't be asked.
  expect([await refresh(), await nextAfterRefresh(), await isToldOf()]).toEqual([false, "LHR", true]);
  await desk.arrange({ path: UPCOMING, status: 503 });
  expect([await refresh(), await nextAfterRefresh()]).toEqual([true, "LHR"]);
  // Somebody else has added the trip, and is checked in.
  await updateTrips((trips) => trips.set("K4TR7M", writeTrip({ ...trip, stateType: "manual" })));
  const { flight } = nextFlightOf(trip) ?? {};
  const leg = { departure: { dateTime: flight?.departure?.dateTime } };
  const header = { departureAirportCode: "LHR", arrivalAirportCode: flight?.arrival?.airportCode };
  const pass = { id: "1", header, bodyAdditional: { recloc: "K4TR7M", legs: [leg] } };
  await mergeStoredBoardingPasses({ boardingPassesTabList: [{ boardingPasses: [pass] }] });
  expect([await nextAfterRefresh(), await isToldOf()]).toEqual(["LHR", false]);
  await updateBoardingPasses(() => []);
  expect(await nextAfterRefresh()).toBeUndefined();
});

test("each trip of an account stands in its list, as the airline tells of it", async () => {
  await signIn("cases");
  await syncMemberTrips("Ashworth");
  await refreshTrips(await readTrips());
  const { coming, past, bygone } = listTrips(await readTrips(), Date.now());
  const shown = coming.filter(([, trip]) => isWhole(trip, Date.now()));
  const references = [shown, past, bygone].map((trips) => trips.map(([reference]) => reference));
  expect(references).toEqual([
    [
      "N8QD5F",
      "PW2X9C",
      "HJ6L3V",
      "CX7B2K",
      "RP3M8W",
      "TK5H9D",
      "HD9V4L",
      "QM2F6R",
      "VL8C3N",
      "BZ4W7T",
      "FS6P2J",
    ],
    ["PT3D8H", "PT7L5M"],
    ["PT2R9B"],
  ]);
});

test("a flown trip stays one when the airline has deleted its booking since, and a cancelled booking never becomes one", async () => {
  const gone = exampleTrip("GONE12", { leavesIn: [0.0005] });
  const flown = exampleTrip("FLOWN1", { leavesIn: [-5] });
  await updateTrips((trips) => {
    for (const trip of [gone, flown]) trips.set(trip.bookingReference ?? "", writeTrip(trip));
  });
  await refreshTrips(await readTrips());
  await new Promise((done) => setTimeout(done, 2000));
  await refreshTrips(await readTrips());
  const { past, coming } = listTrips(await readTrips(), Date.now());
  expect([past, coming].map((trips) => trips.map(([reference]) => reference))).toEqual([["FLOWN1"], []]);
});

test("what the airline doesn't know isn't asked for again after each sync", async () => {
  await signIn("cases");
  const asked = async () => (await desk.log()).filter(({ path }) => path.endsWith("/trips/GN9K4X")).length;
  for (let sync = 0; sync < 2; sync++) {
    await syncMemberTrips("Ashworth");
    await refreshTrips(await readTrips());
    // The airline is asked twice at first, since one answer may be wrong.
    expect(await asked()).toBe(2);
  }
});

test("a flight that can't be read hides no other of its day", async () => {
  const results = [{ origin: {} }, { flightNumber: "ZQ1" }];
  await desk.arrange({ path: STATUS, body: { response: [{ id: "1", results }, { id: 2 }, { id: "3" }] } });
  expect(await askForStatus()).toEqual({
    response: [{ id: "1", results: [{ flightNumber: "ZQ1" }] }, { id: "3" }],
  });
});
