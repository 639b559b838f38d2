import { expect, test } from "vitest";
import type { AirBound } from "#/booking/model/air_bound";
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
