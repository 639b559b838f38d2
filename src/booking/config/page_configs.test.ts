import { beforeAll, expect, test } from "vitest";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { parseRecord } from "#/core/http/decoding";
import { writeRecord } from "#/core/records";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import { pageBanners } from "./banners";
import { ExtraServicePageConfig } from "./extra_service_page_config";
import { FlightSelectionPageConfig } from "./flight_selection_page_config";
import { confirmationLoadingScreen, loadingScreen } from "./loading_screens";
import {
  fetchCartSummaryPageConfig,
  fetchConfirmationPageConfig,
  fetchExtraServicePageConfig,
  fetchFlightSelectionPageConfig,
  fetchPassengerPageConfig,
  fetchPaymentPageConfig,
  fetchTripSummaryPageConfig,
} from "./page_config_calls";
import { PlaceholderContentConfig } from "./page_sections";
import { apisMode, PassengerPageConfig } from "./passenger_page_config";
import { PaymentPageConfigResponse, paymentCartIconShown } from "./payment_page_config";
import { offeredSearchChanges, offersFareComparison, opensCalendarMatrixFirst } from "./search_rules";

const fetches = {
  "flight-selection": fetchFlightSelectionPageConfig,
  passenger: fetchPassengerPageConfig,
  "trip-summary": fetchTripSummaryPageConfig,
  payment: fetchPaymentPageConfig,
  "extra-service": fetchExtraServicePageConfig,
  confirmation: fetchConfirmationPageConfig,
  "cart-summary": fetchCartSummaryPageConfig,
};

const service = getBookingApiService();
const flightSelection = (config: object) => parseRecord(FlightSelectionPageConfig, config);

beforeAll(() => setTranslations("booking", { en_GB: { wait: "Please wait", soon: "Soon" } }));

test.each(Object.entries(fetches))(
  "the configuration of %s is read, or fails as a whole",
  async (page, fetch) => {
    expect((await fetch(service))?.data).toBeDefined();
    await desk.switch({ pageConfigurations: "without data" });
    expect((await fetch(service))?.data).toBeUndefined();
    await desk.switch({ pageConfigurations: "of a wrong type" });
    await expect(fetch(service)).rejects.toMatchObject({ tag: "format" });
    expect((await desk.log())[0]?.path).toMatch(new RegExp(`/config/booking/pages/${page}$`));
  },
);

test("a switch holds from the next fetch on, and a mistyped one ends in one clear error", async () => {
  const changes = async () =>
    offeredSearchChanges((await fetchFlightSelectionPageConfig(service))?.data, "QVZ", "LHR");
  const arrange = (isEnabled: unknown) =>
    desk.arrange({ path: "*/flight-selection", body: { data: { modifySearchPanel: { isEnabled } } } });
  await arrange(false);
  expect(await changes()).toBeUndefined();
  await arrange(true);
  expect(await changes()).toMatchObject({ route: false, promotionCode: "hidden" });
  await arrange("true");
  await expect(changes()).rejects.toMatchObject({
    tag: "format",
    message: expect.stringContaining("isEnabled"),
  });
});

const loader = (content?: object) => ({ attributes: { loader: content } });

test.each([
  [{ shouldDisplay: true, attributes: { title: "wait", image: "u" } }, "Please wait", "Please wait"],
  [{ attributes: { title: "wait" } }, undefined, "Please wait"],
  [{ shouldDisplay: false, attributes: { title: "wait" } }, undefined, ""],
  [{ shouldDisplay: true }, undefined, ""],
  [undefined, undefined, ""],
])("the loading screen of %j", (content, title, titleOfConfirmation) => {
  expect(loadingScreen(loader(content))?.title).toBe(title);
  const config = parseRecord(PaymentPageConfigResponse, { data: { confirmationPage: loader(content) } });
  expect(confirmationLoadingScreen(config).title).toBe(titleOfConfirmation);
});

