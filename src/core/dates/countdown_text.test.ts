import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setLocale, setTranslations } from "#/toolkit/translations";
import { countdownText } from "./countdown_text";

const now = new Date("2025-03-07T12:00:30Z");

beforeEach(() => {
  vi.useFakeTimers({ now });
  setTranslations("app", {
    en_GB: { d: "@days d @hours h @minutes min", h: "@hours h @minutes min", m: "@minutes min" },
  });
});
afterEach(() => {
  setTranslations("app", {});
});

test.each([
  ["2025-03-10T15:04:00Z", "3 d 3 h 3 min"],
  ["2025-03-08T12:00:30Z", "1 d 0 h 0 min"],
  ["2025-03-08T12:00:29Z", "23 h 59 min"],
  ["2025-03-07T13:00:30Z", "1 h 0 min"],
  ["2025-03-07T13:00:29Z", "59 min"],
  ["2025-03-07T12:01:29Z", ""],
  ["2025-03-05T12:00:00Z", ""],
])("until %s: %s", (target, text) => {
  expect(countdownText(new Date(target), { days: "d", hours: "h", minutes: "m" })).toBe(text);
});

test.each([
  ["2025-03-08T12:00:30Z", "1 j"],
  ["2025-03-08T12:05:30Z", "1 j 0 h 5 min"],
  ["2025-03-07T14:00:30Z", "2 h"],
  ["2025-03-07T22:10:30Z", "10 h 10 min"],
])("in French, until %s: %s", (target, text) => {
  setLocale("fr_FR");
  setTranslations("app", { fr_FR: { d: "@days j @hours h @minutes min", h: "@hours h @minutes min" } });
  expect(countdownText(new Date(target), { days: "d", hours: "h", minutes: "m" })).toBe(text);
});
