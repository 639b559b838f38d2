import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { addDays, today } from "#/core/dates/calendar_days";
import { memoryCacheRemove } from "#/core/store/memory_cache";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { fetchHolidays, fetchLowestFares } from "./calendar_calls";
import { type DateCalendarArgs, DateCalendarCtrl } from "./date_calendar_ctrl";
import { DateSelectionCtrl } from "./date_selection_ctrl";
import { monthsBetween } from "./months";
import { openDateCalendar } from "./open_date_calendar";
import { applyTravelDates } from "./travel_days";

const day = (days: number) => addDays(today(), days);
const args: DateCalendarArgs = {
  mode: "dateRange",
  origin: "QVZ",
  destination: "LHR",
  loadLowestFaresOnOpen: true,
};
const cell = (name: string) => document.querySelector<HTMLElement>(`[data-day="${name}"]`);

/** A calendar whose requests end with the test. */
function calendarFor(wishes: Partial<DateCalendarArgs> = {}): DateCalendarCtrl {
  const calendar = new DateCalendarCtrl({ ...args, ...wishes });
  onTestFinished(() => BaseCtrl.close(calendar));
  return calendar;
}

beforeEach(() => memoryCacheRemove("holidays"));

test("months with their weeks from Sunday on", () => {
  const months = monthsBetween("2027-11-20", "2028-02-01");
  expect(months.map(({ firstDay, weeks }) => [firstDay, weeks.length])).toEqual([
    ["2027-11-01", 5],
    ["2027-12-01", 5],
    ["2028-01-01", 6],
    ["2028-02-01", 5],
  ]);
  expect(months[2]?.weeks[0]?.filter(Boolean)).toEqual(["2028-01-01"]);
  expect(months[3]?.weeks[4]?.filter(Boolean)).toEqual(["2028-02-27", "2028-02-28", "2028-02-29"]);
});

const bounds = { first: "2027-03-05", last: "2027-03-25" };

test.each([
  ["a departure", [], "10", "single"],
  ["both on one day", ["10"], "10", "double"],
  ["an earlier departure", ["10"], "08", "single"],
  ["a new departure", ["10", "12"], "15", "single"],
  ["no day that can't be chosen", [], "04", "unavailable"],
])("a tap chooses %s", (_, before, tapped, state) => {
  const ctrl = new DateSelectionCtrl("dateRange", bounds, {});
  for (const each of [...before, tapped]) ctrl.select(`2027-03-${each}`);
  expect(ctrl.dayState(`2027-03-${tapped}`)).toBe(state);
  expect(ctrl.isComplete).toBe(state === "double");
});

test("what lies outside of the days offered counts as not chosen, and a return alone leads on", () => {
  const ctrl = new DateSelectionCtrl("dateRange", bounds, { start: "2027-02-01", end: "2027-03-12" });
  ctrl.select("2027-03-08");
  expect(ctrl.selection).toEqual({ start: "2027-03-08" });
});

test.each([
  ["a departure alone", {}, ["2027-03-10"], ["2027-03-10", "2027-03-17"]],
  ["one before the return", { dateUntil: "2027-03-12" }, ["2027-03-10"], ["2027-03-10", "2027-03-12"]],
  ["one after it", { dateUntil: "2027-03-12" }, ["2027-03-28"], ["2027-03-28", "2027-04-04"]],
  ["both", { dateUntil: "2027-03-12" }, ["2027-03-10", "2027-03-11"], ["2027-03-10", "2027-03-11"]],
  ["nothing", { dateFrom: "2027-03-10" }, [undefined], ["2027-03-10", undefined]],
] as const)("dates after choosing %s", (_, dates, picked, [dateFrom, dateUntil]) => {
  const applied = applyTravelDates(dates, picked);
  expect([applied.dateFrom, applied.dateUntil]).toEqual([dateFrom, dateUntil]);
});

