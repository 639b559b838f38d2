import { beforeAll, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { payAtOnce } from "#/booking/confirmation/paid_booking_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { addBookingOrderServices, submitBookingSeatSelections } from "#/booking/engine/order_extras_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { extrasCost } from "#/booking/model/extras_cost";
import type { BookingOrder } from "#/booking/model/order";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import entryTexts from "#standin/booking/texts/entry.en_GB.json";
import generalTexts from "#standin/booking/texts/general.en_GB.json";
import seatTexts from "#standin/booking/texts/seats.en_GB.json";
import serviceTexts from "#standin/booking/texts/services.en_GB.json";
import loungeTexts from "#standin/checkin/extras/lounge.en_GB.json";
import checkInTexts from "#standin/checkin/extras/seats.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./booking_seat_selection_page";
import { seatSelectionRoutes } from "./seat_selection_routes";
import { SEAT_SELECTION } from "./seat_selection_tracking";
import { startOrderWithSeats, trialTrips } from "./seats_example";

const EXTRAS = "/booking_extra_services_landing_page";
const CONFIRMATION = "/booking_confirmation_page";

beforeAll(async () => {
  const texts = [entryTexts, generalTexts, seatTexts, serviceTexts, loungeTexts, checkInTexts];
  setTranslations("app", { en_GB: Object.assign({}, ...texts) });
});

let booking: BookingStateDataProvider;

async function openSeats(): Promise<void> {
  await desk.clearLog();
  void appNavigator.open(SEAT_SELECTION, {});
  await arrivedAt("/home", EXTRAS, SEAT_SELECTION);
}

async function beginWith(trip: keyof typeof trialTrips = "Return for a family", lastName = "Marsh") {
  booking = await startOrderWithSeats(trialTrips[trip], lastName);
  await startAt("/home", [
    ...seatSelectionRoutes,
    ...emptyPages("/home", EXTRAS, CONFIRMATION, "/exit_booking_error_page"),
  ]);
  void appNavigator.open(EXTRAS, {});
  await arrivedAt("/home", EXTRAS);
  await openSeats();
}

const seat = (number: string) => button(`Seat ${number}`);
const dialog = page.getByRole("dialog");
const tab = (flight: number) => page.getByRole("tab", { name: `Flight ${flight}` });
const isShown = (flight: number) => expect.element(tab(flight)).toHaveAttribute("aria-selected", "true");

async function choose(number: string): Promise<void> {
  await seat(number).click();
  await button("Select this seat").click();
  await expect.element(seat(number)).toHaveTextContent(/../);
}

const readOrder = async () => (await refreshOrder(booking)).data as BookingOrder;

/** The seats of an order, as in "TRV-1 40A", flight by flight. */
const seatsOf = ({ seats = [], airBounds }: BookingOrder) =>
  airBounds
    .flatMap(({ flights = [] }) => flights)
    .map(({ id }) =>
      seats
        .filter(({ flightId }) => flightId === id)
        .flatMap(({ seatSelections = [] }) => seatSelections)
        .map(({ travelerId, seatNumber }) => `${travelerId} ${seatNumber}`)
        .sort(),
    );

const changes = async () =>
  (await desk.log())
    .filter(({ path, method }) => path.endsWith("/seats") && method !== "GET")
    .map(({ method }) => method)
    .reverse();

const totalShown = () =>
  Number(/USD ([\d.]+)/.exec(page.getByText("Total price").element().parentElement?.textContent ?? "")?.[1]) *
  100;

test("the order holds what everybody has chosen on both flights, at the price that was shown", async () => {
  await beginWith();
  for (const number of ["40A", "40B", "31C"]) await choose(number);
  const first = totalShown();
  await button("Next").click();
  await isShown(2);
  for (const number of ["41D", "41E", "32A"].slice(0, 2)) await choose(number);
  const second = totalShown();
  await button("Confirm").click();
  await arrivedAt("/home", EXTRAS);
  expect(booking.orderIsOutdated).toBe(true);
  const order = await readOrder();
  expect(seatsOf(order)).toEqual([
    ["TRV-1 40A", "TRV-2 40B", "TRV-3 31C"],
    ["TRV-1 41D", "TRV-2 41E"],
  ]);
  expect(first).toBeGreaterThan(0);
  expect(extrasCost(order).seats).toBe(first + second);
});

test("an order that turns out to be paid keeps its seats", async () => {
  await beginWith();
  await choose("40A");
  await payAtOnce();
  void orderPayments.hear(booking.createdOrder ?? {}, "touched", { booking });
  await button("Next").click();
  await arrivedAt("/home", CONFIRMATION);
  expect(await changes()).toEqual([]);
});

test("another seat in the place of one that the order holds takes a yes", async () => {
  await beginWith();
  await choose("40A");
  await button("Next").click();
  await isShown(2);
  await tab(1).click();
  await expect.element(seat("40A")).toHaveTextContent("AM");
  await choose("41A");
  await desk.clearLog();
  await tab(2).click();
  await dialog.getByRole("button", { name: "Cancel" }).click();
  await isShown(1);
  expect(await changes()).toEqual([]);
  await expect.element(seat("41A")).toHaveTextContent("AM");
  await tab(2).click();
  await dialog.getByRole("button", { name: "Replace" }).click();
  await isShown(2);
  expect(await changes()).toEqual(["DELETE", "POST"]);
  expect(seatsOf(await readOrder())).toEqual([["TRV-1 41A"], []]);
});

test("however quickly people go through the flights, each shows its own aircraft and books nothing", async () => {
  await beginWith("With a partner's flight");
  await expect.element(seat("40A")).toBeVisible();
  await tab(2).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("You can't choose seats here");
  await desk.arrange({ path: "*/seatmaps", delay: 600, once: true });
  await tab(1).click();
  await tab(2).click();
  await tab(1).click();
  await tab(2).click();
  await isShown(2);
  await expect.element(page.getByRole("alert")).toHaveTextContent("You can't choose seats here");
  await button("Continue").click();
  await arrivedAt("/home", EXTRAS);
  expect(await changes()).toEqual([]);
});

test.each([
  ["the airline refuses an addition after a removal", "Halfway", {}],
  ["an addition is refused", "Marsh", { method: "POST", status: 400 }],
  ["an addition has an empty answer", "Marsh", { method: "POST", body: "" }],
  ["the network ends before a removal", "Marsh", { method: "DELETE", noAnswer: "broken" }],
  ["the answer to a removal gets lost", "Marsh", { method: "DELETE", noAnswer: "lost" }],
] as const)(
  "when %s, people read so and keep their seat, and the next tap gives them the new one",
  async (_, lastName, trouble) => {
    await beginWith("Return for a family", lastName);
    await choose("40A");
    await button("Next").click();
    await isShown(2);
    await tab(1).click();
    await choose("41A");
    if (lastName === "Marsh") await desk.arrange({ path: "*/seats", once: true, ...trouble });
    await button("Next").click();
    await dialog.getByRole("button", { name: "Replace" }).click();
    await expect
      .element(dialog)
      .toHaveTextContent(/Your booking is as it was before\. (Try again|.*Check your connection)/);
    expect(seatsOf(await readOrder())).toEqual([["TRV-1 40A"], []]);
    await dialog.getByRole("button", { name: "OK" }).click();
    await expect.element(seat("41A")).toHaveTextContent(/^A/);
    await button("Next").click();
    await dialog.getByRole("button", { name: "Replace" }).click();
    await isShown(2);
    expect(seatsOf(await readOrder())).toEqual([["TRV-1 41A"], []]);
  },
);

test.each([
  ["removal", "another try", "DELETE", "41A"],
  ["removal", "a change of mind", "DELETE", "40A"],
  ["removal", "no seat at all", "DELETE", undefined],
  ["new seat", "another try", "POST", "41A"],
  ["new seat", "a change of mind", "POST", "40A"],
  ["new seat", "no seat at all", "POST", undefined],
] as const)(
  "after a %s without an answer, while nobody can ask, %s ends as people want it",
  async (_, __, method, wanted) => {
    await beginWith();
    await choose("40A");
    await button("Next").click();
    await isShown(2);
    await tab(1).click();
    await choose("41A");
    await desk.arrange({ path: "*/seats", method, noAnswer: "lost", once: true });
    await desk.arrange({ path: "*/orders/*", method: "GET", noAnswer: "broken", once: true });
    await button("Next").click();
    await dialog.getByRole("button", { name: "Replace" }).click();
    await expect.element(dialog).toHaveTextContent("We don't know yet whether your booking has changed.");
    await dialog.getByRole("button", { name: "OK" }).click();
    if (wanted !== "41A") {
      await button(/Ada Marsh/).click();
      await seat("41A").click();
      await button("Remove seat").click();
      await expect.element(seat("41A")).toHaveTextContent("");
    }
    if (wanted === "40A") await choose("40A");
    await button("Next").click();
    const replace = dialog.getByRole("button", { name: "Replace" });
    await expect.poll(() => replace.query() ?? tab(2).query()?.ariaSelected === "true").toBeTruthy();
    if (replace.query()) await replace.click();
    await isShown(2);
    expect(seatsOf(await readOrder())[0]).toEqual(wanted ? [`TRV-1 ${wanted}`] : []);
  },
);

test("whoever was too late reads whose seats have gone, keeps the others, and can go on", async () => {
  await beginWith("Return for a family", "Toolate");
  await choose("40A");
  await choose("40B");
  await button("Next").click();
  await expect.element(dialog).toHaveTextContent("Seat 40A (Ada Toolate), Seat 40B (Ben Toolate)");
  await dialog.getByRole("button", { name: "OK" }).click();
  await expect.element(seat("40A")).toHaveTextContent("");
  await expect.element(seat("40A")).toBeDisabled();
  await choose("41A");
  await button("Next").click();
  await isShown(2);
  expect(seatsOf(await readOrder())[0]).toEqual(["TRV-1 41A"]);
});

test("a seat on a deck that isn't drawn stays until people change it", async () => {
  await beginWith("Return for a family", "Upstairs");
  await expect.element(button(/^81A Ada Upstairs/)).toBeVisible();
  await button("Next").click();
  await isShown(2);
  await button("Confirm").click();
  await arrivedAt("/home", EXTRAS);
  expect(await changes()).toEqual([]);
  expect(seatsOf(await readOrder())[0]).toEqual(["TRV-1 81A"]);
});

test("of a line with the seats of two, each has their own, and the other's stays", async () => {
  await beginWith("Return for a family", "Together");
  await expect.element(seat("40B")).toHaveTextContent("BT");
  await choose("41A");
  await desk.arrange({ path: "*/seats", method: "POST", status: 400, once: true });
  await button("Next").click();
  await dialog.getByRole("button", { name: "Replace" }).click();
  await dialog.getByRole("button", { name: "OK" }).click();
  expect(seatsOf(await readOrder())[0]).toEqual(["TRV-1 40A", "TRV-2 40B"]);
  await button("Next").click();
  await dialog.getByRole("button", { name: "Replace" }).click();
  await isShown(2);
  expect(seatsOf(await readOrder())[0]).toEqual(["TRV-1 41A", "TRV-2 40B"]);
});

test("an exit seat isn't for whoever travels with an infant, and others accept its terms each time", async () => {
  await beginWith();
  await seat("44A").click();
  await expect
    .element(dialog)
    .toHaveTextContent("Passengers who travel with an infant can't sit in an exit row");
  await expect.element(button("Select this seat")).toBeDisabled();
  await userEvent.keyboard("{Escape}");
  await button(/Ben Marsh/).click();
  for (const number of ["44A", "44B"]) {
    await seat(number).click();
    await expect.element(button("I agree, select this seat")).toBeDisabled();
    await dialog.getByRole("checkbox").click();
    await expect.element(button("I agree, select this seat")).toBeEnabled();
    await userEvent.keyboard("{Escape}");
    await expect.element(dialog).not.toBeInTheDocument();
  }
});

test("children sit at no exit, and whoever needs help gives back their seat there", async () => {
  await beginWith();
  await button(/Cleo Marsh/).click();
  await expect.element(seat("44A")).toBeDisabled();
  const service = getBookingApiService(() => booking);
  const order = booking.createdOrder ?? {};
  const flightId = (await readOrder()).airBounds[0]?.flights?.[0]?.id ?? "";
  const take = (travelerId: string, seatNumber: string) =>
    submitBookingSeatSelections(service, order, {
      seats: [{ flightId, seatSelections: [{ travelerId, seatNumber }] }],
    });
  await expect(take("TRV-3", "44A")).rejects.toMatchObject({ code: "700149" });
  await take("TRV-1", "40A");
  await take("TRV-2", "44B");
  await addBookingOrderServices(service, order, {
    services: [{ serviceId: `WCHR:${flightId}`, travelerId: "TRV-2", quantity: 1 }],
  });
  expect(seatsOf(await readOrder())[0]).toEqual(["TRV-1 40A"]);
});

test("a map that doesn't load says so and lets people go on, and an ended booking leads out of it", async () => {
  await desk.arrange({ path: "*/seatmaps", status: 400, once: true });
  await beginWith();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We couldn't load the seat map");
  await desk.arrange({ path: "*/seatmaps", status: 400, once: true });
  await tab(1).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We couldn't load the seat map");
  await tab(1).click();
  await expect.element(seat("40A")).toBeVisible();
  await button("Next").click();
  await choose("40A");
  await desk.arrange({
    path: "*/seats",
    status: 400,
    body: { errors: [{ code: "700043", message: "The order has ended" }] },
  });
  await button("Confirm").click();
  await arrivedAt("/home", "/exit_booking_error_page");
  await expect.element(dialog).not.toBeInTheDocument();
});

test("the tabs of the rows follow the deck, and lead there", async () => {
  await beginWith();
  const rows = (name: string) => page.getByRole("tab", { name });
  await expect.element(rows("Rows 31-38")).toHaveAttribute("aria-selected", "true");
  await rows("Rows 47-55").click();
  await expect.element(seat("55A")).toBeInViewport();
  seat("55A")
    .element()
    .dispatchEvent(new WheelEvent("wheel", { bubbles: true }));
  seat("41A").element().scrollIntoView({ block: "center" });
  await expect.element(rows("Rows 47-55")).toHaveAttribute("aria-selected", "false");
});

test("double taps and back during a slow save make one change and one step", async () => {
  await beginWith();
  await choose("40A");
  const release = await desk.hold({ path: "*/seats", once: true });
  const next = button("Next").element() as HTMLElement;
  next.click();
  next.click();
  (tab(2).element() as HTMLElement).click();
  appNavigator.back();
  await release();
  await isShown(2);
  await expect.element(seat("40A")).toBeVisible();
  await arrivedAt("/home", EXTRAS, SEAT_SELECTION);
  expect(await changes()).toEqual(["POST"]);
});

test("keys lead from seat to seat, and everything of a seat can be heard", async () => {
  await beginWith();
  await expect.element(seat("31A")).toHaveAccessibleDescription(/Extra legroom with bassinet, USD 45.00/);
  (seat("31A").element() as HTMLElement).focus();
  await userEvent.keyboard("{ArrowRight}{ArrowRight}{ArrowRight}");
  await expect.element(seat("31D")).toHaveFocus();
  await userEvent.keyboard("{ArrowUp}{ArrowDown}{End}{Home}");
  await expect.element(seat("32A")).toHaveFocus();
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}{Tab}");
  await expect.element(seat("32A")).toHaveFocus();
  (seat("40A").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await button("Select this seat").click();
  await expect.element(seat("40A")).toHaveAccessibleDescription("Ada Marsh, For a charge, USD 15.00");
});
