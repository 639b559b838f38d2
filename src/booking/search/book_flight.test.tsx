import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { saveAccessControl } from "#/core/config/access_control";
import { addDays, today } from "#/core/dates/calendar_days";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { appNavigator } from "#/toolkit/navigator";
import { routes } from "#/toolkit/routes";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { readRecentSearches } from "#/travel/searches/recent_searches";
import { desk } from "#standin/core/desk_client";
import { BookFlightCtrl } from "./form/book_flight_ctrl";
import { BookFlightPageCtrl } from "./form/book_flight_page_ctrl";

const entered = vi.fn<(request: BookingEntryRequest) => void>();
const web = vi.fn<(url: string) => void>();
const Nothing = () => <p>Here it goes on</p>;
const further = routes({
  "/booking_dsp_entry": async () => ({
    default: Nothing,
    provide: (_: unknown, { metadata }: { metadata: BookingEntryRequest }) => entered(metadata),
  }),
  "/webview": async () => ({ default: Nothing, provide: (_: unknown, { url }: { url: string }) => web(url) }),
} as never);

const nativeBooking = {
  features: { booking_native_alt: { label: "x" } },
  template: { guest: { featureIds: ["booking_native_alt"] } },
};

const ctrls = () => {
  const scope = navigationInFront()?.tabs && appNavigator.stack.pages[0]?.scope;
  if (!scope) throw new Error("The main pages aren't open");
  return { form: scope.find(BookFlightCtrl), page: scope.find(BookFlightPageCtrl) };
};

const panel = (name: string) => page.getByRole("tabpanel", { name });
const roundTrip = panel("book_flight_tab_round_trip");
const severalCities = panel("book_flight_tab_multicity");
const searchButton = { name: "book_flight_search_flight" };

async function pickAirport(name: string, code: string, form = roundTrip, row = 0): Promise<void> {
  await form.getByRole("button", { name }).nth(row).click();
  await page.getByRole("dialog").getByRole("textbox").fill(code);
  await page
    .getByRole("dialog")
    .getByRole("button", { name: new RegExp(`${code}$`) })
    .click();
  await arrivedAt("/home");
}

async function pickDays(days: readonly string[], form = roundTrip, row = 0): Promise<void> {
  await form.getByRole("button", { name: "book_flight_time_label" }).nth(row).click();
  for (const day of days) {
    await vi.waitFor(() => expect(document.querySelector(`[data-day="${day}"]`)).not.toBeNull());
    document.querySelector<HTMLElement>(`[data-day="${day}"]`)?.click();
  }
  await page.getByRole("button", { name: "calendar_submit" }).click();
  await arrivedAt("/home");
}

beforeEach(async () => {
  entered.mockClear();
  web.mockClear();
  await saveAccessControl(nativeBooking);
  await startAt("/home", [...navigationRoutes, ...further]);
  navigationInFront()?.tabs.select(2);
  await expect.element(roundTrip.getByRole("button", searchButton)).toBeVisible();
});

test("a search leads to the booking, exactly as it is shown, and the form stays", async () => {
  const [out, back] = [addDays(today(), 10), addDays(today(), 14)];
  await roundTrip.getByRole("button", searchButton).click();
  await expect.element(roundTrip.getByText("airport_search_dep_error")).toBeVisible();
  await expect.element(panel("book_flight_tab_one_way").getByText("_error")).not.toBeInTheDocument();
  await pickAirport("Input Depart", "LHR");
  await expect.element(roundTrip.getByText("airport_search_dep_error")).not.toBeInTheDocument();
  await pickAirport("Input Arrival", "FRA");
  await roundTrip.getByRole("button", { name: "Swap" }).click();
  await pickDays([out, back]);
  await roundTrip.getByRole("button", searchButton).click();
  await arrivedAt("/home", "/booking_dsp_entry");
  expect(entered.mock.lastCall?.[0]).toMatchObject({
    search: {
      travelers: [{ passengerTypeCode: "ADT" }],
      commercialFareFamilies: ["CFFECO"],
      itineraries: [
        { originLocationCode: "FRA", destinationLocationCode: "LHR", departureDate: out },
        { originLocationCode: "LHR", destinationLocationCode: "FRA", departureDate: back },
      ],
      flightType: "r",
    },
    flowInfo: { flowCode: "app" },
  });
  appNavigator.back();
  await arrivedAt("/home");
  await expect.element(roundTrip.getByText("Frankfurt, Germany")).toBeVisible();
});

