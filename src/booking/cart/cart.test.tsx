import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { payAtOnce } from "#/booking/confirmation/paid_booking_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { updateBookingCartAirBounds } from "#/booking/engine/cart_calls";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { addBookingOrderServices, submitBookingSeatSelections } from "#/booking/engine/order_extras_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { refreshCart } from "#/booking/engine/refresh_cart";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { cartBounds } from "#/booking/model/order_facts";
import { serviceCode } from "#/booking/model/service_codes";
import { makeOrder } from "#/booking/payment/make_order";
import { watchOrders } from "#/booking/payment/open_orders/watch_orders";
import { addTrialExtras } from "#/booking/pricedetails/extras_example";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import cartTexts from "#standin/booking/texts/cart.en_GB.json";
import extrasTexts from "#standin/booking/texts/extras.en_GB.booking.json";
import passengerTexts from "#standin/booking/texts/passenger_step.en_GB.booking.json";
import paymentTexts from "#standin/booking/texts/payment.en_GB.json";
import seatTexts from "#standin/booking/texts/seats.en_GB.json";
import serviceTexts from "#standin/booking/texts/services.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./cart_page";
import { chooseTrialHold, startCompleteCart, startWithOneFare } from "./cart_example";
import { cartRoutes } from "./cart_routes";
import { CART } from "./cart_ways";

const FARES = "/booking_flight_fare_selection";
const PASSENGERS = "/booking_passengers_info";
const EXTRAS = "/booking_extra_services_landing_page";
const TRIP_SUMMARY = "/booking_trip_summary_page";
const CONFIRMATION = "/booking_confirmation_page";

const around = [
  "/home",
  FARES,
  PASSENGERS,
  EXTRAS,
  TRIP_SUMMARY,
  CONFIRMATION,
  "/webview",
  "/exit_booking_error_page",
];

beforeAll(async () => {
  const texts = {
    ...cartTexts,
    ...passengerTexts,
    ...paymentTexts,
    ...seatTexts,
    ...serviceTexts,
    ...sessionTexts,
    ...extrasTexts,
  };
  setTranslations("app", { en_GB: { ...texts, booking_edit: "Edit", booking_cancel: "Cancel" } });
});

/** Opens the cart of a booking above these pages, and waits until people can use it. */
async function openCart(...below: (typeof FARES | typeof PASSENGERS | typeof EXTRAS)[]): Promise<void> {
  await startAt("/home", [...cartRoutes, ...emptyPages(...around)]);
  await desk.clearLog();
  for (const name of below) void appNavigator.open(name, {} as never);
  await openCartAgain("/home", ...below);
}

async function openCartAgain(...below: string[]): Promise<void> {
  void appNavigator.open(CART, {});
  await arrivedAt(...below, CART);
  await expect.element(page.getByRole("heading", { name: "Your flights" })).toBeVisible();
}

async function startOrder(lastName = "Marsh"): Promise<BookingStateDataProvider> {
  const booking = await startCompleteCart({ lastName });
  await makeOrder(booking);
  return booking;
}

const card = (name: string) => page.getByRole("article").filter({ has: page.getByRole("heading", { name }) });
const alert = () => page.getByRole("alert");

const readOrder = (booking: BookingStateDataProvider, order = booking.createdOrder) =>
  fetchBookingOrder(
    getBookingApiService(() => booking),
    order ?? {},
  );

const callsOf = async (method: string, end: string) =>
  (await desk.log()).filter((call) => call.method === method && call.path.endsWith(end)).length;

test("before the way back is chosen, the cart leads to it", async () => {
  await startWithOneFare();
  await openCart(FARES);
  await expect.element(page.getByText("Select your return flight to complete your trip.")).toBeVisible();
  await expect.element(page.getByRole("heading", { name: "booking_return" })).toBeInTheDocument();
  await button("Select return flight").click();
  await arrivedAt("/home", FARES);
  expect(appNavigator.stack.pages.at(-1)?.args).toMatchObject({ itineraryIndex: 1 });
});

test("on a journey to several cities, no flight but the last leads home: each has its route", async () => {
  const booking = await startWithOneFare();
  const { search } = booking.entryRequest;
  const [first] = search.itineraries ?? [];
  const others = ["LHR HND", "HND QVZ"].map((route) => {
    const [originLocationCode, destinationLocationCode] = route.split(" ");
    return { ...first, originLocationCode, destinationLocationCode };
  });
  booking.updateSearchRequest({ ...search, itineraries: [{ ...first }, ...others] });
  await openCart(FARES);
  for (const name of ["QVZ – LHR", "LHR – HND", "HND – QVZ"])
    await expect.element(page.getByRole("heading", { name })).toBeInTheDocument();
  await expect.element(page.getByText("Select your flight LHR – HND to complete")).toBeVisible();
  await button("Select flight LHR – HND").click();
  await arrivedAt("/home", FARES);
});

