import { expect, test } from "vitest";
import type { AirBound } from "#/booking/model/air_bound";
import { buildFlightDetailsData } from "./flight_details_data";
import { airportNameFor, cityNameFor } from "./place_names";

type Booking = Parameters<typeof buildFlightDetailsData>[0];

test("the flights are those of the cart, until there is an order", () => {
  const bound = (originLocationCode: string): AirBound => ({ originLocationCode });
  const booking: Booking = {
    cart: { data: { airOffers: [{ offerItems: [{ air: { bounds: [bound("LHR")] } }] }] } },
    createdOrder: undefined,
    orderDetails: { data: { airBounds: [bound("CDG")], specialServiceRequests: [] } },
  };
  expect(buildFlightDetailsData(booking).bounds).toEqual([bound("LHR")]);
  expect(buildFlightDetailsData({ ...booking, createdOrder: { orderId: "ABC123" } }).bounds).toEqual([
    bound("CDG"),
  ]);
  expect(buildFlightDetailsData({ ...booking, cart: undefined }).bounds).toEqual([]);
});

test.each([
  ["people's own language", "CDG", "Paris", "Paris-Charles-de-Gaulle"],
  ["the airline's language", "VIE", "Vienna", "Vienna Airport"],
  ["the engine, without its capitals", "LGW", "London", "London Gatwick Airport"],
  ["nobody", "XXX", "", ""],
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
