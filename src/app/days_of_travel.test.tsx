import { beforeAll, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { cleanup } from "vitest-browser-react";
import { boardingPassDetailsRoutes } from "#/boarding_pass/details/boarding_pass_details_routes";
import endedTexts from "#/boarding_pass/details/views/ended_pass_built_in_texts";
import { boardingPassListRoutes } from "#/boarding_pass/list/boarding_pass_list_routes";
import newPassesStep from "#/boarding_pass/live/new_passes_step";
import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { keepPasses, storeKeptPasses } from "#/boarding_pass/stored/keep_passes";
import storedPassesStep from "#/boarding_pass/stored/stored_passes_step";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInFlight, CheckInJourney } from "#/checkin/service/records/journeys";
import { settings } from "#/core/settings";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { MY_TRIPS_TAB } from "#/pages/navigation/tab_page";
import { setMinuteClock } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { refreshTrips } from "#/trips/refresh/refresh_trips";
import { clockOf } from "#/trips/rules/flight_now";
import { flightStatuses } from "#/trips/store/flight_statuses";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { readTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import { changeBooking } from "#standin/trips/change_booking";
// These pages are fetched before the first test, which would wait for them too long on a slow machine.
import "#/pages/home/home_parts";
import "#/trips/list/my_trips_page";

// People are checked in for a flight of today. Their clock goes on by some hours, while the airline's stays.

const HOUR = 3_600_000;
const LIST = "/boarding_pass";
const DETAILS = "/boarding_pass_details_page";
const all = [...navigationRoutes, ...boardingPassListRoutes, ...boardingPassDetailsRoutes];

/** Somebody who flies today. Some have the trip in My Trips, and guests may only have checked in by its reference. */
interface Traveller {
  readonly hasTrip: boolean;
}
const travellers: readonly Traveller[] = [{ hasTrip: true }, { hasTrip: false }];

const homeCard = page.getByRole("button", { name: /^ZQ\d+, \w{3} - \w{3}$/ });
const cardNamed = ({ departure, arrival }: CheckInFlight, rest: string) =>
  page
    .getByRole("tabpanel")
    .first()
    .getByRole("button", {
      name: new RegExp(`^${departure?.airportCode} - ${arrival?.airportCode}, \\w+, [\\w ]+${rest}$`),
    });
const passCard = (flight: CheckInFlight) => cardNamed(flight, "");
const endedCard = (flight: CheckInFlight) =>
  cardNamed(flight, `, ${endedTexts.en_GB.boarding_pass_ended_title}`);
const codes = page.getByRole("img", { name: "e_boarding_pass" });
const comingTrips = () =>
  [...document.querySelectorAll("[role=tabpanel]:first-of-type li article b")].map(
    ({ textContent }) => textContent,
  );

const setClock = (now: number) => vi.useFakeTimers({ now, toFake: ["Date"] });

/** What the clock at the airport shows so many hours later, in the same form. */
const later = (dateTime: string, hours: number) =>
  new Date(Number(clockOf(dateTime)) + hours * HOUR).toISOString().slice(0, 19) + dateTime.slice(19);

/** Has everybody's passes on the phone. Answers the direction that they fly. */
async function checkedIn(reference: string, { hasTrip }: Traveller): Promise<CheckInJourney> {
  const { body } = await retrieveJourneys({ orderLocator: reference, lastName: "Marlow" });
  const [journey = expect.fail()] = body.data;
  keepPasses((await getBoardingPasses(journey.id ?? "")).data);
  await storeKeptPasses();
  if (hasTrip) await storeTripByReference({ bookingReference: reference, lastName: "Marlow" });
  return journey;
}

async function startAnew(): Promise<void> {
  await cleanup();
  flightStatuses.clear();
  setMinuteClock();
  await startAt("/home", all);
}

async function openList(): Promise<void> {
  void appNavigator.open(LIST, {});
  await arrivedAt("/home", LIST);
}

/** Opens the app and looks for the flight on each page: it leaves at that time, and there is a pass for it. */
async function expectEverywhere(
  reference: string,
  flight: CheckInFlight,
  departure: string,
  { hasTrip }: Traveller,
): Promise<void> {
  const time = page.getByText(departure.slice(11, 16), { exact: true }).first();
  await startAnew();
  if (hasTrip) {
    await expect.element(homeCard).toBeVisible();
    await expect.element(time).toBeVisible();
    await expect.element(page.getByRole("button", { name: "e_boarding_pass" })).toBeVisible();
  }
  navigationInFront()?.tabs.select(MY_TRIPS_TAB);
  await expect.poll(comingTrips).toEqual(hasTrip ? [reference] : []);
  await openList();
  await passCard(flight).click();
  await arrivedAt("/home", LIST, DETAILS);
  await expect.element(codes.first()).toBeVisible();
  await expect.element(time).toBeVisible();
}

/** Looks for the flight first with a network, and then by what the phone has kept. */
async function expectAlsoOffline(...expected: Parameters<typeof expectEverywhere>): Promise<void> {
  await expectEverywhere(...expected);
  await storeKeptPasses();
  await desk.switch({ offline: true });
  await expectEverywhere(...expected);
}

beforeAll(() => {
  storedPassesStep.run();
  newPassesStep.run();
});

const days = [
  { nextFlights: "ARRIVED", delay: 0, seen: -2 },
  { nextFlights: "DELAYED", delay: 4, seen: 3.5 },
  { nextFlights: "DELAYED", delay: 6, seen: 5.5 },
  { nextFlights: "RETURNED", delay: 0, seen: 1 },
].flatMap((day) => travellers.map((traveller) => ({ ...traveller, ...day })));

test.each(days)(
  "$nextFlights and $delay hours late, $seen hours after the planned time; with the trip: $hasTrip",
  async ({ nextFlights, delay, seen, ...traveller }) => {
    const { flights } = await checkedIn("PB6L2D", traveller);
    const [flight = expect.fail()] = flights;
    const departure = flight.departure?.dateTime ?? "";
    await desk.switch({ nextFlights, nextFlightsDelay: delay });
    setClock(Date.parse(departure) + seen * HOUR);
    await expectAlsoOffline("PB6L2D", flight, later(departure, delay), traveller);
  },
);

test("a flight that has left, and is back at its stand, is there again", async () => {
  const { flights } = await checkedIn("PB6L2D", { hasTrip: true });
  const departure = flights[0]?.departure?.dateTime ?? "";
  await desk.switch({ nextFlights: "DEPART" });
  setClock(Date.parse(departure) + HOUR / 2);
  await startAnew();
  const statusKept = async () => {
    const trip = (await readTrips()).get("PB6L2D");
    return trip?.bounds?.[0]?.segments?.[0]?.lastStatus?.overallStatus;
  };
  await expect.poll(statusKept).toBe("DEPART");
  await desk.switch({ nextFlights: "RETURNED" });
  await startAnew();
  await expect.element(homeCard).toBeVisible();
});

test.each(travellers)(
  "after a missed connection, people go by a later flight; with the trip: $hasTrip",
  async (traveller) => {
    const journey = await checkedIn("PB4T7M", traveller);
    const missed = journey.flights[1] ?? expect.fail();
    const trip = `${settings.hosts.gateway}/api/rest/mobileservices/booking/trips/PB4T7M?lastName=Marlow`;
    const answers = {
      "/check-in/journey": { data: [journey] },
      "/check-in/journey/*/details": { data: journey },
      "/check-in/journey/*/boarding-pass": { data: (await getBoardingPasses(journey.id ?? "")).data },
      "*/booking/trips/*": await (await fetch(trip)).json(),
    };
    const departure = missed.departure?.dateTime ?? "";
    const newDeparture = later(departure, 9);
    for (const [path, answer] of Object.entries(answers)) {
      const text = JSON.stringify(answer)
        .replaceAll(departure, newDeparture)
        .replaceAll(missed.id ?? "", "ZQ901-later")
        .replaceAll(`"${missed.flightDesignator?.operating?.flightNumber}"`, '"901"');
      await desk.arrange({ path, body: JSON.parse(text) });
    }
    setClock(Date.parse(departure) + 4 * HOUR);
    await expectAlsoOffline("PB4T7M", missed, newDeparture, traveller);
  },
);

test.each(travellers)(
  "whoever has lost a seat and gets another one has a pass again; with the trip: $hasTrip",
  async (traveller) => {
    const { flights } = await checkedIn("PB6L2D", traveller);
    const [flight = expect.fail()] = flights;
    await desk.switch({ nextFlights: "ON-TIME" });
    await startAnew();
    if (!traveller.hasTrip) await openList();
    const pass = traveller.hasTrip ? page.getByRole("button", { name: "e_boarding_pass" }) : passCard(flight);
    await expect.element(pass).toBeVisible();
    await changeBooking("PB6L2D", "standby");
    setClock(Date.now() + HOUR / 6);
    document.dispatchEvent(new Event("visibilitychange"));
    await expect.element(pass).not.toBeInTheDocument();
    if (traveller.hasTrip) await openList();
    await changeBooking("PB6L2D", "seats");
    // The phone asks at once when people come back, and by itself after longer and longer pauses.
    document.dispatchEvent(new Event("visibilitychange"));
    await expect.element(passCard(flight)).toBeVisible();
    await expectAlsoOffline("PB6L2D", flight, flight.departure?.dateTime ?? "", traveller);
  },
);

const ends = (["cancel", "move", "standby"] as const).flatMap((change) =>
  travellers.map((traveller) => ({ ...traveller, change })),
);
const reasons = { cancel: "flight_cancelled", move: "moved", standby: "on_standby" } as const;

test.each(ends)(
  "a pass that the airline has ended says why, until its day is over: $change; with the trip: $hasTrip",
  async ({ change, ...traveller }) => {
    const { flights } = await checkedIn("PB6L2D", traveller);
    const [flight = expect.fail()] = flights;
    await changeBooking("PB6L2D", change);
    await startAnew();
    await openList();
    await expect.element(endedCard(flight)).toBeVisible();
    // Without a network, the phone still knows it.
    await desk.switch({ offline: true });
    await startAnew();
    await openList();
    await endedCard(flight).click();
    await arrivedAt("/home", LIST, DETAILS);
    const reason = endedTexts.en_GB[`boarding_pass_ended_${reasons[change]}`];
    await expect.element(page.getByText(reason).first()).toBeVisible();
    expect(codes.elements()).toEqual([]);
    setClock(Date.parse(flight.departure?.dateTime ?? "") + 27 * HOUR);
    await startAnew();
    await openList();
    await expect.element(page.getByText("boarding_pass_list_empty_title").first()).toBeVisible();
  },
);

test("of a cancelled trip, no code is shown, though check-in hasn't said so yet", async () => {
  const { flights } = await checkedIn("PB6L2D", { hasTrip: true });
  await changeBooking("PB6L2D", "cancel");
  await desk.arrange({ path: "/check-in/*", status: 500 });
  await refreshTrips(await readTrips());
  await startAnew();
  await openList();
  await endedCard(flights[0] ?? expect.fail()).click();
  await arrivedAt("/home", LIST, DETAILS);
  await expect
    .element(page.getByText(endedTexts.en_GB.boarding_pass_ended_flight_cancelled).first())
    .toBeVisible();
  expect(codes.elements()).toEqual([]);
});

test("check-in is asked at once when a booking has other flights, however short ago it was asked", async () => {
  await checkedIn("PB6L2D", { hasTrip: true });
  await desk.clearLog();
  await startAnew();
  await expect
    .poll(async () => (await desk.log()).map(({ path }) => path))
    .toContainEqual(expect.stringMatching(/boarding-pass$/));
  await changeBooking("PB6L2D", "move");
  // The airline's page for managing a booking names it once people have changed it.
  await refreshTrips(await readTrips());
  await expect.poll(readStoredTabList).toEqual([]);
});

test("whoever loses the seat between two answers about the pass gets the next one, too", async () => {
  const { flights } = await checkedIn("PB6L2D", { hasTrip: false });
  const pass = passCard(flights[0] ?? expect.fail());
  await startAnew();
  await desk.clearLog();
  const release = await desk.hold({ path: "*/boarding-pass", method: "POST" });
  await openList();
  await expect.poll(async () => (await desk.log())[0]?.path).toMatch(/boarding-pass$/);
  await changeBooking("PB6L2D", "standby");
  await release();
  await expect.element(pass).not.toBeInTheDocument();
  await changeBooking("PB6L2D", "seats");
  setClock(Date.now() + HOUR / 6);
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.element(pass).toBeVisible();
});

test("check-in is asked once about a flight that has just left, however often people open the list", async () => {
  const { flights } = await checkedIn("PB2H9G", { hasTrip: false });
  await startAnew();
  await desk.clearLog();
  const callsTo = async (end: string) => (await desk.log()).filter(({ path }) => path.endsWith(end)).length;
  for (let time = 0; time < 3; time++) {
    await openList();
    await expect.element(passCard(flights[0] ?? expect.fail())).toBeVisible();
    await expect.poll(() => callsTo("/boarding-pass")).toBeGreaterThan(0);
    appNavigator.back();
    await arrivedAt("/home");
  }
  expect(await callsTo("/check-in/journey")).toBe(1);
});
