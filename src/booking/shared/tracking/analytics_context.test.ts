import { expect, test } from "vitest";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { bookOrder, dayAhead } from "#/booking/engine/testing";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { buildBookingAnalyticsContext } from "./booking_analytics_context";

const entryRequest: BookingEntryRequest = {
  search: {
    travelers: ["ADT", "ADT", "INF"].map((passengerTypeCode) => ({ passengerTypeCode })),
    commercialFareFamilies: ["CFFBUS"],
    itineraries: [
      { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: "2027-03-01" },
      { originLocationCode: "LHR", destinationLocationCode: "QVZ", departureDate: "2027-03-10" },
    ],
    flightType: "r",
  },
};

const begin = (request = entryRequest, sessionToken?: string) =>
  new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "",
    trace: false,
    sessionToken,
    initialisationData: undefined,
    entryRequest: request,
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: undefined,
  });

test("before anything is chosen, the search is told", () => {
  const state = begin();
  state.cart = { data: { airOffers: [] } };
  expect(buildBookingAnalyticsContext(state)).toMatchObject({
    siteSection: "zq:app:ibe:dsp",
    productListItems: [],
    flightInfo: {
      originDestination: "QVZ-LHR",
      cabinClass: "business",
      returnDate: "2027-03-10",
      tripDuration: "9",
      travelGroup: "tot:3/adt:2/c15:0/chd:0/inf:1",
      flightSearchInput: "QVZ-LHR|2027-03-01|r/LHR-QVZ|2027-03-10|r",
    },
  });
});

test("an order tells its flights and everything in the basket", async () => {
  const { service, order } = await bookOrder("Marsh");
  const state = begin();
  const details = await fetchBookingOrder(service, order);
  const service2 = (code: string, total: number) => ({
    descriptions: [
      { type: "shortText", content: code },
      { type: "longText", content: "A bag" },
    ],
    price: { total, currencyCode: "GBP" },
  });
  state.orderDetails = {
    dictionaries: { ...details.dictionaries, currency: { GBP: { decimalPlaces: 2 } } },
    data: {
      ...details.data,
      airBounds: details.data.airBounds,
      specialServiceRequests: [],
      services: [service2("XBAG", 1000), service2("C0AA", 2050), service2("TIME", 99)],
    },
  };
  state.extraServiceConfig = {
    data: {
      services: { C0AA: { category: "BAG" }, TIME: { category: "TIME" } },
      categories: { BAG: { code: "BAGGAGE" }, TIME: { code: "TIME" } },
    },
  };
  const { flightInfo, productListItems } = buildBookingAnalyticsContext(state);
  expect(flightInfo).toMatchObject({
    flightNumber: "ZQ10|ZQ11",
    originDestination: "QVZ-LHR",
    departureDate: dayAhead(20),
    returnDate: dayAhead(27),
    numberOfPassengers: "4",
    passengerNameReference: order.orderId,
  });
  expect(productListItems).toEqual([
    {
      productCategories: [{ categoryID: "ancillary" }],
      name: "A bag",
      currencyCode: "GBP",
      priceTotal: 30.5,
      quantity: 2,
    },
  ]);
});

test("whatever is missing is left out", () => {
  const state = begin({ search: {} }, "no.to.ken");
  state.selectedAirBounds.set(0, {} as never);
  state.orderDetails = {
    data: { airBounds: [{}, {}], specialServiceRequests: [], seats: [{}], insurances: [{}] },
  };
  expect(buildBookingAnalyticsContext(state).productListItems).toHaveLength(3);
  state.orderDetails = undefined;
  expect(buildBookingAnalyticsContext(state).sessionID).toBeUndefined();
});
