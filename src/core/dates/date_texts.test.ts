import type {} from "@vitest/browser-playwright"; // types what the browser can be told
import { afterEach, expect, test, vi } from "vitest";
import { cdp } from "vitest/browser";
import { finishQuietWork } from "#/toolkit/quiet_work";
import { setLocale } from "#/toolkit/translations";
import { loadDateLocale } from "./date_locales";
import {
  formatDateTextWithOffset,
  formatDateWithPattern,
  formatMomentText,
  formatParsedDateText,
  parseApiDateTime,
} from "./date_texts";

const livingIn = (timezoneId: string) => cdp().send("Emulation.setTimezoneOverride", { timezoneId });

afterEach(() => livingIn(""));

test.each(["Europe/London", "America/Los_Angeles", "Pacific/Auckland"])(
  "a day and an airport's clock read the same in %s",
  async (zone) => {
    await livingIn(zone);
    expect(new Date().toString()).toMatch(/London|British|Greenwich|Pacific|New Zealand/);
    expect(formatDateWithPattern(parseApiDateTime("2025-03-07"), "yyyy-MM-dd")).toBe("2025-03-07");
    // London's clocks skip this hour, and Los Angeles and Auckland have theirs.
    for (const night of ["2025-03-30T01:30", "2025-03-09T02:30", "2025-09-28T02:30"]) {
      const shown = formatDateWithPattern(
        parseApiDateTime(`${night}:00+02:00`, { stripZone: true }),
        "yyyy-MM-dd'T'HH:mm",
      );
      expect(shown).toBe(night);
      expect(formatParsedDateText(night, "HH:mm")).toBe(night.slice(-5));
    }
  },
);

test.each([
  ["2024-05-01T10:30:00Z", "10:30:00"],
  ["2024-05-01T10:30:00-04:00", "10:30:00"],
  ["2024-05-01T10:30:00+0800", "10:30:00"],
  ["2024-05-01T10:30:00.250z", "10:30:00"],
  ["2024-05-01T10:30:45z", "10:30:45"],
  ["2024-05-01 10:30", "10:30:00"],
])("the clock written in %s", (text, clock) => {
  expect(formatDateWithPattern(parseApiDateTime(text, { stripZone: true }), "HH:mm:ss")).toBe(clock);
});

test("a text with a zone is an instant, one without is the phone's own time", async () => {
  await livingIn("America/New_York");
  expect(parseApiDateTime("2024-05-01T10:30:00+08:00")?.toISOString()).toBe("2024-05-01T02:30:00.000Z");
  expect(parseApiDateTime("2024-05-01T10:30:00")?.toISOString()).toBe("2024-05-01T14:30:00.000Z");
  expect(formatMomentText("2024-05-01T10:30:00+08:00", "d MMM HH:mm")).toBe("30 Apr 22:30");
  expect(formatMomentText("2024-05-01T10:30:00", "d MMM HH:mm")).toBe("1 May 10:30");
});

test("what is no date gives nothing, and the log says so", () => {
  const log = vi.spyOn(console, "debug").mockImplementation(() => {});
  for (const text of ["soon", "2025-02-30", "2025-13-01", "2025-03-07T27:00", "2025-03-07T24:30", "12"]) {
    expect(parseApiDateTime(text)).toBeUndefined();
    expect(formatParsedDateText(text, "d MMM")).toBe("");
  }
  finishQuietWork();
  expect(log).toHaveBeenCalledWith(expect.stringContaining("toDateTime:"));
  expect(formatDateWithPattern(undefined, "d MMM")).toBe("");
});

test("a day further stays a day further when the clocks change", async () => {
  await livingIn("Europe/London");
  const days = [-1, 0, 1, 2].map((offset) =>
    formatDateTextWithOffset("2025-10-26T00:30", "EEE, dd MMM", offset),
  );
  expect(days).toEqual(["Sat, 25 Oct", "Sun, 26 Oct", "Mon, 27 Oct", "Tue, 28 Oct"]);
});

test.each([
  ["fr_FR", "vendredi 7 mars"],
  ["pt_BR", "sexta-feira 7 março"],
  ["zh", "星期五 7 三月"],
  ["iw_IL", "יום שישי 7 מרץ"],
  ["xx", "Friday 7 March"],
  ["en_", "Friday 7 March"],
])("names of days and months come with the language %s", async (locale, shown) => {
  await loadDateLocale(locale);
  setLocale(locale);
  expect(formatParsedDateText("2025-03-07", "EEEE d MMMM")).toBe(shown);
});

test("French counts the first day of a month, and no other", async () => {
  await loadDateLocale("fr_FR");
  setLocale("fr_FR");
  const days = ["2027-01-01", "2027-01-02"].map((day) => formatParsedDateText(day, "EEE, dd MMM yyyy"));
  expect(days).toEqual(["ven. 1er janv. 2027", "sam. 2 janv. 2027"]);
});

test.each([
  ["en_GB", "Tue, 02 March, 3:15 PM"],
  ["fr_FR", "mar. 2 mars, 15:15"],
  ["ko_KR", "화, 02 3월, 3:15 오후"],
])("in %s, an afternoon reads as people there say it", async (locale, shown) => {
  await loadDateLocale(locale);
  setLocale(locale);
  expect(formatParsedDateText("2027-03-02T15:15", "EEE, dd MMMM, h:mm a")).toBe(shown);
});
