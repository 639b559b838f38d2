import { expect, test } from "vitest";
import { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import { OrderDetailsResponse } from "#/booking/model/order";
import { ServiceCatalogueResponse } from "#/booking/model/services_catalogue";
import { withoutLines } from "#/booking/shared/extras/changed_order";
import { parseRecord } from "#/core/http/decoding";
import { bundleTakers } from "./landing/rules/bundle_holders";
import { buildLandingSections, tilePrices } from "./landing/rules/landing_sections";
import { buildExtraSummary } from "./summary/rules/extra_summary";

const described = (content: string) => ({ descriptions: [{ type: "shortText", content }] });
const tile = (code: string, rest: object = {}) => ({ code, featureInExtraHighlight: false, ...rest });

const config = parseRecord(ExtraServiceConfigData, {
  categories: {
    SIN_MULTI_ATTRACTION: tile("SIN_MULTI_ATTRACTION"),
    AIRPORT_SERVICES: tile("AIRPORT_SERVICES", { displayPriority: 2 }),
    BAGGAGE: tile("BAGGAGE", { displayPriority: 1 }),
    VALUE_BUNDLE: tile("VALUE_BUNDLE", { displayPriority: 3 }),
    HIDDEN: { code: "HIDDEN" },
    SEAT: tile("SEAT", { displayPriority: 9 }),
    BALLOON_RIDE: tile("BALLOON_RIDE"),
  },
  services: {
    C0AA: { category: "BAGGAGE" },
    XBAG: { category: "BAGGAGE" },
    LOUG: { category: "AIRPORT_SERVICES" },
    FAST: { category: "AIRPORT_SERVICES" },
    SIN1: { category: "SIN_MULTI_ATTRACTION" },
    XBSS: { category: "VALUE_BUNDLE" },
    LOEL: { category: "PREMIUM_BUNDLE" },
    GONE: { category: "HIDDEN" },
    RIDE: { category: "BALLOON_RIDE" },
  },
});

const ways = [["A", "B"], ["C"]];

const sold = (code: string, flightIds: readonly string[], total: number, currencyCode = "JPY") => ({
  ...described(code),
  flightIds,
  prices: { unitPrices: [{ travelerIds: ["1"], prices: [{ total, currencyCode }] }] },
});

function tilesFor(services: readonly object[], order: object = {}, dictionaries: object = {}) {
  const catalogue = parseRecord(ServiceCatalogueResponse, {
    data: { services },
    dictionaries: { currency: { KWD: { decimalPlaces: 3 }, JPY: { decimalPlaces: 0 } } },
  });
  const facts = {
    catalogue,
    config,
    order: parseRecord(OrderDetailsResponse, { data: order, dictionaries }),
    pageConfig: {} as never,
  };
  const sections = buildLandingSections(facts, tilePrices(facts, ways));
  return sections.flatMap(({ cards }) =>
    cards.map((card) => `${card.categoryCode} ${card.selectedCount || card.priceText}`),
  );
}

test("each category has one tile, with its lowest price in a currency of its own", () => {
  const services = [
    sold("SIN1", ["C"], 41500, "KWD"),
    sold("LOUG", ["A"], 6000),
    sold("FAST", ["A"], 5000),
    sold("XBAG", ["A", "B"], 1500),
    { flightIds: ["A"] },
    sold("GONE", ["A"], 100),
  ];
  expect(tilesFor(services)).toEqual([
    "BAGGAGE JPY 1,500",
    "AIRPORT_SERVICES JPY 5,000",
    "SIN_MULTI_ATTRACTION KWD 41.500",
  ]);
});

test.each([
  ["baggage for one flight of two", sold("XBAG", ["A"], 1500), []],
  ["a bundle for one flight of two", sold("XBSS", ["A"], 3500), []],
  ["a bundle for the whole way back", sold("XBSS", ["C"], 3500), ["VALUE_BUNDLE JPY 3,500"]],
  [
    "a bundle for both flights out",
    [sold("XBSS", ["A"], 3500), sold("XBSS", ["B"], 4500)],
    ["VALUE_BUNDLE JPY 8,000"],
  ],
  [
    "a bundle with two offers for a flight, of which its page takes the first",
    [sold("XBSS", ["C"], 3500), sold("XBSS", ["C"], 2500)],
    ["VALUE_BUNDLE JPY 3,500"],
  ],
  [
    "a bundle for a flight out and the whole way back",
    [sold("XBSS", ["A"], 3500), sold("XBSS", ["C"], 4500)],
    ["VALUE_BUNDLE JPY 4,500"],
  ],
])("%s", (_, services, tiles) => {
  expect(tilesFor([services].flat())).toEqual(tiles);
});

test.each([
  ["somebody else's", ["XX", "YY"], []],
  ["partly the airline's own", ["XX", "ZQ"], ["SEAT undefined"]],
])("on flights that are %s, with a kind of extras that has no page yet", (_, airlines, tiles) => {
  const flights = airlines.map((airlineCode, place) => [
    `F${place}`,
    { flightDesignator: { operating: { airlineCode } } },
  ]);
  const order = { airBounds: [{ flights: flights.map(([id]) => ({ id })) }] };
  const dictionaries = { flight: Object.fromEntries(flights) };
  expect(tilesFor([sold("RIDE", ["F0"], 900)], order, dictionaries)).toEqual(tiles);
});

test("extras whose price the airline leaves out aren't free", () => {
  const prices = { unitPrices: [{ travelerIds: ["1"], prices: [{ currencyCode: "JPY" }] }] };
  const services = [
    sold("LOUG", ["A"], 0),
    { ...sold("SIN1", ["C"], 0), prices },
    { ...sold("XBSS", ["C"], 0), prices },
  ];
  expect(tilesFor(services)).toEqual([
    "AIRPORT_SERVICES ",
    "VALUE_BUNDLE undefined",
    "SIN_MULTI_ATTRACTION undefined",
  ]);
});

test("what came with a bundle counts for its tile, but not as extra baggage", () => {
  const services = ["XBAG", "LOUG"].map((code) => ({ ...described(code), packServiceId: "pack" }));
  expect(tilesFor([sold("XBAG", ["A", "B"], 1500), sold("LOUG", ["A"], 6000)], { services })).toEqual([
    "BAGGAGE JPY 1,500",
    "AIRPORT_SERVICES 1",
  ]);
});

test.each([
  ["somebody else has another bundle", { 1: "LOEL" }, { excludedPaxIds: ["1"], replacesBundle: false }],
  ["everybody has another one", { 1: "LOEL", 2: "LOEL" }, { excludedPaxIds: [], replacesBundle: true }],
  ["one of them has this one", { 1: "XBSS", 2: "LOEL" }, { excludedPaxIds: ["2"], replacesBundle: false }],
  ["nobody has any", {}, { excludedPaxIds: [], replacesBundle: false }],
])("a bundle when %s", (_, held, takers) => {
  const { data } = parseRecord(OrderDetailsResponse, {
    data: {
      travelers: [{ id: "1" }, { id: "2" }, { id: "3", passengerTypeCode: "INF" }],
      services: Object.entries(held).map(([travelerId, code]) => ({ travelerId, ...described(code) })),
    },
  });
  expect(bundleTakers("VALUE_BUNDLE", data, config)).toEqual(takers);
});

test("a removed bundle takes its parts and its seat along", () => {
  const order = parseRecord(OrderDetailsResponse, {
    data: {
      services: [
        { id: "pack", packDetails: { subServiceIds: ["named"], selectedSeatId: "3A" } },
        { id: "named" },
        { id: "naming", packServiceId: "pack" },
        { id: "other" },
      ],
      seats: [{ id: "1A", seatSelections: [{ packServiceId: "pack" }] }, { id: "2A" }, { id: "3A" }],
    },
  });
  const { services, seats } = withoutLines(order, ["pack"])?.data ?? {};
  expect([...(services ?? []), ...(seats ?? [])].map(({ id }) => id)).toEqual(["other", "2A"]);
});

test("the summary gives everybody their own seat, counts portions, and tells bundles without their parts", () => {
  const name = (firstName: string) => ({ name: { firstName, lastName: "Marsh" } });
  const portion = { travelerId: "1", flightIds: ["A"], quantity: 1, ...described("EYCH") };
  const order = parseRecord(OrderDetailsResponse, {
    data: {
      travelers: [
        { id: "1", ...name("Ada") },
        { id: "2", ...name("Ben") },
      ],
      seats: [
        {
          flightId: "A",
          prices: { totalPrice: { original: { amount: 50 }, discount: { amount: 40 } } },
          seatSelections: [
            { travelerId: "1", seatNumber: "1A" },
            { travelerId: "2", seatNumber: "1B" },
          ],
        },
      ],
      services: [portion, portion, { ...portion, packServiceId: "pack" }],
    },
  });
  const summary = buildExtraSummary({
    order,
    config: parseRecord(ExtraServiceConfigData, {
      services: { EYCH: { category: "EYPOML" } },
      categories: { EYPOML: { code: "EYPOML" } },
    }),
    insurances: [],
    commission: 0,
    formatAmount: String,
  });
  const told = summary.map(({ categoryCode, priceText, passengers }) => [
    categoryCode,
    priceText,
    ...passengers.flatMap(({ initials, flightLines }) =>
      flightLines.map(({ detail, services }) => `${initials} ${detail}${services}`),
    ),
  ]);
  expect(told).toEqual([
    ["SEAT", "40", "AM (1A - )", "BM (1B - )"],
    ["EYPOML", "booking_free_charge", "AM 2 x EYCH"],
  ]);
});
