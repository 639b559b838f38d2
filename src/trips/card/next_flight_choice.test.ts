import { expect, test } from "vitest";
import { exampleTrip } from "#/trips/list/trips_example";
import { nextFlights } from "./next_flight_choice";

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
