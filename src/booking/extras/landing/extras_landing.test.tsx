import { beforeAll, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { payAtOnce } from "#/booking/confirmation/paid_booking_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import {
  addBookingInsurance,
  addBookingOrderServices,
  submitBookingSeatSelections,
} from "#/booking/engine/order_extras_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { serviceCode } from "#/booking/model/service_codes";
import { formatTripAmount, inOrderCurrency, tripCost } from "#/booking/model/trip_cost";
import { watchOrders } from "#/booking/payment/open_orders/watch_orders";
import { startOrderWithSeats, trialTrips } from "#/booking/seatmap/seats_example";
import { changeExtras } from "#/booking/shared/extras/change_extras";
import { fillPath } from "#/core/addresses";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import cartTexts from "#standin/booking/texts/cart.en_GB.json";
import confirmationTexts from "#standin/booking/texts/confirmation.en_GB.json";
import entryTexts from "#standin/booking/texts/entry.en_GB.json";
import extrasTexts from "#standin/booking/texts/extras.en_GB.booking.json";
import generalTexts from "#standin/booking/texts/general.en_GB.json";
import mealTexts from "#standin/booking/texts/meals.en_GB.json";
import paymentTexts from "#standin/booking/texts/payment.en_GB.json";
import seatTexts from "#standin/booking/texts/seats.en_GB.json";
import serviceTexts from "#standin/booking/texts/services.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./booking_extra_services_landing_page";
import { landingRoutes } from "./landing_routes";
import { LANDING } from "./landing_tracking";

const BAGGAGE = "/booking_extra_baggage_page";
const BUNDLES = "/booking_bundle_selection";
const TRIP_SUMMARY = "/booking_trip_summary_page";
const MEAL_ORDER = "/booking_meal_order";
const FARES = "/booking_flight_fare_selection";
const CONFIRMATION = "/booking_confirmation_page";

const around = [
  "/home",
  BAGGAGE,
  BUNDLES,
  MEAL_ORDER,
  TRIP_SUMMARY,
  FARES,
  CONFIRMATION,
  "/cart_page",
  "/webview",
  "/exit_booking_error_page",
];

beforeAll(async () => {
  const pages = [entryTexts, cartTexts, paymentTexts, confirmationTexts, sessionTexts];
  const texts = [extrasTexts, generalTexts, mealTexts, seatTexts, serviceTexts, ...pages];
  setTranslations("app", { en_GB: Object.assign({ alert_positive: "Yes" }, ...texts) });
});
beforeEach(() => desk.switch({ tripSummaryBeforePayment: true }));

let booking: BookingStateDataProvider;

const service = () => getBookingApiService(() => booking);
const flightIds = () =>
  (booking.orderDetails?.data.airBounds ?? []).flatMap(({ flights = [] }) =>
    flights.map(({ id = "" }) => id),
  );
const add = (serviceId: string, travelerId = "TRV-1") =>
  addBookingOrderServices(service(), booking.createdOrder ?? {}, { services: [{ serviceId, travelerId }] });

async function openLanding({ wantsMeal = false } = {}): Promise<void> {
  await startAt("/home", [...landingRoutes, ...emptyPages(...around)]);
  await desk.clearLog();
  void appNavigator.open(LANDING, { previousRoute: "/booking_passengers_info" });
  await arrivedAt("/home", LANDING);
  if (!wantsMeal) await button("No, continue").click();
}

const dialog = page.getByRole("dialog");
const tile = (name: string) => page.getByRole("article", { name, exact: true });
const total = () =>
  page.getByText(formatTripAmount(inOrderCurrency(tripCost(booking))), { exact: true }).last();

/** The codes of the lines that the airline has, without what came with a bundle. */
const held = async () =>
  ((await fetchBookingOrder(service(), booking.createdOrder ?? {})).data.services ?? [])
    .filter(({ packServiceId }) => !packServiceId)
    .map(serviceCode);

