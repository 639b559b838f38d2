import { expect, test } from "vitest";
import { extrasCost } from "./extras_cost";
import type { BookingOrder } from "./order";
import { formatTripAmount, type PricedBooking, pricesByPassengerType, tripCost } from "./trip_cost";

const flight = (id: string, flightNumber: string) => ({
  [id]: {
    flightDesignator: { marketing: { airlineCode: "ZQ", flightNumber } },
    departure: { locationCode: "QVZ", dateTime: "2027-03-01T10:00:00" },
    arrival: { locationCode: "LHR" },
  },
});
const currency = { GBP: { decimalPlaces: 2 } };
const travelers = [
  { id: "1", passengerTypeCode: "ADT" },
  { id: "2", passengerTypeCode: "CHD" },
];

const cartOf = (flightNumber: string, fareFamilyCode = "FLEX"): PricedBooking["cart"] => ({
  data: {
    travelers,
    airOffers: [
      {
        offerItems: [
          {
            prices: {
              totalPrices: [
                {
                  total: 80_000,
                  currencyCode: "GBP",
                  discount: { originalTotal: 100_000, discountCode: "SAVE20" },
                },
              ],
              unitPrices: [
                { travelerIds: ["2"], prices: [{ total: 30_000 }] },
                { travelerIds: ["1"], prices: [{ total: 50_000 }] },
              ],
            },
            air: { bounds: [{ fareFamilyCode, flights: [{ id: "C1" }] }] },
          },
        ],
      },
    ],
  },
  dictionaries: { currency, flight: flight("C1", flightNumber) },
});

const hold = (total: number) => ({
  isChargeable: true,
  price: { total },
  descriptions: [{ type: "shortText", content: "TIME" }],
});

const order: BookingOrder = {
  airBounds: [{ flights: [{ id: "O1", fareFamilyCode: "FLEX" }] }],
  specialServiceRequests: [],
  travelers,
  prices: {
    totalPrice: [{ default: { total: 81_000, currencyCode: "GBP" } }],
    unitPrice: [{ travelerIds: ["1"], prices: [{ other: { total: 1 } }] }],
  },
  services: [
    hold(1_000),
    hold(1_000),
    {
      isChargeable: true,
      price: { total: 4_000 },
      descriptions: [
        { type: "shortText", content: "MEAL" },
        { type: "longText", content: "A MEAL AT ANY TIME" },
      ],
    },
    { isChargeable: false, price: { total: 9_999 } },
  ],
  seats: [{ prices: { totalPrice: { original: { amount: 3_000 }, discount: { amount: 2_000 } } } }],
};
const insurance = { prices: { totalPrice: { original: { amount: 5_000 } } } };
const timeToThinkChoice = {
  selected: true,
  total: 2_000,
  currencyCode: "GBP",
  expiry: undefined,
  serviceId: undefined,
  quantity: undefined,
};
const orderDetails = { data: order, dictionaries: { currency, flight: flight("O1", "10") } };

test("everybody's part of a hold counts, and of a seat the reduced price", () => {
  expect(extrasCost(order)).toEqual({ seats: 2_000, services: 6_000, timeToThink: 2_000, insurances: 0 });
});

test.each<[string, PricedBooking, string, string, string]>([
  ["a cart", { cart: cartOf("10") }, "GBP 800.00", "GBP 800.00", "GBP 1,000.00"],
  ["its order with extras", { cart: cartOf("10"), orderDetails }, "GBP 870.00", "GBP 870.00", "GBP 1,060.00"],
  ["an order without a cart", { orderDetails }, "GBP 870.00", "GBP 870.00", "-"],
  [
    "an order before other flights",
    { cart: cartOf("12"), orderDetails },
    "GBP 800.00",
    "GBP 800.00",
    "GBP 1,000.00",
  ],
  [
    "an order before another fare",
    { cart: cartOf("10", "LIGHT"), orderDetails },
    "GBP 800.00",
    "GBP 800.00",
    "GBP 1,000.00",
  ],
  ["an order whose cart is being changed", { cartId: "C", orderDetails }, "-", "-", "-"],
  [
    "an order with an insurance chosen for it",
    {
      cart: cartOf("10"),
      orderDetails,
      chosenInsuranceOffer: insurance,
    },
    "GBP 920.00",
    "GBP 920.00",
    "GBP 1,110.00",
  ],
  [
    "an order on hold",
    { cart: cartOf("10"), orderDetails, timeToThinkChoice },
    "GBP 870.00",
    "GBP 20.00",
    "GBP 1,060.00",
  ],
  [
    "an order on hold that was insured before",
    {
      cart: cartOf("10"),
      orderDetails: { ...orderDetails, data: { ...order, insurances: [insurance] } },
      chosenInsuranceOffer: insurance,
      timeToThinkChoice,
    },
    "GBP 870.00",
    "GBP 20.00",
    "GBP 1,060.00",
  ],
  [
    "an order paid in another currency",
    {
      cart: cartOf("10"),
      orderDetails,
      chosenPaymentCurrency: { rate: 200, currencyCode: "JPY", currencyName: "Yen", decimalPlaces: 0 },
    },
    "JPY 174,000",
    "JPY 174,000",
    "JPY 212,000",
  ],
  [
    "an order on hold, for which only its own currency is taken",
    {
      cart: cartOf("10"),
      orderDetails,
      timeToThinkChoice,
      chosenPaymentCurrency: { rate: 200, currencyCode: "JPY", currencyName: "Yen", decimalPlaces: 0 },
    },
    "GBP 870.00",
    "GBP 20.00",
    "GBP 1,060.00",
  ],
  [
    "an order in a currency whose rate is missing",
    {
      cart: cartOf("10"),
      orderDetails,
      chosenPaymentCurrency: { rate: undefined, currencyCode: "JPY", currencyName: "Yen", decimalPlaces: 0 },
    },
    "GBP 870.00",
    "GBP 870.00",
    "GBP 1,060.00",
  ],
])("%s costs what people read", (_, booking, total, toPayNow, before) => {
  const cost = tripCost(booking);
  const beforeDiscount = cost?.totalBeforeDiscount;
  expect([
    formatTripAmount(cost),
    formatTripAmount(cost, cost?.toPayNow),
    beforeDiscount === undefined ? "-" : formatTripAmount(cost, beforeDiscount),
  ]).toEqual([total, toPayNow, before]);
});

test("each type of passenger has its price, adults first, and those without one are left out", () => {
  const pricesOf = (booking: PricedBooking) =>
    [...pricesByPassengerType(booking)].map(([type, { total }]) => [type, total]);
  expect(pricesOf({ cart: cartOf("10") })).toEqual([
    ["ADT", 50_000],
    ["CHD", 30_000],
  ]);
  expect(pricesOf({ cart: cartOf("10"), orderDetails })).toEqual([]);
});
