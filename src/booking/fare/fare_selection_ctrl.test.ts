import { describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { currentBookingState } from "#/booking/engine/current_booking";
import { dayAhead } from "#/booking/engine/testing";
import { flightIdsOf } from "#/booking/model/bound_details";
import { cartBounds, cartPrice } from "#/booking/model/order_facts";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import type { FareSelectionCtrl } from "./fare_selection_ctrl";
import { FARE_SELECTION } from "./fare_tracking";
import type { CalendarMatrixResponse } from "./records/calendar_matrix";
import { totalToPay } from "./rules/selection_facts";
import { openFares, startFares, topFares } from "./testing";

const FLIGHTS = "/booking/flight-search/flights";
const CALENDAR = "/booking/flight-search/calendar";

/** Waits for all that a page loads at its start. */
async function loaded(fares = topFares()): Promise<FareSelectionCtrl> {
  await vi.waitFor(() => {
    expect(fares.pageReady && !fares.flightsLoading && fares.dateStrip.state.kind !== "loading").toBe(true);
  });
  return fares;
}

const openLoaded = async (cacheKey?: string) => loaded(await openFares(cacheKey));

function chooseFare({ boundList }: FareSelectionCtrl, flight = 0, fare = 0): void {
  const group = boundList.visibleGroups[flight];
  const airBound = group?.airBounds[fare];
  if (!group || !airBound) throw new Error("There is no such fare");
  boundList.chooseFare(group, airBound);
}

async function goOn(fares: FareSelectionCtrl, flight = 0, fare = 0): Promise<void> {
  chooseFare(fares, flight, fare);
  await fares.continueWithSelectedFare();
}

/** Chooses a flight there and one back, and arrives behind them. */
async function bookBoth(cacheKey?: string): Promise<void> {
  await goOn(await openLoaded(cacheKey), 1);
  await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION);
  await goOn(await loaded(), 2, 1);
}

async function goBack(): Promise<FareSelectionCtrl> {
  const { length } = appNavigator.stack.pages;
  appNavigator.back();
  await vi.waitFor(() => expect(appNavigator.stack.pages.length).toBe(length - 1));
  return topFares();
}

/** The changes of the cart since the log was cleared, the oldest first. */
const cartCalls = async () =>
  (await desk.log())
    .filter(({ path }) => path.includes("/booking/carts"))
    .map(({ method }) => method)
    .reverse();

const cell = (departureDate: string) => ({ departureDate });

/** The day of the flights that can be booked now, if all of them leave on the same. */
function listedDay({ boundList }: FareSelectionCtrl): string | undefined {
  const days = boundList.groups.map(({ boundDetails }) => flightIdsOf(boundDetails)[0]?.slice(-10));
  return new Set(days).size === 1 ? days[0] : undefined;
}

const searchedDay = () => currentBookingState().entryRequest.search.itineraries?.[0]?.departureDate;

test("the cart holds the flights chosen for both ways at the total that people saw", async () => {
  await bookBoth();
  await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION, "/booking_passengers_info");
  const { cart, selectedAirBounds } = currentBookingState();
  const chosen = [...selectedAirBounds.values()];
  expect(cartBounds(cart?.data).map(({ airBoundId }) => airBoundId)).toEqual(
    chosen.map(({ airBound }) => airBound.airBoundId),
  );
  const total = cartPrice(cart?.data);
  expect(totalToPay(chosen).replace(/\D/g, "")).toBe(String(total?.total));
  const lastSearch = (await desk.log()).find(({ path }) => path.endsWith(FLIGHTS));
  expect(lastSearch?.body).toMatchObject({
    itineraries: [{ isRequestedBound: false }, { isRequestedBound: true, departureDate: dayAhead(27) }],
    selectedBoundId: chosen[0]?.airBound.airBoundId,
  });
});

