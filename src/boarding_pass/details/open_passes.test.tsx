import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { boardingPassListRoutes } from "#/boarding_pass/list/boarding_pass_list_routes";
import type { PassEnd } from "#/boarding_pass/stored/boarding_pass_records";
import { readStoredTabList, updateBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { keepPasses, storeKeptPasses } from "#/boarding_pass/stored/keep_passes";
import storedPassesStep from "#/boarding_pass/stored/stored_passes_step";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { acceptCheckIn, cancelCheckIn, retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { changeBooking } from "#standin/trips/change_booking";
import { boardingPassDetailsRoutes } from "./boarding_pass_details_routes";
import endedTexts from "./views/ended_pass_built_in_texts";

const LIST = "/boarding_pass";
const DETAILS = "/boarding_pass_details_page";
const JOURNEY = "/check-in/journey";

/** Ada, Robin and an infant, checked in for two flights by way of a hub. */
const booking = { orderLocator: "GL2M7D", lastName: "Marlow" };

const cards = page.getByRole("button", { name: /^\w{3} - \w{3}, / });
const endedCards = page.getByRole("button", { name: endedTexts.en_GB.boarding_pass_ended_title });
const codes = page.getByRole("img", { name: "e_boarding_pass" });
const shownCodes = () => codes.elements().length;

/** Comes back to the page after so long that the pass may be old. */
async function comeBack(): Promise<void> {
  const { now } = Date;
  vi.spyOn(Date, "now").mockImplementation(() => now() + 120_000);
  document.dispatchEvent(new Event("visibilitychange"));
}

const change = (what: Parameters<typeof changeBooking>[1]) => () => changeBooking(booking.orderLocator, what);

let journey: CheckInJourney;

beforeAll(() => storedPassesStep.run());
beforeEach(async () => {
  await desk.switch({ formsNeeded: false });
  // Those of the test before may still be on their way.
  await storeKeptPasses();
  await updateBoardingPasses(() => []);
  [journey = expect.fail()] = (await retrieveJourneys(booking)).body.data;
  keepPasses((await getBoardingPasses(journey.id ?? "")).data);
  await storeKeptPasses();
  await startAt(LIST, [...boardingPassListRoutes, ...boardingPassDetailsRoutes]);
  await cards.first().click();
  await arrivedAt(LIST, DETAILS);
  await expect.poll(shownCodes).toBe(3);
  await expect
    .poll(async () => (await desk.log()).filter(({ path }) => path.endsWith("/pdf")).length)
    .toBe(1);
});

test.each<[string, PassEnd, () => Promise<unknown>]>([
  ["the connection has become direct", "moved", change("direct")],
  ["it leads by way of elsewhere", "moved", change("elsewhere")],
  ["the flight leaves on another day", "moved", change("move")],
  ["the flight is cancelled", "flight_cancelled", change("cancel")],
  [
    "the check-in has been cancelled elsewhere",
    "check_in_cancelled",
    () => cancelCheckIn(journey.id ?? "", []),
  ],
])("a pass that stays open: %s", async (_, reason, happens) => {
  await happens();
  await comeBack();
  await expect.poll(shownCodes).toBe(0);
  expect(page.getByText(endedTexts.en_GB[`boarding_pass_ended_${reason}`]).elements()).toHaveLength(3);
  await expect.poll(readStoredTabList).toEqual([]);
  appNavigator.back();
  await arrivedAt(LIST);
  await expect.poll(() => [cards, endedCards].map((all) => all.elements().length)).toEqual([2, 2]);
});

test("a pass that stays open: its traveller has been put on standby, and has a confirmation instead", async () => {
  await changeBooking(booking.orderLocator, "standby");
  const confirmations = await desk.hold({ path: `${JOURNEY}/*/boarding-pass`, once: true });
  await comeBack();
  await expect.poll(shownCodes).toBe(0);
  expect(page.getByText(endedTexts.en_GB.boarding_pass_ended_on_standby).elements()).toHaveLength(3);
  await expect.poll(readStoredTabList).toEqual([]);
  await confirmations();
  await expect.poll(() => page.getByText("boarding_pass_inhibited_error").elements().length).toBe(3);
  // What the airline says next ends no confirmation.
  await retrieveJourneys(booking);
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(page.getByText("boarding_pass_inhibited_error").elements()).toHaveLength(3);
});

test.each([
  ["the network breaks off", () => desk.arrange({ path: JOURNEY, noAnswer: "broken" })],
  [
    "check-in sends no passes",
    () =>
      desk.arrange({ path: `${JOURNEY}/*/boarding-pass`, body: { data: { boardingPassesByFlight: [] } } }),
  ],
  [
    "only a part of the journey is told",
    () => {
      const [first, ...flights] = journey.flights;
      const journeyElements = journey.journeyElements.filter(({ flightId }) => flightId !== first?.id);
      return desk.arrange({ path: JOURNEY, body: { data: [{ ...journey, flights, journeyElements }] } });
    },
  ],
  ["no journey can be read", () => desk.arrange({ path: JOURNEY, body: { data: [{ flights: 5 }] } })],
  [
    "check-in doesn't help here",
    () => desk.arrange({ path: JOURNEY, body: { data: [], warnings: [{ code: 600040 }] } }),
  ],
])("a pass that holds stays when %s", async (_, happens) => {
  await happens();
  await desk.clearLog();
  await comeBack();
  await expect.poll(async () => (await desk.log()).length).toBeGreaterThan(0);
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(shownCodes()).toBe(3);
  expect(
    page
      .getByRole("tab")
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(["LHR - QVZ"]);
  expect((await readStoredTabList()).length).toBe(2);
});

test("whoever is checked in for the new flight has its pass in the same place", async () => {
  await changeBooking(booking.orderLocator, "direct");
  const [direct] = (await retrieveJourneys(booking)).body.data;
  await expect.element(page.getByText(endedTexts.en_GB.boarding_pass_ended_moved).first()).toBeVisible();
  await acceptCheckIn(direct?.id ?? "");
  await comeBack();
  await expect.poll(shownCodes).toBe(3);
  await expect.element(page.getByText("SIN", { exact: true }).first()).toBeVisible();
  expect(page.getByText("QVZ", { exact: true }).elements()).toEqual([]);
});
