import type * as v from "valibot";
import { expect, test } from "vitest";
import { parseRecord } from "#/core/http/decoding";
import { writeRecord } from "#/core/records";
import { StaticDataResponse } from "#/travel/lists/countries_and_airlines";
import { BaggagePolicyResponse } from "./baggage_policies";
import { McpOffersResponse } from "./currency_offers";
import { FareAttributeResponse } from "./fare_attributes";
import { FareConditionsResponse, RawFareConditionsResponse } from "./fare_conditions";
import { InsuranceConfigResponse } from "./insurance_offers";
import { AddInsuranceResponse } from "./purchased_insurance";
import { orderLineCode } from "./service_codes";
import { CatalogueService, ServiceCatalogueResponse } from "./services_catalogue";
import { FrequentFlyerProgramListResponse } from "./titles_and_programmes";

test("a service of the catalogue reads limits from texts and is written with its plain keys", () => {
  const service = parseRecord(CatalogueService, {
    oncePerPassengerPerFlight: false,
    parameters: [{ minVal: "12", maxVal: "ten" }, { minVal: "" }],
  });
  expect(service).toMatchObject({ parameters: [{ minVal: 12, maxVal: undefined }, { minVal: undefined }] });
  expect(writeRecord(CatalogueService, { parameters: service.parameters })).toMatchObject({
    id: null,
    quantity: null,
    flightIds: null,
    oncePerPassengerPerFlight: null,
    parameters: [{ minVal: 12, maxVal: null }, {}],
  });
  expect(Object.keys(writeRecord(CatalogueService, {}) as object)).toHaveLength(8);
  expect(() => parseRecord(CatalogueService, { parameters: [{ minVal: 12 }] })).toThrow();
});

test.each<[v.GenericSchema, unknown, unknown]>([
  [
    ServiceCatalogueResponse,
    {
      data: {},
      dictionaries: {
        discount: { A: {} },
        currency: { GBP: {} },
        serviceCatalogue: { F: { categoryGroups: { MEALS: {}, X: 1 } } },
      },
    },
    {
      data: {},
      dictionaries: {
        discount: { A: {} },
        currency: { GBP: { name: null, decimalPlaces: null } },
        serviceCatalogue: { F: { categoryGroups: { MEALS: { combinedQuotaLimit: null } } } },
      },
    },
  ],
  [
    FareAttributeResponse,
    { data: { fareFamilies: { E: { code: "E" } } } },
    {
      errors: [],
      warnings: [],
      data: { fareFamilies: { E: { code: "E", characteristics: [], upsellComparisons: [] } } },
    },
  ],
  [FareConditionsResponse, { data: {} }, { data: { items: null }, dictionaries: null }],
  [
    RawFareConditionsResponse,
    { data: { items: [{ rawDescription: "x" }] } },
    { data: { items: [{ rawDescription: "x" }] } },
  ],
  [
    InsuranceConfigResponse,
    { data: { a: {} } },
    { data: { a: { id: null, nameKey: null, links: [], descriptionItemKeys: [], recommended: null } } },
  ],
  [
    AddInsuranceResponse,
    { data: {}, dictionaries: { country: { FR: "France" }, bookingStatus: {}, currency: { EUR: 1 } } },
    { data: {}, dictionaries: { country: { GB: null }, bookingStatus: {}, currency: {} } },
  ],
  [McpOffersResponse, { data: {}, dictionaries: { currency: {} } }, { data: {}, dictionaries: {} }],
  [StaticDataResponse, { data: { ANY: [1] }, errors: [] }, { data: { ANY: [1] }, errors: [] }],
  [
    FrequentFlyerProgramListResponse,
    { data: { airlines: [{ inputType: "Number" }, { inputType: "number" }] } },
    { data: { airlines: [{}, { inputType: "number" }] } },
  ],
])("record %#: what is read is written back by its table", (schema, answer, written) => {
  const write = (value: unknown) =>
    JSON.parse(JSON.stringify(writeRecord(schema, parseRecord(schema, value))));
  expect(write(answer)).toEqual(written);
  expect(write(written)).toEqual(written);
});

test.each<[v.GenericSchema, unknown]>([
  [StaticDataResponse, { data: [] }],
  [InsuranceConfigResponse, {}],
  [FareConditionsResponse, { data: { items: { flightIds: [] } } }],
  [BaggagePolicyResponse, { data: { freeCarryOnAllowance: { details: {} } } }],
])("record %#: a wrong type makes the answer unreadable", (schema, answer) => {
  expect(() => parseRecord(schema, answer)).toThrow();
});

test("only baggage outside of a bundle counts as extra baggage", () => {
  const descriptions = [
    { type: "longText", content: "x" },
    { type: "shortText", content: "XBAG" },
  ];
  expect([{ descriptions }, { descriptions, packServiceId: "1" }, {}].map(orderLineCode)).toEqual([
    "C0AA",
    "XBAG",
    "",
  ]);
});

test("baggage answers may have numbers as ids", () => {
  const { data } = parseRecord(BaggagePolicyResponse, {
    data: { freeCarryOnAllowance: [{ flightIds: [101] }] },
  });
  expect(data).toMatchObject({
    freeCarryOnAllowance: [{ flightIds: ["101"] }],
    freeCheckedBaggageAllowance: [],
  });
});