test("another outbound flight asks for the return again, and the cart follows; nothing changed sends nothing", async () => {
  await bookBoth();
  await desk.clearLog();
  const returnPage = await goBack();
  await returnPage.continueWithSelectedFare();
  await goBack();
  const outboundPage = await goBack();
  await outboundPage.continueWithSelectedFare();
  expect(await cartCalls()).toEqual([]);

  const outbound = await goBack();
  await goOn(outbound, 3, 1);
  expect(await cartCalls()).toEqual(["DELETE", "GET"]);
  const { selectedAirBounds } = currentBookingState();
  expect([...selectedAirBounds.keys()]).toEqual([0]);
  await goOn(await loaded(), 2, 1);
  expect(await cartCalls()).toEqual(["DELETE", "GET", "PATCH", "GET"]);
  expect(cartBounds(currentBookingState().cart?.data).map(({ airBoundId }) => airBoundId)).toEqual(
    [0, 1].map((index) => selectedAirBounds.get(index)?.airBound.airBoundId),
  );
});

test.each(["broken", "lost"] as const)(
  "what people read of their way out is booked, though its change got no answer: %s",
  async (noAnswer) => {
    await bookBoth();
    await goBack();
    await goBack();
    const outbound = topFares();
    await desk.arrange({ path: "*/air-offers/*", noAnswer, once: true });
    await goOn(outbound, 3, 1);
    expect(outbound.boundList.dateError?.title).toMatch(/know whether this worked/);
    // People come here from their cart.
    void appNavigator.open(FARE_SELECTION, { itineraryIndex: 1 }, { again: true });
    await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION);
    const inbound = await loaded();
    await goOn(inbound, 2, 1);
    const { cart } = currentBookingState();
    expect(cartBounds(cart?.data).map(({ airBoundId }) => airBoundId)).toEqual(
      [outbound, inbound].map(({ boundList }) => boundList.selection?.airBound.airBoundId),
    );
  },
);

test.each([
  ["goes on", "Continue", ["/home", FARE_SELECTION, "/booking_passengers_info"]],
  ["looks at the flights anew", "booking_cancel", ["/home", FARE_SELECTION]],
] as const)("whoever reads that a fare has become dearer since %s", async (_, answer, pages) => {
  const fares = await openLoaded("oneway");
  chooseFare(fares);
  const { original } = fares.boundList.selection?.airBound.prices?.totalPrice ?? {};
  Object.assign(original ?? {}, { amount: (original?.amount ?? 0) - 1000 });
  const goesOn = fares.continueWithSelectedFare();
  const question = page.getByRole("dialog", { name: "Your booking costs more than before" });
  await question.getByRole("button", { name: answer }).click();
  await arrivedAt(...pages);
  await goesOn;
  if (answer === "Continue") return;
  await loaded();
  await goOn(fares);
  await arrivedAt("/home", FARE_SELECTION, "/booking_passengers_info");
});

test("an impatient finger makes one cart and opens one page", async () => {
  await goOn(await openLoaded("oneway"));
  await arrivedAt("/home", FARE_SELECTION, "/booking_passengers_info");
  const fares = await goBack();
  currentBookingState().reset();
  await desk.clearLog();
  const release = await desk.hold({ path: "/booking/carts", method: "POST" });
  const taps = [1, 2, 3].map(() => fares.continueWithSelectedFare());
  appNavigator.back();
  expect(fares.selectDateStripDate(cell(dayAhead(21)))).toBe(false);
  await vi.waitFor(async () => expect(await cartCalls()).toEqual(["POST"]));
  appNavigator.back();
  await release();
  await Promise.all([...taps, fares.continueWithSelectedFare()]);
  await arrivedAt("/home", FARE_SELECTION, "/booking_passengers_info");
  expect(await cartCalls()).toEqual(["POST", "GET"]);
});

