import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { addDays, today } from "#/core/dates/calendar_days";
import { parseRecord } from "#/core/http/decoding";
import { writeRecord } from "#/core/records";
import { settings } from "#/core/settings";
import { calendarSchedule } from "#/core/store/calendar_schedule";
import { keptCrashReports } from "#/platform/crash_reporter";
import { playedStore } from "#/platform/played_store";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { exampleTrip } from "#/trips/list/trips_example";
import { readIncompleteBookings } from "#/trips/store/incomplete_bookings";
import { writeTrip } from "#/trips/store/trip";
import { readTrips, updateTrips } from "#/trips/store/trips_store";
import type { BridgeResult } from "#/web/view/bridge/bridge";
import { WebViewCtrl } from "#/web/view/web_view_ctrl";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import { calendarEventOf } from "./trip_calendar";
import { WebOrder } from "./web_order";

const GUEST = `${settings.webSite}/manage-booking/portal?REC_LOC=GU5E8T&DIRECT_RETRIEVE_LASTNAME=Marlow`;

const hosted = () => page.frameLocator(page.elementLocator(document.querySelector("iframe") as HTMLElement));
const tap = (name: string) => hosted().getByRole("button", { name, exact: true }).click();
const stored = async () => [...(await readTrips()).keys()];
const dialog = () => page.getByRole("dialog");

/** Opens a page of the airline, and answers what does the app's part of it. */
async function openPage(url = GUEST): Promise<WebViewCtrl> {
  void appNavigator.open("/webview", { url, title: "Trips" });
  await arrivedAt("/first", "/webview");
  await vi.waitFor(() => expect(document.querySelector("iframe")).not.toBeNull());
  return appNavigator.stack.pages.at(-1)?.scope.find(WebViewCtrl) as WebViewCtrl;
}

beforeEach(async () => {
  await calendarSchedule.write(false);
  await startAt("/first", [...emptyPages("/first"), ...webViewRoutes]);
});

test("a trip named on the web page is stored before that closes, and only once", async () => {
  await openPage();
  await tap("Add this trip to the app");
  await vi.waitFor(async () => expect(await stored()).toEqual(["GU5E8T"]));
  await tap("Hand the order over");
  await vi.waitFor(async () => {
    const asked = (await desk.log()).filter(({ path }) => path.includes("/booking/trips/"));
    expect(asked.map(({ status }) => status)).toEqual([200, 200]);
  });
  expect(await stored()).toEqual(["GU5E8T"]);
  await expect.poll(readIncompleteBookings).toEqual([]);
});

test("with the trips service failing, a dialog says so, nothing is lost, and only the trip is asked for again", async () => {
  await updateTrips((trips) => void trips.set("OTHER", {}));
  await desk.arrange({ path: "*/booking/trips/*", status: 500, once: true });
  await openPage();
  await tap("Add this trip to the app");
  await expect.element(dialog()).toHaveTextContent("my_trips_add_trip_failed");
  expect(await stored()).toEqual(["OTHER"]);
  expect(await readIncompleteBookings()).toEqual([{ pnr: "GU5E8T", lastName: "Marlow" }]);
  const opened = async () => (await desk.log()).filter(({ path }) => path.endsWith("/portal")).length;
  const before = await opened();
  await dialog().getByRole("button", { name: "Try again" }).click();
  await vi.waitFor(async () => expect(await stored()).toContain("GU5E8T"));
  expect(await opened()).toBe(before);
});

test("passes that a page hands over before it closes are kept", async () => {
  await openPage(`${settings.webSite}/check-in?identifier=GU5E8T&lastName=Marlow`);
  await tap("Check in and keep the boarding passes");
  await tap("Close this page");
  await arrivedAt("/first");
  await vi.waitFor(async () => expect((await readStoredTabList())[0]?.pnr).toBe("GU5E8T"));
});

test.each(["Name no passengers", "Hand over an order of a wrong type"])(
  "%s: a dialog, but no call, and nothing is kept",
  async (label) => {
    for (const { pnr } of await readIncompleteBookings()) expect(pnr).not.toBe("");
    const before = await readIncompleteBookings();
    await openPage();
    await tap(label);
    await expect.element(dialog()).toBeVisible();
    expect((await desk.log()).filter(({ path }) => path.includes("/booking/trips/"))).toEqual([]);
    expect(await readIncompleteBookings()).toEqual(before);
  },
);

