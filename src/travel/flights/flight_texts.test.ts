import { beforeAll, expect, test } from "vitest";
import { setLocale, setTranslations } from "#/toolkit/translations";
import fareTexts from "#standin/booking/texts/fare_views.en_GB.json";
import bookingTexts from "#standin/booking/texts/general.en_GB.json";
import journeyTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import {
  boardingText,
  fareDurationText,
  flightNumberText,
  formatDurationSeconds,
  formatJourneyStops,
  formatStatusDuration,
  formatTripDuration,
  stopsText,
} from "./flight_texts";

const texts = { ...fareTexts, ...bookingTexts, ...journeyTexts };
beforeAll(() => setTranslations("app", { en_GB: texts }));

test.each([
  [0, "00m", "00min"],
  [2700, "45m", "45min"],
  [3540, "59m", "59min"],
  [7500, "2h 05m", "02h 05min"],
  [90_000, "25h 00m", "25h 00min"],
])("%d seconds", (seconds, short, long) => {
  expect([formatDurationSeconds(seconds), formatTripDuration(seconds)]).toEqual([short, long]);
});

test.each([
  ["2027-01-04T23:20:00Z", "2027-01-05T00:05:00.000", "23:20 (Mon)"],
  // By the clock of the airport, that is one day.
  ["2027-01-05T23:20:00-08:00", "2027-01-05T23:59:00.000", "23:20"],
  ["2027-01-05T23:20:00Z", undefined, "23:20"],
  [undefined, "2027-01-05T00:05:00.000", ""],
])("boarding at %s for a flight at %s", (boarding, departure, text) => {
  expect(boardingText(boarding, departure)).toBe(text);
});

test("in French, a duration reads the same on all pages", () => {
  setLocale("fr_FR");
  const shown = [formatDurationSeconds(7500), formatTripDuration(7500), formatStatusDuration("02:05")];
  const round = [3600, 2700].map(formatDurationSeconds);
  setLocale("en_GB");
  expect(new Set(shown)).toEqual(new Set(["2\u00a0h\u00a05\u00a0min"]));
  expect(round).toEqual(["1\u00a0h", "45\u00a0min"]);
});

test("no flight takes 0 minutes because the airline leaves out how long", () => {
  expect([formatDurationSeconds(undefined), fareDurationText(undefined, 1)]).toEqual(["", "1 stop"]);
});

test.each([
  [0, "Non-stop", "2h 30m, non-stop"],
  [1, "1 stop", "2h 30m, 1 stop"],
  [2, "2 stops", "2h 30m, 2 stops"],
])("a journey with %d stops says so in the same words everywhere", (count, stops, fare) => {
  expect(stopsText(count)).toBe(stops);
  expect(fareDurationText(9000, count)).toBe(fare);
  expect(formatJourneyStops(count + 1)).toBe(` . ${stops}`);
});

test("an airline with one text for any number of stops is understood, too", () => {
  setTranslations("app", { en_GB: { flight_stop: "stop(s)" } });
  expect(stopsText(2)).toBe("2 stop(s)");
  setTranslations("app", { en_GB: texts });
});

test("a flight whose airline nobody tells has a number all the same", () => {
  expect(flightNumberText({ flightNumber: "52" }, " ")).toBe("52");
  expect(flightNumberText(undefined)).toBe("");
});