describe("another day", () => {
  test("however fast people change it, what they see and book belongs together", async () => {
    const fares = await openLoaded();
    // The first answers come last.
    for (const delay of [1500, 800]) await desk.arrange({ path: FLIGHTS, delay, once: true });
    for (const day of [21, 22, 23]) fares.selectDateStripDate(cell(dayAhead(day)));
    expect(fares.search.itineraries?.[0]?.departureDate).toBe(dayAhead(23));
    await loaded(fares);
    await vi.waitFor(async () => {
      const searches = (await desk.log()).filter(({ path }) => path.endsWith(FLIGHTS));
      expect(searches.map(({ status }) => status)).not.toContain(null);
    });
    expect([fares.selectedDate, listedDay(fares), searchedDay()]).toEqual(Array(3).fill(dayAhead(23)));
  });

  test("a change without a network leaves the old flights under their day, and the next tap tries again", async () => {
    const fares = await openLoaded();
    await desk.switch({ offline: true });
    fares.selectDateStripDate(cell(dayAhead(22)));
    await vi.waitFor(() => expect(fares.boundList.dateError?.description).toBeTruthy());
    expect([fares.selectedDate, listedDay(fares), searchedDay()]).toEqual(Array(3).fill(dayAhead(20)));
    await desk.switch({ offline: false });
    expect(fares.selectDateStripDate(cell(dayAhead(22)))).toBe(true);
    await vi.waitFor(() => expect(listedDay(fares)).toBe(dayAhead(22)));
    expect(fares.boundList.dateError).toBeUndefined();
  });

  test("a page loaded anew while another day is on its way lists that day", async () => {
    const fares = await openLoaded();
    await desk.arrange({ path: FLIGHTS, delay: 1500, once: true });
    fares.selectDateStripDate(cell(dayAhead(22)));
    await fares.reload();
    expect([fares.selectedDate, listedDay(fares), searchedDay()]).toEqual(Array(3).fill(dayAhead(22)));
  });

  test("further days may come without a currency, and with numbers for reasons", async () => {
    const fares = await openLoaded();
    const currencies = fares.dateStrip.state.dictionaries?.currency;
    const availabilityStatus = { unavailabilityReasonCodes: [7] };
    const calendar = [{ ...cell(dayAhead(24)), availabilityStatus }];
    await desk.arrange({ path: CALENDAR, body: { data: { calendar }, dictionaries: {} }, once: true });
    fares.loadMoreDateStripDates(dayAhead(23));
    await loaded(fares);
    expect(fares.dateStrip.state.cells[7]?.availabilityStatus?.unavailabilityReasonCodes).toEqual(["7"]);
    expect(Object.keys(currencies ?? {})).not.toEqual([]);
    expect(fares.dateStrip.state.dictionaries?.currency).toEqual(currencies);
  });

  test("an outbound flight is never offered after the way back, nor asked for on a day that was only looked at", async () => {
    const outbound = await openLoaded();
    await goOn(outbound);
    const back = await loaded();
    back.selectDateStripDate(cell(dayAhead(22)));
    await loaded(back);
    await goBack();
    expect(outbound.dateStrip.shown.cells.at(-1)?.departureDate).toBe(dayAhead(22));
    outbound.selectDateStripDate(cell(dayAhead(21)));
    await loaded(outbound);
    void appNavigator.open(FARE_SELECTION, { itineraryIndex: 1 }, { again: true });
    await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION);
    expect(topFares().search.itineraries?.[0]?.departureDate).toBe(dayAhead(20));
  });

  test("the day shown and one that can't be booked keep the choice", async () => {
    const fares = await openLoaded();
    chooseFare(fares);
    fares.selectDateStripDate(cell(dayAhead(20)));
    fares.selectDateStripDate({
      ...cell(dayAhead(21)),
      availabilityStatus: { value: "unavailable", unavailabilityReasonCodes: [] },
    });
    expect([fares.flightsLoading, Boolean(fares.boundList.selection)]).toEqual([false, true]);
  });
});

describe("a day that can't be booked", () => {
  test.each([
    ["NODAY", 3],
    ["WARN700066", 3],
    ["WARN700037", 7],
  ])("leads to the calendar matrix, in the place of the page: %s", async (cacheKey, flexibility) => {
    await startFares(cacheKey);
    await arrivedAt("/home", "/booking_calendar_matrix");
    const args = appNavigator.stack.pages.at(-1)?.args as { matrixData?: CalendarMatrixResponse } | undefined;
    expect(args).toMatchObject({ flexibility, config: {} });
    expect(args?.matrixData?.data.calendar).toHaveLength((2 * flexibility + 1) ** 2);
  });

  test("leaves the days around it on a journey to several cities", async () => {
    const fares = await openLoaded("multicity");
    await fares.applyModifiedSearch({ ...fares.search, promotionCode: "NODAY" });
    const { kind, cells } = fares.dateStrip.state;
    expect([kind, cells.filter(({ availabilityStatus }) => !availabilityStatus).length > 3]).toEqual([
      "loaded",
      true,
    ]);
  });

  test.each([
    ["doesn't help", "WARN700037ALONE", undefined],
    ["can't be had", "WARN700066", 504],
  ])("leaves the days around it when the matrix %s", async (_, cacheKey, status) => {
    if (status) await desk.arrange({ path: "/booking/flight-search/calendar-matrix", status });
    const { dateStrip, boundList } = await openLoaded(cacheKey);
    expect([dateStrip.state.kind, dateStrip.state.cells.length, boundList.groups]).toEqual(["failed", 7, []]);
    expect(Boolean(boundList.dateError)).toBe(status !== undefined);
  });
});

