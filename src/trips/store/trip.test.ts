import { expect, test } from "vitest";
import { readTrip, writeTrip } from "./trip";

test("the stored form names its keys in order, absent values as null", () => {
  const trip = readTrip(
    {
      paxNumber: 2,
      isPastTrip: null,
      stateType: "manual",
      bounds: [{ segments: [{ flightDesignator: { operating: { airlineCode: "ZQ" } } }], arrival: {} }],
    },
    { lastName: "Marlow" },
  );
  expect(trip.paxCount).toBe(2);
  expect(JSON.stringify(writeTrip(trip))).toBe(
    '{"bookingReference":null,"lastName":"Marlow","flightType":null,"paxNumber":2,"onHoldExpiry":null,' +
      '"status":null,"bounds":[{"arrival":{"airportCode":null,"cityName":null,"dateTime":null},"boundId":null,' +
      '"duration":null,"segments":[{"duration":null,"fareType":null,"flightId":null,"flightDesignator":' +
      '{"operating":{"airlineCode":"ZQ","flightNumber":null}},"flightStatus":null,"statusCode":null}],' +
      '"stops":null}],"stateType":"manual","notificationSubscribed":null,"isPastTrip":false,' +
      '"isApiUpdateDisabled":null}',
  );
  expect(readTrip(writeTrip(trip))).toEqual(readTrip(JSON.parse(JSON.stringify(writeTrip(trip)))));
});

test("flights make one bound, and no flights none", () => {
  const flights = ["A", "B", "C"].map((id) => ({
    id,
    departure: { cityName: id },
    arrival: { cityName: `${id}2` },
  }));
  const { bounds } = readTrip({ flights });
  expect(bounds).toMatchObject([{ boundId: "A", departure: { cityName: "A" }, arrival: { cityName: "C2" } }]);
  expect(bounds?.[0]?.segments).toHaveLength(3);
  expect(writeTrip(readTrip({ flights: [] }))).not.toHaveProperty("bounds");
  expect(readTrip({ flights: ["of another kind"], bounds: [] }).bounds).toEqual([]);
  expect(() => readTrip({ flights: ["of another kind"] })).toThrow();
});
