import { beforeEach, expect, test, vi } from "vitest";
import { setLocale, setTranslations, translate } from "#/toolkit/translations";
import session from "#standin/booking/texts/session.en_GB.json";
import {
  hasTranslation,
  localeToApiLanguageCode,
  resolveTranslationKeyVariant,
  sentText,
  translateKeyInEnglish,
  translateOrFallback,
  webLanguageTagForLocale,
} from "./translation_helpers";

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  setLocale("fr_FR");
  setTranslations("app", {
    en_GB: { ...session, seat: "Seat", gate: "Gate", same: "same", empty: "", "pattern.gb": "d MMM" },
    en: { "pattern.us": "MMM d" },
    fr_FR: { seat: "Siège", back_to_search: "Nouvelle recherche" },
  });
});

test("finds the English text, and whether there is a text at all", () => {
  expect([translate("seat"), translateKeyInEnglish("seat"), translateKeyInEnglish("none")]).toEqual([
    "Siège",
    "Seat",
    "none",
  ]);
  expect(["seat", "gate", "same", "empty", "none"].filter(hasTranslation)).toEqual(["seat", "gate"]);
});

test("a fallback stands in for a missing text, and somebody may hear of it", () => {
  const onMissing = vi.fn();
  const texts = [
    translateOrFallback("seat", "E", onMissing),
    translateOrFallback("none", "", onMissing),
    translateOrFallback("pattern", "E", onMissing),
  ];
  expect(texts).toEqual(["Siège", "none", "E"]);
  expect(onMissing.mock.calls).toEqual([["pattern"]]);
});

test.each([
  ["seat", "Siège"],
  ["extra_service.balloon-ride_title", "Other"],
  ["2.5 kg, <b>free</b>", "2.5 kg, <b>free</b>"],
  ["Wi-Fi", "Wi-Fi"],
  ["", "Other"],
  [undefined, "Other"],
])("an answer that names the text %j says %j", (named, text) => {
  expect(sentText(named, "Other")).toBe(text);
});

test.each([
  [{ language: "en_GB", country: "GB" }, "pattern.gb"],
  [{ language: "en", country: "GB" }, "pattern.gb"],
  [{ language: "en_US", country: "US" }, "pattern"],
  [{ language: "en_GB" }, "pattern"],
  [{}, "pattern"],
])("the variant for %o is %s", (locale, key) => {
  expect(resolveTranslationKeyVariant(locale, "pattern")).toBe(key);
});

test.each([
  ["en_GB", "en", "en-GB"],
  ["en", "en", "en-"],
  ["zh_CN", "zh_CN", "zh-Hans"],
  ["zh_TW", "zh_CN", "zh-Hant"],
  ["zh_Hant", "zh_hk", "zh-Hant"],
  ["iw_IL", "he", "he-IL"],
])("%s is called %s and %s", (locale, apiCode, webTag) => {
  expect([localeToApiLanguageCode(locale), webLanguageTagForLocale(locale)]).toEqual([apiCode, webTag]);
});
