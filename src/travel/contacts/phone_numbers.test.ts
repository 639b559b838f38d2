import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { emptyPages, startAt } from "#/toolkit/testing";
import type { PhoneValues } from "./dialled_number";
import { DiallingCodes } from "./dialling_codes";

const countries = [
  { alpha2Code: "GG", dialingCode: "44" },
  { alpha2Code: "FR", dialingCode: "33" },
  { alpha2Code: "GB", dialingCode: "44" },
  { alpha2Code: "HU", dialingCode: "36" },
  { alpha2Code: "IT", dialingCode: "39" },
  { alpha2Code: "RU", dialingCode: "7" },
  { alpha2Code: "US", dialingCode: "1" },
  { alpha2Code: "VC", dialingCode: "1784" },
];
const codes = new DiallingCodes(countries, []);

const typed = (text: string, before: PhoneValues) =>
  [...text].reduce((phone, sign) => codes.readNumber(phone.number + sign, phone), before);

test.each([
  ["FR", "+447700900123", "GB", "7700900123"],
  ["FR", "+4407700900123", "GB", "7700900123"],
  ["FR", "00447700900123", "GB", "7700900123"],
  [undefined, "+17844571234", "VC", "4571234"],
  ["VC", "+12025550123", "US", "2025550123"],
  ["FR", "0612345678", "FR", "612345678"],
  ["HU", "06201234567", "HU", "201234567"],
  ["IT", "0669812345", "IT", "0669812345"],
  ["US", "12025550123", "US", "2025550123"],
  ["RU", "89161234567", "RU", "9161234567"],
  ["RU", "8123456789", "RU", "8123456789"],
  [undefined, "0612345678", undefined, "0612345678"],
  ["FR", "+999123", "FR", "+999123"],
])("with %s chosen, %s is a number of %s, typed or pasted: %s", (chosen, text, place, number) => {
  const before = { country: countries.find(({ alpha2Code }) => alpha2Code === chosen), number: "" };
  for (const phone of [typed(text, before), codes.readNumber(text, before), { ...before, number: text }]) {
    const dialled = codes.dialled(phone);
    expect([dialled.country?.alpha2Code, dialled.number]).toEqual([place, number]);
  }
});

test.each(["+44", "0044"])("%s before an old number stays until people leave the field", (code) => {
  const old = { country: countries.find(({ alpha2Code }) => alpha2Code === "FR"), number: "7700900142" };
  const phone = [...code].reduce(
    (before, sign, place) =>
      codes.readNumber(before.number.slice(0, place) + sign + before.number.slice(place), before),
    old as PhoneValues,
  );
  expect(phone).toEqual({ ...old, number: `${code}7700900142` });
  expect(codes.dialled(phone)).toEqual({ country: countries[2], number: "7700900142" });
});

test("a search for a dialling code begins with the largest country that has it", async () => {
  const algeria = { name: "Algeria", alpha2Code: "DZ", dialingCode: "213" };
  const canada = { name: "Canada", alpha2Code: "CA", dialingCode: "1" };
  const others = countries.map((country) => ({ ...country, name: country.alpha2Code }));
  await startAt("/start", emptyPages("/start"));
  void new DiallingCodes([algeria, canada, ...others], []).pick(undefined, {
    title: "Code",
    searchLabel: "Search",
  });
  await page.getByRole("textbox", { name: "Search" }).fill("+1");
  await expect.element(page.getByRole("button", { name: "Algeria" })).not.toBeInTheDocument();
  const found = page.getByRole("button", { name: "(+" });
  await expect
    .poll(() => found.elements().map((each) => each.textContent))
    .toEqual(["US (+1)", "Canada (+1)", "VC (+1784)"]);
});
