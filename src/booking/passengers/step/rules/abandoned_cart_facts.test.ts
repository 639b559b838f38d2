import { expect, test } from "vitest";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { cartToAbandon } from "./abandoned_cart_facts";

const flight = (flightNumber: string, departure: string, arrival: string) => ({
  flightDesignator: { marketing: { airlineCode: "ZQ", flightNumber } },
  departure: { dateTime: departure },
  arrival: { dateTime: arrival },
});

test("of a cart, the airline learns its flights, and when the last way begins and ends", () => {
  const state = new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "",
    trace: false,
    sessionToken: undefined,
    initialisationData: undefined,
    entryRequest: { search: {} },
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: undefined,
  });
  const boundOf = (originLocationCode: string, destinationLocationCode: string, ids: string[]) => ({
    originLocationCode,
    destinationLocationCode,
    flights: ids.map((id) => ({ id, bookingClass: "Y" })),
  });
  const bounds = [boundOf("QVZ", "LHR", ["1"]), boundOf("LHR", "QVZ", ["2", "unknown", "3"])];
  const prices = { totalPrices: [{ total: 80_000, currencyCode: "GBP" }] };
  state.cart = {
    data: {
      travelers: ["ADT", "C15", "ADT"].map((passengerTypeCode) => ({ passengerTypeCode })),
      airOffers: [{ id: "offer", offerItems: [{ air: { bounds }, prices }] }],
    },
    dictionaries: {
      currency: { GBP: { decimalPlaces: 2 } },
      flight: {
        1: flight("10", "2027-03-01T08:00", "2027-03-01T10:00"),
        2: flight("11", "2027-03-08T08:00", "2027-03-08T09:00"),
        3: flight("13", "2027-03-08T11:00", "2027-03-08T13:00"),
      },
    },
  };
  expect(cartToAbandon(state)).toMatchObject({
    adult: 2,
    child: 0,
    infant: 0,
    price: "GBP 800.0",
    coupon: "offer",
    fnum: "ZQ10;ZQ11;ZQ13",
    ori: "QVZ;LHR",
    dest: "LHR;QVZ",
    dt: "2027-03-08T08:00;2027-03-08T11:00",
    at: "2027-03-08T09:00;2027-03-08T13:00",
  });
});
