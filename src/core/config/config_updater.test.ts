import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { memberTokens } from "#/core/http/member_tokens";
import { loadPackageInfoAndInstallId } from "#/core/package_info";
import { storedCountry } from "#/core/store/chosen_country";
import {
  hasLocalKey,
  loadLocalSettings,
  readLocalString,
  removeLocalKey,
  writeLocalString,
} from "#/core/store/local_settings";
import { readSecureValue } from "#/core/store/secure_store";
import { setLocale, translate } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { accessControl } from "./access_control";
import { AppConfigProvider, AppConfigProviderState } from "./app_config_provider";
import { loadSslCerts } from "./certificates";
import { ConfigAddresses } from "./config_addresses";
import { updateConfig } from "./config_updater";
import { storedCountries } from "./countries";
import { supportedLocales } from "./languages";
import { reloadForLanguage, saveChosenLanguage } from "./locale_choice";
import { loadStoredStylingAndTexts } from "./stored_values";
import { configUpdateHooks } from "./update_hooks";

const applied: string[] = [];
const stored = ["system_design", "typography", "translation", "mix", "countries", "form_data"];
const maps = ["app_main_config", "app_main_config_last_update", "app_main_config_last_versions"];

/** The app begins anew with what is stored. */
function restart(): void {
  AppConfigProvider.state = AppConfigProviderState.idle;
  loadStoredStylingAndTexts();
}

const fetched = async () => (await desk.log()).map(({ path }) => path.split("/").at(-1));

beforeAll(async () => {
  configUpdateHooks.applySystemDesign = (colors) => applied.push(JSON.stringify(colors));
  await loadPackageInfoAndInstallId();
});

beforeEach(() => restart());

test("a first update brings everything, a second one only what is due", async () => {
  await updateConfig({ isStrict: true });
  expect(stored.filter(hasLocalKey)).toEqual(stored);
  expect(supportedLocales).toContain("fr_FR");
  expect(accessControl()).toHaveProperty("web");
  // What the app does without may come later.
  const rest = expect.arrayContaining(["1a_enc", "ssl_certs"]);
  await expect.poll(() => Object.keys(AppConfigProvider.lastVersions)).toEqual(rest);
  await desk.clearLog();
  restart();
  await updateConfig({ isStrict: false });
  await expect.poll(async () => (await fetched()).sort()).toEqual(["always-on-campaign", "certs", "main"]);
});

test("what a first update misses fails it, and is fetched by the next one", async () => {
  await desk.arrange({ path: "*/translations", status: 500, once: true });
  await expect(updateConfig({ isStrict: true })).rejects.toMatchObject({ code: "500" });
  expect(hasLocalKey("form_data")).toBe(true);
  // A lenient run skips the failure, but doesn't call the app complete either.
  await desk.arrange({ path: "*/translations", status: 500, once: true });
  await updateConfig({ isStrict: false });
  expect(readLocalString("appContentLastUpdateForced")).toBeUndefined();
  await updateConfig({ isStrict: false });
  expect(readLocalString("appContentLastUpdateForced")).toBeDefined();
});

test("a new version whose fetch fails is fetched again at the next start; the old one holds until then", async () => {
  await updateConfig({ isStrict: true });
  await desk.switch({ newVersionOf: "translation", texts: "marked" });
  await desk.arrange({ path: "*/translations", noAnswer: "broken", once: true });
  restart();
  await updateConfig({ isStrict: false });
  expect(translate("alert_positive")).toBe("Yes");
  restart();
  await updateConfig({ isStrict: false });
  expect(translate("alert_positive")).toBe("» Yes");
  await desk.clearLog();
  restart();
  await updateConfig({ isStrict: false });
  expect(await fetched()).not.toContain("translations");
});

const BUSY = { message: "Service is busy" };
const paths = [
  "system-design",
  "typography",
  "translations",
  "access-control-2",
  "countries",
  "formdata",
  "main",
];

