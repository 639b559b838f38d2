import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { startMemberSession } from "#/member/session/session_start";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { InteractiveNotificationChannel } from "#/platform/flight_notification";
import { appNavigator } from "#/toolkit/navigator";
import { joinRoutes, routes } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { exampleTrip } from "#/trips/list/trips_example";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { flightStatuses } from "#/trips/store/flight_statuses";
import { isComplete, writeTrip } from "#/trips/store/trip";
import { BOOKING_GONE } from "#/trips/store/trips_service";
import { readTrips, updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/trips/next_flight.en_GB.json";
import statuses from "#standin/trips/status.en_GB.json";
import statusesInFrench from "#standin/trips/status.fr_FR.json";
// The parts are fetched before the first test, which would wait for them too long on a slow machine.
import "#/pages/home/home_parts";

const opened = vi.fn();
const others = routes({
  "/manage_booking": async () => ({
    default: () => null,
    provide: (_: unknown, args: object) => opened(args),
  }),
} as never);

const away = emptyPages("/away");

const card = page.getByRole("article").first();
/** A trip that the phone knows, and the airline, too. */
async function store(reference: string, example: Parameters<typeof exampleTrip>[1]): Promise<void> {
  const trip = exampleTrip(reference, example);
  const data = writeTrip(trip);
  if (isComplete(trip)) await desk.arrange({ path: `*/trips/${reference}`, body: { data } });
  await updateTrips((trips) => trips.set(reference, data));
}
const goHome = () => startAt("/home", [...navigationRoutes, ...others]);
const pull = () =>
  (page.getByRole("button", { name: "check_in_journey_refresh" }).first().element() as HTMLElement).click();
const asked = async (end: string) => (await desk.log()).filter(({ path }) => path.includes(end)).length;

beforeEach(async () => {
  opened.mockClear();
  // The home page of the test before would go on asking.
  appNavigator.start(joinRoutes([away]), "/away" as never);
  await expect.poll(() => appNavigator.currentRouteName).toBe("/away");
  // The airline has a flight of this number, too, which leaves at another time.
  await desk.arrange({ path: "*/gate-and-baggage/details", body: { response: [] } });
  await startMemberSession();
  setTranslations("app", { en_GB: { ...texts, ...statuses }, fr_FR: { ...texts, ...statusesInFrench } });
});

test("the next flight stands there without a network, and goes with its trip", async () => {
  await store("LATER1", { leavesIn: [90] });
  await store("SOONER", { leavesIn: [29.5], destination: ["JFK", "NEW YORK"] });
  await store("UNPAID", { leavesIn: [10], heldFor: 5 });
  await desk.switch({ offline: true });
  await goHome();
  await expect.element(card).toHaveTextContent(/JFK/);
  await expect.element(page.getByRole("heading", { name: /^Next flight in 1 d 5 h/ })).toBeVisible();
  await deleteStoredTrip("SOONER", "Ashworth");
  await expect.element(card).toHaveTextContent(/SIN/);
  await updateTrips((trips) => trips.clear());
  await expect.element(page.getByRole("heading", { name: /^Next flight in/ })).not.toBeInTheDocument();
});

test("a summary that never becomes whole is asked for once, and the next trip takes its place", async () => {
  await desk.arrange({ path: "*/trips/HALF12", body: { data: { bookingReference: "HALF12" } } });
  await store("HALF12", { leavesIn: [20], kind: undefined });
  await store("WHOLE1", { leavesIn: [40] });
  await goHome();
  await expect.element(card).toHaveTextContent(/SIN/);
  // The airline is asked once more, when the phone has just found its network again.
  await expect.poll(() => asked("/gate-and-baggage/details")).toBeGreaterThan(0);
  await expect.poll(() => asked("/trips/HALF12")).toBe(1);
  await expect.poll(() => asked("/trips/WHOLE1")).toBe(1);
  await desk.clearLog();
  pull();
  await expect.poll(() => asked("/v2/main")).toBe(1);
  expect(await asked("/gate-and-baggage/details")).toBe(0);
  expect(await asked("/trips/HALF12")).toBe(0);
  expect(await asked("/trips/WHOLE1")).toBe(0);
});

test("what the airline says of the flight shows at once, in the language of the app", async () => {
  await desk.clearAnswers();
  await desk.switch({ nextFlights: "CANCELLED" });
  await completeLogin(await desk.memberTokens({ member: "silver" }));
  await goHome();
  await expect.element(card).toHaveTextContent(statuses.flight_status_cancelled);
  await expect.element(page.getByRole("heading", { name: /^Next flight in/ })).not.toBeInTheDocument();
  setTranslations("app", { en_GB: { ...texts, ...statusesInFrench } });
  await expect.element(card).toHaveTextContent(statusesInFrench.flight_status_cancelled);
  // Nothing is left to look at, but people may choose another flight.
  await expect.element(card.getByRole("button")).toHaveTextContent("my_trips_manage_booking_title");
});

test("whoever signs in again at once finds the same flight, not that of a later trip", async () => {
  const signIn = async () => completeLogin(await desk.memberTokens({ member: "gold" }));
  await desk.clearAnswers();
  await signIn();
  await goHome();
  const next = page.getByRole("button", { name: "ZQ15, LHR - QVZ" });
  await expect.element(next).toBeVisible();
  await logout();
  await expect.element(next).not.toBeInTheDocument();
  await signIn();
  await expect.element(next).toBeVisible();
});

test("a cancelled flight leads to its booking while a connection or the way back stands", async () => {
  await store("PARTLY", { leavesIn: [20, 90], kind: "ROUNDTRIP", statuses: ["cancelled", "scheduled"] });
  await goHome();
  await expect.element(card.getByRole("button", { name: "ZQ52, LHR - SIN" })).toBeVisible();
  (card.getByRole("button", { name: "my_trips_manage_booking_title" }).element() as HTMLElement).click();
  await arrivedAt("/home", "/manage_booking");
  expect(opened).toHaveBeenCalledWith({ pnrOrEticket: "PARTLY", lastName: "Ashworth" });
});

test("a trip that is cancelled, or that the airline doesn't know any more, gives way to the one that people fly on", async () => {
  await store("WHOLLY", { leavesIn: [20], statuses: ["cancelled"] });
  await goHome();
  await expect.element(card).toHaveTextContent(statuses.flight_status_cancelled);
  await store("GONE12", { leavesIn: [25], destination: ["JFK", "NEW YORK"] });
  await expect.element(card).toHaveTextContent(/JFK/);
  await store("LATER1", { leavesIn: [40], destination: ["CDG", "PARIS"] });
  await desk.arrange({ path: "*/trips/GONE12", status: 404, body: { errors: [{ code: BOOKING_GONE }] } });
  // The answers of the page before would do for a while.
  await goHome();
  await expect.element(card).toHaveTextContent(/CDG/);
  await goHome();
  await expect.element(card).toHaveTextContent(/CDG/);
});

test("people whose only booking the airline doesn't find for a while keep its flight, and read so", async () => {
  await store("DENIED", { leavesIn: [20] });
  await desk.arrange({ path: "*/trips/DENIED", status: 404, body: { errors: [{ code: BOOKING_GONE }] } });
  await goHome();
  const notice = page.getByText("We can't find this booking at the moment");
  await expect.element(notice).toBeVisible();
  await expect.element(card).toHaveTextContent(/SIN/);
  await expect.element(card.getByRole("button", { name: "my_trips_manage_booking_title" })).toBeVisible();
  expect(card.getByRole("button", { name: "check_in_title" }).elements()).toEqual([]);
  await desk.clearAnswers();
  await store("DENIED", { leavesIn: [20] });
  await goHome();
  await expect.element(card.getByRole("button", { name: "check_in_title" })).toBeVisible();
  expect(notice.elements()).toEqual([]);
});

test("people at the gate find a late flight after its planned time, also after a restart", async () => {
  await store("SOONER", { leavesIn: [-0.25] });
  const flightEtdLocal = new Date(Date.now() + 5 * 3_600_000).toISOString().slice(0, 19);
  const results = [{ overallStatus: "DELAYED", flightEtdLocal }];
  await desk.arrange({ path: "*/gate-and-baggage/details", body: { response: [{ id: "52", results }] } });
  await goHome();
  await expect.element(card).toHaveTextContent(statuses.flight_status_delayed);
  await expect.element(card.getByRole("button", { name: "check_in_title" })).toBeVisible();
  // At the gate, they may start the app again without a network.
  await expect.poll(async () => JSON.stringify([...(await readTrips())])).toContain("DELAYED");
  flightStatuses.clear();
  await desk.switch({ offline: true });
  await goHome();
  await expect.element(card).toHaveTextContent(statuses.flight_status_delayed);
});

test("the card leads to the booking, and its button to check-in, beside each other", async () => {
  await store("SOONER", { leavesIn: [30] });
  await goHome();
  const whole = card.getByRole("button", { name: "ZQ52, LHR - SIN" });
  await expect.element(card.getByRole("button", { name: "check_in_title" })).toBeVisible();
  (whole.element() as HTMLElement).click();
  await arrivedAt("/home", "/manage_booking");
  expect(opened).toHaveBeenCalledWith({ pnrOrEticket: "SOONER", lastName: "Ashworth" });
});

test("the phone's notification follows the card, and ends with it", async () => {
  const show = vi.spyOn(InteractiveNotificationChannel, "show");
  const end = vi.spyOn(InteractiveNotificationChannel, "end");
  await goHome();
  // An earlier run may have left a notification. So may the test before, whose page can end it just now.
  await expect.poll(() => end.mock.calls.length).toBeGreaterThan(0);
  await store("SOONER", { leavesIn: [25.5] });
  await expect.poll(() => show.mock.calls.length).toBe(1);
  const [payload, endsAt] = show.mock.calls[0] ?? [];
  expect(payload).toMatchObject({ progress: 50, operatingAirlineCode: "ZQ52", flightTo: "SIN" });
  expect(Math.round(((endsAt ?? 0) - Date.now()) / 3_600_000)).toBe(24);
  end.mockClear();
  await updateTrips((trips) => trips.clear());
  await expect.poll(() => end.mock.calls.length).toBe(1);
});
