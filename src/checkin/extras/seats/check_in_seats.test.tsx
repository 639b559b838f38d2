import axe from "axe-core";
import { beforeAll, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { extrasRoutes } from "#/checkin/extras/extras_routes";
import { getJourneyDetails, retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { CabinClass } from "#/travel/lists/cabins";
import bookingSeatTexts from "#standin/booking/texts/seats.en_GB.json";
import extrasTexts from "#standin/checkin/extras/extras.en_GB.json";
import seatTexts from "#standin/checkin/extras/seats.en_GB.json";
import { desk } from "#standin/core/desk_client";
import alertTexts from "#standin/design/alerts.en_GB.json";
// Loaded here, the page takes no time of the first test that opens it.
import "./check_in_seat_selection_page";
import { CheckInSeatMapState } from "./check_in_seat_map_state";
import type { CheckInSeatMapResponse, CheckInSeatSelectionRequest } from "./records/check_in_seat_map";

const SEATS = "/check_in_seat_selection";

beforeAll(async () => {
  setTranslations("app", { en_GB: { ...alertTexts, ...bookingSeatTexts, ...seatTexts, ...extrasTexts } });
});

const seat = (number: string) => button(`Seat ${number}`);
const dialog = page.getByRole("dialog");
const next = button("Next flight");
const confirm = button("Confirm");
const isOnFlight = (place: number) =>
  expect
    .poll(() => document.querySelector("[aria-current=step]")?.matches(`:nth-child(${place})`))
    .toBe(true);

/** Opens the seats of a booking. `change` makes of its journey what the page begins with. */
async function open(
  orderLocator: string,
  { lastName = "Marlow", change = (journey: CheckInJourney) => journey } = {},
) {
  const [journey] = (await retrieveJourneys({ orderLocator, lastName })).body.data;
  if (!journey?.id) throw new Error("There is no journey");
  await startAt("/home", [...emptyPages("/home"), ...extrasRoutes]);
  await desk.clearLog();
  const closed = appNavigator.open(SEATS, { journeyDetailsResponse: change(journey) });
  await arrivedAt("/home", SEATS);
  return { id: journey.id, closed };
}

async function choose(number: string): Promise<void> {
  await seat(number).click();
  await button(/elect this seat$/).click();
  await expect.element(seat(number)).toHaveTextContent(/../);
}

const requests = async () =>
  (await desk.log())
    .filter(({ path, method }) => path.endsWith("/seats") && method === "POST")
    .map(({ body }) => (body as CheckInSeatSelectionRequest).seatSelections)
    .reverse();

/** Who sits where, flight by flight: "TRV-1 40A". */
const seatsOf = async (id: string) => {
  const { flights = [], journeyElements = [] } = (await getJourneyDetails(id)).data ?? {};
  return flights.map((flight) =>
    journeyElements
      .filter(({ flightId, seat: held }) => flightId === flight.id && held)
      .map(({ travelerId, seat: held }) => `${travelerId} ${held?.seatNumber}`),
  );
};

test("a seat whose cabin the airline leaves out makes no suites of all others", () => {
  const row = [
    { type: "seat", seatNumber: "31A" },
    { type: "seat", seatNumber: "31B", cabin: "Y" },
  ];
  const map = {
    data: { seatmap: { decks: [{ layouts: { maps: [row] } }] } },
  } as unknown as CheckInSeatMapResponse;
  expect(new CheckInSeatMapState("ZQ10", map, () => ({}) as CheckInJourney).cabin).toBe(CabinClass.economy);
});

test("a seat that people have may have been paid for, so it isn't called free of charge", async () => {
  await open("GL2M7D");
  await expect.element(page.getByText("Included").first()).toBeVisible();
  await choose("31C");
  await expect.poll(() => page.getByText("Included").elements()).toHaveLength(1);
});

test("only seats that people have changed are sent, and a slow answer brings one change and one step", async () => {
  const { id, closed } = await open("GL2M7D");
  await expect.element(seat("31A")).toHaveTextContent("AM");
  await button(/^31B Robin/).click();
  await choose("45B");
  const release = await desk.hold({ path: "*/seats", once: true });
  for (let taps = 0; taps < 2; taps++) (next.element() as HTMLElement).click();
  appNavigator.back();
  await release();
  await isOnFlight(2);
  await expect.element(seat("31A")).toHaveTextContent("AM");
  await button("Previous flight").click();
  await isOnFlight(1);
  await expect.element(seat("45B")).toHaveTextContent("RM");
  await next.click();
  await isOnFlight(2);
  await confirm.click();
  expect(await closed).toBe(true);
  expect(await requests()).toEqual([[{ travelerId: "TRV-2", seatNumber: "45B", exitSuitability: true }]]);
  expect(await seatsOf(id)).toEqual([
    ["TRV-1 31A", "TRV-2 45B"],
    ["TRV-1 31A", "TRV-2 31B"],
  ]);
});

test("a first seat that somebody else has just taken is named, and another one is theirs", async () => {
  const { id } = await open("GN6H5C", { lastName: "Seattaken" });
  await choose("40A");
  await next.click();
  await expect
    .element(dialog)
    .toHaveTextContent(`40A: ${seatTexts.check_in_seat_selection_requested_seat_not_available_message}`);
  await button(seatTexts.check_in_seat_selection_seat_update_button).click();
  await expect.element(seat("40A")).toHaveAccessibleDescription("Taken");
  await choose("41A");
  await next.click();
  await isOnFlight(2);
  expect((await seatsOf(id))[0]).toEqual(["TRV-1 41A"]);
  await button("Previous flight").click();
  await expect.element(seat("41A")).toHaveTextContent("AS");
});

test("a seat that was changed without an answer isn't told as unchanged, and people can see where they sit", async () => {
  await open("GL2M7D");
  await choose("40A");
  await desk.arrange({ path: "*/seats", noAnswer: "lost", once: true });
  await next.click();
  await isOnFlight(2);
  await choose("41A");
  await desk.arrange({ path: "*/seats", noAnswer: "lost", once: true });
  await desk.arrange({ path: "*/details", noAnswer: "broken" });
  await confirm.click();
  await expect.element(dialog).toHaveTextContent("We don't know whether this worked");
  await desk.clearAnswers();
  await button("See where you sit").click();
  await expect.element(seat("41A")).toHaveTextContent("AM");
});

test("when the answer to a change gets lost, the next tap doesn't repeat it", async () => {
  const { id } = await open("GL2M7D");
  await choose("40A");
  await desk.arrange({ path: "*/seats", noAnswer: "broken", once: true });
  await next.click();
  await expect.element(dialog).toHaveTextContent("Your seat wasn't changed");
  await button(seatTexts.check_in_seat_selection_seat_update_button).click();
  await next.click();
  await isOnFlight(2);
  expect((await seatsOf(id))[0]).toEqual(["TRV-1 40A", "TRV-2 31B"]);
});

test("flights without a map say so, and let people go on without a change", async () => {
  const { closed } = await open("GL2M7D", {
    change: (journey) => ({
      ...journey,
      flights: journey.flights.map((flight, place) =>
        place ? { ...flight, flightDesignator: { marketing: { airlineCode: "0V" } } } : flight,
      ),
    }),
  });
  await expect.element(seat("31A")).toBeVisible();
  await next.click();
  await expect.element(page.getByText(/^Another airline operates this flight/)).toBeVisible();
  await desk.arrange({ path: "*/seatmap", status: 500, once: true });
  await button("Previous flight").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We couldn't load the seat map");
  await next.click();
  await button("Continue").click();
  expect(await closed).toBe(true);
  expect(await requests()).toEqual([]);
});

test("nobody loses a seat that isn't on the deck, and who isn't on the flight isn't asked", async () => {
  const { closed } = await open("GL2M7D", {
    change: (journey) => ({
      ...journey,
      flights: journey.flights.slice(0, 1),
      journeyElements: journey.journeyElements
        .filter(({ travelerId }) => travelerId !== "TRV-2")
        .map((element) => ({ ...element, seat: { seatNumber: "81A", seatCharacteristicsCodes: [] } })),
    }),
  });
  await expect.element(button(/^81A Ada/)).toBeVisible();
  expect(button(/Robin/).elements()).toEqual([]);
  await confirm.click();
  expect(await closed).toBe(true);
  expect(await requests()).toEqual([]);
});

test("an exit seat isn't for whoever travels with an infant", async () => {
  await open("GL2M7D");
  await seat("45A").click();
  await expect
    .element(dialog)
    .toHaveTextContent("Passengers who travel with an infant can't sit in an exit row");
  await expect.element(button(/elect this seat$/)).toBeDisabled();
});

test("an exit seat isn't for teenagers and children", async () => {
  await open("GF6T2N");
  await expect.element(seat("44B")).toBeEnabled();
  for (const name of [/Robin/, /Kit/]) {
    await button(name).click();
    await expect.element(seat("44B")).toBeDisabled();
  }
});

test("everybody can use all of it, also by keyboard and on a small phone with large type", async () => {
  await open("GL2M7D");
  await expect.element(seat("40A")).toBeVisible();
  const { violations } = await axe.run(document, { runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"] });
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  (seat("40A").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(dialog).toBeVisible();
  (button("Select this seat").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(seat("40A")).toHaveAccessibleDescription("Ada Marlow, For a charge");
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
  (next.element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await isOnFlight(2);
  // The button can't hold the focus while the seats are on their way.
  expect(document.activeElement?.getAttribute("aria-current")).toBe("step");
});
