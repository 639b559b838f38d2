import { expect, test } from "vitest";
import type { AirBound } from "#/booking/model/air_bound";
import { describeBound } from "./bound_texts";
import { buildFlightDetailsData } from "./flight_details_data";
import { airportNameFor, cityNameFor } from "./place_names";

test("the flights are those of the cart, unless its order has the same", () => {
  const cartBound: AirBound = { originLocationCode: "LHR", fareFamilyCode: "FLEX" };
  const orderBound: AirBound = { ...cartBound, airBoundId: "ordered" };
  const cart = { data: { airOffers: [{ offerItems: [{ air: { bounds: [cartBound] } }] }] } };
  const orderOf = (bound: AirBound) => ({ data: { airBounds: [bound], specialServiceRequests: [] } });
  const boundsOf = (booking: Parameters<typeof buildFlightDetailsData>[0]) =>
    buildFlightDetailsData(booking).bounds;
  expect(boundsOf({ cart })).toEqual([cartBound]);
  expect(boundsOf({ cart, orderDetails: orderOf(orderBound) })).toEqual([orderBound]);
  expect(boundsOf({ cart, orderDetails: orderOf({ ...orderBound, fareFamilyCode: "LIGHT" }) })).toEqual([
    cartBound,
  ]);
  expect(boundsOf({ orderDetails: orderOf(orderBound) })).toEqual([orderBound]);
});

test.each([
  ["the day before", "2027-02-28T22:10:00-10:00", "22:10 (-1)"],
  ["the same day", "2027-03-01T10:10:00-08:00", "10:10"],
  ["two days later", "2027-03-03T00:05:00+13:00", "00:05 (+2)"],
])("a flight can arrive on %s", (_, dateTime, time) => {
  const flight = { F1: { departure: { dateTime: "2027-03-01T09:00:00+13:00" }, arrival: { dateTime } } };
  const booking = { entryRequest: { search: {} }, fareAttributes: undefined };
  expect(describeBound({ flights: [{ id: "F1" }] }, 0, { flight }, booking).arrival.time).toBe(time);
});

test.each([
  ["people's own language", "CDG", "Paris", "Paris-Charles-de-Gaulle"],
  ["the airline's language", "VIE", "Vienna", "Vienna Airport"],
  ["the engine, without its capitals", "LGW", "London", "London Gatwick Airport"],
  ["nobody", "QQQ", "", ""],
])("a place has its name from %s", (_, code, city, airport) => {
  const airports = new Map([
    ["CDG", { city: "Paris", airportName: "Paris-Charles-de-Gaulle" }],
    ["VIE", { default: { city: "Vienna", airportName: "Vienna Airport" } }],
  ]);
  const location = {
    LGW: { airportName: "LONDON GATWICK AIRPORT", cityCode: "LON" },
    LON: { cityName: "LONDON" },
  };
  const places = { airports, dictionaries: { location } };
  expect([cityNameFor(places, code), airportNameFor(places, code)]).toEqual([city, airport]);
});
