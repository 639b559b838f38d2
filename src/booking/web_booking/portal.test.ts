import { beforeEach, expect, test, vi } from "vitest";
import { writeSecureValue } from "#/core/store/secure_store";
import { appNavigator } from "#/toolkit/navigator";
import { currentToast } from "#/toolkit/toaster";
import { CabinClass } from "#/travel/lists/cabins";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { customPortalBody, legacyPortalBody } from "./portal_page";
import {
  buildPortalParameters,
  type PortalBooking,
  type PortalMember,
  portalLanguageForLocale,
} from "./portal_parameters";
import { requestPortalRedirect } from "./portal_redirect";
import { requestRedirectorForRequest } from "./redirector_call";
import { openScheduleTimetable } from "./timetable";
import { openLegacyWebSearch } from "./web_search";

const oneWay: PortalBooking = {
  country: "gb",
  locale: "en_GB",
  visitorId: "42",
  tripType: "oneWay",
  passengers: ["ADT", "ADT", "CHD", "INF"],
  itineraries: [{ origin: "QVZ", destination: "LHR", date: "2027-03-02" }],
  cabin: CabinClass.businessSuite,
  isRedemption: false,
};

const member: PortalMember = {
  userId: "1234",
  token: "secret",
  hasCampaign: false,
  travelers: [
    { isPrimaryTraveler: true, name: { title: "Lord' Mayor", lastName: "Marsh" }, gender: "female" },
  ],
};

beforeEach(() => vi.useFakeTimers({ toFake: ["Date"], now: new Date(2027, 2, 1, 15) }));

test("a guest's search is sent with exactly these parameters", () => {
  expect(buildPortalParameters(oneWay)).toEqual({
    COUNTRY_SITE: "GB",
    LANGUAGE: "GB",
    RODEV: "",
    APPV: "",
    REQUEST_VERSION: "1",
    AMCVID_ECID: "42",
    TRIP_TYPE: "O",
    SO_SITE_ALPI_AUTOPREFIL: "FALSE",
    HAS_INFANT_1: "TRUE",
    TRAVELLER_TYPE_1: "ADT",
    TRAVELLER_TYPE_2: "ADT",
    TRAVELLER_TYPE_3: "CHD",
    B_LOCATION_1: "QVZ",
    E_LOCATION_1: "LHR",
    B_DATE_1: "202703020000",
    COMMERCIAL_FARE_FAMILY_1: "CFFFIRST",
    DATE_RANGE_QUALIFIER_1: "C",
    DATE_RANGE_QUALIFIER_2: "C",
    DATE_RANGE_VALUE_1: "1",
    DATE_RANGE_VALUE_2: "3",
    loggedin: "FALSE",
  });
});

test.each([
  ["2027-03-01", "1"],
  ["2027-03-02", "1"],
  ["2027-03-03", "2"],
  ["2027-03-04", "3"],
  ["2027-09-01", "3"],
])("for %s, other days are offered from %s days before", (date, days) => {
  const itineraries = [{ origin: "QVZ", destination: "LHR", date }];
  expect(buildPortalParameters({ ...oneWay, itineraries }).DATE_RANGE_VALUE_1).toBe(days);
});

test("several cities have a cabin of their own, and no days to choose from", () => {
  const sent = buildPortalParameters({ ...oneWay, tripType: "multiCity" });
  expect(sent).toMatchObject({ TRIP_TYPE: "M", CABIN: "F", DISPLAY_TYPE: "2", PRICING_TYPE: "O" });
  expect(Object.keys(sent).filter((name) => /FARE_FAMILY|DATE_RANGE/.test(name))).toEqual([]);
});