test("people choose by keyboard, and see what it costs", async () => {
  await startAt("/calendar", emptyPages("/calendar"));
  const chosen = openDateCalendar({ ...args, departure: day(40), back: day(45) });
  await vi.waitFor(() => expect(cell(day(40))?.ariaLabel).toContain(", book_flight_time_depart"));
  await vi.waitFor(() => expect(cell(day(41))?.querySelector("small")?.textContent).toMatch(/^\d+$/));
  cell(day(40))?.focus();
  await userEvent.keyboard("{ArrowRight}{Enter}{ArrowDown}{Enter}");
  await page.getByRole("button", { name: "calendar_submit" }).click();
  expect(await chosen).toEqual([day(41), day(48)]);
});

test("a departure after the last day opens the last month", async () => {
  await startAt("/calendar", emptyPages("/calendar"));
  void openDateCalendar({ ...args, loadLowestFaresOnOpen: false, departure: day(200), lastDay: day(120) });
  await vi.waitFor(() => expect([cell(day(0)), cell(day(120))]).not.toContain(null));
  await expect.element(cell(day(120))).toBeInViewport();
  await vi.waitFor(() => expect(cell(day(0))).not.toBeNull());
  await expect.element(cell(day(0))).not.toBeInViewport();
});

test("days of the month before don't hide today", async () => {
  await startAt("/calendar", emptyPages("/calendar"));
  void openDateCalendar({ ...args, loadLowestFaresOnOpen: false, firstDay: day(-40), lastDay: day(60) });
  await vi.waitFor(() => expect([cell(day(-40)), cell(day(0))]).not.toContain(null));
  await expect.element(cell(day(0))).toBeInViewport();
});

test("a tap brings the prices of single days that couldn't be loaded before, once", async () => {
  const calendar = calendarFor({ mode: "dataSingle" });
  await desk.arrange({ path: "*/lowest-fare", once: true, status: 404 });
  await calendar.loadLowestFares();
  expect(calendar.fares.size).toBe(0);
  // A calendar of the test before may have asked late.
  await desk.clearLog();
  calendar.select(day(3));
  calendar.select(day(4));
  await vi.waitFor(() => expect(calendar.fares.size).toBeGreaterThan(300));
  calendar.select(day(5));
  const asked = (await desk.log()).filter(({ path }) => path.endsWith("lowest-fare"));
  expect(asked).toHaveLength(1);
});

test("prices follow the latest choice, whichever answer comes last", async () => {
  await desk.arrange({ path: "*/lowest-fare", once: true, delay: 400 });
  const calendar = calendarFor();
  const first = calendar.loadLowestFares();
  await calendar.loadLowestFares(day(10));
  const latest = calendar.fares;
  await first;
  expect(latest.size).toBeGreaterThan(300);
  expect(calendar.fares).toBe(latest);
});

test("fares and holidays that say nothing are failures, and what is known stays", async () => {
  const calendar = calendarFor();
  await calendar.loadLowestFares();
  const { fares } = calendar;
  expect(fares.size).toBeGreaterThan(300);
  await desk.arrange({ path: "*/lowest-fare", body: {}, once: true });
  await calendar.loadLowestFares();
  expect(calendar.fares).toBe(fares);
  const request = { tripType: "oneway", origin: "QVZ", destination: "LHR" } as const;
  expect(await silentAnswersTaken("*/lowest-fare", () => fetchLowestFares(request))).toEqual([]);
  expect(await silentAnswersTaken("*/holidays/*", () => fetchHolidays())).toEqual([]);
});

test.each([
  ["OSL", "calendar_no_lowfare"],
  ["ZRH", "Oops! Something went wrong. error_try_again"],
])("without fares to %s people read why, and go on", async (destination, text) => {
  const calendar = calendarFor({ destination });
  await calendar.loadLowestFares();
  await vi.waitFor(() => expect(currentToast()?.message).toBe(text));
  calendar.select(day(3));
  expect(calendar.selection.selection.start).toBe(day(3));
});
