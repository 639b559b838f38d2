import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { trackPageView } from "#/analytics/tracking";
import { addDays, today } from "#/core/dates/calendar_days";
import { appNavigator } from "#/toolkit/navigator";
import { routes } from "#/toolkit/routes";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { FlightScheduleCtrl } from "./flight_schedule_ctrl";
import { flightScheduleRoutes } from "./flight_schedule_routes";

const opened = vi.fn<(url: string) => void>();
const webView = routes({
  "/webview": async () => ({
    default: () => null,
    provide: (_: unknown, { url }: { url: string }) => opened(url),
  }),
} as never);

beforeEach(() => startAt("/flight_schedule", [...flightScheduleRoutes, ...webView]));

test("each change of the tab is counted once, under its own name", async () => {
  await analyticsStep.run();
  // Whatever an earlier test has left to tell comes before this.
  trackPageView("/earlier");
  const names = async () => (await trackedEvents()).map(({ page: name }) => name);
  await vi.waitFor(async () => expect((await names())[0]).toBe("zq:app:earlier"));
  await page.getByRole("tab", { name: "book_flight_tab_one_way" }).click();
  const views = async () => {
    const all = await names();
    return all.slice(0, all.indexOf("zq:app:earlier")).filter((name) => /one-?way|round-?trip/i.test(name));
  };
  await vi.waitFor(async () => expect(await views()).toHaveLength(1));
  expect((await views())[0]).toMatch(/one-?way/i);
});

test("the timetable opens with the route and the dates chosen", async () => {
  const schedule = appNavigator.stack.pages[0]?.scope.find(FlightScheduleCtrl) as FlightScheduleCtrl;
  // The search is that of the form that it stands in, even while the tabs are still moving.
  const oneWay = document.querySelectorAll<HTMLElement>("[role=tabpanel]")[1];
  const search = () => [...(oneWay?.querySelectorAll("button") ?? [])].at(-1)?.click();
  await page.getByRole("tab", { name: "book_flight_tab_one_way" }).click();
  search();
  await vi.waitFor(() => expect(oneWay?.textContent).toContain("airport_search_dep_error"));
  schedule.route = { depart: airport("LHR"), arrival: airport("QVZ") };
  schedule.dates = { dateFrom: addDays(today(), 3) };
  search();
  await arrivedAt("/flight_schedule", "/webview");
  const { searchParams } = new URL(opened.mock.lastCall?.[0] ?? "");
  expect(Object.fromEntries(searchParams)).toMatchObject({
    TRIP_TYPE: "o",
    B_LOCATION: "LHR",
    E_LOCATION: "QVZ",
    B_DATE: `${addDays(today(), 3).replaceAll("-", "")}1200`,
  });
});

const airport = (tag: string) => ({ id: tag, tag, display: tag, defaultCountryName: undefined });
