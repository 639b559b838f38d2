import { expect, test } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import { exampleTrip } from "#/trips/list/trips_example";
import type { TripSegment } from "#/trips/store/trip";
import texts from "#standin/trips/next_flight.en_GB.json";
import { nextFlights } from "./next_flight_choice";
import { describeNextFlight } from "./next_flight_texts";

test("flights that people may not take come last, and of lost bookings only those that leave soon", () => {
  const gone = { isApiUpdateDisabled: true };
  const trips = {
    cancelled: exampleTrip("A", { leavesIn: [10], statuses: ["cancelled"] }),
    "gone and cancelled": { ...exampleTrip("B", { leavesIn: [10], statuses: ["cancelled"] }), ...gone },
    gone: { ...exampleTrip("C", { leavesIn: [20] }), ...gone },
    "gone, next week": { ...exampleTrip("D", { leavesIn: [170] }), ...gone },
    "next month": exampleTrip("E", { leavesIn: [700] }),
    deleted: exampleTrip("F", { leavesIn: [30], stateType: "account-delete" }),
  };
  const references = nextFlights(new Map(Object.entries(trips))).map(({ reference }) => reference);
  expect(references).toEqual(["next month", "cancelled", "gone"]);
});

test.each([
  [5400, /1.*30/],
  [undefined, /^$/],
])("a flight of %s s doesn't take 0 minutes", (duration, tripType) => {
  setTranslations("app", { en_GB: texts });
  const trip = { ...exampleTrip("A", { leavesIn: [10] }), flightType: "OneWay" };
  const flight = { ...nextFlights(new Map([["A", trip]]))[0]?.flight, duration } as TripSegment;
  expect(describeNextFlight(trip, flight).tripType).toMatch(tripType);
});
