import { beforeAll, expect, test } from "vitest";
import { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { isSameBaggage } from "#/booking/shared/extras/same_service";
import { parseRecord } from "#/core/http/decoding";
import { setTranslations } from "#/toolkit/translations";
import { carryOnKilograms, carryOnText, checkedBaggageText } from "./free_baggage";
import { weightSteps } from "./weights";

const baggage = (minVal: number | undefined, maxVal: number | undefined): CatalogueService =>
  ({
    descriptions: [{ type: "shortText", content: "XBAG" }],
    parameters: [{ code: "WVAL", minVal, maxVal }],
  }) as CatalogueService;

test.each<[string, readonly [number | undefined, number | undefined][], readonly number[]]>([
  [
    "in steps of five",
    [
      [1, 5],
      [6, 10],
      [11, 15],
    ],
    [5, 10, 15],
  ],
  [
    "with a most between two steps",
    [
      [1, 5],
      [6, 10],
      [11, 13],
    ],
    [5, 10, 13],
  ],
  [
    "with a gap",
    [
      [1, 5],
      [16, 20],
    ],
    [5, 20],
  ],
  [
    "for wide ranges",
    [
      [undefined, 10],
      [11, 23],
    ],
    [10, 23],
  ],
  [
    "for single kilograms",
    [
      [4, 4],
      [5, 5],
      [6, 6],
      [7, 7],
    ],
    [5, 7],
  ],
  ["without a weight", [[1, undefined]], []],
])("weights sold %s lead only to what can be bought", (_, ranges, kilograms) => {
  const services = ranges.map(([from, to]) => baggage(from, to));
  expect(weightSteps(services).map((step) => step.kilograms)).toEqual(kilograms);
});

test.each([
  [["20KG"], true],
  [["18KG"], true],
  [["25KG"], false],
  [[], false],
])("a line of %j is the service for 16 to 20 kg: %s", (values, isSame) => {
  const line = {
    descriptions: [{ type: "shortText", content: "XBAG" }],
    parameters: values.map((value) => ({ code: "WVAL", value })),
  };
  expect(isSameBaggage(line as Parameters<typeof isSameBaggage>[0], baggage(16, 20))).toBe(isSame);
});

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      not_included_in_fare: "not included",
      booking_baggage_policy_type_plural_piece: "@number pieces",
      booking_baggage_policy_type_plural_weight: "@number",
      booking_baggage_policy_unit_kilogram: "kg",
    },
  }),
);

const ada = { travelerId: "Ada", flightIds: ["A", "B"] };

const allowance = (details: object) =>
  parseRecord(BaggagePolicyResponse, {
    data: Object.fromEntries(
      ["freeCheckedBaggageAllowance", "freeCarryOnAllowance"].map((kind) => [
        kind,
        [{ flightIds: ["A"], travelerIds: ["Ada"], details }],
      ]),
    ),
  });

test.each([
  [{ type: "piece", quantity: 2 }, "2 pieces"],
  [{ type: "weight", quantity: 30, weightUnit: "kilogram" }, "30kg"],
  [{ type: "piece", quantity: 0 }, "not included"],
  [{ type: "piece" }, undefined],
])("free checked baggage of %j reads %s", (details, text) => {
  expect(checkedBaggageText(allowance(details), ada)).toBe(text);
});

const limit = (type: string, unit: string, value: string) => ({ type, unit, value });

test.each([
  [
    [
      limit("weight", "pound", "15"),
      limit("weight", "kilogram", "7"),
      limit("size", "inch", "22"),
      limit("size", "centimeter", "56"),
    ],
    "7kg (15lbs 7kg/22in. 56cm max)",
  ],
  [[limit("weight", "kilogram", "7"), limit("size", "centimeter", "56")], "7kg (7kg/56cm max)"],
  [[limit("weight", "kilogram", "7")], "7kg"],
  [[limit("weight", "pound", "15")], "not included"],
])("carry-on limits %# read %s", (policyDetails, text) => {
  expect(carryOnText(allowance({ baggageCharacteristics: [{ policyDetails }] }), ada)).toBe(text);
});

test("an allowance that can't be read isn't none", () => {
  const [unreadable, nobodys] = [allowance({ quantity: "two" }), allowance({})].map((policies) => [
    checkedBaggageText(policies, { ...ada, travelerId: "Ben" }),
    carryOnText(policies, { ...ada, travelerId: "Ben" }),
    carryOnKilograms(policies, "B"),
  ]);
  expect(unreadable).toEqual([undefined, undefined, undefined]);
  expect(nobodys).toEqual([undefined, "not included", "0"]);
});
