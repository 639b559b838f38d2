import { expect, test } from "vitest";
import { flightKey, flightStatuses } from "#/trips/store/flight_statuses";
import { readTrip } from "#/trips/store/trip";
import { changesNotice, changesOf, textsOf } from "./trip_card_texts";
import { isWhole, listTrips } from "./trip_lists";
import { exampleTrip } from "./trips_example";

const DAY = 24;

test("flown trips stay for a year, and unpaid ones until their hold ends", () => {
  const trips = new Map(
    Object.entries({
      "a year ago": exampleTrip("A", { leavesIn: [-364 * DAY] }),
      earlier: exampleTrip("B", { leavesIn: [-367 * DAY] }),
      "last month": exampleTrip("C", { leavesIn: [-40 * DAY, -30 * DAY] }),
      "half flown": exampleTrip("D", { leavesIn: [-DAY, DAY] }),
      "never paid": exampleTrip("E", { leavesIn: [-2 * DAY], heldFor: -100 }),
      "no longer held": exampleTrip("F", { leavesIn: [DAY], heldFor: -1 }),
      held: exampleTrip("G", { leavesIn: [DAY], heldFor: 1 }),
      "long ago, as only the phone says": exampleTrip("J", {
        leavesIn: [-367 * DAY],
        statuses: ["scheduled"],
      }),
      "deleted and flown": exampleTrip("K", { leavesIn: [-DAY], stateType: "account-delete" }),
      deleted: exampleTrip("H", { leavesIn: [DAY], stateType: "account-delete" }),
      summary: exampleTrip("I", { leavesIn: [DAY], kind: undefined }),
      gone: { ...exampleTrip("L", { leavesIn: [DAY] }), isApiUpdateDisabled: true },
      "gone before it left": { ...exampleTrip("M", { leavesIn: [-DAY] }), isApiUpdateDisabled: true },
      "gone after it was flown": {
        ...exampleTrip("N", { leavesIn: [-3 * DAY] }),
        isApiUpdateDisabled: true,
        isPastTrip: true,
      },
    }),
  );
  const { coming, past, unseen, bygone } = listTrips(trips, Date.now());
  expect(bygone.map(([name]) => name)).toEqual(["earlier", "never paid", "deleted and flown"]);
  expect(past.map(([name]) => name)).toEqual(["gone after it was flown", "last month", "a year ago"]);
  expect(unseen.map(([name]) => name)).toEqual(["gone before it left"]);
  expect(coming.map(([name]) => name)).toEqual(["half flown", "no longer held", "held", "summary", "gone"]);
  expect(coming.filter(([, trip]) => isWhole(trip, Date.now())).map(([name]) => name)).toEqual([
    "half flown",
    "held",
    "gone",
  ]);
});

test("a return trip of which only the flights are known leads to where people stay longest", () => {
  const flight = (from: string, leaves: string, to: string, arrives: string) => ({
    departure: { airportCode: from, dateTime: `2026-12-${leaves}` },
    arrival: { airportCode: to, dateTime: `2026-12-${arrives}` },
  });
  const trip = readTrip({
    flights: [
      flight("LHR", "06T22:00:00+00:00", "QVZ", "07T04:00:00+02:00"),
      flight("QVZ", "07T09:00:00+02:00", "BKK", "07T23:00:00+07:00"),
      flight("BKK", "13T09:00:00+07:00", "QVZ", "13T14:00:00+02:00"),
      flight("QVZ", "13T16:00:00+02:00", "LHR", "13T18:00:00+00:00"),
    ],
  });
  expect(textsOf(trip)).toMatchObject({ originCode: "LHR", destinationCode: "BKK" });
});

const manage = "my_trips_changes_manage_booking";

test.each([
  [["scheduled"], "", ""],
  [["cancelled"], "my_trips_flight_cancelled", ""],
  [["cancelledWithReplacement"], "my_trips_flight_cancelled", `my_trips_cancelled_revamp_single ${manage}`],
  [["rescheduled"], "my_trips_flight_rescheduled", `my_trips_rescheduled_revamp_single ${manage}`],
  [["scheduled", "rescheduled"], "", `my_trips_rescheduled_revamp ${manage}`],
  [
    ["cancelled", "cancelledWithReplacement", "rescheduled"],
    "",
    `my_trips_cancelled_revamp_plural my_trips_rescheduled_revamp ${manage}`,
  ],
])("flights that are %j", (statuses, label, notice) => {
  const trip = exampleTrip("A", { leavesIn: statuses.map((_, place) => 100 + place), statuses });
  expect(changesOf(trip).label).toBe(label);
  expect(changesNotice(trip)).toBe(notice);
});

test("people can still choose another flight when only the airport calls theirs cancelled", () => {
  const trip = exampleTrip("A", { leavesIn: [1] });
  const [flight = {}] = trip.bounds?.[0]?.segments ?? [];
  flightStatuses.set(flightKey(flight), { overallStatus: "CANCELLED" });
  expect(changesOf(trip).isOver).toBe(false);
  expect(changesNotice(trip)).toBe(`my_trips_cancelled_revamp_single ${manage}`);
});
