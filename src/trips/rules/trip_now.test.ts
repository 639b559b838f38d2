import { beforeEach, expect, test, vi } from "vitest";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { noteStandby } from "#/boarding_pass/stored/standby";
import { saveAccessControl } from "#/core/config/access_control";
import type { FlightStatusLeg } from "#/trips/store/flight_status";
import { flightKey, flightStatuses } from "#/trips/store/flight_statuses";
import { readTrip } from "#/trips/store/trip";
import { flightNow } from "./flight_now";
import { endByTrip, newestDepartureOf } from "./passes_by_trip";
import { canCheckIn, goesOn, hasFlown, isDenied, type NextStep, nextFlightOf, tripState } from "./trip_now";

beforeEach(async () => {
  await saveAccessControl({
    features: { checkin_eligible_airlines: { label: "x", data: { airlines: [{ code: "0V" }] } } },
    template: { guest: { featureIds: ["checkin_eligible_airlines"] } },
  });
  vi.useFakeTimers({ now: new Date("2025-03-07T12:00:00Z"), toFake: ["Date"] });
});

const flownBy = (marketing: string, operating?: string) => ({
  marketing: { airlineCode: marketing },
  operating: { airlineCode: operating },
});

test.each([
  ["two days ahead, to the minute", "2025-03-09T12:00:00Z", flownBy("ZQ", "ZQ"), false],
  ["a little less", "2025-03-09T11:59:59Z", flownBy("ZQ", "ZQ"), true],
  ["a clock elsewhere", "2025-03-09T19:59:00+08:00", flownBy("ZQ", "ZQ"), true],
  ["91 minutes ahead", "2025-03-07T13:31:00Z", flownBy("ZQ", "ZQ"), true],
  ["90 minutes ahead", "2025-03-07T13:30:00Z", flownBy("ZQ", "ZQ"), false],
  ["flown by a partner", "2025-03-08T12:00:00Z", flownBy("ZQ", "0V"), true],
  ["flown by somebody else", "2025-03-08T12:00:00Z", flownBy("ZQ", "XX"), false],
  ["sold by somebody else", "2025-03-08T12:00:00Z", flownBy("XX", "ZQ"), false],
  ["flown by nobody knows whom", "2025-03-08T12:00:00Z", flownBy("ZQ"), false],
  ["no time at all", undefined, undefined, true],
])("check-in with %s", (_, dateTime, flightDesignator, isOpen) => {
  const { bounds: [direction] = [] } = readTrip({
    bounds: [{ segments: [{ departure: { dateTime }, flightDesignator }] }],
  });
  expect(direction && canCheckIn(direction)).toBe(isOpen);
});

test.each([
  ["scheduled", true],
  ["cancelled", false],
])(
  "whether people have to look up a booking that only their account lists, with its flight %s",
  (flightStatus, isToLookUp) => {
    const segments = [{ departure: { dateTime: "2025-03-08T12:00:00Z" }, flightStatus }];
    expect(isDenied(readTrip({ bounds: [{ segments }], isOnlyListed: true }))).toBe(isToLookUp);
  },
);

test("a trip goes on with the first flight that hasn't left", () => {
  const flight = (flightId: string, dateTime?: string) => ({ flightId, departure: { dateTime } });
  const trip = readTrip({
    bounds: [
      { segments: [flight("gone", "2025-03-07T11:00:00Z"), flight("without a time")] },
      {},
      { segments: [flight("next", "2025-03-07T12:00:00-01:00"), flight("later", "2025-03-09T12:00:00Z")] },
    ],
  });
  expect(nextFlightOf(trip)?.flight.flightId).toBe("next");
  expect(nextFlightOf(readTrip({}))).toBeUndefined();
});

const designator = { airlineCode: "ZQ", flightNumber: "52" };

