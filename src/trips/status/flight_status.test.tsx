import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { addDays, today } from "#/core/dates/calendar_days";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import type { FlightStatusResponse } from "#/trips/store/flight_status";
import { flightStatusLabels } from "#/trips/store/flight_status_codes";
import { desk } from "#standin/core/desk_client";
import { FlightResultCtrl } from "./flight_result_ctrl";
import { flightStatusRoutes } from "./flight_status_routes";
import { FlightStatusSearchCtrl } from "./flight_status_search_ctrl";
import { describeFlight } from "./flight_status_texts";
import { flightStatusDays } from "./flight_status_window";

const SERVICE = "/api/rest/flights/gate-and-baggage/details";

const ctrlOf = <Ctrl,>(type: abstract new (...args: never[]) => Ctrl) =>
  appNavigator.stack.pages.at(-1)?.scope.find(type as never) as Ctrl;
const airport = (tag: string) => ({ id: tag, tag, display: tag, defaultCountryName: undefined });
const asked = async () => (await desk.log()).filter(({ path }) => path.endsWith("/details"));
const view = (tab: number) => page.getByRole("button", { name: "flight_status_view" }).nth(tab);

beforeEach(() => startAt("/flight_status", flightStatusRoutes));

/** Fills the form for flights from Kelvara to London. */
function fillRoute(): FlightStatusSearchCtrl {
  const search = ctrlOf(FlightStatusSearchCtrl);
  search.airports = { depart: airport("QVZ"), arrival: airport("LHR") };
  search.date = today();
  return search;
}

test("all five days of a search can be looked at without a network", async () => {
  fillRoute();
  await view(0).click();
  await arrivedAt("/flight_status", "/flight_result");
  await desk.switch({ offline: true });
  const { days, selectedDay } = ctrlOf(FlightResultCtrl);
  expect([days[selectedDay]?.date, days.length]).toEqual([today(), 5]);
  for (const place of [4, 0, 3]) {
    await page.getByRole("tab").nth(place).click();
    await expect.poll(() => ctrlOf(FlightResultCtrl).selectedDay).toBe(place);
    await expect.element(page.getByRole("tabpanel").nth(place).getByRole("listitem").first()).toBeVisible();
  }
  expect(await asked()).toHaveLength(1);
});

test("the day that people have chosen stays theirs, however long the form was open", async () => {
  const chosen = addDays(today(), -3);
  fillRoute().date = chosen;
  await view(0).click();
  await arrivedAt("/flight_status", "/flight_result");
  const { days, selectedDay } = ctrlOf(FlightResultCtrl);
  expect(days[selectedDay]?.date).toBe(chosen);
});

test.each([
  [-1, -1],
  [-2, undefined],
])("a form that was left with a day %d days from now begins with that of %j", async (chosen, found) => {
  await startAt("/home", [...flightStatusRoutes, ...emptyPages("/home")]);
  const openForm = async () => {
    void appNavigator.open("/flight_status");
    await arrivedAt("/home", "/flight_status");
  };
  await openForm();
  fillRoute().date = addDays(today(), chosen);
  appNavigator.back();
  await arrivedAt("/home");
  await openForm();
  const { airports, date } = ctrlOf(FlightStatusSearchCtrl);
  expect([airports.depart?.tag, date]).toEqual(["QVZ", found && addDays(today(), found)]);
});

test("without a network, a search says so and keeps the form", async () => {
  const search = fillRoute();
  await desk.switch({ offline: true });
  await view(0).click();
  await vi.waitFor(() => expect(currentToast()?.message).toBe(translate("network_no_internet")));
  await desk.switch({ offline: false });
  expect([search.isLoading, search.airports.depart?.tag]).toEqual([false, "QVZ"]);
  await view(0).click();
  await arrivedAt("/flight_status", "/flight_result");
});

test("an empty form says what is missing, and a number without flights that there are none", async () => {
  await page.getByRole("tab", { name: "flight_status_number" }).click();
  await expect.poll(() => page.getByRole("tab", { selected: true }).element().textContent).toMatch(/number/);
  await view(1).click();
  await expect.element(page.getByText("flight_status_number form_empty_error")).toBeVisible();
  expect(await asked()).toEqual([]);
  ctrlOf(FlightStatusSearchCtrl).date = today();
  await page.getByLabelText("flight_status_number").last().fill("ZQ");
  await view(1).click();
  await expect.poll(asked).toHaveLength(1);
  const [call] = await asked();
  expect(call?.body).toMatchObject({
    request: [{ id: "1", flightNo: "000", carrierCode: "ZQ" }, {}, {}, {}, {}],
  });
  await vi.waitFor(() => expect(currentToast()?.message).toBe("flight_status_empty_listing"));
  expect(appNavigator.currentRouteName).toBe("/flight_status");
});

test("days without a list have no flights", async () => {
  fillRoute();
  const response = ["1", "2", "3", "4", "5"].map((id) => ({ id, results: null }));
  await desk.arrange({ path: SERVICE, body: { response } });
  await view(0).click();
  await vi.waitFor(() => expect(currentToast()?.message).toBe("flight_status_empty_listing"));
  expect(appNavigator.currentRouteName).toBe("/flight_status");
});

async function openResults(flightResponse: FlightStatusResponse): Promise<FlightResultCtrl> {
  const days = flightStatusDays();
  const request = { carrierCode: "ZQ", flightNo: "016" };
  void appNavigator.open("/flight_result", {
    days,
    dateSelected: addDays(today(), 9),
    request,
    flightResponse,
  });
  await arrivedAt("/flight_status", "/flight_result");
  return ctrlOf(FlightResultCtrl);
}