test("a way back that their flight there leaves without any on its day says so, and its other days can be chosen", async () => {
  const way = (originLocationCode: string, destinationLocationCode: string) => ({
    originLocationCode,
    destinationLocationCode,
    departureDate: dayAhead(9),
  });
  await startFares("alone", [], { itineraries: [way("LHR", "SIN"), way("SIN", "LHR")] });
  await arrivedAt("/home", FARE_SELECTION);
  await goOn(await loaded());
  await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION);
  const { boundList, dateStrip } = await loaded();
  expect([dateStrip.state.kind, boundList.groups]).toEqual(["loaded", []]);
  expect(dateStrip.state.cells.some(({ prices }) => prices)).toBe(true);
});

test("people with flexible dates see the calendar matrix first, once", async () => {
  const fares = await openLoaded();
  await desk.arrange({
    path: "/config/booking/pages/flight-selection",
    body: { data: { grid7x7CalendarMatrix: { isEnabled: true } } },
  });
  void fares.applyModifiedSearch({ ...fares.search, extraProperties: { isFlexibleDate: true } });
  await arrivedAt("/home", "/booking_calendar_matrix");
  void appNavigator.replace(FARE_SELECTION, { itineraryIndex: 0 });
  await arrivedAt("/home", FARE_SELECTION);
  expect(listedDay(await loaded())).toBe(dayAhead(20));
});

test.each(["NODAY", "LIST600040"])("whoever has gone back stays there: %s", async (cacheKey) => {
  await startFares(cacheKey);
  await vi.waitFor(() => expect(topFares().pageReady).toBe(true), { interval: 5 });
  appNavigator.back();
  await arrivedAt("/home");
});

describe("back from a page above,", () => {
  async function coverFares(): Promise<void> {
    void appNavigator.open("/cart_page");
    await vi.waitFor(() => expect(appNavigator.currentRouteName).toBe("/cart_page"));
  }

  test("people leave the booking if their flights can't be had meanwhile", async () => {
    const release = await desk.hold({ path: FLIGHTS, status: 500 });
    const fares = await openFares();
    await coverFares();
    await release();
    await vi.waitFor(() => expect(fares.boundList.dateError).toBeDefined());
    appNavigator.back();
    await arrivedAt("/home", "/exit_booking_error_page");
  });

  test("a choice stays, though its day has turned out to be unavailable", async () => {
    const body = { warnings: [{ code: 700066 }], data: { calendar: [] } };
    const release = await desk.hold({ path: CALENDAR, body, once: true });
    const fares = await openFares();
    await vi.waitFor(() => expect(fares.boundList.groups).not.toEqual([]));
    await goOn(fares);
    await release();
    await vi.waitFor(() => expect(fares.dateStrip.state.kind).toBe("matrix"));
    await goBack();
    await arrivedAt("/home", FARE_SELECTION);
    expect(fares.boundList.selection).toBeDefined();
  });

  test("the return flights are those for the outbound flight chosen there", async () => {
    const outbound = await openLoaded();
    await goOn(outbound);
    await loaded();
    await coverFares();
    chooseFare(outbound, 3, 1);
    const selection = outbound.boundList.selection as SelectedAirBound;
    currentBookingState().selectedAirBounds.set(0, selection);
    await desk.clearLog();
    await loaded(await goBack());
    const search = (await desk.log()).find(({ path }) => path.endsWith(FLIGHTS));
    expect(search?.body).toMatchObject({ selectedBoundId: selection.airBound.airBoundId });
  });
});

