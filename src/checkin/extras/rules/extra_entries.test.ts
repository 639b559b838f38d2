import { expect, test } from "vitest";
import { setLocale } from "#/toolkit/translations";
import { loungeCostText } from "./extra_entries";

test.each([
  ["GBP", "48.00", "GBP 96.00"],
  ["KWD", "18.000", "KWD 36.000"],
  ["JPY", "9000", "JPY 18,000"],
])("two lounges in %s are added up with that currency's decimal places", (currency, amount, shown) => {
  setLocale("en_GB");
  const price = { currency, amount };
  const items = ["a", "b"].map((itemId) => ({ itemId, itemType: "LOUG", price }));
  expect(loungeCostText({ services: { price, flights: [{ items }] } })).toBe(shown);
});