/** The web booking with a search for flights to Singapore. */
function webSearch(more: Readonly<Record<string, string>>): string {
  const date = addDays(today(), 9).replaceAll("-", "");
  const route = {
    B_LOCATION_1: "LHR",
    E_LOCATION_1: "SIN",
    B_DATE_1: `${date}0000`,
    TRAVELLER_TYPE_1: "ADT",
  };
  return `${settings.webSite}/booking/web?${new URLSearchParams({ ...route, ...more })}`;
}

test.each([
  ["members pay with the points that they have", "gold", "Thank you, Imogen"],
  [
    "who has too few points is told before they can buy anything",
    "blue",
    "That isn't enough for these flights.",
  ],
])("%s", async (_, member, told) => {
  const { access_token } = await desk.memberTokens({ member });
  const family = { COMMERCIAL_FARE_FAMILY_1: "CFFJMILES", IS_REDEMPTION: "TRUE" };
  await openPage(webSearch({ ...family, VUZUDUDU_TOKEN: access_token }));
  await hosted().getByRole("button", { name: "Pelora points" }).first().click();
  if (member === "gold") await tap("Buy these flights");
  await hosted().getByText(told).click();
});

test("a flight bought in the web booking is stored, and its whole trip can go into the calendar", async () => {
  await calendarSchedule.write(true);
  const saved = new Promise<string>((tell) => {
    vi.spyOn(URL, "createObjectURL").mockImplementation((file) => {
      void (file as Blob).text().then(tell);
      return "blob:none";
    });
  });
  const { args } = await openPage(webSearch({ TRAVELLER_TYPE_2: "CHD" }));
  expect(args.enableCalendar).toBeUndefined();
  await hosted().getByRole("button", { name: "for all" }).first().click();
  for (const place of [0, 1]) {
    await hosted().getByLabelText("First name").nth(place).fill("Ada");
    await hosted().getByLabelText("Last name").nth(place).fill("Marlow");
  }
  await hosted().getByText("Checked bag: not included").click();
  await tap("Buy these flights");
  await dialog().getByRole("button", { name: "alert_positive" }).click();
  const [[reference, trip] = []] = await readTrips();
  const file = await saved;
  const time = (text = "") => text.slice(0, 19).replace(/[-:]/g, "");
  expect(file).toContain(`DTSTART:${time(trip?.bounds?.[0]?.departure?.dateTime)}\r\n`);
  expect(file).toContain(`DTEND:${time(trip?.bounds?.at(-1)?.arrival?.dateTime)}\r\n`);
  expect([reference?.length, trip?.paxCount, trip?.bounds?.[0]?.arrival?.airportCode]).toEqual([6, 2, "SIN"]);
});

test("passes of the web check-in are kept, and then a rating is asked for", async () => {
  await openPage(`${settings.webSite}/check-in?identifier=GU5E8T&lastName=Marlow`);
  await tap("Check in and keep the boarding passes");
  await vi.waitFor(async () => expect((await readStoredTabList())[0]?.pnr).toBe("GU5E8T"));
  await vi.waitFor(() => expect(playedStore.asked).toEqual(["rating"]));
});

test("people aren't told of saved passes when a page hands over none", async () => {
  const view = await openPage();
  await expect.poll(currentToast).toBeUndefined();
  for (const groups of [[], [{ pnr: "GU5E8T", boardingPasses: [] }]])
    await view.handleBridgeResult({ status: "boardingPass", data: { boardingPassesTabList: groups } });
  expect(currentToast()).toBeUndefined();
});

test("somebody else's page can hand over neither trips nor passes", async () => {
  await openPage(`${settings.webSite.replace(/\/\/.*?(?=:|$)/, "//www.partner.localhost")}/calls`);
  for (const name of ["sendPNRAndLastName", "sendRefxTripData", "boardingPassesTabList"])
    await hosted().getByText(`${name}: null`).click();
  expect([await stored(), await readStoredTabList()]).toEqual([[], []]);
});

test("of trips by their references, the good ones are stored, and the others are reported without their content", async () => {
  const reported = vi.spyOn(keptCrashReports, "add");
  const trip = writeTrip(exampleTrip("ABC123", { leavesIn: [30] }));
  const data = { ABC123: trip, BAD: { bookingReference: 5, lastName: "SECRET" }, WORSE: "no trip" };
  const view = await openPage();
  await view.handleBridgeResult({ status: "trip", data });
  expect(await stored()).toEqual(["ABC123"]);
  await vi.waitFor(() => expect(currentToast()?.message).toBe("my_trips_add_trip_added"));
  const report = JSON.stringify(reported.mock.calls);
  expect(report).toContain("TripDataBridge data is invalid");
  expect(report).toContain("No trips: object, string");
  expect(report).not.toContain("SECRET");
});