/** A trip for two people, from London, whose clock shows the same as ours. */
const tripAt = (departure: string, flightStatus = "scheduled") =>
  readTrip({
    flightType: "ONEWAY",
    paxNumber: 2,
    bounds: [
      {
        segments: [
          {
            departure: { airportCode: "LHR", dateTime: `${departure}:00Z` },
            arrival: { airportCode: "SIN" },
            flightDesignator: { marketing: designator, operating: designator },
            flightStatus,
          },
        ],
      },
    ],
  });

const passes = (people: number, departure: string): BoardingPassGroup[] => [
  {
    boardingPasses: Array.from({ length: people }, (_, place) => ({
      id: `${departure} ${place}`,
      header: { flightNumber: "ZQ052", departureAirportCode: "LHR", arrivalAirportCode: "SIN" },
      bodyAdditional: { recloc: "ABC123", legs: [{ departure: { dateTime: `${departure}:00Z` } }] },
      footer: { passenger: { id: `traveller ${place}` } },
    })),
  },
];

type Steps = readonly [
  nobody: NextStep | undefined,
  some: NextStep | undefined,
  all: NextStep | undefined,
  oldPass: NextStep | undefined,
];
const same = (step: NextStep | undefined): Steps => [step, step, step, step];
const PASS = "show the pass";
const usual: Steps = ["check in", PASS, PASS, "check in"];
const tooLate: Steps = [undefined, PASS, PASS, undefined];

/** What the airline says of a flight: its status, and the new time. */
type Live = readonly [overallStatus: string, flightEtdLocal?: string];

test.each<[string, string, string, Live | undefined, string | undefined, Steps]>([
  ["nobody has asked about", "2025-03-07T21:30", "scheduled", undefined, "close 20:00", usual],
  ["on time", "2025-03-07T21:30", "scheduled", ["ON-TIME", "2025-03-07T21:30"], "close 20:00", usual],
  [
    "late until past midnight",
    "2025-03-07T21:30",
    "scheduled",
    ["DELAYED", "2025-03-08T02:05"],
    "close 00:35",
    usual,
  ],
  [
    "that is late and not in two days any more",
    "2025-03-09T11:00",
    "scheduled",
    ["DELAYED", "2025-03-09T16:00"],
    "close 14:30",
    usual,
  ],
  [
    "late, whose check-in would be over",
    "2025-03-07T12:45",
    "scheduled",
    ["DELAYED", "2025-03-07T18:00"],
    "close 16:30",
    usual,
  ],
  [
    "late, that should have left",
    "2025-03-07T11:45",
    "departed",
    ["DELAYED", "2025-03-07T18:00"],
    "close 16:30",
    usual,
  ],
  ["that leaves in an hour", "2025-03-07T13:00", "scheduled", undefined, undefined, tooLate],
  ["diverted", "2025-03-07T21:30", "scheduled", ["DIVERTED"], "close 20:00", usual],
  ["cancelled", "2025-03-07T21:30", "cancelled", undefined, undefined, same(undefined)],
  [
    "cancelled, as only the airport knows",
    "2025-03-07T21:30",
    "scheduled",
    ["CANCELLED"],
    undefined,
    same("manage the booking"),
  ],
  [
    "cancelled for another one",
    "2025-03-07T21:30",
    "cancelledWithReplacement",
    ["CANCELLED"],
    undefined,
    same("choose another flight"),
  ],
])("a flight %s", (_, departure, flightStatus, live, event, steps) => {
  const trip = tripAt(departure, flightStatus);
  const [overallStatus, flightEtdLocal] = live ?? [];
  const leg: FlightStatusLeg = { overallStatus, flightEtdLocal };
  const next = trip.bounds?.[0]?.segments?.[0];
  if (live && next) flightStatuses.set(flightKey(next), leg);
  const flight = nextFlightOf(trip);
  if (!flight) throw new Error("It hasn't left");
  const stateWith = (stored: BoardingPassGroup[]) =>
    tripState({ reference: "ABC123", trip, ...flight }, stored);
  const oldPasses = passes(2, "2025-03-06T21:30");
  const stored = [[], passes(1, departure), passes(2, departure), oldPasses];
  const states = stored.map(stateWith);
  expect(states.map(({ step }) => step)).toEqual(steps);
  const events = states.map(
    ({ checkInEvent: event }) => event && `${event.kind} ${event.at.toISOString().slice(11, 16)}`,
  );
  expect(events).toEqual([event, event, undefined, event]);
  expect(hasFlown(trip)).toBe(false);
});

