import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { addBookingOrderServices, submitBookingSeatSelections } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { openServicePageForCategory } from "#/booking/services/open_service_page";
import { startOrderWithCatalogue } from "#/booking/services/services_example";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
// The pages are loaded here, so that they take no time of the first test that opens them.
import "./booking_meal_order_page";
import { careRoutes } from "./care_routes";
import "./special_assistance_page";
import "./special_dietary_meals_page";

const texts = import.meta.glob<Record<string, string>>("/standin/**/*.en_GB*.json", {
  import: "default",
  eager: true,
});

const SEATS = "/booking_seat_selection";
const routes = {
  EYPOML: "/booking_meal_order",
  MEAL: "/special_dietary_meals",
  SPECIALASSISTANCE: "/special_assistance",
} as const;
type Category = keyof typeof routes;

let booking: BookingStateDataProvider;

beforeAll(() => setTranslations("app", { en_GB: Object.assign({}, ...Object.values(texts)) }));
/** Makes an order for two adults, a child and an infant. On these flights, each of them can have two meals. */
async function start(lastName = "Marsh", trip: Parameters<typeof startOrderWithCatalogue>[0] = undefined) {
  booking = await startOrderWithCatalogue(trip, lastName);
  await startAt("/home", [...careRoutes, ...emptyPages("/home", SEATS, "/exit_booking_error_page")]);
}

/** Opens the page of a category as the tiles do, which read the order anew after each visit. */
async function open(category: Category) {
  await refreshOrder(booking);
  openServicePageForCategory(category, { booking, pageConfig: undefined });
  await arrivedAt("/home", routes[category]);
}

/** The id of the flight on the way out. */
const wayOut = () => booking.orderDetails?.data.airBounds[0]?.flights?.[0]?.id ?? "";
const service = () => getBookingApiService(() => booking);

/** Makes the order hold something for Ben on the way out before the page opens. */
async function add(...codes: readonly string[]) {
  await addBookingOrderServices(service(), booking.createdOrder ?? {}, {
    services: codes.map((code) => ({
      serviceId: `${code}:${wayOut()}`,
      travelerId: "TRV-2",
      quantity: 1,
    })),
  });
}

/** The codes of what Ben and the others have: "VGML EYPA". */
const held = async () =>
  ((await refreshOrder(booking)).data.services ?? [])
    .map(({ type }) => type)
    .sort()
    .join(" ");

const dialog = page.getByRole("dialog");
const answer = async (name: string) => {
  await dialog.getByRole("button", { name, exact: true }).click();
  await expect.element(dialog).not.toBeInTheDocument();
};
const ben = page.getByRole("article", { name: "Ben" });
const dish = (name: string) => ben.getByRole("button", { name: `select ${name}` });
/** The field of the passenger on the way out. */
const field = (name: string) => page.getByRole("group", { name }).first().getByRole("button");

/** Adds portions on the sheet of a dish, which begins with one. */
async function addPortions(count: number) {
  for (let taps = 1; taps < count; taps++) await dialog.getByRole("button", { name: /^add/ }).click();
  await answer("Add");
}

const confirm = async () => {
  await button("Confirm").click();
  await arrivedAt("/home");
};

test("portions of a dish are paid one by one, and can be taken back one by one", async () => {
  await start();
  await open("EYPOML");
  await dish("Grilled").click();
  await addPortions(2);
  await expect.element(page.getByText("USD 28.00")).toBeVisible();
  await expect.element(ben.getByRole("button", { name: "add Grilled" })).toBeDisabled();
  await button("Next").click();
  await confirm();
  expect(await held()).toBe("EYCH EYCH");

  await open("EYPOML");
  await expect.element(ben).toHaveTextContent("Grilled chicken with rice2");
  await ben.getByRole("button", { name: "remove Grilled" }).click();
  await dish("Grilled").click();
  await addPortions(2);
  await button("Next").click();
  await expect.element(button("Confirm")).toBeDisabled();
  await page.getByRole("tab").first().click();
  await ben.getByRole("button", { name: "remove Grilled" }).click();
  await button("Next").click();
  await confirm();
  expect(await held()).toBe("EYCH");
});

test("a special meal stays where there is room, and goes for an ordered one only when people say so", async () => {
  await start();
  await add("VGML");
  await open("EYPOML");
  await dish("Pasta").click();
  await addPortions(1);
  await dish("Grilled").click();
  await expect.element(dialog).toHaveTextContent("takes the place of the special meal");
  await answer("Cancel");
  await dish("Grilled").click();
  await dialog.getByRole("button", { name: "Replace" }).click();
  await addPortions(1);
  // Ben can't have a third dish.
  await ben.getByRole("button", { name: "remove Grilled" }).click();
  await button("Next").click();
  await confirm();
  expect(await held()).toBe("EYPA VGML");

  await open("EYPOML");
  await dish("Grilled").click();
  await dialog.getByRole("button", { name: "Replace" }).click();
  await addPortions(1);
  await button("Next").click();
  await confirm();
  expect(await held()).toBe("EYCH EYPA");
});

