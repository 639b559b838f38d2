import { beforeAll, describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { currentBookingState } from "#/booking/engine/current_booking";
import { FARE_SELECTION } from "#/booking/fare/fare_tracking";
import { startFares, topFares } from "#/booking/fare/testing";
import { flightIdsOf } from "#/booking/model/bound_details";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import { addDays, today } from "#/core/dates/calendar_days";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/booking/texts/calendar_matrix.en_GB.json";
import { desk } from "#standin/core/desk_client";
import { CalendarMatrixCtrl } from "./calendar_matrix_ctrl";
import { matrixRoutes } from "./matrix_routes";
// Loaded here, the page takes no time of the first test that opens it.
import "./calendar_matrix_page";
import { isValidWindow, shiftedDates } from "./matrix_window";

const MATRIX = "/booking_calendar_matrix";
const CALL = "/booking/flight-search/calendar-matrix";
const ahead = (days: number) => addDays(today(), days);
const later = { later: true, departureAxis: true };
const laterReturn = { later: true, departureAxis: false };

beforeAll(() => setTranslations("app", { en_GB: texts }));

function topMatrix(): CalendarMatrixCtrl {
  const ctrl = appNavigator.stack.pages.at(-1)?.scope.find(CalendarMatrixCtrl);
  if (!ctrl) throw new Error("There is no matrix");
  return ctrl;
}

async function openMatrix(cacheKey = "FLEXIBLE"): Promise<CalendarMatrixCtrl> {
  await startFares(cacheKey, matrixRoutes);
  await arrivedAt("/home", MATRIX);
  return topMatrix();
}

/** Opens the matrix, and waits until its first call has been answered. */
async function openLoaded(cacheKey?: string): Promise<CalendarMatrixCtrl> {
  const ctrl = await openMatrix(cacheKey);
  await vi.waitFor(() => expect(ctrl.matrix).toBeDefined());
  return ctrl;
}

const matrixCalls = async () => (await desk.log()).filter(({ path }) => path.endsWith(CALL));

/** The days that prices, marked cell and window are for. */
const middles = ({ matrix, selectedCell }: CalendarMatrixCtrl) => {
  const days = matrix?.cells.map(({ departureDate = "" }) => departureDate).sort() ?? [];
  return [matrix?.dates.departure, selectedCell?.departureDate, days[Math.floor(days.length / 2)]];
};

test("on a low screen, too, a new window begins at its middle", async () => {
  await page.viewport(390, 480);
  await openLoaded();
  const table = document.querySelector("table") as HTMLTableElement;
  const { rows } = table.tBodies[0] as HTMLTableSectionElement;
  const middle = rows[(rows.length - 1) / 2] as HTMLTableRowElement;
  const scroller = table.parentElement as HTMLElement;
  expect(scroller.scrollTop).toBeGreaterThan(0);
  expect(middle.getBoundingClientRect().bottom).toBeLessThanOrEqual(
    scroller.getBoundingClientRect().bottom + 1,
  );
});

test("from a day without flights, people go two windows on and arrive at the flights of the days they choose", async () => {
  const matrix = await openMatrix("NODAY");
  expect(await matrixCalls()).toHaveLength(1);
  await expect.element(button("Continue")).toBeDisabled();
  for (const departure of [27, 34]) {
    const back = departure === 27 ? 34 : 41;
    await matrix.shiftWindow(laterReturn);
    await expect
      .poll(() => {
        document.querySelector("table")?.parentElement?.scrollTo({ left: 9999 });
        return button("Later departures").element().getAttribute("data-shown");
      })
      .toBe("true");
    await button("Later departures").click();
    await vi.waitFor(() =>
      expect(matrix.matrix?.dates).toEqual({ departure: ahead(departure), return: ahead(back) }),
    );
  }
  const chosen = matrix.matrix?.cells.find(
    ({ departureDate, returnDate }) => departureDate === ahead(35) && returnDate === ahead(40),
  );
  if (!chosen) throw new Error("There are no such days");
  matrix.selectCell(chosen);
  await button("Continue").click();
  await arrivedAt("/home", FARE_SELECTION);
  await vi.waitFor(() => expect(topFares().boundList.groups).not.toEqual([]));
  const [first] = topFares().boundList.groups;
  expect(flightIdsOf(first?.boundDetails)[0]).toContain(ahead(35));
  expect(topFares().search.itineraries?.map(({ departureDate }) => departureDate)).toEqual([
    ahead(35),
    ahead(40),
  ]);
  appNavigator.back();
  await arrivedAt("/home");
});

test("the latest window asked for is the one shown, and an old one stays usable without a network", async () => {
  const matrix = await openLoaded();
  await desk.arrange({ path: CALL, delay: 800, once: true });
  const slow = matrix.shiftWindow(laterReturn);
  await matrix.loadMatrix();
  await slow;
  expect(middles(matrix)).toEqual(Array(3).fill(ahead(20)));
  expect(matrix.matrix?.dates.return).toBe(ahead(27));

  await desk.switch({ offline: true });
  await matrix.shiftWindow({ later: false, departureAxis: true });
  await expect.element(page.getByRole("alert")).toHaveTextContent("booking_retry_error_desc");
  expect(middles(matrix)).toEqual(Array(3).fill(ahead(20)));
  await button(/^\w+ \d+ \w+ - /)
    .first()
    .click();
  await expect.element(button("Continue")).toBeEnabled();
  expect(matrix.windowChanged).toBe(false);
});

test("the keyboard leads from price to price", async () => {
  const matrix = await openLoaded();
  await expect.element(button(/, Lowest fare$/).first()).toBeInTheDocument();
  const selected = page.getByRole("button", { pressed: true });
  (selected.element() as HTMLElement).focus();
  for (const key of ["ArrowRight", "ArrowDown", "ArrowDown"])
    document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true }));
  (document.activeElement as HTMLElement).click();
  expect(matrix.selectedCell).toMatchObject({ departureDate: ahead(21), returnDate: ahead(29) });
  await expect.element(selected).toHaveFocus();
});

