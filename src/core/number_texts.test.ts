import { expect, test } from "vitest";
import { setLocale } from "#/toolkit/translations";
import { formatAmountText } from "./number_texts";

test.each([
  ["en_GB", "5019.00", "5,019.00"],
  ["en_GB", "1234500", "1,234,500"],
  ["en_GB", "-2500", "-2,500"],
  ["en_GB", "+1250", "1,250"],
  ["en_GB", "-0.5", "-0.5"],
  ["en_GB", "1,234.50", "1,234.50"],
  ["en_GB", "", ""],
  ["fr_FR", "5019.000", "5\u202f019,000"],
])("in %s, the amount %j reads %j", (locale, amount, shown) => {
  setLocale(locale);
  expect(formatAmountText(amount)).toBe(shown);
});