test("journeys to several cities go to the web, and can be repeated without a network", async () => {
  const day = (days: number) => addDays(today(), days);
  await page.getByRole("tab", { name: "book_flight_tab_multicity" }).click();
  await pickAirport("Input Depart", "LHR", severalCities);
  await pickAirport("Input Arrival", "SIN", severalCities);
  await pickAirport("Input Arrival", "QVZ", severalCities, 1);
  await pickDays([day(12)], severalCities, 1);
  await pickDays([day(9)], severalCities);
  await severalCities.getByRole("button", searchButton).click();
  await arrivedAt("/home", "/webview");
  const [sent] = (await desk.log()).filter(({ path }) => path.endsWith("updatemobileibe"));
  expect(sent?.body).toMatchObject({
    TRIP_TYPE: "M",
    B_LOCATION_1: "LHR",
    B_LOCATION_2: "SIN",
    E_LOCATION_2: "QVZ",
    B_DATE_1: `${day(9).replaceAll("-", "")}0000`,
  });
  appNavigator.back();
  await arrivedAt("/home");
  ctrls().form.multiCityRows.setLegs([]);
  ctrls().form.tripType = "oneWay";
  await desk.switch({ offline: true });
  await panel("book_flight_tab_one_way").getByRole("button", { name: "Input Depart" }).click();
  await expect.element(page.getByText("No internet")).toBeVisible();
  await page.getByRole("button", { name: "airport_search_recent_search_ond_label" }).click();
  await expect.element(severalCities.getByText("Kelvara")).toBeVisible();
  expect(ctrls().form.tripType).toBe("multiCity");
});

test("when the web booking can't be reached, the form says so and stays", async () => {
  await saveAccessControl({});
  const { form, page: tab } = ctrls();
  const airport = (airportCode: string) => ({ airportCode, city: airportCode, countryName: "X" });
  form.setAirport(undefined, "depart", airport("LHR"));
  form.setAirport(undefined, "arrival", airport("QVZ"));
  form.setDates(undefined, [addDays(today(), 3)]);
  await desk.arrange({ path: "*updatemobileibe", status: 500 });
  await tab.onSearchPressed("roundTrip");
  expect(currentToast()?.message).toContain("error_try_again");
  expect(appNavigator.currentRouteName).toBe("/home");
  expect(readRecentSearches()).toHaveLength(1);
});

test.each<[string, (search: ReturnType<typeof ctrls>) => unknown]>([
  ["have changed the search", ({ form }) => form.setDates(undefined, [addDays(today(), 4)])],
  [
    "look at another kind of journey",
    () => page.getByRole("tab", { name: "book_flight_tab_one_way" }).click(),
  ],
  ["look at another tab", () => navigationInFront()?.tabs.select(0)],
  ["have opened another page", () => void appNavigator.open("/booking_dsp_entry", {})],
])("a web booking that takes long isn't opened once people %s", async (_, goOn) => {
  await saveAccessControl({});
  const search = ctrls();
  const airport = (airportCode: string) => ({ airportCode, city: airportCode, countryName: "France" });
  search.form.setAirport(undefined, "depart", airport("LHR"));
  search.form.setAirport(undefined, "arrival", airport("QVZ"));
  search.form.setDates(undefined, [addDays(today(), 3)]);
  await desk.arrange({ path: "*updatemobileibe", delay: 30_000 });
  const ended = vi.fn();
  void search.page.onSearchPressed("roundTrip").then(ended);
  // Whatever becomes known of the route by itself doesn't matter.
  await vi.waitFor(() => expect(search.form.alwaysOnDiscount.isChecking).toBe(false));
  await vi.waitFor(async () =>
    expect((await desk.log()).some(({ path }) => path.endsWith("updatemobileibe"))).toBe(true),
  );
  expect(ended).not.toHaveBeenCalled();
  await goOn(search);
  await vi.waitFor(() => expect(ended).toHaveBeenCalled());
  expect([web.mock.calls, currentToast()]).toEqual([[], undefined]);
});