describe("a failure", () => {
  test.each(["LIST600040", "STRIP500"])("that can't be retried leaves the flights: %s", async (cacheKey) => {
    await startFares(cacheKey);
    await arrivedAt("/home", "/exit_booking_error_page");
  });

  test.each(["LIST504", "LISTWRONG", "STRIPWRONG"])("stands above what has loaded: %s", async (cacheKey) => {
    const fares = await openLoaded(cacheKey);
    expect(fares.boundList.dateError?.description).toBeTruthy();
    expect(fares.boundList.groups.length > 0).toBe(cacheKey.startsWith("STRIP"));
  });

  test("a first search that failed can be repeated on the day that is marked", async () => {
    for (let failure = 0; failure < 3; failure++)
      await desk.arrange({ path: FLIGHTS, status: 504, once: true });
    const fares = await openLoaded();
    expect(fares.boundList.response).toBeUndefined();
    for (const day of [20, 21]) {
      expect(fares.selectDateStripDate(cell(dayAhead(day)))).toBe(true);
      await loaded(fares);
    }
    await fares.loadFlights();
    expect([fares.selectedDate, listedDay(fares)]).toEqual([dayAhead(21), dayAhead(21)]);
  });

  test("without its configuration the page offers to try again", async () => {
    await desk.switch({ pageConfigurations: "of a wrong type" });
    const fares = await openFares();
    await vi.waitFor(() => expect(fares.boundList.loadError?.title).toBeTruthy());
    await desk.switch({ pageConfigurations: "as written" });
    await fares.loadFlights();
    expect([fares.boundList.loadError, listedDay(fares)]).toEqual([undefined, dayAhead(20)]);
  });
});

describe("a cart that", () => {
  test("has got no id leads nowhere", async () => {
    await bookBoth("CARTNOID");
    expect(topFares().boundList.dateError?.description).toBeTruthy();
    expect(topFares().continuing).toBe(false);
  });

  test("can't be read after a change holds the last choice in the end", async () => {
    await bookBoth("CARTUNREAD");
    const fares = topFares();
    expect(fares.boundList.dateError?.description).toBeTruthy();
    await fares.continueWithSelectedFare();
    await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION, "/booking_passengers_info");
    await goBack();
    const outbound = await goBack();
    await goOn(outbound, 3, 2);
    expect(outbound.boundList.dateError?.description).toBeTruthy();
    await outbound.continueWithSelectedFare();
    await goOn(await loaded(), 0, 1);
    expect(topFares().boundList.dateError?.description).toBeTruthy();
    await topFares().continueWithSelectedFare();
    await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION, "/booking_passengers_info");
    const { cart, selectedAirBounds } = currentBookingState();
    expect(cartBounds(cart?.data).map(({ airBoundId }) => airBoundId)).toEqual(
      [0, 1].map((index) => selectedAirBounds.get(index)?.airBound.airBoundId),
    );
  });

  test("refuses a change keeps people where they are", async () => {
    await bookBoth("CARTREFUSED");
    await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION, "/booking_passengers_info");
    const fares = await goBack();
    await goOn(fares, 0, 0);
    expect(fares.boundList.dateError?.code).toBe("700121");
    expect(topFares()).toBe(fares);
    // Some refusals come with the status of a success.
    await desk.arrange({ path: "*/carts/*", method: "PATCH", body: { errors: [{ code: "700122" }] } });
    await fares.continueWithSelectedFare();
    expect(fares.boundList.dateError?.code).toBe("700122");
    expect(topFares()).toBe(fares);
  });
});

test.each([
  ["SIN", "first,eco"],
  ["AMS", "business,eco"], // a partner's, without suites
  ["MAN", "eco"], // a train
])("who looks for a suite to %s pays for no better cabin than there is", async (destination, cabins) => {
  const way = { originLocationCode: "LHR", destinationLocationCode: destination, departureDate: dayAhead(9) };
  await startFares("alone", [], { commercialFareFamilies: ["CFFFIRST"], itineraries: [way] });
  await arrivedAt("/home", FARE_SELECTION);
  const { groups } = (await loaded()).boundList;
  const offered = groups.flatMap(({ airBounds }) => airBounds.map(({ cabinClass }) => cabinClass));
  expect([...new Set(offered)].join()).toBe(cabins);
});