test.each<[string, BoardingPassGroup[], NextStep, string | undefined]>([
  ["nobody has a pass", [], "accept the new time", undefined],
  ["the passes are for the old time", passes(2, "2025-03-08T19:30"), "accept the new time", undefined],
  ["the passes are for the day before", passes(2, "2025-03-07T21:30"), "accept the new time", undefined],
  ["one of two has the new pass, and the other can check in", passes(1, "2025-03-08T21:30"), PASS, "close"],
  ["both have the new pass", passes(2, "2025-03-08T21:30"), PASS, undefined],
])("a flight was moved: %s", (_, stored, step, event) => {
  const trip = tripAt("2025-03-08T21:30", "rescheduled");
  const next = nextFlightOf(trip);
  const state = next && tripState({ reference: "ABC123", trip, ...next }, stored);
  expect([state?.step, state?.checkInEvent?.kind]).toEqual([step, event]);
  expect(state?.isCheckInOpen && !state.isEverybodyIn).toBe(event !== undefined);
});

test.each<[Live, string | undefined]>([
  [["DELAYED", "2025-03-08T02:05"], "2025-03-08T02:05"],
  // The time of the booking has an offset, and its day in UTC may be another one.
  [["ON-TIME"], undefined],
])("with the status %j, a pass shows the departure %s", ([overallStatus, flightEtdLocal], departure) => {
  const trip = tripAt("2025-03-07T21:30");
  const [flight = {}] = trip.bounds?.[0]?.segments ?? [];
  flightStatuses.set(flightKey(flight), { overallStatus, flightEtdLocal });
  const [pass = {}] = passes(1, "2025-03-07T21:30")[0]?.boardingPasses ?? [];
  expect(newestDepartureOf(pass, new Map([["ABC123", trip]]))).toBe(departure);
});

test("whoever is on standby waits for no check-in, and others of the booking do", async () => {
  const trip = tripAt("2025-03-07T21:30");
  const next = nextFlightOf(trip) ?? expect.fail();
  const events = [];
  for (const checkInStatus of ["notAccepted", "standBy"]) {
    const flights = [{ id: "F", departure: next.flight.departure }];
    const journeyElements = [checkInStatus, "standBy"].map((status) => ({
      flightId: "F",
      orderId: "ABC123",
      checkInStatus: status,
    }));
    await noteStandby({ journeys: [{ flights, journeyElements }] as never, isWhole: true });
    events.push(tripState({ reference: "ABC123", trip, ...next }).checkInEvent?.kind);
  }
  expect(events).toEqual(["close", undefined]);
});

test("a cancelled flight leads on while anything else of its trip stands", () => {
  const [first, second] = ["2025-03-08T10:00", "2025-03-12T10:00"].map((day) => tripAt(day).bounds?.[0]);
  const cancelled = tripAt("2025-03-08T10:00", "cancelled").bounds?.[0];
  const stepOf = (...bounds: (typeof first)[]) => {
    const trip = readTrip({ bounds });
    const next = nextFlightOf(trip);
    return [next && tripState({ reference: "ABC123", trip, ...next }).step, goesOn(trip)];
  };
  expect(stepOf(first, second)).toEqual(["check in", true]);
  expect(stepOf(cancelled, second)).toEqual(["manage the booking", true]);
  expect(stepOf(cancelled, cancelled)).toEqual([undefined, false]);
  // The way there has been flown. People need to get back, and this booking doesn't take them.
  const flown = tripAt("2025-03-01T10:00", "departed").bounds?.[0];
  expect(stepOf(flown, cancelled)).toEqual(["manage the booking", false]);
});