test("nobody reads that a trip was added that no list shows", async () => {
  const trip = writeTrip(exampleTrip("ABC123", { leavesIn: [30], heldFor: -1 }));
  const view = await openPage();
  await view.handleBridgeResult({ status: "trip", data: { ABC123: trip } });
  await vi.waitFor(() => expect(currentToast()?.message).toBe("my_trips_add_trip_failed"));
});

const departure = { dateTime: "2027-03-01T08:10:00+05:30", airportCode: "QVZ", cityName: "Kelvara" };

test.each<[string, BridgeResult, isAsked: boolean]>([
  ["a trip", { data: { bounds: [{ departure }] } }, true],
  ["its JSON", { data: JSON.stringify({ bounds: [{ departure }] }) }, true],
  ["an unreadable departure", { data: { bounds: [{ departure: { dateTime: "soon" } }] } }, false],
  ["nothing", {}, false],
  ["something unreadable", { data: "{" }, false],
])("a page that brings %s with its message: is the calendar offered?", async (_, result, isAsked) => {
  await calendarSchedule.write(true);
  const view = await openPage();
  const closed = view.handleBridgeResult({ ...result, status: "close-toast-trip-calendar", message: "Done" });
  if (isAsked) {
    await expect.element(dialog()).toHaveTextContent("Done");
    await dialog().getByRole("button", { name: "alert_negative" }).click();
  }
  await closed;
  expect(currentToast()?.message).toBe(isAsked ? undefined : "Done");
  await arrivedAt("/first");
  expect(document.querySelector("dialog")).toBeNull();
});

test.each([
  ["toast-trip-calendar", ["/first", "/webview"]],
  ["close-toast-trip-calendar", ["/first"]],
])("a booking that a page hands over twice by %s is offered to the calendar once", async (status, pages) => {
  await calendarSchedule.write(true);
  const view = await openPage();
  const data = { bookingReference: "GU5E8T", bounds: [{ departure }] };
  const handOvers = [1, 2].map(() => view.handleBridgeResult({ status, message: "Done", data }));
  await expect.element(dialog()).toBeVisible();
  await dialog().getByRole("button", { name: "alert_negative" }).click();
  await Promise.all(handOvers);
  await arrivedAt(...pages);
});

test.each([
  ["2027-03-01T18:00:00", "2027-03-01T23:05:00", "2027-03-01T23:05:00"],
  // This trip goes from Auckland to Honolulu.
  ["2027-03-01T23:55:00+13:00", "2027-03-01T10:20:00-10:00", "2027-03-01T23:55:00"],
])("a trip from %s to %s ends in the calendar at %s", (leaves, lands, end) => {
  const bounds = [{ departure: { dateTime: leaves }, arrival: { dateTime: lands } }];
  expect(calendarEventOf({ bounds, isPastTrip: false, paxCount: undefined })?.end).toBe(end);
});

test("an order is written with the keys of plain fields, and without those of absent records", () => {
  const order = {
    id: "GU5E8T",
    air: {
      prices: { unitPrices: [{ prices: [{ total: { value: 5 }, unitPrices: [{ prices: [] }] }] }] },
      bounds: [{ quota: 1.5, flights: [{ flight: { departure: null, aircraftCode: null } }] }],
    },
  };
  const written = writeRecord(WebOrder, parseRecord(WebOrder, order)) as typeof order;
  expect(written).toMatchObject({ id: "GU5E8T", creationDateTime: null, isGroupBooking: null });
  expect(written).not.toHaveProperty("travelers");
  const flight = written.air.bounds[0]?.flights[0]?.flight;
  expect([flight?.aircraftCode, "departure" in (flight ?? {})]).toEqual([null, false]);
  expect(written.air.prices.unitPrices[0]?.prices[0]).toMatchObject({
    total: { value: 5, currencyCode: null },
    unitPrices: [{ travelerIds: null, prices: [] }],
  });
});

test.each([
  { air: { prices: { total: { value: 1.5 } } } },
  { air: { prices: { unitPrices: [{ prices: [{ base: 5 }] }] } } },
  { specialServiceRequests: [{ quantity: "1" }] },
])("one wrong type anywhere makes an order unreadable: %j", (order) => {
  expect(() => parseRecord(WebOrder, order)).toThrow();
});
