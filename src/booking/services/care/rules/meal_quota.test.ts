import { expect, test } from "vitest";
import { CatalogueService, ServiceCatalogueResponse } from "#/booking/model/services_catalogue";
import { parseRecord } from "#/core/http/decoding";
import {
  isSpecialMealAvailable,
  mealQuota,
  mealQuotaLimit,
  mostPortions,
  type PassengerMeals,
  replacedMeal,
} from "./meal_quota";

const catalogue = parseRecord(ServiceCatalogueResponse, {
  data: {},
  dictionaries: {
    serviceCatalogue: {
      A: {
        services: { SOLD: { quotaLimit: 2 }, GONE: { quotaLimit: 0 }, EMPTY: {} },
        categories: { EYPOML: { quotaLimit: 3 } },
        categoryGroups: { MEALS: { combinedQuotaLimit: 2 } },
      },
      B: { categories: { EYPOML: { quotaLimit: 0 } } },
    },
  },
});

test.each([
  ["SOLD", "A", true, 2],
  ["GONE", "A", false, 0],
  ["EMPTY", "A", false, 0],
  ["UNKNOWN", "A", true, 1],
  ["SOLD", "B", true, 1],
  ["constructor", "A", true, 1],
])("a meal %s on flight %s is offered: %s, up to %s times", (code, flight, isOffered, limit) => {
  const meal = parseRecord(CatalogueService, {
    descriptions: [{ type: "shortText", content: code }],
    flightIds: [flight],
  });
  expect([isSpecialMealAvailable(catalogue, meal), mealQuotaLimit(catalogue, meal)]).toEqual([
    isOffered,
    limit,
  ]);
});

test.each([
  ["A", "EYPOML", 3],
  ["A", undefined, 2],
  ["B", "EYPOML", 1],
  ["C", undefined, 1],
])("on flight %s, somebody can have as many meals of %s as %s", (flight, category, quota) => {
  expect(mealQuota(flight, { catalogue, otherwise: 1, ...(category && { category }) })).toBe(quota);
});

const meals: PassengerMeals = { quota: 2, chosen: 2, hasNew: true, others: ["OLD"], agreed: "OLD" };

test.each<[string, Partial<PassengerMeals>, string | undefined]>([
  ["there is no room for both, and people have agreed", {}, "OLD"],
  ["there is room", { chosen: 1 }, undefined],
  ["they haven't agreed", { agreed: undefined }, undefined],
  ["they have taken back what was new", { hasNew: false }, undefined],
  ["it has gone already", { others: [] }, undefined],
])("when %s, the meal that gives way is %3$s", (_, changes, line) => {
  expect(replacedMeal({ ...meals, ...changes })).toBe(line);
});

test.each([
  ["its own limit", { quota: 5, chosen: 1 }, { count: 1, limit: 2, dishes: 1 }, 2],
  ["all other meals", { quota: 3, chosen: 1, agreed: undefined }, { count: 0, limit: 9, dishes: 1 }, 1],
  ["a meal that gives way", { quota: 2, chosen: 2 }, { count: 1, limit: 9, dishes: 2 }, 1],
  ["two dishes", { quota: 5, chosen: 2 }, { count: 0, limit: 9, dishes: 2 }, 0],
])("%s counts for how many portions there can be", (_, changes, dish, most) => {
  expect(mostPortions({ ...meals, ...changes }, dish)).toBe(most);
});
