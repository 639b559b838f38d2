import { expect, test } from "vitest";
import { readTrip, type Trip, writeTrip } from "./trip";
import { bookingNotifications, updateTripNotifications } from "./trip_notifications";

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
  expect(await flags()).toEqual([true, false, false, false, undefined, undefined]);
});
