import { beforeEach, expect, test, vi } from "vitest";
import { setLocale, setTranslations, translate } from "./translations";

beforeEach(() => {
  setLocale("en_GB");
  setTranslations("app", {});
  setTranslations("booking", {});
});

test("looks in the locale, its bare language and English, and in the later layer first", () => {
  setTranslations("app", {
    en_GB: { greeting: "Hello", seat: "Seat", fare: "Fare" },
    fr: { greeting: "Salut", seat: "Siège" },
    fr_CA: { greeting: "Allô" },
  });
  setTranslations("booking", { en_GB: { fare: "Your fare" } });
  const texts = () => ["greeting", "seat", "fare", "alert_close_label"].map((key) => translate(key));
  expect(texts()).toEqual(["Hello", "Seat", "Your fare", "Close"]);
  setLocale("fr_CA");
  expect(texts()).toEqual(["Allô", "Siège", "Your fare", "Close"]);
  setLocale("fr_FR");
  expect(texts()).toEqual(["Salut", "Siège", "Your fare", "Fermer"]);
});

test("fills in parameters, the longest name first, and leaves what they hold alone", () => {
  setTranslations("app", { en_GB: { route: "@city to {cityTo} by @mode, {city}! {gate}" } });
  const params = { city: "@mode", cityTo: "Rome", mode: 5 };
  expect(translate("route", params)).toBe("@mode to Rome by 5, @mode! {gate}");
});

test("a missing text gives its key and is named once", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  expect([translate("constructor"), translate("constructor")]).toEqual(["constructor", "constructor"]);
  expect(warn).toHaveBeenCalledOnce();
});
