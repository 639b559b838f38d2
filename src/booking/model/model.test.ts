import * as v from "valibot";
import { expect, test } from "vitest";
import { writeRecord } from "#/core/records";
import { setLocale } from "#/toolkit/translations";
import { formatBookingAmount } from "./amounts";
import { BookingDictionaries } from "./dictionaries";
import { BookingEntryRequest, withItineraryDate } from "./entry_request";
import {
  buildLightLoginFromProfile,
  buildLightLoginFromSavedTraveller,
  normaliseTravelerTitle,
} from "./known_travelers";
import { BookingOrder, OrderDetailsResponse } from "./order";
import { currencyDecimals } from "./order_facts";

test.each([
  ["en_GB", 123456, 2, "USD 1,234.56"],
  ["en_GB", 100000, 2, "USD 1,000.00"],
  ["en_GB", undefined, 2, "USD 0.00"],
  ["en_GB", 1234, 0, "USD 1,234"],
  ["en_GB", 1234567, 3, "USD 1,234.567"],
  ["de_DE", 123456, 2, "USD 1.234,56"],
])("in %s, %s with %s decimals reads %s", (locale, amount, decimals, expected) => {
  setLocale(locale);
  expect(formatBookingAmount(amount, decimals, { currency: "USD" })).toBe(expected);
});

test("an amount is converted, and rounded to a currency without decimals", () => {
  expect(formatBookingAmount(1000, 0, { amountDecimals: 2, exchangeRate: 3.55 })).toBe("36");
});

test("the first dictionary that knows a currency tells its decimals", () => {
  const yen = v.parse(BookingDictionaries, { currency: { JPY: { decimalPlaces: 0 } } });
  const dinar = v.parse(BookingDictionaries, {
    currency: { KWD: { decimalPlaces: 3 }, JPY: { decimalPlaces: 2 } },
  });
  expect([yen, undefined, dinar].map((known) => currencyDecimals("JPY", known, dinar))).toEqual([0, 2, 2]);
  // An answer may leave out what explains its currency.
  expect(["USD", "KRW", "KWD", ""].map((code) => currencyDecimals(code, yen, undefined))).toEqual([
    2, 0, 3, 0,
  ]);
  const dollar = v.parse(BookingDictionaries, { currency: { USD: { decimalPlaces: 2 } } });
  expect([dollar, dinar].map((known) => currencyDecimals(undefined, known))).toEqual([2, 0]);
});

test("an order is read and written as the engine wants it", () => {
  const order = v.parse(BookingOrder, { id: "A", travelers: [{ id: 7, passport: "none", gender: "male" }] });
  expect(order).toEqual({
    id: "A",
    travelers: [{ gender: "male" }],
    airBounds: [],
    specialServiceRequests: [],
  });
  expect(Object.keys(writeRecord(BookingOrder, order) as object)).toHaveLength(11);
  expect(writeRecord(OrderDetailsResponse, { data: order, dictionaries: {} })).toHaveProperty(
    "dictionary",
    {},
  );
  expect(v.safeParse(BookingOrder, { contacts: [] }).success).toBe(false);
});

test("an entry request keeps its days and its language, however they were written", () => {
  const read = v.parse(BookingEntryRequest, {
    search: { itineraries: [{ departureDate: "2026-03-07T23:30:00.000+09:00" }, { departureDate: "soon" }] },
    userConfig: { sessionLanguage: "zh_Hant" },
  });
  expect(read.search.itineraries?.map(({ departureDate }) => departureDate)).toEqual([
    "2026-03-07",
    undefined,
  ]);
  expect(read.userConfig?.sessionLanguage).toBe("zh-Hant");
  expect(withItineraryDate(read.search, "2026-04-01", 1).itineraries).toMatchObject([
    { departureDate: "2026-03-07" },
    { departureDate: "2026-04-01" },
  ]);
  expect(v.safeParse(BookingEntryRequest, {}).success).toBe(false);
});

test.each(["199001310000", "19900131"])(
  "what is known of travellers is filled in, and nothing else",
  (birthDate) => {
    const traveler = buildLightLoginFromProfile({ lastName: "Doe", birthDate, gender: "f" });
    expect(JSON.parse(JSON.stringify(traveler))).toEqual({
      name: { lastName: "Doe" },
      gender: "female",
      dateOfBirth: "1990-01-31",
      isPrimaryTraveler: true,
    });
    expect(
      buildLightLoginFromSavedTraveller({ firstName: "Kit", passportNumber: "" } as never).passport,
    ).toBeUndefined();
    expect(["Master.", "Lord' Mayor", "Mrs", null].map(normaliseTravelerTitle)).toEqual([
      "MSTR",
      "LORD MAYOR",
      "MRS",
      "",
    ]);
  },
);