test("a flight that flies on under its number hasn't left with its first leg", () => {
  const { bounds: [{ segments: [flight = {}] = [] } = {}] = [] } = tripAt("2025-03-07T11:00");
  const onward = {
    ...flight,
    departure: { airportCode: "SIN", dateTime: "2025-03-07T15:00:00Z" },
    arrival: { airportCode: "SYD" },
  };
  const trip = readTrip({ flightType: "ONEWAY", bounds: [{ segments: [flight, onward] }] });
  flightStatuses.set(flightKey(flight), { overallStatus: "DEPART" });
  expect(nextFlightOf(trip)?.flight.arrival?.airportCode).toBe("SYD");
  expect(hasFlown(trip)).toBe(false);
});

test.each([
  ["an hour ago", "2025-03-07T11:00", "RETURNED"],
  ["tomorrow", "2025-03-08T11:00", undefined],
])("whether a flight can be back at the stand that should leave %s", (_, departure, status) => {
  const flight = tripAt(departure).bounds?.[0]?.segments?.[0] ?? expect.fail();
  flightStatuses.set(flightKey(flight), { overallStatus: "RETURNED", flightEtdLocal: "2025-03-08T15:00" });
  expect(flightNow(flight).status).toBe(status);
});

test("a trip isn't over while people wait for its late first flight, and the next one has left without them", () => {
  const flight = tripAt("2025-03-07T07:00").bounds?.[0]?.segments?.[0] ?? expect.fail();
  const onward = { ...flight, departure: { airportCode: "SIN", dateTime: "2025-03-07T11:00:00Z" } };
  const trip = readTrip({ bounds: [{ segments: [flight, onward] }] });
  expect(hasFlown(trip)).toBe(true);
  flightStatuses.set(flightKey(flight), { overallStatus: "DELAYED", flightEtdLocal: "2025-03-07T12:30" });
  expect(hasFlown(trip)).toBe(false);
});

test.each<[string, Live | undefined, boolean]>([
  ["its time has come", undefined, true],
  ["it has left, as the airline says", ["DEPARTED", "2025-03-07T12:55"], true],
  ["it has left two hours before its time, as the airline says", ["ARRIVED", "2025-03-07T14:00"], false],
  ["it is back at the stand", ["RETURNED", "2025-03-07T11:50"], false],
  ["it was back at the stand this morning", ["RETURNED", "2025-03-07T05:59"], true],
  ["it is late", ["DELAYED", "2025-03-07T12:01"], false],
  ["it was late", ["DELAYED", "2025-03-07T11:59"], true],
])("a trip is over when %s", (_, live, isOver) => {
  const trip = tripAt("2025-03-07T11:45", "departed");
  const flight = trip.bounds?.[0]?.segments?.[0];
  if (live && flight)
    flightStatuses.set(flightKey(flight), { overallStatus: live[0], flightEtdLocal: live[1] });
  expect(hasFlown(trip)).toBe(isOver);
  expect(nextFlightOf(trip) === undefined).toBe(isOver);
});

test.each([
  ["of a flight on time", "2025-03-07T21:30", "scheduled", "2025-03-07T21:30", undefined],
  ["of a cancelled flight", "2025-03-07T21:30", "cancelled", "2025-03-07T21:30", "flight_cancelled"],
  [
    "of a flight that people have taken instead",
    "2025-03-07T21:30",
    "cancelled",
    "2025-03-08T21:30",
    undefined,
  ],
  ["from before a flight was moved", "2025-03-08T21:30", "rescheduled", "2025-03-07T21:30", "moved"],
  ["from after a flight was moved", "2025-03-08T21:30", "rescheduled", "2025-03-08T21:30", undefined],
  [
    "that fits nothing, though nothing has changed",
    "2025-03-08T21:30",
    "scheduled",
    "2025-03-07T21:30",
    undefined,
  ],
])("passes %s", (_, departure, flightStatus, issuedFor, end) => {
  const [group = {}] = passes(2, issuedFor);
  expect(endByTrip(group, new Map([["ABC123", tripAt(departure, flightStatus)]]))).toBe(end);
  expect(endByTrip(group, new Map())).toBeUndefined();
});
