import { observer } from "mobx-react-lite";
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import {
  AppConfigProvider,
  AppConfigProviderState,
  applyMainConfig,
} from "#/core/config/app_config_provider";
import { ConfigAddresses } from "#/core/config/config_addresses";
import { loadStoredStylingAndTexts } from "#/core/config/stored_values";
import { createServiceClient } from "#/core/http/api_services";
import {
  hasLocalKey,
  loadLocalSettings,
  readLocalString,
  removeLocalKey,
  writeLocalString,
} from "#/core/store/local_settings";
import { translate } from "#/toolkit/translations";
import { fetchOndAirports } from "#/travel/airports/airport_calls";
import {
  loadMissingStaticLists,
  readBookingAirlines,
  readBookingCountries,
} from "#/travel/lists/countries_and_airlines";
import { desk } from "#standin/core/desk_client";
import { loadBookingTranslations, setTranslationKeysShown } from "./booking_texts";
import {
  loadBookingStaticData,
  loadFareAttributes,
  loadFrequentFlyerProgrammes,
  loadPassengerTitles,
  readFareAttributes,
  readFrequentFlyerProgrammes,
  readPassengerTitles,
} from "./kept_lists";
import { loadRulesetDictionary } from "./rulesets";

const keys = [
  "dsp_static_data",
  "dsp_static_pax_titles",
  "dsp_static_frequent_flyers",
  "dsp_static_fare_attribute",
  "translation_booking",
];

const readers = {
  readBookingCountries,
  readBookingAirlines,
  readPassengerTitles,
  readFrequentFlyerProgrammes,
  readFareAttributes: () => Object.keys(readFareAttributes().fareFamilies ?? {}),
};

/** What the entry of a booking loads, all at once. */
async function startBooking(): Promise<unknown> {
  const loads = [
    loadBookingTranslations(),
    loadBookingStaticData(),
    loadPassengerTitles(),
    loadFrequentFlyerProgrammes(),
    loadFareAttributes(),
    fetchOndAirports(),
    loadRulesetDictionary(),
  ];
  const failed = (await Promise.allSettled(loads)).find(({ status }) => status === "rejected");
  if (failed?.status === "rejected") throw failed.reason;
  return (await loads.at(-1)) as unknown;
}

async function restartApp(): Promise<void> {
  const { body } = await createServiceClient("mobile").call<object>(ConfigAddresses.main);
  await applyMainConfig(body);
  AppConfigProvider.state = AppConfigProviderState.idle;
  loadStoredStylingAndTexts();
  await desk.clearLog();
}

const fetched = async () =>
  (await desk.log()).map(({ path }) => path.split("/").at(-1)).filter((name) => name !== "token");

const ofEachBooking = ["airports", "ruleset-dictionary"];

beforeAll(loadLocalSettings);
beforeEach(async () => {
  await desk.reset();
  for (const key of [...keys, "app_main_config_last_update", "app_main_config_last_versions"])
    await removeLocalKey(key);
  await restartApp();
});

test("a first booking loads all lists, a second one only what belongs to the booking itself", async () => {
  await startBooking();
  expect((await fetched()).sort()).toEqual([
    "airports",
    "booking",
    "fare-attribute",
    "frequent-flyer",
    "passenger-title",
    "ruleset-dictionary",
    "static",
  ]);
  for (const read of Object.values(readers)) expect(read().length).toBeGreaterThan(2);
  expect(readBookingCountries().find(({ alpha2Code }) => alpha2Code === "GB")?.alpha3Code).toBe("GBR");
  expect(translate("booking_loader_payment_title")).toBe("One last step");
  await restartApp();
  expect(await startBooking()).toHaveProperty("rulesets");
  expect((await fetched()).sort()).toEqual(ofEachBooking);
});