test("tiles tell from what their extras cost and, after a visit, what people have; that can be removed", async () => {
  booking = await startOrderWithSeats();
  // Prices of extras and the total count in the currency of the order all the same.
  const euros = { rate: 0.9, currencyCode: "EUR", currencyName: "Euro", decimalPlaces: 2 };
  booking.chosenPaymentCurrency = euros;
  await openLanding();
  await expect.element(tile("Extra baggage")).toHaveTextContent(/From USD 19.00USD 15.00 -21%/);
  await expect.element(tile("Special meals")).toHaveTextContent("Free of charge");
  await tile("Extra baggage").getByRole("button").click();
  await arrivedAt("/home", LANDING, BAGGAGE);
  await add(`XBAG20:${flightIds()[0]}`);
  appNavigator.back();
  await arrivedAt("/home", LANDING);
  await expect.element(tile("Extra baggage")).toHaveTextContent("1 xUSD 80.00");
  await expect.element(total()).toBeVisible();

  await desk.arrange({ path: "*/services", method: "DELETE", noAnswer: "broken", once: true });
  for (const isLost of [true, false]) {
    await button("Remove Extra baggage").click();
    await dialog.getByRole("button", { name: "Remove" }).click();
    if (!isLost) continue;
    await expect.element(page.getByRole("alert")).toBeInViewport();
    await expect.element(page.getByRole("alert")).toHaveTextContent("Check your connection");
    await tile("Extra baggage").getByRole("button").first().click();
    await arrivedAt("/home", LANDING, BAGGAGE);
    appNavigator.back();
    await arrivedAt("/home", LANDING);
    await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  }
  await expect.element(tile("Extra baggage")).toHaveTextContent("From");
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  expect(await held()).toEqual([]);
});

test("whoever was elsewhere when a removal failed reads so on coming back, also once the order is read again", async () => {
  booking = await startOrderWithSeats();
  await add(`XBAG20:${flightIds()[0]}`);
  await openLanding();
  const refuse = await desk.hold({ path: "*/services", method: "DELETE", status: 409, once: true });
  await button("Remove Extra baggage").click();
  await dialog.getByRole("button", { name: "Remove" }).click();
  await expect.poll(async () => (await desk.log())[0]?.method).toBe("DELETE");
  void appNavigator.open("/cart_page", {});
  await arrivedAt("/home", LANDING, "/cart_page");
  await refuse();
  await expect.poll(async () => (await desk.log())[0]?.status).toBe(409);
  const read = await desk.hold({ path: "/booking/orders/*", method: "GET", once: true });
  appNavigator.back();
  await arrivedAt("/home", LANDING);
  await read();
  await expect.poll(() => booking.orderIsOutdated).toBe(false);
  await expect.element(page.getByRole("alert")).toBeInViewport();
});

/**
 * How often the cost of the trip stands beside the way on. Among what it consists of, it is never missing, so that one doesn't
 * count.
 */
const shownTotals = () => {
  const amount = formatTripAmount(inOrderCurrency(tripCost(booking)));
  return page.getByText(new RegExp(`^Total.*${amount}$`)).elements().length - 1;
};