test("results go to their days by id, and a day that fails can be tried again", async () => {
  await desk.arrange({ path: SERVICE, status: 500, once: true });
  const results = await openResults({
    response: [
      { id: "3", results: [{ flightNumber: "ZQ3", origin: "QVZ", destination: "LHR" }] },
      { id: "2", results: undefined },
    ],
  });
  // The day searched is none of these, so people see the first one.
  expect(results.selectedDay).toBe(0);
  await page.getByRole("button", { name: translate("alert_try_again") }).click();
  await expect.poll(() => results.days[0]?.flights).toHaveLength(1);
  const [call] = await asked();
  expect(call?.body).toMatchObject({ request: [{ id: "1", flightNo: "016", stad: addDays(today(), -1) }] });
  expect(results.days.map(({ flights }) => flights?.length)).toEqual([1, 0, 1, undefined, undefined]);
  expect(results.route).toMatchObject({ origin: "QVZ", originCity: "Kelvara" });
  results.selectDay(1);
  expect(results.route).toBeUndefined();
  await expect.element(page.getByText("flight_status_empty_listing").first()).toBeInTheDocument();
});

const appearance = () => document.dispatchEvent(new Event("visibilitychange"));

test.each<[from: string, leave: () => unknown, comeBack: () => unknown]>([
  ["another app", () => {}, appearance],
  ["a tunnel", () => {}, () => window.dispatchEvent(new Event("online"))],
  [
    "another page",
    () => {
      void appNavigator.open("/flight_status", {}, { again: true });
      return arrivedAt("/flight_status", "/flight_result", "/flight_status");
    },
    () => appNavigator.back(),
  ],
])("whoever comes back from %s after hours reads how the flights stand now", async (_, leave, comeBack) => {
  const resultsOf = (overallStatus: string) => ({
    response: [
      { id: "1", results: [{ flightNumber: "ZQ1", overallStatus, lastModified: "2027-01-31T10:10:00Z" }] },
    ],
  });
  vi.spyOn(Intl.DateTimeFormat.prototype, "resolvedOptions").mockReturnValue({
    timeZone: "Asia/Calcutta",
  } as Intl.ResolvedDateTimeFormatOptions);
  vi.spyOn(Date.prototype, "getTimezoneOffset").mockReturnValue(-330);
  const results = await openResults(resultsOf("ON-TIME"));
  await expect.element(page.getByText(flightStatusLabels["ON-TIME"])).toBeVisible();
  expect(results.phoneCity).toBe("Kolkata");
  await desk.arrange({ path: SERVICE, body: resultsOf("CANCELLED") });
  appearance();
  expect(await asked()).toEqual([]);
  await leave();
  const { now } = Date;
  vi.spyOn(Date, "now").mockImplementation(() => now() + 3 * 3_600_000);
  comeBack();
  await expect.element(page.getByText(flightStatusLabels.CANCELLED)).toBeVisible();
});

test("a day without an answer can be tried again, an empty one has no flights, and a failed pull keeps those that are there", async () => {
  const unreadable = [{ id: "1", results: [{ origin: {} }] }, { id: "2" }];
  for (const body of [{}, { response: unreadable }, { response: [] }])
    await desk.arrange({ path: SERVICE, body, once: true });
  const results = await openResults({});
  const [first] = results.days;
  if (!first) throw new Error("There is no day");
  await expect.poll(() => first.failure).toBeDefined();
  await results.load(first);
  expect(first.flights).toBeUndefined();
  await page.getByRole("button", { name: translate("alert_try_again") }).click();
  await expect.poll(() => first.flights).toEqual([]);
  first.flights = [{ flightNumber: "ZQ1" }];
  await desk.arrange({ path: SERVICE, status: 500, once: true });
  for (const response of [[], [{ id: "1" }]])
    await desk.arrange({ path: SERVICE, body: { response }, once: true });
  for (let pull = 0; pull < 3; pull++) {
    await results.load(first);
    expect([first.flights?.length, first.failure]).toEqual([1, undefined]);
  }
});

test.each([
  ["2027-01-31T23:10:00", "2027-02-01T06:00:00", undefined, "+1"],
  ["2027-12-31T23:10:00+04:00", "2028-01-02T06:00:00+11:00", undefined, "+2"],
  ["2027-01-31T10:10:00", "2027-01-31T16:00:00", undefined, ""],
  ["2027-01-31T23:10:00", "2027-02-01T06:00:00", "2027-02-01T06:05:00", ""],
  ["2027-02-01T01:00:00", "2027-01-31T20:00:00", undefined, "-1"],
])("leaving %s, arriving %s (%s): %o", (flightEtdLocal, flightEtaLocal, flightAtaLocal, marker) => {
  expect(describeFlight({ flightEtdLocal, flightEtaLocal, flightAtaLocal }, "").rightTimeSuffix).toBe(marker);
});

test("a flight without a planned time has no half a sentence for it", () => {
  expect(describeFlight({ flightEtdLocal: "2027-01-31T21:30:00" }, "")).toMatchObject({
    leftTime: "21:30",
    leftNote: "",
    rightNote: "",
  });
});

test("a flight that leaves after midnight stands under the evening before, and says so at both ends", () => {
  const leg = { flightStdLocal: "2027-01-31T21:30:00", flightEtdLocal: "2027-02-01T02:05:00" };
  expect(describeFlight({ ...leg, flightEtaLocal: "2027-02-01T09:00:00" }, "")).toMatchObject({
    leftTimeSuffix: "+1",
    rightTimeSuffix: "+1",
  });
});