test("whoever lacks a name is led back to the passengers, as they were left", async () => {
  await startBookingWithCart();
  await openCart(FARES, PASSENGERS);
  const [, , passengers] = appNavigator.stack.pages;
  await expect.element(page.getByText("NOT COMPLETED").nth(4)).toBeInTheDocument();
  await expect.element(page.getByText("Adult 2")).toBeInTheDocument();
  await button("Add passenger details").click();
  await arrivedAt("/home", FARES, PASSENGERS);
  expect(appNavigator.stack.pages.at(-1)).toBe(passengers);
});

test("an odd answer about the extras isn't kept: there are extras at the next try", async () => {
  await addTrialExtras(await startOrder());
  await startAt("/home", [...cartRoutes, ...emptyPages(...around)]);
  await desk.arrange({ path: "*/static/extra-service", body: { data: {} }, once: true });
  void appNavigator.open(CART, {});
  await button("Try again").click();
  await expect.element(card("Extra baggage")).toBeInTheDocument();
});

test("an order whose price nobody tells doesn't cost 0", async () => {
  const booking = await startOrder();
  const { data, dictionaries } = booking.orderDetails ?? {};
  const body = { data: { ...data, prices: undefined }, dictionaries };
  await desk.arrange({ path: "/booking/orders/*", method: "GET", body });
  await openCart(EXTRAS);
  await expect.element(page.getByText("Total price")).toBeVisible();
  expect(document.body.textContent).toMatch(/Total price-/);
});

test("nothing is removed from an order that turns out to be paid", async () => {
  const booking = await startOrder();
  await addTrialExtras(booking);
  await openCart(EXTRAS);
  await payAtOnce();
  void orderPayments.hear(booking.createdOrder ?? {}, "touched", { booking });
  await card("Extra baggage")
    .getByRole("button", { name: /^Remove/ })
    .click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await arrivedAt("/home", CONFIRMATION);
  expect(await callsOf("DELETE", "/services")).toBe(0);
});

test("what people remove goes from list and total, also when its answer or the new order got lost", async () => {
  const booking = await startOrder();
  await addTrialExtras(booking);
  await openCart(EXTRAS);
  const total = () => booking.orderDetails?.data.services?.length ?? 0;
  const before = total();
  const remove = async (name: string) => {
    await card(name)
      .getByRole("button", { name: /^Remove/ })
      .click();
    await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  };
  const amount = () =>
    page
      .getByText(/^USD [\d,.]+$/)
      .last()
      .element().textContent;
  const full = amount();

  await desk.switch({ offline: true });
  await remove("Extra baggage");
  await expect.element(alert()).toBeInViewport();
  expect(total()).toBe(before);
  await desk.switch({ offline: false });
  // The baggage is removed, but the order can't be read.
  await desk.arrange({
    path: "/booking/orders/*/services",
    method: "DELETE",
    once: true,
    noAnswer: "broken",
  });
  await remove("Extra baggage");
  await expect.element(alert()).toBeInViewport();
  await remove("Extra baggage");
  // What has come with a bundle stays, and costs nothing.
  await expect.element(card("Extra baggage")).toHaveTextContent("FREE");
  expect(amount()).not.toBe(full);

  await desk.clearLog();
  await desk.arrange({ path: "/booking/orders/*", method: "GET", status: 504, once: true });
  await remove("Seats");
  await expect.element(alert()).toBeInViewport();
  await expect.element(card("Seats")).not.toBeInTheDocument();
  expect(await callsOf("DELETE", "/seats")).toBe(1);
});

test("whoever keeps something after a removal without an answer reads that it has gone, before they pay", async () => {
  const booking = await startOrder();
  await addTrialExtras(booking);
  await openCart(EXTRAS);
  const path = `/booking/orders/${booking.createdOrder?.orderId}`;
  await desk.arrange({ path: `${path}/seats`, method: "DELETE", once: true, noAnswer: "lost" });
  await desk.arrange({ path, method: "GET", once: true, noAnswer: "broken" });
  await card("Seats")
    .getByRole("button", { name: /^Remove/ })
    .click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await expect.element(alert()).toHaveTextContent("We don't know yet whether your booking has changed.");
  await button("Review and pay").click();
  await expect.element(alert()).toHaveTextContent(/No longer in your booking: .*\(Ada Marsh, QVZ - LHR\)/);
  await expect.element(card("Seats")).not.toBeInTheDocument();
});