describe("without a matrix", () => {
  test.each(["MATRIX504", "MATRIXWRONG", "MATRIXEMPTY"])("people can try again: %s", async (cacheKey) => {
    const matrix = await openMatrix(cacheKey);
    await expect.element(page.getByRole("alert")).toBeVisible();
    await desk.arrange({
      path: CALL,
      body: { data: { calendar: [{ departureDate: ahead(20) }] } },
      once: true,
    });
    await button("booking_error_try_again").click();
    await vi.waitFor(() => expect(matrix.matrix?.cells).toHaveLength(1));
    await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  });

  test.each(["MATRIX504", "MATRIXEMPTY"])(
    "people can go on to the flights of the days they asked for: %s",
    async (cacheKey) => {
      await openMatrix(cacheKey);
      await button("book_flight_search_flight").click();
      await arrivedAt("/home", FARE_SELECTION);
      await vi.waitFor(() => expect(topFares().boundList.groups).not.toEqual([]));
      expect(topFares().search.itineraries?.[0]?.departureDate).toBe(ahead(20));
    },
  );

  test.each(["MATRIX500", "MATRIX600040"])("the booking ends where that can't help: %s", async (cacheKey) => {
    await startFares(cacheKey, matrixRoutes);
    await arrivedAt("/home", "/exit_booking_error_page");
  });
});

test("another search for the same booking outlives a lost connection, and its session is opened first", async () => {
  const matrix = await openLoaded();
  const search: FlightSearchCriteria = { ...matrix.search, travelers: [{ passengerTypeCode: "ADT" }] };
  await desk.switch({ offline: true });
  await matrix.applyModifiedCalendarSearch(search);
  expect([matrix.matrix, matrix.search]).toEqual([undefined, search]);
  await desk.switch({ offline: false });
  await desk.clearLog();
  await button("booking_error_try_again").click();
  await vi.waitFor(() => expect(matrix.matrix).toBeDefined());
  const calls = (await desk.log()).map(({ path }) => path.split("/").at(-1)).reverse();
  expect(calls[0]).toBe("initialisation");
  expect((await matrixCalls())[0]?.query).toMatchObject({ travelers: "1ADT" });
  expect(currentBookingState().sessionNeedsInit).toBe(false);
});

test.each([
  ["none", [20, 27], [0, 1]],
  ["the way back", [20, 28], [0]],
  ["the way there", [21, 27], []],
])("fares chosen for other days go when people change %s", async (_, [out = 0, back = 0], kept) => {
  const matrix = await openLoaded();
  const { selectedAirBounds } = currentBookingState();
  for (const index of [0, 1]) selectedAirBounds.set(index, {} as SelectedAirBound);
  matrix.selectedCell = { departureDate: ahead(out), returnDate: ahead(back), prices: {} };
  // The next page can't be opened without facts of the flights.
  void matrix.continueWithCell().catch(() => {});
  expect([...selectedAirBounds.keys()]).toEqual(kept);
});

test.each([
  ["later departures", 20, 30, later, [27, 30], true],
  ["departures after the return", 20, 26, later, [27, 26], false],
  ["departures around today", 7, 20, { ...later, later: false }, [0, 20], false],
  ["later returns", 0, 3, laterReturn, [0, 10], true],
  ["returns before the departure", 20, 26, { ...laterReturn, later: false }, [20, 19], false],
])("%s: whether a window can be had", (_, out, back, shift, [nextOut = 0, nextBack = 0], isValid) => {
  const next = shiftedDates({ departure: ahead(out), return: ahead(back) }, shift, 3);
  expect(next).toEqual({ departure: ahead(nextOut), return: ahead(nextBack) });
  expect(isValidWindow(next, shift.departureAxis)).toBe(isValid);
});