test.each([
  [true, [{ url: "a" }, { url: "b" }], 2],
  [true, [{ url: "a" }, { url: "" }], 0],
  [true, [], 0],
  [null, [{ url: "a" }], 0],
])("with shouldDisplay %s, %j are %i banners", (shouldDisplay, contents, count) => {
  const config = parseRecord(PlaceholderContentConfig, {
    shouldDisplay,
    attributes: { top: { attributes: { contents } } },
  });
  expect(pageBanners(config, "top")).toHaveLength(count);
  expect(pageBanners(config, "bottom")).toEqual([]);
});

test("passengers are offered by type and route", () => {
  const paxTypes = [
    { type: "ADT", shouldDisplay: true, attributes: {} },
    { type: "C15", shouldDisplay: true, attributes: { airportCodes: ["LHR"] } },
    { type: "CHD", shouldDisplay: true },
    { type: "INF", shouldDisplay: false, attributes: {} },
    { type: "XYZ", shouldDisplay: true, attributes: {} },
  ];
  const inputFields = {
    passenger: { isEditable: true, attributes: { paxTypes } },
    promoCode: { shouldDisplay: true },
  };
  const config = flightSelection({ modifySearchPanel: { isEnabled: true, inputFields } });
  const types = (destination: string) => offeredSearchChanges(config, "QVZ", destination)?.passengerTypes;
  expect([types("LHR"), types("CDG")]).toEqual([["ADT", "C15"], ["ADT"]]);
  expect(offeredSearchChanges(config, "QVZ", "CDG")?.promotionCode).toBe("fixed");
});

test("fares can be compared unless that is switched off, from two families on", () => {
  const offers = (config: object, families: number) =>
    offersFareComparison(flightSelection(config), families);
  expect(offers({}, 2)).toBe(true);
  expect(offers({ compareFareFeature: {} }, 1)).toBe(false);
  expect(offers({ compareFareFeature: { isEnabled: false } }, 5)).toBe(false);
});

test("the calendar matrix comes first once, for flexible dates", () => {
  const config = flightSelection({ grid7x7CalendarMatrix: { isEnabled: true } });
  const opens = (isFlexibleDate: boolean, calendarMatrixShown: boolean) =>
    opensCalendarMatrixFirst(config, {
      entryRequest: { search: { extraProperties: { isFlexibleDate } } },
      calendarMatrixShown,
    });
  expect([opens(true, false), opens(true, true), opens(false, false)]).toEqual([true, false, false]);
});

test("who is how old, and whether documents are asked for", () => {
  const read = (config: object) => parseRecord(PassengerPageConfig, config);
  const dob = { CHD: { from: "2012-01-10T00:00:00.000Z", to: "soon" }, INF: null };
  const { passengerPage } = read({ passengerPage: { inputFields: { dob } } });
  expect(Object.entries(passengerPage?.inputFields?.dob ?? {})).toEqual([
    ["CHD", { from: "2012-01-10" }],
    ["INF", undefined],
  ]);
  const mode = (name: string) => apisMode(read({ apisSection: { attributes: { mode: name } } }));
  expect(["hidden", "mandatory", "Mandatory"].map(mode)).toEqual(["hidden", "mandatory", "optional"]);
  expect(apisMode(undefined)).toBe("optional");
});

test("unused sections and notes of the payment configuration must be in order, too", () => {
  const read = (answer: object) => parseRecord(PaymentPageConfigResponse, answer);
  expect(paymentCartIconShown(read({ data: { header: { attributes: { shoppingCartIcon: {} } } } }))).toBe(
    false,
  );
  for (const wrong of [
    { data: { localisation: { en: 1 } } },
    { data: { placeholderContent: { attributes: [] } } },
    { debug: { adminRules: { rulesets: { isApplied: "yes" } } } },
  ]) {
    expect(() => read(wrong)).toThrow();
  }
});

test("a document is written with all its keys", () => {
  const written = writeRecord(ExtraServicePageConfig, { extraServices: { attributes: {} } }) as object;
  expect(Object.keys(written)).toHaveLength(12);
  expect(written).toMatchObject({ extraServices: { attributes: {} }, header: null });
});
