import { expect, test } from "vitest";
import { removableLineIds } from "#/booking/model/bundled_lines";
import type { BookingOrder } from "#/booking/model/order";
import { buildCartSummaryFromCart, buildPendingCartSummary } from "./cart_summary";
import { buildServiceGroups } from "./service_groups";
import { nextStep } from "./what_is_missing";

const service = (id: string, code: string, total: number, more = {}) => ({
  id,
  flightIds: ["F1"],
  isChargeable: total > 0,
  price: { total },
  descriptions: [{ type: "shortText", content: code }],
  ...more,
});

const order: BookingOrder = {
  airBounds: [{ flights: [{ id: "F2" }, { id: "F1" }] }],
  specialServiceRequests: [],
  services: [
    service("1", "XBAG", 4_000),
    service("2", "XBAG", 1_500),
    service("3", "XBAG", 0, { packServiceId: "B" }),
    service("4", "LOUG", 0, { packServiceId: "B" }),
    service("B", "SBLO", 7_000, { packDetails: { subServiceIds: ["3", "4", "5"] } }),
    service("5", "RAIL", 0),
    service("6", "PETS", 900),
    service("7", "TIME", 2_500),
  ],
  seats: [
    {
      id: "S1",
      flightId: "F1",
      seatSelections: [{ seatNumber: "12A" }, { seatNumber: "12B", packServiceId: "B" }],
      prices: { totalPrice: { original: { amount: 900 }, discount: { amount: 700 } } },
    },
    { id: "S2", flightId: "F2", seatSelections: [{ seatNumber: "3C" }] },
  ],
};

const category = (code: string) => ({ [code]: { code } });
const configured = {
  SEAT: "SEAT",
  C0AA: "BAGGAGE",
  LOUG: "LOUNGE",
  SBLO: "BUNDLE",
  RAIL: "RAIL",
  TIME: "TIME",
};
const config = {
  categories: Object.assign({}, ...Object.values(configured).map(category)),
  services: Object.fromEntries(Object.entries(configured).map(([code, name]) => [code, { category: name }])),
};

test("each card has what it costs, and a bin only for what didn't come with a bundle", () => {
  const insurances = [{ productCode: "BASIC", prices: { totalPrice: { original: { amount: 2_100 } } } }];
  const groups = buildServiceGroups({ data: order, dictionaries: undefined }, { config, insurances });
  expect(
    groups.map(({ code, amount, removable }) => [code, amount, ...removable.seats, ...removable.services]),
  ).toEqual([
    ["SEAT", 700, "S2"],
    ["BAGGAGE", 5_500, "1", "2"],
    ["LOUNGE", 0],
    ["BUNDLE", 7_000, "B"],
    ["RAIL", 0],
    ["INSURANCE", 2_100],
  ]);
  expect(groups[0]?.lines.map(({ texts }) => texts)).toEqual([["3C"], ["12A, 12B"]]);
  expect(removableLineIds(order, order.services ?? [])).toEqual(["1", "2", "B", "6", "7"]);
});

const named = { firstName: "Ada", lastName: "Marsh" };
const contacts = { mainContact: { email: { address: "ada@example.com" } } };

test("people without a name are counted by type, adults come first, and infants belong to somebody", () => {
  const { passengers } = buildCartSummaryFromCart({
    data: {
      travelers: [
        { id: "1", passengerTypeCode: "CHD" },
        { id: "2", passengerTypeCode: "INF", name: named, accompanyingTravelerId: "3" },
        { id: "3", passengerTypeCode: "ADT", name: named },
        { id: "4", passengerTypeCode: "ADT" },
      ],
    },
  });
  expect(passengers.map(({ traveler, ordinal, adult }) => [traveler.id, ordinal, adult?.id])).toEqual([
    ["3", 1, undefined],
    ["4", 2, undefined],
    ["1", 1, undefined],
    ["2", 1, "3"],
  ]);
});

const itineraries = [
  { originLocationCode: "QVZ", destinationLocationCode: "LHR" },
  { originLocationCode: "LHR", destinationLocationCode: "QVZ" },
  { originLocationCode: "QVZ", destinationLocationCode: "CDG" },
];
const chosen = { airBound: { availabilityDetails: [] }, details: { segments: [] }, dictionaries: undefined };

test.each([
  [1, [], 0],
  [2, [0], 1],
  [3, [0, 1], 2],
  [3, [1], 0],
])("of %i directions with flights for %j, people are led to the first without", (count, indexes, missing) => {
  const summary = buildPendingCartSummary({
    entryRequest: { search: { itineraries: itineraries.slice(0, count) } },
    selectedAirBounds: new Map(indexes.map((index) => [index, chosen])),
  } as never);
  expect(summary.bounds).toHaveLength(count);
  expect(nextStep(summary, { hasExtras: false })).toEqual({ step: "flight", itineraryIndex: missing });
});

test.each([
  ["nobody has a name", [{}], contacts, false, "passengers"],
  ["nobody can be reached", [{ name: named }], {}, true, "passengers"],
  ["there are no extras", [{ name: named }], contacts, false, "extras or payment"],
  ["all is there", [{ name: named }], contacts, true, "payment"],
])("when %s, the way on leads there", (_, travelers, reached, hasExtras, step) => {
  const airOffers = [{ offerItems: [{ air: { bounds: [{}] } }] }];
  const summary = buildCartSummaryFromCart({ data: { travelers, airOffers, contacts: reached } } as never);
  expect(nextStep(summary, { hasExtras })).toEqual({ step });
});