test("an ordered meal goes for a special one only when people say which, and comes back when they clear that", async () => {
  await start();
  await add("EYCH", "EYPA");
  await open("MEAL");
  const replacePasta = async () => {
    await field("Ben").click();
    await expect.element(dialog.getByRole("button", { name: "Replace" })).toBeDisabled();
    await dialog.getByRole("radio", { name: "Pasta" }).click();
    await dialog.getByRole("button", { name: "Replace" }).click();
    await dialog.getByRole("button", { name: "Kosher meal" }).click();
    await expect.element(field("Ben")).toHaveTextContent("Kosher meal");
  };
  await replacePasta();
  await button(/^Clear Selection/).click();
  await answer("Yes");
  await expect.element(button("Confirm")).toBeDisabled();
  await replacePasta();
  // People who choose another special meal aren't asked again.
  await field("Ben").click();
  await dialog.getByRole("button", { name: "Vegan meal" }).click();
  await confirm();
  expect(await held()).toBe("EYCH VGML");
});

test("whoever has ordered too many meals to choose a special one reads what to do", async () => {
  await start("Marsh", trialTrips["Nine travellers"]);
  await add("EYCH", "EYCH", "EYCH", "EYPA");
  await open("MEAL");
  await expect.element(field("Ben")).toBeDisabled();
  const note = page.getByRole("group", { name: "Ben" }).first().getByText("remove ordered ones first");
  await expect.element(note).toBeVisible();
});

test("the notice leads to the special meals, and back from there to where people came from", async () => {
  await start();
  await open("EYPOML");
  await button("request a special meal").click();
  await arrivedAt("/home", routes.MEAL);
  appNavigator.back();
  await arrivedAt("/home");
});

const takeSeat = () =>
  submitBookingSeatSelections(service(), booking.createdOrder ?? {}, {
    seats: [{ flightId: wayOut(), seatSelections: [{ travelerId: "TRV-2", seatNumber: "40A" }] }],
  });

async function startWithSeat() {
  await start();
  await takeSeat();
  await open("SPECIALASSISTANCE");
  await desk.clearLog();
}

const tick = async (...names: readonly string[]) => {
  await field("Ben").click();
  for (const name of names) await dialog.getByRole("checkbox", { name }).click();
  await answer("Confirm");
};

const changes = async () =>
  (await desk.log())
    .filter(({ path, method }) => /\/(seats|services)$/.test(path) && method !== "GET")
    .map(({ method, path }) => `${method} ${path.split("/").at(-1)}`)
    .reverse();

test("who gets assistance gives up the seat that doesn't suit it, and chooses another", async () => {
  await startWithSeat();
  await tick("Help for deaf", "Wheelchair");
  await expect.element(field("Ben")).toHaveTextContent("Help for deaf passengers, Wheelchair to the gate");
  await button("Confirm").click();
  await expect.element(dialog).toHaveTextContent("Ben Marsh: 40A");
  await answer("Cancel");
  expect(await changes()).toEqual([]);
  await button("Confirm").click();
  await dialog.getByRole("button", { name: "Continue" }).click();
  await arrivedAt("/home", SEATS);
  expect(await changes()).toEqual(["DELETE seats", "POST services"]);
  expect(await held()).toBe("DEAF WCHR");
  // The new seat is free, as people were promised.
  expect((await takeSeat())?.data[0]?.prices?.totalPrice?.original?.amount).toBe(0);
  appNavigator.back();
  await arrivedAt("/home");
});

test("when the seat can't be removed, nothing is changed and people read so", async () => {
  await startWithSeat();
  await tick("Wheelchair");
  await desk.arrange({ path: "*/seats", method: "DELETE", noAnswer: "broken", once: true });
  await button("Confirm").click();
  await dialog.getByRole("button", { name: "Continue" }).click();
  await expect.element(page.getByRole("alert")).toBeInViewport();
  expect(await changes()).toEqual(["DELETE seats"]);
  expect(await held()).toBe("");
});

test("sheets without a change leave nothing to confirm", async () => {
  await start();
  await add("WCHR");
  await open("SPECIALASSISTANCE");
  await tick("Help for blind", "Help for blind");
  await field("Ben").click();
  await dialog.getByRole("checkbox", { name: "Help for blind" }).click();
  await answer("Cancel");
  await expect.element(button("Confirm")).toBeDisabled();
  // Nobody but adults can travel with an assistance dog.
  await field("Cleo").click();
  expect(dialog.getByRole("checkbox").all()).toHaveLength(3);
});