test("a new version brings exactly its list, and is tried again while its fetch fails", async () => {
  await startBooking();
  await desk.switch({ newVersionOf: "dsp_static_pax_titles", failingBookingList: "dsp_static_pax_titles" });
  await restartApp();
  await expect(startBooking()).rejects.toMatchObject({ code: "700900" });
  expect(readPassengerTitles().length).toBeGreaterThan(0);
  await desk.switch({ failingBookingList: "" });
  for (const expected of [["airports", "passenger-title", "ruleset-dictionary"], ofEachBooking]) {
    await restartApp();
    await startBooking();
    expect((await fetched()).sort()).toEqual(expected);
  }
});

test.each([
  '{"data": [',
  '{"data": {"COUNTRY_LIST": {}, "titles": 1, "airlines": 1, "fareFamilies": 1}, "errors": 1}',
  "",
])("spoilt lists (%s) read as empty, and the next booking repairs them", async (text) => {
  for (const key of keys) await writeLocalString(key, text);
  for (const read of Object.values(readers)) expect(read()).toEqual([]);
  await startBooking();
  for (const read of Object.values(readers)) expect(read().length).toBeGreaterThan(0);
  expect(translate("title_mr")).toBe("Mr");
});

test("a wrong entry in one static list costs neither its neighbours nor the other lists", async () => {
  const data = { COUNTRY_LIST: [{ name: "Malta" }, { name: 5 }], AIRLINE_CODE_LIST: [1], OTHER: { a: 1 } };
  await desk.arrange({ path: "*/config/static", body: { data } });
  await loadBookingStaticData();
  expect(readBookingCountries()).toEqual([{ name: "Malta" }]);
  expect(readBookingAirlines()).toEqual([]);
  expect(hasLocalKey("dsp_static_data")).toBe(true);
});

test("an answer without data fails, and the older list stays", async () => {
  for (const body of [{}, { message: "Service is busy" }]) {
    await desk.arrange({ path: "*/passenger-title", body, once: true });
    await expect(loadPassengerTitles()).rejects.toMatchObject({ tag: "format" });
  }
  await loadPassengerTitles();
  await desk.switch({ newVersionOf: "dsp_static_pax_titles" });
  await restartApp();
  await desk.arrange({ path: "*/passenger-title", body: { message: "Service is busy" }, once: true });
  await expect(loadPassengerTitles()).rejects.toMatchObject({ tag: "format" });
  expect(readPassengerTitles().length).toBeGreaterThan(0);
});

test("check-in fetches the lists by its own call, and only when there are none", async () => {
  const fetchLists = vi.fn(async () => ({ data: { AIRLINE_CODE_LIST: [{ code: "ZQ" }] } }));
  await loadMissingStaticLists(fetchLists);
  await loadMissingStaticLists(fetchLists);
  expect(fetchLists).toHaveBeenCalledOnce();
  expect(readBookingAirlines()).toEqual([{ code: "ZQ" }]);
});

test("what is no text is left out of the texts", async () => {
  await desk.arrange({ path: "*/translations/booking", body: { en_GB: { a: 1, b: null }, meta: "x" } });
  await loadBookingTranslations();
  expect(readLocalString("translation_booking")).toBe('{"en_GB":{"a":"1"}}');
  await removeLocalKey("translation_booking");
  await desk.arrange({ path: "*/translations/booking", body: ["a"] });
  await expect(loadBookingTranslations()).rejects.toMatchObject({ tag: "format" });
  expect(hasLocalKey("translation_booking")).toBe(false);
});

test("on an open page, all texts change to their keys and back again", async () => {
  await loadBookingTranslations();
  const Page = observer(() => (
    <p>{["loading_label", "title_mr"].map((key) => translate(key)).join(" · ")}</p>
  ));
  const { container } = await render(<Page />);
  const before = container.textContent;
  vi.spyOn(console, "warn").mockImplementation(() => {});
  setTranslationKeysShown(true);
  await vi.waitFor(() => expect(container.textContent).toBe("loading_label · title_mr"));
  setTranslationKeysShown(false);
  await vi.waitFor(() => expect(container.textContent).toBe(before));
  expect(before).toContain("Mr");
});
