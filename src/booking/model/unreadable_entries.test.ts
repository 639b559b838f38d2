import type * as v from "valibot";
import { expect, test } from "vitest";
import { parseRecord } from "#/core/http/decoding";
import { BaggagePolicyResponse } from "./baggage_policies";
import { BookingSeatMapResponse } from "./booking_seat_map";
import { CartResponse } from "./cart";
import { McpOffersResponse } from "./currency_offers";
import { ExtraServiceConfigResponse } from "./extra_service_config";
import { FareAttributeResponse } from "./fare_attributes";
import { FareConditionsResponse } from "./fare_conditions";
import { FlightSearchResponse } from "./flight_search_response";
import { InsuranceConfigResponse, InsuranceOffersResponse } from "./insurance_offers";
import { OrderDetailsResponse } from "./order";
import { RulesetDictionaryResponse } from "./ruleset_dictionary";
import { ServiceCatalogueResponse } from "./services_catalogue";
import { FrequentFlyerProgramListResponse, PassengerTitleListResponse } from "./titles_and_programmes";

type Entries = readonly object[] | Readonly<Record<string, object>>;

const together = (one: Entries, other: Entries): Entries =>
  Array.isArray(one) && Array.isArray(other) ? [...one, ...other] : { ...one, ...other };

const bound = (id: string, more?: object) => ({ boundDetails: { segments: [{ flightId: id }] }, ...more });

test.each<[string, v.GenericSchema, (entries: Entries) => object, good: Entries, wrong: Entries]>([
  ["service", ServiceCatalogueResponse, (services) => ({ data: { services } }), [{ id: "A" }], [{ id: 5 }]],
  [
    "service for somebody unknown",
    ServiceCatalogueResponse,
    (services) => ({ data: { services } }),
    [{ travelerIds: ["TRV-1"] }],
    [{ travelerIds: ["TRV-1", 2] }],
  ],
  [
    "price of a service",
    ServiceCatalogueResponse,
    (services) => ({ data: { services } }),
    [{ id: "A" }],
    [{ id: "B", prices: { unitPrices: [{ prices: [{ total: "1" }, { total: 2 }] }] } }],
  ],
  [
    "category of extras",
    ExtraServiceConfigResponse,
    (categories) => ({ data: { categories } }),
    { SEAT: { code: "SEAT" } },
    { MEAL: { displayPriority: "first" } },
  ],
  ["insurance", InsuranceOffersResponse, (items) => ({ data: { items } }), [{ id: "A" }], [{ id: 5 }]],
  ["insurance's texts", InsuranceConfigResponse, (data) => ({ data }), { A: {} }, { B: { links: 1 }, C: [] }],
  ["currency", McpOffersResponse, (offers) => ({ data: { offers } }), [{ currencyCode: "EUR" }], [[]]],
  ["title", PassengerTitleListResponse, (titles) => ({ data: { titles } }), [{ code: "MR" }], [{ code: 1 }]],
  [
    "programme",
    FrequentFlyerProgramListResponse,
    (airlines) => ({ data: { airlines } }),
    [{ airlineCode: "ZQ" }],
    [{ airlineCode: 5 }],
  ],
  [
    "fare family",
    FareAttributeResponse,
    (fareFamilies) => ({ data: { fareFamilies } }),
    { ECOFLEX: { code: "E" } },
    { ECOLITE: { code: 7 } },
  ],
  [
    "rule of the engine",
    RulesetDictionaryResponse,
    (rulesets) => ({ data: { rulesets } }),
    { A: { name: "a" } },
    { B: { name: 1 } },
  ],
  [
    "allowance",
    BaggagePolicyResponse,
    (freeCarryOnAllowance) => ({ data: { freeCarryOnAllowance } }),
    [{ travelerIds: ["1"] }],
    [{ travelerIds: ["2"], details: { quantity: "two" } }],
  ],
  [
    "journey",
    FlightSearchResponse,
    (airBoundGroups) => ({ data: { airBoundGroups } }),
    [bound("A", { airBounds: [{ airBoundId: "1" }] })],
    [{ boundDetails: 5 }],
  ],
  [
    "fare",
    FlightSearchResponse,
    (airBounds) => ({ data: { airBoundGroups: [bound("A", { airBounds })] } }),
    [{ airBoundId: "1" }],
    [{ airBoundId: "2", availabilityDetails: [{ seatLeft: "9" }] }],
  ],
  [
    "name of a place",
    FlightSearchResponse,
    (location) => ({ data: {}, dictionaries: { location } }),
    { LHR: { cityName: "London" } },
    { QVZ: { cityName: 1 } },
  ],
])("a wrong %s costs only itself", (_, schema, answer, good, wrong) => {
  expect(parseRecord(schema, answer(together(good, wrong)))).toEqual(parseRecord(schema, answer(good)));
});

test("flights of which nobody could say when they leave aren't offered; if there are no others, the search has failed", () => {
  const search = (...ids: string[]) =>
    parseRecord(FlightSearchResponse, {
      data: { airBoundGroups: ids.map((id) => bound(id)) },
      dictionaries: { flight: { A: { duration: 60 }, B: { duration: "an hour" } } },
    }).data.airBoundGroups.map(({ boundDetails }) => boundDetails?.segments[0]?.flightId);
  expect(search("A", "B")).toEqual(["A"]);
  expect(() => search("B")).toThrow();
  const unreadable = { data: { airBoundGroups: [{ boundDetails: 5 }] } };
  expect(() => parseRecord(FlightSearchResponse, unreadable)).toThrow();
});

test("a wrong seat leaves its place empty", () => {
  const [first, second] = [
    { type: "seat", seatNumber: "1A" },
    { type: "seat", seatNumber: 2 },
  ];
  const seatmap = { decks: [{ layouts: { maps: [[first, second, first]] } }] };
  expect(parseRecord(BookingSeatMapResponse, { data: { seatmap } }).data).toMatchObject({
    seatmap: { decks: [{ layouts: { maps: [[first, {}, first]] } }] },
  });
});

test.each<[string, v.GenericSchema, object]>([
  ["traveller of the cart", CartResponse, { travelers: [{ id: "1" }, null] }],
  ["flight of the cart", CartResponse, { airOffers: [{ offerItems: [{ air: { bounds: [1] } }] }] }],
  ["service of an order", OrderDetailsResponse, { services: [{ id: "1" }, { price: { total: "9" } }] }],
  ["somebody's service", OrderDetailsResponse, { services: [{ flightIds: ["A", 2] }] }],
  ["seat of an order", OrderDetailsResponse, { seats: [{ seatSelections: [{ seatNumber: 1 }] }] }],
  ["insurance of an order", OrderDetailsResponse, { insurances: [{}, 1] }],
  ["condition of a fare", FareConditionsResponse, { items: [{ details: [{ descriptionCode: 1 }] }] }],
])("with a wrong %s, nobody knows the whole", (_, schema, data) => {
  expect(() => parseRecord(schema, { data })).toThrow();
});