const soon = addDays(today(), 20);
const leg = (origin: string, destination: string, departDate = soon) => ({ origin, destination, departDate });

test.each([
  [
    "a full search",
    { flightType: "o", ond: [leg("LHR", "FRA")], passanger: { ADT: "2", INF: 1 }, cabinClass: "business" },
    { tripType: "oneWay", route: ["LHR", "FRA"], day: soon, passengers: { ADT: 2, INF: 1 }, cabin: "B" },
  ],
  [
    "an unknown airport, a day gone by, and a child alone",
    { ond: [leg("QQZ", "FRA", "2020-01-01")], passanger: { CHD: 1 }, cabinClass: 7 },
    { tripType: "roundTrip", route: [undefined, "FRA"], day: undefined, passengers: { ADT: 1 }, cabin: "E" },
  ],
  [
    "nothing that makes sense",
    { flightType: "x", ond: "LHR", passanger: { ADT: 1, CHD: -1 } },
    {
      tripType: "roundTrip",
      route: [undefined, undefined],
      day: undefined,
      passengers: { ADT: 1 },
      cabin: "E",
    },
  ],
])("a link with %s replaces the form's", async (_, link, shown) => {
  const { form, page: tab } = ctrls();
  form.setAirport(undefined, "depart", { airportCode: "CDG", city: "Paris", countryName: "France" });
  form.setDates(undefined, [addDays(today(), 2)]);
  tab.applyLink(JSON.stringify(link));
  await vi.waitFor(() => expect(form.busy).toBe(false));
  expect({
    tripType: form.tripType,
    route: [form.route.depart?.tag, form.route.arrival?.tag],
    day: form.dates.dateFrom,
    passengers: form.paxAndCabin.passenger,
    cabin: form.paxAndCabin.cabinClass,
  }).toEqual(shown);
});

test("a link with two legs leaves nothing of a longer journey, and a failure leaves the button working", async () => {
  const { form, page: tab } = ctrls();
  form.multiCityRows.setLegs([1, 2, 3, 4].map(() => ({ ondInput: {}, timeInputs: { dateFrom: soon } })));
  const link = { flightType: "m", ond: [leg("LHR", "SIN"), leg("SIN", "QVZ", addDays(soon, -1))] };
  tab.applyLink(JSON.stringify(link));
  await vi.waitFor(() => expect(form.multiCityRows.rows[1]?.ondInput.arrival?.tag).toBe("QVZ"));
  expect(form.multiCityRows.rows.map(({ timeInputs }) => timeInputs.dateFrom)).toEqual([soon, undefined]);
  await desk.arrange({ path: "*/ond/*", delay: 300, once: true });
  const longer = [leg("FRA", "LHR"), leg("LHR", "SIN"), leg("SIN", "QVZ")];
  tab.applyLink(JSON.stringify({ flightType: "m", ond: longer }));
  form.multiCityRows.removeRow(0);
  await vi.waitFor(() => expect(form.busy).toBe(false));
  expect(form.multiCityRows.rows.map(({ ondInput }) => ondInput.depart?.tag)).toEqual(["LHR", "SIN"]);
  await desk.arrange({ path: "*/ond/*", status: 500 });
  tab.applyLink(JSON.stringify(link));
  expect(form.busy).toBe(true);
  await vi.waitFor(() => expect(form.busy).toBe(false));
  tab.applyLink(JSON.stringify(link));
  tab.applyLink("no search");
  expect(form.busy).toBe(false);
  await expect.element(severalCities.getByRole("button", searchButton)).toBeEnabled();
});