test("members pay with money or points, and nothing is sent that nobody knows", () => {
  const paid = buildPortalParameters({ ...oneWay, member });
  expect(paid).toMatchObject({
    loggedin: "TRUE",
    DIRECT_LOGIN: "YES",
    PAYMENT_TYPE: "CC1",
    IS_REDEMPTION: "FALSE",
    USER_ID: "1234",
    TITLE_1: "LORD MAYOR",
    GENDER_1: "F",
  });
  expect(Object.values(paid).filter((value) => value === "null" || value === "undefined")).toEqual([]);
  expect(Object.keys(paid).filter((name) => /FIRST_NAME|NATIONALITY|USER_TYPE|PASSWORD/.test(name))).toEqual(
    [],
  );
  const withPoints = buildPortalParameters({ ...oneWay, member, isRedemption: true });
  expect(withPoints).toMatchObject({
    IS_REDEMPTION: "TRUE",
    SO_SITE_AWARD_CONVERTER_MODE: "MILES",
    COMMERCIAL_FARE_FAMILY_1: "CFFFMILES",
  });
  expect(withPoints).not.toHaveProperty("DIRECT_LOGIN");
});

test.each([
  [729, "INF"],
  [730, "CHD"],
  [4379, "CHD"],
  [4380, "ADT"],
  [undefined, "ADT"],
])("somebody born %s days ago travels as %s", (days, type) => {
  const birth =
    days === undefined ? undefined : new Date(Date.UTC(2027, 2, 1 - days)).toISOString().slice(0, 10);
  const travelers = [...member.travelers, { dateOfBirth: birth }];
  expect(buildPortalParameters({ ...oneWay, member: { ...member, travelers } }).USER_TYPE_2).toBe(type);
});

test.each([
  ["en_GB", "GB"],
  ["zh_Hant", "TW"],
  ["zh_CN", "CN"],
  ["ko_KR", "KO"],
  ["de_DD", "DE"],
  ["en", ""],
])("the portal calls %s %s", (locale, language) => {
  expect(portalLanguageForLocale(locale)).toBe(language);
});

test("values of all kinds reach the portal as text", () => {
  const payload = { a: "x y&z", b: 1, c: [{ d: true }], e: null };
  expect(legacyPortalBody(payload)).toBe("a=x%20y%26z&b=1&c=%5B%7B%22d%22%3Atrue%7D%5D&e=null");
  expect([...new URLSearchParams(customPortalBody(payload))]).toEqual([
    ["a", "x y&z"],
    ["b", "1"],
    ["c", '[{"d":true}]'],
    ["e", "null"],
    ["SO_SITE_ENABLE_ERR_REDIRECT", "FALSE"],
    ["RODEV", ""],
  ]);
  expect(customPortalBody(payload)).toContain("x+y");
});

test.each([
  ["updatemobileibe", () => requestPortalRedirect(oneWay)],
  [
    "redirector/booking",
    () => requestRedirectorForRequest({} as never, undefined, new AbortController().signal),
  ],
])("an answer of %s that says nothing leads nowhere", async (path, ask) => {
  expect(await silentAnswersTaken(`*/${path}`, ask)).toEqual([]);
});

test.each(["PORTALNOWHERE", "PORTAL600040"])("a search that fails says so (%s)", async (promotionCode) => {
  const openPage = vi.spyOn(appNavigator, "open");
  await openLegacyWebSearch({
    ...oneWay,
    promotionCode,
    paysWithPoints: false,
    hasAlwaysOnDiscount: false,
  });
  expect(currentToast()?.message).toContain("error_try_again");
  expect(openPage).not.toHaveBeenCalled();
});

test("the timetable is asked with what the airline's pages want, values with '=' included", async () => {
  await writeSecureValue("1a", "enc_encryption", '{"result":"ENC=ab==&ENCT=2&broken"}');
  const openPage = vi.spyOn(appNavigator, "open").mockResolvedValue(undefined);
  await openScheduleTimetable({ tripType: "oneWay", origin: "QVZ", departure: "2027-03-02" });
  const args = openPage.mock.calls[0]?.[1] as { url: string } | undefined;
  expect(Object.fromEntries(new URL(args?.url ?? "").searchParams)).toMatchObject({
    EMBEDDED_TRANSACTION: "TimeTable",
    TRIP_TYPE: "o",
    B_LOCATION: "QVZ",
    B_DATE: "202703021200",
    ENC: "ab==",
    ENCT: "2",
  });
});