test("odd answers for all sections change nothing, and the next start brings the new version", async () => {
  await updateConfig({ isStrict: true });
  const before = stored.map(readLocalString);
  await desk.switch({ newVersionOf: "all", texts: "marked" });
  for (const path of paths) await desk.arrange({ path: `*/${path}`, body: BUSY, once: path === "main" });
  restart();
  await expect(updateConfig({ isStrict: false })).rejects.toMatchObject({ tag: "format" });
  await updateConfig({ isStrict: false });
  expect(stored.map(readLocalString)).toEqual(before);
  expect(translate("alert_positive")).toBe("Yes");
  await desk.clearAnswers();
  restart();
  await updateConfig({ isStrict: false });
  expect(translate("alert_positive")).toBe("» Yes");
});

/** What the phone keeps of each answer. */
const sections = [
  ["stylings/system-design", "system_design"],
  ["stylings/typography", "typography"],
  ["configs/translations", "translation"],
  ["access-control-2", "mix"],
  ["countries", "countries"],
  ["formdata", "form_data"],
  ["configs/main", "app_main_config"],
] as const;

test.each(sections)(
  "a first start without an answer for %s says so, and can be tried again",
  async (path) => {
    const taken = await silentAnswersTaken(`*/${path}`, () => updateConfig({ isStrict: true }));
    // The app can begin without rules of its own.
    expect(taken).toEqual(path === "configs/main" ? [{}, [], { data: null }, ""] : []);
    await updateConfig({ isStrict: true });
    expect(stored.filter(hasLocalKey)).toEqual(stored);
  },
);

test.each(sections)(
  "an answer for %s that says nothing takes no place, and is asked for again",
  async (path, key) => {
    await updateConfig({ isStrict: true });
    const before = readLocalString(key);
    const kept = new Set<unknown>();
    const start = async () => {
      // There is a new version of each section.
      await writeLocalString("app_main_config_last_versions", "{}");
      restart();
      await updateConfig({ isStrict: false });
    };
    await silentAnswersTaken(`*/${path}`, () => start().finally(() => kept.add(readLocalString(key))));
    expect([...kept]).toEqual([before]);
    await desk.clearLog();
    restart();
    await updateConfig({ isStrict: false });
    expect((await desk.log()).filter((call) => call.path.endsWith(path))).toHaveLength(1);
  },
);

/** The airline's true answer with a wrong entry at the end of a list. */
async function spoiled(address: string, list: string): Promise<Record<string, unknown>> {
  const answer = await (await fetch(address)).json();
  const wrong = typeof answer[list][0] === "string" ? {} : "busy";
  return { ...answer, [list]: [...answer[list], wrong] };
}

const { countries, formData, main } = ConfigAddresses;

test.each([
  ["countries", "Countries", countries],
  ["form_data", "title", formData],
  ["form_data", "airlines", formData],
  ["form_data", "country", formData],
  ["form_data", "countrycode", formData],
  ["form_data", "titleMale", formData],
  ["form_data", "titleFemale", formData],
  ["app_main_config", "refreshApiConfig", main],
])("a first start does without a wrong entry of %s.%s", async (key, list, address) => {
  await updateConfig({ isStrict: true });
  const good = readLocalString(key);
  const body = await spoiled(address, list);
  for (const entry of [...stored, ...maps, "appContentLastUpdateForced"]) await removeLocalKey(entry);
  restart();
  await desk.arrange({ path: new URL(address).pathname, body });
  await updateConfig({ isStrict: true });
  expect(readLocalString(key)).toBe(good);
});

test("certificates stay until there are others", async () => {
  const readPins = () => readSecureValue("secure", "ssl_certs");
  await loadSslCerts();
  const pins = await readPins();
  expect(await silentAnswersTaken("*/certs", loadSslCerts)).toEqual([]);
  await desk.arrange({ path: "*/certs", body: { web: "busy", apiService: null }, once: true });
  await expect(loadSslCerts()).rejects.toMatchObject({ tag: "format" });
  expect(await readPins()).toBe(pins);
  await desk.arrange({ path: "*/certs", body: { web: {} }, once: true });
  await loadSslCerts();
  expect(await readPins()).toBe('{"web":{}}');
});

test("a text without content gives way to that of another language", async () => {
  const body = { fr_FR: { alert_positive: null, alert_negative: "Non" }, en_GB: { alert_positive: "Yes" } };
  await desk.arrange({ path: "*/translations", body, once: true });
  await updateConfig({ isStrict: true });
  setLocale("fr_FR");
  expect([translate("alert_positive"), translate("alert_negative")]).toEqual(["Yes", "Non"]);
});

