import { observer } from "mobx-react-lite";
import { beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import {
  AppConfigProvider,
  AppConfigProviderState,
  applyMainConfig,
} from "#/core/config/app_config_provider";
import { ConfigAddresses } from "#/core/config/config_addresses";
import { saveChosenLanguage } from "#/core/config/locale_choice";
import { loadStoredStylingAndTexts } from "#/core/config/stored_values";
import { createServiceClient } from "#/core/http/api_services";
import { hasLocalKey, readLocalString, removeLocalKey, writeLocalString } from "#/core/store/local_settings";
import { translate } from "#/toolkit/translations";
import { fetchAirportNames } from "#/travel/airports/airport_calls";
import {
  loadMissingStaticLists,
  readBookingAirlines,
  readBookingCountries,
} from "#/travel/lists/countries_and_airlines";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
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

/** Loads what the entry of a booking loads, all at once. */
async function startBooking(): Promise<unknown> {
  const loads = [
    loadBookingTranslations(),
    loadBookingStaticData(),
    loadPassengerTitles(),
    loadFrequentFlyerProgrammes(),
    loadFareAttributes(),
    fetchAirportNames(),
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

beforeEach(async () => {
  await saveChosenLanguage("en_GB");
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

const nameOfGermany = () => readBookingCountries().find(({ alpha2Code }) => alpha2Code === "DE")?.name;

test("after a change of language, the countries of a booking are named in it", async () => {
  await startBooking();
  expect(nameOfGermany()).toBe("Germany");
  await saveChosenLanguage("fr_FR");
  // People leave the language again while its answer is on the way. That answer isn't the last word.
  const release = await desk.hold({ path: "*/config/static", once: true });
  const inFrench = startBooking();
  await expect.poll(async () => (await desk.log()).some(({ status }) => status === null)).toBe(true);
  await saveChosenLanguage("en_GB");
  await release();
  await inFrench;
  expect(nameOfGermany()).toBe("Allemagne");
  await startBooking();
  expect(nameOfGermany()).toBe("Germany");
});

test("after a change of language, check-in has the countries in it, too, or goes on with those it has", async () => {
  await startBooking();
  await saveChosenLanguage("fr_FR");
  const fetchLists = vi.fn(async () => ({
    data: { COUNTRY_LIST: [{ alpha2Code: "DE", name: "Allemagne" }] },
  }));
  await loadMissingStaticLists(() => Promise.reject(new Error("Busy")));
  expect(nameOfGermany()).toBe("Germany");
  await loadMissingStaticLists(fetchLists);
  await loadMissingStaticLists(fetchLists);
  expect(fetchLists).toHaveBeenCalledOnce();
  expect(nameOfGermany()).toBe("Allemagne");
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

test.each<[key: string, path: string, load: () => Promise<unknown>, read: () => readonly unknown[]]>([
  ["dsp_static_data", "config/static", loadBookingStaticData, readBookingCountries],
  ["dsp_static_pax_titles", "passenger-title", loadPassengerTitles, readPassengerTitles],
  ["dsp_static_frequent_flyers", "frequent-flyer", loadFrequentFlyerProgrammes, readFrequentFlyerProgrammes],
  ["dsp_static_fare_attribute", "fare-attribute", loadFareAttributes, readers.readFareAttributes],
])("%s: an answer that says nothing fails, and the older list stays", async (key, path, load, read) => {
  const empty = { data: { titles: [], airlines: [], fareFamilies: {}, COUNTRY_LIST: [] } };
  const expectNoneTaken = async () => {
    expect(await silentAnswersTaken(`*/${path}`, load)).toEqual([]);
    for (const body of [{ data: {} }, empty]) {
      await desk.arrange({ path: `*/${path}`, body, once: true });
      await expect(load()).rejects.toMatchObject({ tag: "format" });
    }
  };
  await expectNoneTaken();
  await load();
  const before = read();
  await desk.switch({ newVersionOf: key });
  await restartApp();
  await expectNoneTaken();
  expect(before.length).toBeGreaterThan(0);
  expect(read()).toEqual(before);
});

test("without any texts no booking begins; whoever has some can do without new ones", async () => {
  const load = () => loadBookingTranslations();
  expect(await silentAnswersTaken("*/translations/booking", load)).toEqual([]);
  await load();
  await desk.switch({ newVersionOf: "translation_booking" });
  await restartApp();
  await desk.arrange({ path: "*/translations/booking", body: {}, once: true });
  await load();
  expect(translate("title_mr")).toBe("Mr");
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
