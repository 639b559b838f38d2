import { beforeAll, expect, test } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import { findEmailError, findPhoneErrors } from "./contact_errors";
import { nameFilters } from "./entry_rules";

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      booking_pax_info_form_required: "required",
      booking_pax_info_form_invalid: "invalid",
      booking_pax_info_form_exceed_max_limit: "@length at most",
    },
  }),
);

test.each([
  ["ada-marie+flights@mail.example.com", undefined],
  ["o'neil_7@example.co", undefined],
  ['"ada marsh"@example.com', undefined],
  ["ada@[10.0.0.1]", undefined],
  ["", "required"],
  ["ada@example", "invalid"],
  ["ada.@example.com", "invalid"],
  ["ada@example.com, bob@example.com", "invalid"],
  [`${"a".repeat(78)}@example.com`, undefined],
  [`${"a".repeat(79)}@example.com`, "90 at most"],
])("the address %s is %s", (address, error) => {
  expect(findEmailError(address)).toBe(error);
});

test("a number without its country isn't in order", () => {
  expect(findPhoneErrors({ country: undefined, number: "1" })).toEqual({ country: "required" });
});

test.each([
  ["Jean-Luc", "Jean Luc"],
  ["D'Arcy", "D Arcy"],
  ["Dʼ\u2019Arcy", "D Arcy"],
  ["'t  St. Zoë2", "t St Zoe"],
  ["Maria Fernanda Guadalupe Concepcion", "Maria Fernanda Guadalupe Concepcion"],
  ["Жанна Zoë", "Жанна Zoe"],
  ["李娜2", "李娜"],
  ["ＴＡＮＡＫＡ So\ufb01a", "TANAKA Sofia"],
  [" -", ""],
])("on a ticket, %s is %s", (name, onTicket) => {
  expect(nameFilters.reduce((text, filter) => filter(text), name)).toBe(onTicket);
});