test.each(["closed during an update", "full during an update"])(
  "a phone %s shows the new texts later",
  async (end) => {
    await updateConfig({ isStrict: true });
    await desk.switch({ newVersionOf: "translation", texts: "marked" });
    restart();
    let closed: Promise<void> | undefined;
    if (end.startsWith("full")) {
      vi.spyOn(window, "reportError").mockImplementation(() => {});
      const set = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
        throw new DOMException("The phone is full", "QuotaExceededError");
      });
      await updateConfig({ isStrict: false });
      set.mockRestore();
    } else {
      await desk.arrange({ path: "*/translations", delay: 1000, once: true });
      closed = updateConfig({ isStrict: false });
      await vi.waitFor(async () => expect(await fetched()).toContain("translations"));
    }
    await loadLocalSettings();
    restart();
    expect(translate("alert_positive")).toBe("Yes");
    await updateConfig({ isStrict: false });
    expect(translate("alert_positive")).toBe("» Yes");
    // The update goes on all the same, and would note its versions in the next test.
    await closed;
  },
);

test.each([...stored, ...maps])("a damaged '%s' is repaired", async (key) => {
  await updateConfig({ isStrict: true });
  await writeLocalString(key, '{"damaged": [}');
  restart();
  await updateConfig({ isStrict: false });
  expect(JSON.parse(readLocalString(key) ?? "")).not.toHaveProperty("damaged");
});

test("offline, an app that was complete goes on; another one says that there is no internet", async () => {
  await desk.switch({ offline: true });
  await expect(updateConfig({ isStrict: true })).rejects.toMatchObject({ tag: "no_internet" });
  await desk.switch({ offline: false });
  await updateConfig({ isStrict: true });
  await desk.switch({ offline: true });
  restart();
  await expect(updateConfig({ isStrict: false })).rejects.toMatchObject({ tag: "no_internet" });
  expect(translate("alert_positive")).toBe("Yes");
});

test("after a change of language without a network, the lists in it come with the next start", async () => {
  await updateConfig({ isStrict: true });
  await storedCountry.write({ Code: "DE", Name: "Germany" });
  await desk.switch({ offline: true });
  await saveChosenLanguage("fr_FR");
  await expect(reloadForLanguage()).rejects.toMatchObject({ tag: "no_internet" });
  await desk.switch({ offline: false });
  restart();
  await desk.clearLog();
  await updateConfig({ isStrict: false });
  expect(await fetched()).toEqual(expect.arrayContaining(["countries", "formdata", "access-control-2"]));
  expect(storedCountry.read()?.Name).toBe("Allemagne");
  await desk.clearLog();
  await updateConfig({ isStrict: false });
  expect(await fetched()).not.toContain("countries");
  await saveChosenLanguage("en_GB");
});

test("lists that were asked for before a change of language don't take the place of those in the new one", async () => {
  await updateConfig({ isStrict: true });
  await desk.switch({ newVersionOf: "all" });
  await desk.clearLog();
  const release = [];
  for (const path of ["*/countries", "*/formdata"]) release.push(await desk.hold({ path, once: true }));
  const inEnglish = updateConfig({ isStrict: false });
  await expect.poll(fetched).toEqual(expect.arrayContaining(["countries", "formdata"]));
  await saveChosenLanguage("fr_FR");
  await reloadForLanguage();
  for (const answer of release) await answer();
  await inEnglish;
  const names = () => storedCountries.read()?.Countries?.map(({ Name }) => Name);
  expect(names()).toContain("Allemagne");
  expect(readLocalString("form_data")).toContain("Allemagne");
  await saveChosenLanguage("en_GB");
});

test("a bad answer of the configuration service signs nobody out", async () => {
  const tokens = await desk.memberTokens();
  await memberTokens.signIn(tokens);
  await desk.arrange({ path: "/api/zq/*", status: 400 });
  await expect(updateConfig({ isStrict: true })).rejects.toMatchObject({ code: "400" });
  expect(memberTokens.auth).toEqual(tokens);
  await memberTokens.signOut();
});