test("however often people tap and press back, they make one order and see one page", async () => {
  await desk.switch({ tripSummaryBeforePayment: true });
  await startCompleteCart();
  await openCart(PASSENGERS);
  const release = await desk.hold({ path: "/booking/orders", method: "POST", once: true });
  const pay = button("Review and pay").element() as HTMLElement;
  pay.click();
  pay.click();
  appNavigator.back();
  await release();
  await arrivedAt("/home", PASSENGERS, CART, TRIP_SUMMARY);
  expect(await callsOf("POST", "/orders")).toBe(1);
  appNavigator.back();
  await arrivedAt("/home", PASSENGERS, CART);
  await button("Add extras").click();
  await arrivedAt("/home", PASSENGERS, EXTRAS);
  expect(await callsOf("POST", "/orders")).toBe(1);
});

test("whoever closes the payment page that the cart has opened is back among the extras, as the reports learn", async () => {
  await desk.switch({ tripSummaryBeforePayment: false });
  await analyticsStep.run();
  const { createdOrder } = await startOrder();
  await openCart(PASSENGERS);
  await button("Review and pay").click();
  await arrivedAt("/home", PASSENGERS, CART, "/webview");
  appNavigator.back();
  await arrivedAt("/home", PASSENGERS, EXTRAS);
  const tapsWithBooking = async () =>
    (await trackedEvents())
      .filter(({ body }) =>
        JSON.stringify(body).includes(`"passengerNameReference":"${createdOrder?.orderId}"`),
      )
      .flatMap(({ element }) => element || []);
  await expect.poll(tapsWithBooking).toEqual(["Edit Extra Services", "Review and pay"]);
});

test.each([
  ["Changed", "Your flight times have changed"],
  ["Unconfirmed", "We couldn't confirm your seats"],
])("nobody pays unknowingly for flights that are %s", async (lastName, title) => {
  const booking = await startOrder(lastName);
  const { createdOrder: first } = booking;
  await openCart(EXTRAS);
  const timesOf = () => page.getByRole("dialog").element().textContent;
  await button("Review and pay").click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent(title);
  const told = timesOf();
  expect(/(\d\d:\d\d)(?!\1)\d\d:\d\d/.test(told)).toBe(lastName === "Changed");
  // People come back and look a second time.
  appNavigator.closeUntil(EXTRAS);
  await arrivedAt("/home", EXTRAS);
  await openCartAgain("/home", EXTRAS);
  await button("Add extras").click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent(title);
  expect(timesOf()).toBe(told);

  await button("Choose another flight").click();
  await arrivedAt("/home", FARES);
  expect(booking.orderDetails).toBeUndefined();
  await openCartAgain("/home", FARES);
  await expect.element(page.getByText(`Ada ${lastName}`).first()).toBeInTheDocument();
  await makeOrder(booking);
  await expect(readOrder(booking, first)).rejects.toMatchObject({ code: "700120" });
});

test("whoever has chosen other flights is asked before the extras of their order go", async () => {
  await desk.switch({ tripSummaryBeforePayment: true });
  const booking = await startOrder();
  await addTrialExtras(booking);
  const { createdOrder: first } = booking;
  const others = cartBounds(booking.cart?.data).map(({ airBoundId = "" }) =>
    airBoundId.replace("FLEX", "LIGHT"),
  );
  const service = getBookingApiService(() => booking);
  await updateBookingCartAirBounds(service, booking.cartId ?? "", others);
  await refreshCart(booking);
  await openCart(PASSENGERS);
  const question = page.getByRole("dialog", { name: "Choose your extras again?" });
  for (const way of ["Review and pay", "Add extras"]) {
    await button(way).click();
    await question.getByRole("button", { name: "Cancel" }).click();
  }
  expect((await readOrder(booking, first)).data.seats).not.toHaveLength(0);
  await button("Add extras").click();
  await question.getByRole("button", { name: "Continue" }).click();
  await arrivedAt("/home", PASSENGERS, EXTRAS);
  expect((await readOrder(booking)).data.seats).toHaveLength(0);
});

test("whoever couldn't get an order for other flights goes on reading so", async () => {
  const booking = await startOrder();
  const others = cartBounds(booking.cart?.data).map(({ airBoundId = "" }) =>
    airBoundId.replace("FLEX", "LIGHT"),
  );
  const service = getBookingApiService(() => booking);
  await updateBookingCartAirBounds(service, booking.cartId ?? "", others);
  await refreshCart(booking);
  await openCart(PASSENGERS);
  await desk.arrange({ path: "/booking/orders", method: "POST", noAnswer: "broken" });
  await button("Add extras").click();
  await expect.element(alert()).toBeInViewport();
  // After this time, the cart has looked whether the extras can be read.
  await new Promise((shown) => setTimeout(shown, 5500));
  await expect.element(alert()).toBeInViewport();
});