test("the total stays when a removal is refused", async () => {
  booking = await startOrderWithSeats();
  await add(`XBAG20:${flightIds()[0]}`);
  await openLanding();
  await desk.arrange({ path: "*/services", method: "DELETE", once: true, status: 409 });
  await button("Remove Extra baggage").click();
  await dialog.getByRole("button", { name: "Remove" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("as it was before");
  await expect.poll(shownTotals).toBe(1);
});

test("after a removal without an answer, tiles and total show by themselves what has become of it", async () => {
  booking = await startOrderWithSeats();
  await add(`XBAG20:${flightIds()[0]}`);
  await openLanding();
  await loseRemoval();
  await button("Remove Extra baggage").click();
  await dialog.getByRole("button", { name: "Remove" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We don't know yet whether");
  await expect.element(tile("Extra baggage")).toHaveTextContent("From");
  await expect.element(page.getByRole("alert")).toHaveTextContent("No longer in your booking");
  await expect.poll(shownTotals).toBe(1);
});

test("what people read of their next try stays when the order has been read by itself", async () => {
  booking = await startOrderWithSeats();
  await add(`XBAG20:${flightIds()[0]}`);
  await openLanding();
  await loseRemoval("broken");
  for (const told of ["We don't know yet whether", "as it was before"]) {
    await button("Remove Extra baggage").click();
    await dialog.getByRole("button", { name: "Remove" }).click();
    await expect.element(page.getByRole("alert")).toHaveTextContent(told);
    await desk.arrange({ path: "*/services", method: "DELETE", once: true, status: 409 });
  }
  await expect.poll(() => booking.orderIsOutdated).toBe(false);
  await new Promise((shown) => setTimeout(shown, 200));
  await expect.element(page.getByRole("alert")).toHaveTextContent("as it was before");
});

/** Visits the cart, where people change their order. */
async function visitCart(change: () => unknown = () => booking.noteOrderChange()): Promise<void> {
  await button("go to Trip summary").click();
  await arrivedAt("/home", LANDING, "/cart_page");
  await change();
  appNavigator.back();
  await arrivedAt("/home", LANDING);
}

test("what people change in the cart while the order is being read shows, too", async () => {
  booking = await startOrderWithSeats();
  const { orderId = "", lastName } = booking.createdOrder ?? {};
  const { body } = await service().call(fillPath(EngineAddresses.order, orderId), { query: { lastName } });
  await openLanding();
  const before = { ...(body as object) };
  const read = await desk.hold({ path: "/booking/orders/*", method: "GET", body: before, once: true });
  await visitCart();
  await visitCart(() => add(`XBAG20:${flightIds()[0]}`));
  await read();
  await expect.element(tile("Extra baggage")).toHaveTextContent("1 xUSD 80.00");
});

test("trying again while the order is being read shows the extras", async () => {
  booking = await startOrderWithSeats();
  await openLanding();
  await desk.arrange({ path: "/booking/orders/*", method: "GET", noAnswer: "broken", once: true });
  await visitCart();
  await expect.element(button("Try again")).toBeVisible();
  const read = await desk.hold({ path: "/booking/orders/*", method: "GET", once: true });
  await visitCart();
  await button("Try again").click();
  await expect.element(tile("Seats")).toBeVisible();
  await read();
  await expect.element(button("Continue")).toBeEnabled();
});

test("no tile is seen before the airline has said what is on sale", async () => {
  booking = await startOrderWithSeats();
  await loadExtraServiceConfig(booking);
  const answer = await desk.hold({ path: "*/services-catalogue" });
  await openLanding({ wantsMeal: true });
  await expect.element(button("go to Trip summary")).toBeVisible();
  expect(page.getByRole("article").elements()).toEqual([]);
  await answer();
  await expect.element(tile("Extra baggage")).toBeInTheDocument();
});

test("whoever scrolls down while the extras are on their way stays there", async () => {
  await desk.switch({ topBanners: true });
  booking = await startOrderWithSeats();
  const answer = await desk.hold({ path: "*/services-catalogue" });
  await openLanding({ wantsMeal: true });
  const banner = button("Summer fares to the sea");
  await expect.element(banner).toBeVisible();
  let scroller: Element = banner.element();
  while (scroller.scrollTop !== 200 && scroller.parentElement) {
    scroller = scroller.parentElement;
    scroller.scrollTop = 200;
  }
  await answer();
  await expect.element(tile("Special assistance")).toBeInTheDocument();
  expect(scroller.scrollTop).toBe(200);
});

test("what people change while the extras are on their way shows as soon as they come", async () => {
  booking = await startOrderWithSeats();
  const answer = await desk.hold({ path: "*/services-catalogue" });
  await openLanding({ wantsMeal: true });
  await expect.element(button("go to Trip summary")).toBeVisible();
  await add(`XBAG20:${flightIds()[0]}`);
  await answer();
  await expect.element(tile("Extra baggage")).toHaveTextContent("1 xUSD 80.00");
});

test("without a network people can try again; the back key leads nowhere, and leaving removes the order", async () => {
  await watchOrders();
  booking = await startOrderWithSeats();
  await desk.arrange({ path: "*/services-catalogue", noAnswer: "broken", once: true });
  await openLanding({ wantsMeal: true });
  await button("Try again").click();
  await button("No, continue").click();
  appNavigator.back();
  await expect.element(tile("Seats")).toBeVisible();
  await arrivedAt("/home", LANDING);
  const order = booking.createdOrder ?? {};
  await button("close Extra services").click();
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await arrivedAt("/home");
  await expect
    .poll(() =>
      fetchBookingOrder(service(), order).then(
        () => true,
        () => false,
      ),
    )
    .toBe(false);
});

test("nothing is removed from an order that turns out to be paid: people read its confirmation", async () => {
  booking = await startOrderWithSeats();
  await add(`XBAG20:${flightIds()[0]}`);
  await openLanding();
  await payAtOnce();
  void orderPayments.hear(booking.createdOrder ?? {}, "touched", { booking });
  await button("Remove Extra baggage").click();
  await dialog.getByRole("button", { name: "Remove" }).click();
  await arrivedAt("/home", CONFIRMATION);
  expect(await held()).toEqual(["XBAG"]);
});

test("a bundle takes the place of another only when that has gone", async () => {
  booking = await startOrderWithSeats({ ...trialTrips["Return for a family"], travelers: ["ADT", "INF"] });
  await add(`XBSS:${flightIds()[0]}`);
  await openLanding();
  await expect.element(tile("Seats")).toHaveTextContent("Choose a seat for each passenger");
  await expect.element(button("Continue")).toBeDisabled();
  await tile("Premium bundle").getByRole("button").click();
  await dialog.getByRole("button", { name: "Yes" }).click();
  await arrivedAt("/home", LANDING, BUNDLES);
  expect(await held()).toEqual([]);
  expect(appNavigator.stack.pages.at(-1)?.args).toMatchObject({ serviceCode: "LOEL", excludedPaxIds: [] });
});

test("a seat that came with a bundle has no bin", async () => {
  booking = await startOrderWithSeats();
  const [flightId = ""] = flightIds();
  await add(`XBSS:${flightId}`);
  await submitBookingSeatSelections(service(), booking.createdOrder ?? {}, {
    seats: [{ flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber: "40A" }] }],
  });
  await openLanding();
  await expect.element(tile("Seats")).toHaveTextContent("1 xFree of charge");
  await expect.element(button("Remove Value bundle")).toBeVisible();
  await expect.element(button("Remove Seats")).not.toBeInTheDocument();
});

test("with time to think, everybody's fee is to be paid now; the summary of the trip finds it in the order", async () => {
  booking = await startOrderWithSeats();
  await openLanding();
  const balance = formatTripAmount(tripCost(booking));
  await page.getByRole("switch", { name: "Time to think" }).click();
  await expect.element(page.getByText("USD 69.00", { exact: true }).last()).toBeVisible();
  await expect.element(page.getByText(`The remaining ${balance} is due by`).last()).toBeVisible();
  await button("go to Trip summary").click();
  await arrivedAt("/home", LANDING, "/cart_page");
  appNavigator.back();
  await arrivedAt("/home", LANDING);
  await expect.element(page.getByRole("switch", { name: "Time to think" })).toBeChecked();
  await button("Continue").click();
  await arrivedAt("/home", LANDING, TRIP_SUMMARY);
  expect(await held()).toEqual(["TIME", "TIME", "TIME"]);
});

test("reports learn who has gone on from the extras, and who has come to the payment", async () => {
  await desk.switch({ tripSummaryBeforePayment: false });
  await analyticsStep.run();
  booking = await startOrderWithSeats();
  await openLanding();
  await button("Continue").click();
  await arrivedAt("/home", LANDING, "/webview");
  const taps = async () => (await trackedEvents()).map(({ element }) => element);
  // Those of the tests before may arrive, too.
  await expect.poll(taps).toEqual(expect.arrayContaining(["Continue", "Review and pay"]));
});

test.each([
  ["costs what it costs now", true, "USD 69.00"],
  ["stays when it isn't offered any more", false, "USD 1.00"],
])("a hold chosen before %s", async (_, isOffered, fee) => {
  booking = await startOrderWithSeats();
  await desk.switch({ tripSummaryBeforePayment: isOffered });
  const earlier = { serviceId: "earlier", quantity: 1, expiry: new Date(Date.now() + 3_600_000) };
  booking.timeToThinkChoice = { selected: true, total: 100, currencyCode: "USD", ...earlier };
  await openLanding();
  await expect.element(page.getByText(fee, { exact: true }).last()).toBeVisible();
  await expect.element(page.getByRole("switch", { name: "Time to think" })).toBeChecked();
});

test("a hold ends an earlier insurance even if its own answer gets lost", async () => {
  booking = await startOrderWithSeats(undefined, "Unheard");
  booking.chosenInsuranceOffer = { id: "an earlier choice" };
  await openLanding();
  await page.getByRole("switch", { name: "Time to think" }).click();
  await button("Continue").click();
  await expect.element(page.getByRole("alert")).toBeInTheDocument();
  await button("Continue").click();
  await arrivedAt("/home", LANDING, TRIP_SUMMARY);
  expect(await held()).toEqual(["TIME", "TIME", "TIME"]);
  expect(booking.chosenInsuranceOffer).toBeUndefined();
});

test("an insured order that is put on hold isn't insured any more, and the rest to be paid is without it", async () => {
  booking = await startOrderWithSeats();
  const balance = formatTripAmount(tripCost(booking));
  await addBookingInsurance(service(), booking.createdOrder ?? {}, "INS-premier");
  await refreshOrder(booking);
  await openLanding();
  await page.getByRole("switch", { name: "Time to think" }).click();
  await expect.element(page.getByText(`The remaining ${balance} is due by`).last()).toBeVisible();
  await button("Continue").click();
  await arrivedAt("/home", LANDING, TRIP_SUMMARY);
  expect((await refreshOrder(booking)).data.insurances).toEqual([]);
});

test("a meal that is no longer offered goes, and people hear of it", async () => {
  booking = await startOrderWithSeats(undefined, "Offmenu");
  await openLanding({ wantsMeal: true });
  await expect.element(page.getByText("Your special meal is no longer available")).toBeInTheDocument();
  expect(await held()).toEqual(["AVML"]);
  await button("Order now").click();
  await arrivedAt("/home", LANDING, MEAL_ORDER);
});

/** Loses the answer to the next removal. Nobody can ask how it has ended. */
async function loseRemoval(noAnswer: "lost" | "broken" = "lost") {
  await desk.arrange({ path: "*/services", method: "DELETE", noAnswer, once: true });
  await desk.arrange({ path: orderPath(), method: "GET", noAnswer: "broken", once: true });
}

const orderPath = () => `*/orders/${booking.createdOrder?.orderId}`;

test("people hear of a meal that is no longer offered also when the answer to its removal got lost", async () => {
  booking = await startOrderWithSeats(undefined, "Offmenu");
  await loseRemoval();
  // Or the app would find out by itself before people tap.
  const release = await desk.hold({ path: orderPath(), method: "GET" });
  await openLanding();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We don't know yet whether");
  await button("Continue").click();
  await release();
  await expect.element(page.getByText("Your special meal is no longer available")).toBeInTheDocument();
  expect(await held()).toEqual(["AVML"]);
  await button("Continue").click();
  await arrivedAt("/home", LANDING, TRIP_SUMMARY);
});

test("people hear of a meal that is no longer offered as soon as the airline can be reached again", async () => {
  booking = await startOrderWithSeats(undefined, "Offmenu");
  await loseRemoval();
  await openLanding();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We don't know yet whether");
  await expect.element(page.getByText("Your special meal is no longer available")).toBeInTheDocument();
});

test("a meal that had to go for a dish that never came is back when people are", async () => {
  booking = await startOrderWithSeats();
  const [out = ""] = flightIds();
  await add(`GFML:${out}`);
  await openLanding();
  await tile("Order a meal").getByRole("button").click();
  await arrivedAt("/home", LANDING, MEAL_ORDER);
  const { data } = await refreshOrder(booking);
  const serviceIds = (data.services ?? []).flatMap(({ id }) => id ?? []);
  await loseRemoval();
  const change = { serviceIds, services: [{ serviceId: `EYCH:${out}`, travelerId: "TRV-1" }] };
  await expect(changeExtras(booking, data, change)).rejects.toMatchObject({ outcome: "unknown" });
  expect(await held()).toEqual([]);
  appNavigator.back();
  await expect.poll(held).toEqual(["GFML"]);
  await expect.element(tile("Special meals")).toHaveTextContent("1 x");
});

test("no meal goes because the catalogue can't be read in full", async () => {
  booking = await startOrderWithSeats(undefined, "Offmenu");
  const before = await held();
  const { orderId = "", lastName } = booking.createdOrder ?? {};
  const address = fillPath(EngineAddresses.servicesCatalogue, orderId);
  const { body } = await service().call(address, { query: { lastName } });
  const { data } = body as { data: { services: object[] } };
  data.services.push({ id: 5 });
  await desk.arrange({ path: "*/services-catalogue", body: { ...(body as object), data } });
  await openLanding({ wantsMeal: true });
  await expect.element(tile("Special meals")).toBeInTheDocument();
  await button("Order now").click();
  await arrivedAt("/home", LANDING, MEAL_ORDER);
  expect(await held()).toEqual(before);
});

test("an order that turns out to be paid keeps a meal that is no longer offered", async () => {
  booking = await startOrderWithSeats(undefined, "Offmenu");
  const before = await held();
  await payAtOnce();
  void orderPayments.hear(booking.createdOrder ?? {}, "touched", { booking });
  await startAt("/home", [...landingRoutes, ...emptyPages(...around)]);
  void appNavigator.open(LANDING, { previousRoute: "/booking_passengers_info" });
  await arrivedAt("/home", CONFIRMATION);
  expect(await held()).toEqual(before);
});

test("whoever has closed the notice about the newsletter still hears of lost meals", async () => {
  booking = await startOrderWithSeats(undefined, "Offmenu");
  booking.newsletterSubscription = true;
  const answer = await desk.hold({ path: "*/services", method: "DELETE" });
  await openLanding({ wantsMeal: true });
  await button("Close").click();
  await answer();
  await expect.element(page.getByText("Your special meal is no longer available")).toBeInTheDocument();
});

test.each([
  ["an ended session", "700230", "Start again"],
  ["an order that the airline has dropped", "700120", "Choose flights"],
])("%s leads to fares", async (_, code, way) => {
  booking = await startOrderWithSeats();
  await openLanding();
  await desk.arrange({ path: "/booking/orders/*", status: 400, body: { errors: [{ code }] }, once: true });
  await button("Continue").click();
  await dialog.getByRole("button", { name: way }).click();
  await arrivedAt("/home", FARES);
});

test("what people have just confirmed is among the tiles at once, and the total waits for the airline", async () => {
  booking = await startOrderWithSeats();
  await openLanding();
  await expect.element(tile("Extra baggage")).toHaveTextContent("From");
  const before = formatTripAmount(tripCost(booking));
  await tile("Extra baggage").getByRole("button").click();
  await arrivedAt("/home", LANDING, BAGGAGE);
  const read = await desk.hold({ path: "/booking/orders/*", method: "GET", once: true });
  const bag = { serviceId: `XBAG20:${flightIds()[0]}`, travelerId: "TRV-1", quantity: 1 };
  await changeExtras(booking, {}, { services: [bag] });
  appNavigator.back();
  await arrivedAt("/home", LANDING);
  await expect.element(tile("Extra baggage")).toHaveTextContent("1 xUSD 80.00");
  await expect.element(button("Continue")).not.toBeInTheDocument();
  expect(page.getByText(before, { exact: true }).elements()).toEqual([]);
  await read();
  await expect.element(total()).toBeVisible();
  await expect.element(button("Continue")).toBeEnabled();
});
