import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { startMemberSession } from "#/member/session/session_start";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { BOOK_FLIGHT_TAB, MY_TRIPS_TAB } from "#/pages/navigation/tab_page";
import { setMinuteClock } from "#/toolkit/minute_clock";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import {
  deleteIncompleteBooking,
  keepIncompleteBooking,
  readIncompleteBookings,
} from "#/trips/store/incomplete_bookings";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { writeTrip } from "#/trips/store/trip";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import { readTrips, updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/trips/my_trips.en_GB.json";
import endedHoldTexts from "./ended_hold_built_in_texts";
import { exampleTrip } from "./trips_example";
// The page is fetched before the first test, which would wait for it too long on a slow machine.
import "./my_trips_page";

const TRIP = "/api/rest/mobileservices/booking/trips/*";
const references = () =>
  [...document.querySelectorAll("[role=tabpanel]:first-of-type li article b")].map(
    ({ textContent }) => textContent,
  );
const button = (name: string | RegExp) => page.getByRole("button", { name }).first();
const tap = async (name: string | RegExp) => {
  await expect.element(button(name)).toBeInTheDocument();
  (button(name).element() as HTMLElement).click();
};
const show = (tab: number) => navigationInFront()?.tabs.select(tab);

/**
 * The stored trips that the airline was asked for. The home page asks for the next one, too, and the test before may still be
 * asking for its own.
 */
async function askedFor(): Promise<string[]> {
  const stored = await readTrips();
  const asked = (await desk.log()).map(({ path }) => /booking\/trips\/(\w+)/.exec(path)?.[1] ?? "");
  return [...new Set(asked)].filter((reference) => stored.has(reference)).sort();
}

const store = (...trips: ReturnType<typeof exampleTrip>[]) =>
  updateTrips((stored) => {
    for (const trip of trips) stored.set(trip.bookingReference ?? "", writeTrip(trip));
  });

/** Whether no call is under way. */
async function isQuiet(): Promise<boolean> {
  const before = (await desk.log()).length;
  await new Promise((resolve) => setTimeout(resolve, 300));
  return (await desk.log()).length === before;
}

async function openMyTrips(): Promise<void> {
  await startAt("/home", [...navigationRoutes, ...emptyPages("/manage_booking")]);
  show(MY_TRIPS_TAB);
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(MY_TRIPS_TAB);
}

beforeEach(async () => {
  await startMemberSession();
  // The phone would go on asking for what web pages have named in an earlier test.
  for (const booking of await readIncompleteBookings()) await deleteIncompleteBooking(booking);
  setTranslations("app", { en_GB: texts });
});

test("without a network, stored trips are there all the same, and people learn that they may be old", async () => {
  await store(exampleTrip("LATER1", { leavesIn: [400] }), exampleTrip("SOONER", { leavesIn: [90, 300] }));
  await desk.switch({ offline: true });
  await openMyTrips();
  await expect.poll(references).toEqual(["SOONER", "LATER1"]);
  await expect.poll(() => currentToast()?.type).toBe("error");
  expect(references()).toEqual(["SOONER", "LATER1"]);
});

test.each([
  ["the network is back", () => window.dispatchEvent(new Event("online"))],
  [
    "people come back",
    () => show(navigationInFront()?.tabs.currentIndex === MY_TRIPS_TAB ? BOOK_FLIGHT_TAB : MY_TRIPS_TAB),
  ],
])("trips that couldn't be asked for are asked for once %s", async (_, comeBack) => {
  await store(exampleTrip("SOONER", { leavesIn: [90] }), exampleTrip("LATER1", { leavesIn: [400] }));
  await desk.switch({ offline: true });
  await openMyTrips();
  await expect.poll(() => currentToast()?.type).toBe("error");
  await desk.switch({ offline: false });
  await desk.clearLog();
  await expect
    .poll(() => {
      comeBack();
      return askedFor();
    })
    .toEqual(["LATER1", "SOONER"]);
});

test("without a network and without trips, people can try again, and only then hear that there are none", async () => {
  await desk.switch({ offline: true });
  await openMyTrips();
  await expect.element(button("Try again")).toBeVisible();
  expect(document.body.textContent).not.toContain(texts.my_trips_empty_title);
  await desk.switch({ offline: false });
  await tap("Try again");
  await expect.element(page.getByText(texts.my_trips_empty_title).first()).toBeVisible();
});

test("when the account says nothing, nobody hears that there are no trips", async () => {
  await desk.arrange({ path: "*/upcoming-trips", body: { data: null } });
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await openMyTrips();
  await expect.element(button("Try again")).toBeVisible();
  expect(document.body.textContent).not.toContain(texts.my_trips_empty_title);
  await desk.reset();
  await tap("Try again");
  await expect.poll(references).toContain("K4TR7M");
});

test("a trip deleted during a refresh stays deleted, also after a new sign-in", async () => {
  await completeLogin(await desk.memberTokens({ member: "blue" }));
  await openMyTrips();
  await expect.poll(references).toEqual(["OK3F8B"]);
  // Whatever call is held from now on is in the log.
  await desk.clearLog();
  const letGo = await desk.hold({ path: TRIP });
  // A refresh that comes while the page still loads isn't taken.
  const refresh = async () => {
    await tap("check_in_journey_refresh");
    return (await desk.log()).some(({ path, status }) => path.endsWith("/OK3F8B") && status === null);
  };
  await expect.poll(refresh).toBe(true);
  await tap(/^Tap on/);
  await tap("delete OK3F8B");
  await tap("alert_positive");
  await expect.poll(references).toEqual([]);
  await letGo();
  await expect.element(page.getByText(texts.my_trips_empty_title).first()).toBeVisible();
  await logout();
  await completeLogin(await desk.memberTokens({ member: "blue" }));
  expect([...(await readTrips()).keys()]).toEqual([]);
});

test("coming trips come five at a time, and a pull goes back to the first ones", async () => {
  const trips = Array.from({ length: 12 }, (_, place) =>
    exampleTrip(`T${100_00 + place}`, { leavesIn: [100 + place * 50], stateType: "manual" }),
  );
  const names = trips.map(({ bookingReference = "" }) => bookingReference);
  await store(...trips);
  await desk.arrange({ path: TRIP, status: 503 });
  await openMyTrips();
  await expect.poll(references).toEqual(names.slice(0, 5));
  await expect.poll(askedFor).toEqual(names.slice(0, 5));
  await tap(texts.my_trips_load_more);
  await expect.poll(references).toEqual(names.slice(0, 10));
  await expect.poll(askedFor).toEqual(names.slice(0, 10));
  await tap(texts.my_trips_load_more);
  await expect.poll(references).toEqual(names);
  await expect.poll(askedFor).toEqual(names);
  await expect.element(button(texts.my_trips_load_more)).not.toBeInTheDocument();
  await desk.clearLog();
  await tap("check_in_journey_refresh");
  await expect.poll(references).toEqual(names.slice(0, 5));
  await expect.poll(askedFor).toEqual(names.slice(0, 5));
});

test("a summary that couldn't be completed comes with the next tap on the same button", async () => {
  const trips = Array.from({ length: 7 }, (_, place) =>
    exampleTrip(`TRIP0${place}`, { leavesIn: [100 + place * 50] }),
  );
  const arrange = () =>
    Promise.all(
      trips.map((trip) => {
        const path = `*/trips/${trip.bookingReference}`;
        return desk.arrange({ path, body: { data: writeTrip(trip) } });
      }),
    );
  await arrange();
  await desk.arrange({ path: "*/trips/TRIP05", status: 503 });
  await store(...trips.map((trip, place) => (place < 5 ? trip : { ...trip, flightType: undefined })));
  await openMyTrips();
  await tap(texts.my_trips_load_more);
  await expect.poll(() => currentToast()?.type).toBe("error");
  await expect.poll(references).toHaveLength(6);
  await arrange();
  await tap(texts.my_trips_load_more);
  await expect.poll(references).toHaveLength(7);
});

test("what a web page has named is fetched, what the airline doesn't know is forgotten after a day, and neither hides a trip", async () => {
  await store(exampleTrip("GU5E8T", { leavesIn: [50] }));
  await keepIncompleteBooking({ pnr: "GU5E8T", lastName: "Marlow" });
  await keepIncompleteBooking({ pnr: "GU2K6Y", lastName: "Marlow" });
  await keepIncompleteBooking({ pnr: "PAIDNW", lastName: "Marlow" });
  vi.useFakeTimers({ now: Date.now() - 25 * 3_600_000, toFake: ["Date"] });
  await keepIncompleteBooking({ pnr: "NOBODY", lastName: "Marlow" });
  vi.useRealTimers();
  await openMyTrips();
  await expect.poll(references).toEqual(["GU5E8T", "GU2K6Y"]);
  // A booking that has just been paid for may not have come to all of the airline's services.
  await expect.poll(readIncompleteBookings).toEqual([{ pnr: "PAIDNW", lastName: "Marlow" }]);
  // The home page asks for trips, too.
  await expect.poll(async () => (await desk.log()).some(({ status }) => status === null)).toBe(false);
});

test("a booking that is gone stays in the list, says so, and is asked for again; a flown one isn't", async () => {
  await store(exampleTrip("GONE12", { leavesIn: [30] }), exampleTrip("FLOWN1", { leavesIn: [-50] }));
  await openMyTrips();
  await expect.element(page.getByText(/^We can't find this booking.* look it up/)).toBeInTheDocument();
  expect(references()).toEqual(["GONE12"]);
  await expect.element(button("check_in_title")).not.toBeInTheDocument();
  await expect.poll(async () => (await readTrips()).get("FLOWN1")?.isPastTrip).toBe(true);
  await desk.clearLog();
  await tap("check_in_journey_refresh");
  await expect.poll(askedFor).toEqual(["GONE12"]);
});

test("flown trips are still there after each refresh", async () => {
  await store(exampleTrip("FLOWN1", { leavesIn: [-50] }), exampleTrip("FLOWN2", { leavesIn: [-300, -100] }));
  await openMyTrips();
  const past = () =>
    [...document.querySelectorAll("[role=tabpanel]:last-of-type li article b")].map(
      ({ textContent }) => textContent,
    );
  await expect.poll(async () => (await readTrips()).get("FLOWN1")?.isPastTrip).toBe(true);
  expect(past()).toEqual(["FLOWN1", "FLOWN2"]);
  const upcoming = { path: "*/upcoming-trips", body: { data: { upcomingTrips: [] } } };
  await desk.arrange(upcoming);
  await completeLogin(await desk.memberTokens({ member: "blue" }));
  await tap("check_in_journey_refresh");
  await expect
    .poll(async () => (await desk.log()).some(({ path }) => path.endsWith("/upcoming-trips")))
    .toBe(true);
  await expect.poll(past).toEqual(["FLOWN1", "FLOWN2"]);
});

test("however often others ask meanwhile, the trips are refreshed once, when people come back", async () => {
  await store(exampleTrip("SOONER", { leavesIn: [90] }));
  // The home page asks for the trip, too. Once the airline says that it is gone, nobody does any more.
  await desk.arrange({ path: TRIP, status: 503 });
  await openMyTrips();
  await expect.poll(askedFor).toEqual(["SOONER"]);
  show(BOOK_FLIGHT_TAB);
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(BOOK_FLIGHT_TAB);
  await desk.clearLog();
  for (let count = 0; count < 5; count++) latestTripsChange.set(new TripsChange("/book_flight"));
  // While the last tab is still coming, a tap on another one isn't taken.
  const showTrips = () => {
    show(MY_TRIPS_TAB);
    return navigationInFront()?.tabs.currentIndex;
  };
  await expect.poll(showTrips).toBe(MY_TRIPS_TAB);
  await expect.poll(askedFor).toEqual(["SOONER"]);
});

test.each([
  ["was cancelled", /^Cancelled$/, { statuses: ["cancelled"] }, { status: 503 }],
  ["the airline doesn't find any more", /^We can't find this booking/, {}, {}],
] as const)("a trip on hold that %s asks nobody for money", async (_, says, facts, answer) => {
  await desk.arrange({ path: TRIP, ...answer });
  await store(exampleTrip("HELD7C", { leavesIn: [300], heldFor: 71, ...facts }));
  await openMyTrips();
  await expect.element(page.getByText(says).first()).toBeVisible();
  expect(document.body.textContent).not.toMatch(/Pay (now|within)/);
});

test.each([
  ["paid", "are asked before they pay for them again", undefined],
  ["cancelled", "can pay for them at once", ["cancelled"]],
])("people who have %s the same flights in another booking %s", async (_, __, statuses?) => {
  await desk.arrange({ path: TRIP, status: 503 });
  const flights = { leavesIn: [300] };
  await store(
    exampleTrip("HELD7C", { ...flights, heldFor: 71 }),
    exampleTrip("PAID2B", { ...flights, statuses }),
  );
  await openMyTrips();
  await tap("Pay now");
  const question = page.getByRole("dialog", { name: "You've already paid for these flights" });
  if (!statuses) {
    await expect.element(question).toHaveTextContent("PAID2B");
    await question.getByRole("button", { name: "Don't pay" }).click();
    await arrivedAt("/home");
    await tap("Pay now");
    await question.getByRole("button", { name: "Pay anyway" }).click();
  }
  await arrivedAt("/home", "/manage_booking");
});

test("a booking whose time to pay is over says so once, where it stood, and not before the airline was asked", async () => {
  await storeTripByReference({ bookingReference: "HD9V4L", lastName: "Ashworth" });
  await openMyTrips();
  await expect.element(page.getByText(/^Pay within/)).toBeVisible();
  const { onHoldExpiry = "" } = (await readTrips()).get("HD9V4L") ?? {};
  await expect.poll(isQuiet).toBe(true);
  const letGo = await desk.hold({ path: TRIP });
  vi.useFakeTimers({ now: Date.parse(onHoldExpiry) + 60_000, toFake: ["Date"] });
  setMinuteClock();
  document.dispatchEvent(new Event("visibilitychange"));
  const notice = page.getByText(endedHoldTexts.en_GB.my_trips_hold_ended);
  await expect.poll(references).toEqual([]);
  expect(notice.elements()).toHaveLength(0);
  await letGo();
  await expect.element(notice).toBeVisible();
  expect(references()).toEqual(["HD9V4L"]);
  show(BOOK_FLIGHT_TAB);
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(BOOK_FLIGHT_TAB);
  await expect.poll(references).toEqual([]);
});

test("whoever left the list open reads the news of all trips in it after coming back", async () => {
  for (const bookingReference of ["GU5E8T", "GU2K6Y"])
    await storeTripByReference({ bookingReference, lastName: "Marlow" });
  await openMyTrips();
  await expect.poll(async () => (await askedFor()).length).toBe(2);
  await expect.poll(isQuiet).toBe(true);
  const news = page.getByText(/flight_status_delayed/);
  expect(news.elements()).toHaveLength(0);
  await desk.switch({ nextFlights: "DELAYED", nextFlightsDelay: 3 });
  vi.useFakeTimers({ now: Date.now() + 600_000, toFake: ["Date"] });
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.poll(() => news.elements().length).toBe(2);
});
