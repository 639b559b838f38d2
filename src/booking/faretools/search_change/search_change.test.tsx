import { beforeAll, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import { currentBookingState } from "#/booking/engine/current_booking";
import { FARE_SELECTION } from "#/booking/fare/fare_tracking";
import { openFares, topFares } from "#/booking/fare/testing";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { addDays, today } from "#/core/dates/calendar_days";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import type { PaxAndCabin, SearchLeg } from "#/travel/searches/flight_search";
import { saveRecentSearch } from "#/travel/searches/recent_searches";
import viewTexts from "#standin/booking/texts/fare_views.en_GB.json";
import searchTexts from "#standin/booking/texts/flight_search.en_GB.json";
import texts from "#standin/booking/texts/search_change.en_GB.json";
import { desk } from "#standin/core/desk_client";
import cabinTexts from "#standin/timetable/cabins.en_GB.json";
import { ModifySearchCtrl } from "./modify_search_ctrl";
import { criteriaFromModifySearch, isModifiedSearch, modifySearchInputFromCriteria } from "./search_input";

beforeAll(() => setTranslations("app", { en_GB: { ...cabinTexts, ...viewTexts, ...searchTexts, ...texts } }));

const ahead = (days: number) => addDays(today(), days);
const dialog = page.getByRole("dialog").last();
const button = (name: string | RegExp) => dialog.getByRole("button", { name });
const roundTrip = page.getByRole("tabpanel", { name: "Round trip" });

const openSheet = () => page.getByRole("button", { name: "Edit" }).click();

async function pickAirport(field: string, choice: string | RegExp): Promise<void> {
  await roundTrip.getByRole("button", { name: field }).click();
  await button(choice).click();
  await expect.element(page.getByRole("heading", { name: "Where do" })).not.toBeInTheDocument();
}

test("another destination for more people brings their flights, in the same booking", async () => {
  await openFares("oneway");
  // Whatever shows the old flights goes.
  void appNavigator.replace("/cart_page");
  await arrivedAt("/home", "/cart_page");
  void appNavigator.open(FARE_SELECTION, { itineraryIndex: 0 });
  await arrivedAt("/home", "/cart_page", FARE_SELECTION);
  const state = currentBookingState();
  await openSheet();
  await page.getByRole("tab", { name: "Round trip" }).click();
  await pickAirport("Input Arrival", /CDG$/);
  await roundTrip.getByRole("button", { name: "Passengers and cabin class" }).click();
  await button("add passenger").first().click();
  await button("Done").click();
  await expect.element(roundTrip.getByText("5 passengers, Economy")).toBeVisible();
  await desk.clearLog();
  await roundTrip.getByRole("button", { name: "Search flights" }).click();
  await arrivedAt("/home", FARE_SELECTION);
  await vi.waitFor(() => expect(topFares().boundList.groups).not.toEqual([]));
  expect(currentBookingState()).toBe(state);
  const log = await desk.log();
  expect(log.find(({ path }) => path.endsWith("/initialisation"))?.body).toMatchObject({ keepSession: true });
  expect(log.find(({ path }) => path.endsWith("/flights"))?.body).toMatchObject({
    travelers: ["ADT", "ADT", "ADT", "CHD", "INF"].map((passengerTypeCode) => ({ passengerTypeCode })),
    itineraries: [
      { originLocationCode: "QVZ", destinationLocationCode: "CDG", departureDate: ahead(20) },
      { originLocationCode: "CDG", destinationLocationCode: "QVZ", departureDate: ahead(27) },
    ],
  });
});

test("whoever closes the sheet has called their changes off", async () => {
  await openFares();
  const passengers = roundTrip.getByRole("button", { name: "Passengers and cabin class" });
  await openSheet();
  const before = passengers.element().textContent;
  await passengers.click();
  await button("add passenger").first().click();
  await button("Done").click();
  await expect.element(passengers).not.toHaveTextContent(before);
  await appNavigator.back();
  await expect.element(passengers).not.toBeInTheDocument();
  await openSheet();
  await expect.element(passengers).toHaveTextContent(before);
});

test("a journey to several cities isn't made a return by changing it", async () => {
  await openFares("multicity");
  await expect.element(page.getByRole("button", { name: "Flight details" }).first()).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Edit" })).not.toBeInTheDocument();
});

const leg = (depart: string, arrival: string): SearchLeg => {
  const end = (tag: string) => ({ id: tag, tag, display: tag, defaultCountryName: undefined });
  return {
    ondInput: { depart: end(depart), arrival: end(arrival) },
    timeInputs: { dateFrom: ahead(5), dateUntil: ahead(9) },
  };
};

test("a recent search fills the form, and people see that its teenagers can't come", async () => {
  const paxAndCabinData: PaxAndCabin = { passenger: { ADT: 1, C15: 2 }, cabinClass: "E" };
  await saveRecentSearch("oneWay", { paxAndCabinData, flightData: [leg("QVZ", "FRA")] });
  await saveRecentSearch("multiCity", {
    paxAndCabinData,
    flightData: [leg("FRA", "SIN"), leg("SIN", "QVZ")],
  });
  await openFares();
  await openSheet();
  await roundTrip.getByRole("button", { name: "Input Depart" }).click();
  // By now the airports of the search have the names of today.
  const recent = button(/Kelvara.* to Frankfurt/);
  await expect.element(recent).toBeVisible();
  await expect.element(button(/Frankfurt.* to Singapore/)).not.toBeInTheDocument();
  await recent.click();
  const oneWay = page.getByRole("tabpanel", { name: "One way" });
  await expect.element(oneWay.getByRole("alert")).toHaveTextContent("nobody can travel as a teenager");
  await expect.element(oneWay.getByText("1 passenger, Economy")).toBeVisible();
  await expect.element(page.getByRole("tab", { name: "One way" })).toHaveAttribute("aria-selected", "true");
});

const search: FlightSearchCriteria = {
  travelers: ["ADT", "CHD", "ADT"].map((passengerTypeCode) => ({ passengerTypeCode })),
  commercialFareFamilies: ["CFFBUS"],
  promotionCode: "CORP25",
  corporateCode: "25",
  itineraries: [
    { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: ahead(20) },
    { originLocationCode: "LHR", destinationLocationCode: "QVZ", departureDate: ahead(27) },
  ],
  flightType: "r",
  extraProperties: { isFlexibleDate: true },
};

/** What the sheet answers with when people press its button at once. */
async function submitted(criteria: FlightSearchCriteria, change = (_: ModifySearchCtrl) => {}) {
  const before = modifySearchInputFromCriteria(criteria, new Map());
  const ctrl = new ModifySearchCtrl(before, undefined, "/x");
  change(ctrl);
  const close = vi.fn();
  ModifySearchCtrl.start(ctrl, { isInFront: true, close });
  ctrl.search(ctrl.tripType);
  const after = close.mock.lastCall?.[0];
  return { isModified: isModifiedSearch(before, after), next: criteriaFromModifySearch(criteria, after) };
}

test("the same search stays as it is, with the code that came with its promotion code", async () => {
  const { isModified, next } = await submitted(search);
  expect(isModified).toBe(false);
  expect(next).toEqual({
    ...search,
    travelers: ["ADT", "ADT", "CHD"].map((passengerTypeCode) => ({ passengerTypeCode })),
  });
  for (const code of ["SAVE20", ""]) {
    const changed = await submitted(search, (ctrl) => {
      ctrl.promoCode = code;
    });
    expect(changed.isModified).toBe(true);
    expect([changed.next.promotionCode, changed.next.corporateCode]).toEqual([code || undefined, undefined]);
  }
});

test.each<[string, Partial<FlightSearchCriteria>]>([
  ["one way", { flightType: "o", itineraries: search.itineraries?.slice(0, 1) }],
  ["without a promotion code", { promotionCode: undefined }],
  ["to several cities", { flightType: "m" }],
  ["without an adult", { travelers: [{ passengerTypeCode: "CHD" }] }],
])("a search %s always begins anew", async (_, different) => {
  const { isModified, next } = await submitted({ ...search, ...different });
  expect(isModified).toBe(true);
  expect(next.travelers).toContainEqual({ passengerTypeCode: "ADT" });
});

test("passengers who aren't offered stay, and teenagers go by the route", () => {
  const offer = (type: "ADT" | "C15" | "INF", airportCodes: string[] = []) => ({
    type,
    shouldDisplay: true,
    attributes: { airportCodes },
  });
  const config: FlightSelectionPageConfig = {
    modifySearchPanel: {
      isEnabled: true,
      inputFields: { passenger: { attributes: { paxTypes: [offer("INF"), offer("C15", ["MAN"])] } } },
    },
  };
  const passengers = { ADT: 2, C15: 1, CHD: 1 };
  const input = modifySearchInputFromCriteria(search, new Map());
  const paxAndCabin = { passenger: passengers, cabinClass: "E" } as const;
  const ctrl = new ModifySearchCtrl({ ...input, paxAndCabin }, config, "/x");
  expect(ctrl.changes?.passengerTypes).toEqual(["INF"]);
  ctrl.route = leg("MAN", "QVZ").ondInput;
  expect([ctrl.applyTeenRule(), ctrl.paxAndCabin.passenger]).toEqual([false, passengers]);
  ctrl.swapAirports();
  ctrl.clearAirport("arrival");
  expect([ctrl.applyTeenRule(), ctrl.paxAndCabin.passenger]).toEqual([true, { ADT: 2, CHD: 1 }]);
});