test.each([
  ["the airline refuses the new meal after the old one has gone", "Halfway", undefined],
  ["the network ends before the old meal has gone", "Marsh", { method: "DELETE", noAnswer: "broken" }],
  ["the network ends before the new meal is sent", "Marsh", { method: "POST", noAnswer: "broken" }],
] as const)(
  "when %s, people read so, and the next tap leaves them with one meal",
  async (_, name, trouble) => {
    await start(name);
    await add("EYPA");
    await open("EYPOML");
    await ben.getByRole("button", { name: "remove Pasta" }).click();
    await dish("Grilled").click();
    await addPortions(1);
    await button("Next").click();
    if (trouble) await desk.arrange({ path: "*/orders/*/services", once: true, ...trouble });
    await button("Confirm").click();
    await expect.element(page.getByRole("alert")).toBeInViewport();
    await confirm();
    expect(await held()).toBe("EYCH");
  },
);

/** Loses the answer to the next change. The change arrives, and nobody can ask how it has ended. */
async function loseAnswer(method: "POST" | "DELETE") {
  await desk.arrange({ path: "*/orders/*/s*", method, noAnswer: "lost", once: true });
  await desk.arrange({ path: "*/orders/*", method: "GET", noAnswer: "broken", once: true });
  await button("Confirm").click();
}
const nobodyKnows = () =>
  expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("We don't know yet whether your booking has changed.");

test.each(["DELETE", "POST"] as const)(
  "whoever takes back a dish after a %s without an answer has the special meal that had to go for it",
  async (method) => {
    await start();
    await add("GFML", "EYPA");
    await open("EYPOML");
    await dish("Grilled").click();
    await dialog.getByRole("button", { name: "Replace" }).click();
    await addPortions(1);
    await button("Next").click();
    await loseAnswer(method);
    await nobodyKnows();
    await page.getByRole("tab").first().click();
    await ben.getByRole("button", { name: "remove Grilled" }).click();
    await button("Next").click();
    await confirm();
    expect(await held()).toBe("EYPA GFML");
  },
);

test("whoever takes back a dish that has been ordered without an answer doesn't pay for it", async () => {
  await start();
  await open("EYPOML");
  await dish("Grilled").click();
  await addPortions(1);
  await button("Next").click();
  await loseAnswer("POST");
  await nobodyKnows();
  await page.getByRole("tab").first().click();
  await ben.getByRole("button", { name: "remove Grilled" }).click();
  await button("Next").click();
  await confirm();
  expect(await held()).toBe("");
});

test.each([
  ["DELETE", "seats"],
  ["POST", "services"],
] as const)(
  "whoever needs no wheelchair after all keeps the seat that had to go for it: %s %s",
  async (method, kind) => {
    await startWithSeat();
    await tick("Wheelchair");
    await desk.arrange({ path: "*/orders/*", method: "GET", noAnswer: "broken", once: true });
    await desk.arrange({ path: `*/${kind}`, method, noAnswer: "lost", once: true });
    await button("Confirm").click();
    await dialog.getByRole("button", { name: "Continue" }).click();
    await nobodyKnows();
    await tick("Wheelchair");
    await confirm();
    const { seats = [] } = (await refreshOrder(booking)).data;
    expect(seats.flatMap(({ seatSelections }) => seatSelections)).toMatchObject([
      { travelerId: "TRV-2", seatNumber: "40A" },
    ]);
  },
);

test("a seat that can't come back is named", async () => {
  await startWithSeat();
  await tick("Wheelchair");
  await desk.arrange({ path: "*/orders/*/s*", method: "POST", status: 400 });
  await button("Confirm").click();
  await dialog.getByRole("button", { name: "Continue" }).click();
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("No longer in your booking: Seat 40A (Ben Marsh, QVZ - LHR).");
});

test("on a partner's flight, people read that there are neither special meals nor assistance", async () => {
  await start("Marsh", trialTrips["With a partner's flight"]);
  await open("MEAL");
  await expect.element(page.getByText("Special meals aren't available on this flight.")).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home");
  await open("SPECIALASSISTANCE");
  await expect.element(page.getByText(/can't be requested online for this flight/)).toBeVisible();
});

test.each(Object.keys(routes) as Category[])(
  "%s has a row for an adult with an infant, and reads well with large type on a small phone",
  async (category) => {
    await page.viewport(360, 640);
    await start();
    await open(category);
    await expect.element(page.getByText(/Ada Marsh with infant Dan Marsh/).first()).toBeVisible();
    expect(page.getByText(/^(\d\. )?Dan Marsh/).all()).toHaveLength(0);
    await expect.poll(layoutFaults).toEqual([]);
    document.documentElement.style.fontSize = "200%";
    await expect.poll(layoutFaults).toEqual([]);
  },
);