test("a bundle without its seat leads back to the extras, not to the payment", async () => {
  const booking = await startOrder();
  const service = getBookingApiService(() => booking);
  const flightId = booking.orderDetails?.data.airBounds[0]?.flights?.[0]?.id ?? "";
  const travelerId = "TRV-1";
  await addBookingOrderServices(service, booking.createdOrder ?? {}, {
    services: [{ serviceId: `XBSS:${flightId}`, travelerId }],
  });
  await openCart(EXTRAS);
  await expect.element(button("Review and pay")).not.toBeInTheDocument();
  await expect.element(page.getByText("Choose a seat for Ada Marsh to continue.")).toBeInViewport();
  await button(cartTexts.booking_cart_button_to_extras).click();
  await arrivedAt("/home", EXTRAS);
  await submitBookingSeatSelections(service, booking.createdOrder ?? {}, {
    seats: [{ flightId, seatSelections: [{ travelerId, seatNumber: "40A" }] }],
  });
  await openCartAgain("/home", EXTRAS);
  await expect.element(button("Review and pay")).toBeVisible();
});

test("the order is on hold for everybody with a seat, or not at all", async () => {
  await desk.switch({ tripSummaryBeforePayment: true });
  const booking = await startOrder();
  await chooseTrialHold(booking);
  await openCart(EXTRAS);
  const holds = async () =>
    ((await readOrder(booking)).data.services ?? []).filter((line) => serviceCode(line) === "TIME").length;
  const hold = page.getByRole("switch", { name: "Time to think" });
  const payNow = page.getByText("To pay now");
  const goOn = async () => {
    await button("Review and pay").click();
    await arrivedAt("/home", EXTRAS, CART, TRIP_SUMMARY);
    const count = await holds();
    appNavigator.back();
    await arrivedAt("/home", EXTRAS, CART);
    return count;
  };
  await expect.element(payNow.first()).toBeVisible();
  expect(await goOn()).toBe(4);
  await hold.click();
  await expect.element(payNow).not.toBeInTheDocument();
  expect(await goOn()).toBe(0);
  await hold.click();
  await expect.element(payNow.first()).toBeVisible();
  expect(await goOn()).toBe(4);
});

test.each([
  ["an order that can't be made", () => startCompleteCart(), { path: "/booking/orders", method: "POST" }],
  ["an order that can't be read", () => startOrder(), { path: "/booking/orders/*", method: "GET" }],
])("after %s, people stay on their cart, and the next tap leads on", async (_, start, call) => {
  await start();
  await openCart(PASSENGERS);
  await desk.arrange({ ...call, status: 504, once: true });
  await button("Add extras").click();
  await expect.element(alert()).toBeInViewport();
  await arrivedAt("/home", PASSENGERS, CART);
  await button("Add extras").click();
  await arrivedAt("/home", PASSENGERS, EXTRAS);
});

test("when the session has ended, people choose their flights in a new one", async () => {
  const booking = await startOrder();
  await openCart(EXTRAS);
  await desk.arrange({
    path: "/booking/orders/*",
    status: 400,
    body: { errors: [{ code: 700230 }] },
    once: true,
  });
  await button("Review and pay").click();
  await button(sessionTexts.booking_session_expired_start_new_booking).click();
  await arrivedAt("/home", FARES);
  expect(booking.sessionNeedsInit).toBe(true);
});

test("leaving the booking gives its seats back, also those of an order put aside", async () => {
  await watchOrders();
  const booking = await startOrder();
  const { createdOrder: order } = booking;
  booking.putOrderAside();
  await openCart(FARES);
  await button(/^close/).click();
  await page.getByRole("dialog").getByRole("button", { name: "booking_confirmation_confirm" }).click();
  await arrivedAt("/home");
  await expect
    .poll(() =>
      readOrder(booking, order).then(
        () => "exists",
        ({ code }) => code,
      ),
    )
    .toBe("700120");
});

test("without a booking below, back leads to the fares", async () => {
  await startBookingWithCart();
  await openCart();
  appNavigator.back();
  await arrivedAt("/home", FARES);
});

test("a cart that can't be loaded can be tried again", async () => {
  await startBookingWithCart();
  await startAt("/home", [...cartRoutes, ...emptyPages(...around)]);
  await desk.arrange({ path: "/config/booking/pages/cart-summary", status: 504, once: true });
  void appNavigator.open(CART, {});
  await button(/try.again/i).click();
  await expect.element(page.getByRole("heading", { name: "Your flights" })).toBeVisible();
});
