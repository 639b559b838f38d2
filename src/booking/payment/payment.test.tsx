import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchInsuranceOffers } from "#/booking/engine/offer_calls";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { submitBookingSeatSelections } from "#/booking/engine/order_extras_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import type { TrialTrip } from "#/booking/entry/booking_example";
import type { CreatedOrder } from "#/booking/model/order";
import { cartPrice } from "#/booking/model/order_facts";
import { tripCost } from "#/booking/model/trip_cost";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { bringMemberTrips } from "#/trips/store/member_trips_sync";
import { fetchMemberUpcomingTrips } from "#/trips/store/trips_service";
import { hostedPage } from "#/web/view/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
// The web view is loaded here, or the first payment would have to wait for its code.
import "#/web/view/web_view_page";
import { abandonedCartPrice, buildAbandonCartPayload } from "./abandoned_cart";
import { makeOrder } from "./make_order";
import { settleOrders } from "./open_orders/settle_orders";
import { type PaymentOptions, payForOrder } from "./pay_for_order";
import { paymentAddress } from "./payment_address";
import { prepareOrder } from "./prepare_order";
import { proceedToPayment } from "./proceed_to_payment";
import { leaveOrder, startBookingToPay, touchPaymentPage } from "./testing";

const PASSENGERS = "/booking_passengers_info";
const EXTRAS = "/booking_extra_services_landing_page";
const FARES = "/booking_flight_fare_selection";

beforeEach(async () => {
  await startAt("/home", [
    ...emptyPages("/home", PASSENGERS, EXTRAS, FARES, "/booking_confirmation_page", "/cart_page"),
    ...webViewRoutes,
  ]);
});

/** Opens the payment page for a new order, and waits until people can use it. */
async function beginPayment(options: Partial<PaymentOptions> = {}) {
  const booking = await startBookingToPay();
  booking.paymentPageConfig = {
    data: { header: { attributes: { shoppingCartIcon: { shouldDisplay: true } } } },
  };
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  const ended = payForOrder(order, { route: PASSENGERS, ...options });
  await arrivedAt("/home", PASSENGERS, "/webview");
  await vi.waitFor(() => expect(document.querySelector("[role=status]")).toBeNull());
  return { booking, order, ended };
}

const exists = (booking: BookingStateDataProvider, order: CreatedOrder): Promise<boolean> =>
  fetchBookingOrder(
    getBookingApiService(() => booking),
    order,
  ).then(
    () => true,
    () => false,
  );

const argsOnTop = () => appNavigator.stack.pages.at(-1)?.args ?? {};

const tap = async (button: string) =>
  (await hostedPage()).getByRole("button", { name: button, exact: true }).click();

test("people pay what the bar says, and read the confirmation", async () => {
  const { booking, order, ended } = await beginPayment();
  const total = (tripCost(booking)?.total ?? 0) / 100;
  await tap("Pay");
  expect(await ended).toEqual({ ending: "paid" });
  expect(orderPayments.find(order)?.money.payment?.priceTotal).toBe(total.toFixed(2));
  await arrivedAt("/home", "/booking_confirmation_page");
  expect(argsOnTop()).toMatchObject({
    paymentStatusData: { paymentTransactionId: "TX-1" },
  });
  expect(booking.paymentResult?.status).toBe(true);
  expect(await exists(booking, order)).toBe(true);
});

test.each([
  ["The time is over", "out of time", ["/home", FARES]],
  ["Change extras", "wants extras", ["/home", PASSENGERS]],
  ["Cancel", "refused", ["/home", PASSENGERS]],
])("after '%s' people are %s", async (button, ending, pages) => {
  const { booking, order, ended } = await beginPayment();
  await tap(button);
  expect(await ended).toMatchObject({ ending });
  await arrivedAt(...pages);
  expect(await exists(booking, order)).toBe(true);
});

test.each([
  ["The card is refused for good", "booking_payment_error_text"],
  ["The flight is gone", "booking_payment_ppid_error_text"],
])("after '%s' they read why, and can try again", async (button, description) => {
  const { order, ended } = await beginPayment();
  await tap(button);
  expect(await ended).toEqual({ ending: "refused", error: { description } });
  void payForOrder(order, { route: PASSENGERS });
  await arrivedAt("/home", PASSENGERS, "/webview");
});

const leaveByTheCross = async () => {
  await page.getByRole("button", { name: /^close/ }).click();
  await page.getByRole("dialog").getByRole("button", { name: "booking_confirmation_confirm" }).click();
};

test.each([
  ["left", leaveByTheCross, ["/home"], [true, true, false]],
  ["out of time", () => tap("The time is over"), ["/home", FARES], [true, true, false]],
  // People have only looked at the payment page.
  ["left", leaveByTheCross, ["/home"], [false, false, false]],
])(
  "the order of people who are %s goes once no money can be on its way",
  async (ending, leave, pages, isThere) => {
    const { booking, order, ended } = await beginPayment();
    if (isThere[0]) touchPaymentPage();
    await leave();
    expect(await ended).toEqual({ ending });
    await arrivedAt(...pages);
    const isThereAfter = async (minutes: number) => {
      vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + minutes * 60_000 });
      await settleOrders();
      vi.useRealTimers();
      return exists(booking, order);
    };
    // A bank's app waits for some minutes.
    expect([await isThereAfter(0), await isThereAfter(10), await isThereAfter(16)]).toEqual(isThere);
  },
);

test("a payment that is only closed counts where people are back, not where its cart has led them on", async () => {
  const { order, ended } = await beginPayment();
  appNavigator.back();
  expect(await ended).toEqual({ ending: "closed" });
  // Nobody is asked anything who has only looked at the payment page.
  const first = payForOrder(order, { route: PASSENGERS });
  await arrivedAt("/home", PASSENGERS, "/webview");
  touchPaymentPage();
  appNavigator.back();
  expect(await first).toEqual({ ending: "closed" });
  const second = payForOrder(order, { route: PASSENGERS });
  // People may have approved a payment a moment ago.
  await page.getByRole("dialog").getByRole("button", { name: "Continue" }).click();
  await arrivedAt("/home", PASSENGERS, "/webview");
  await page.getByRole("button", { name: /^go to/ }).click();
  expect(await second).toEqual({ ending: "elsewhere" });
  await arrivedAt("/home", PASSENGERS, EXTRAS);
});

/** Has the payment page take the money, of which the app hears nothing. */
async function paySilently(): Promise<void> {
  await tap("Pay, and tell the app nothing");
  await expect.poll(async () => (await desk.log()).some(({ path }) => path.endsWith("/paid"))).toBe(true);
}

test("a payment whose page closes without a word is found, and confirmed", async () => {
  const { booking, order, ended } = await beginPayment();
  const total = (tripCost(booking)?.total ?? 0) / 100;
  await paySilently();
  appNavigator.back();
  expect(await ended).toEqual({ ending: "paid" });
  expect(orderPayments.find(order)?.money.payment?.priceTotal).toBe(total.toFixed(2));
  await arrivedAt("/home", "/booking_confirmation_page");
  expect(await exists(booking, order)).toBe(true);
});

test.each(["The time is over", "The page itself fails", "Cancel"])(
  "whoever has paid keeps the ticket if the payment page then says '%s'",
  async (button) => {
    const { booking, order, ended } = await beginPayment();
    await paySilently();
    await tap(button);
    await ended;
    await leaveOrder(order);
    await arrivedAt("/home", "/booking_confirmation_page");
    expect(await exists(booking, order)).toBe(true);
  },
);

test("an order that may be paid isn't replaced before the airline has been asked", async () => {
  const { booking, order, ended } = await beginPayment();
  await paySilently();
  // Each question goes to both of them.
  const [engine, trips] = ["*/confirmation", "*/trips/*"];
  for (const path of [engine, engine, trips, engine, engine, trips])
    await desk.arrange({ path, status: 503, once: true });
  appNavigator.back();
  expect(await ended).toEqual({ ending: "unknown" });
  const prepare = () => prepareOrder(booking, { route: PASSENGERS, isInFront: () => true });
  booking.putOrderAside();
  await expect(prepare()).rejects.toMatchObject({ cause: { code: "503" } });
  expect(await prepare()).toBe(false);
  await arrivedAt("/home", "/booking_confirmation_page");
  expect(booking.createdOrder).toEqual(order);
});

test.each([{}, ""])("an order that is confirmed with %j is paid, if the trips say so", async (body) => {
  const { booking, order, ended } = await beginPayment();
  await paySilently();
  await desk.arrange({ path: "*/confirmation", method: "POST", body });
  await desk.arrange({ path: "*/trips/*", status: 503, once: true });
  appNavigator.back();
  expect(await ended).toEqual({ ending: "unknown" });
  expect(await prepareOrder(booking, { route: PASSENGERS, isInFront: () => true })).toBe(false);
  await arrivedAt("/home", "/booking_confirmation_page");
  expect(await exists(booking, order)).toBe(true);
});

test("without a network nobody can ask whether an order has been paid: it stays known", async () => {
  const { order, ended } = await beginPayment();
  await paySilently();
  vi.spyOn(Navigator.prototype, "onLine", "get").mockReturnValue(false);
  await desk.switch({ offline: true });
  appNavigator.back();
  expect(await ended).toEqual({ ending: "unknown" });
  await leaveOrder(order);
  expect(orderPayments.stateOf(order)).toBe("awaited");
});

test("whoever leaves after paying reads the confirmation, and keeps the order", async () => {
  const { booking, order, ended } = await beginPayment();
  await paySilently();
  await leaveByTheCross();
  expect(await ended).toEqual({ ending: "left" });
  await arrivedAt("/home", "/booking_confirmation_page");
  expect(await exists(booking, order)).toBe(true);
});

test("a page that has stayed open leads whoever has paid to the confirmation", async () => {
  const { booking, ended } = await beginPayment();
  await tap("Pay");
  await ended;
  await arrivedAt("/home", "/booking_confirmation_page");
  void appNavigator.replace(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  expect(await prepareOrder(booking, { route: PASSENGERS, isInFront: () => true })).toBe(false);
  await arrivedAt("/home", "/booking_confirmation_page");
});

test("whoever would pay more than they have read is asked first, once", async () => {
  const booking = await startBookingToPay();
  const { data } = await makeOrder(booking);
  const flightId = data.airBounds[0]?.flights?.[0]?.id ?? "";
  const seats = [{ flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber: "31A" }] }];
  // The payment arrives when nobody waits for it any more.
  await submitBookingSeatSelections(
    getBookingApiService(() => booking),
    booking.createdOrder ?? {},
    { seats },
  );
  const prepare = () => prepareOrder(booking, { route: PASSENGERS, isInFront: () => true });
  const isReady = prepare();
  const question = page.getByRole("dialog", { name: "Your booking costs more than before" });
  await question.getByRole("button", { name: "booking_cancel" }).click();
  expect(await isReady).toBe(false);
  expect(await prepare()).toBe(true);
});

test("whoever has read a lower price for their flights than the first order costs is asked first, once", async () => {
  const booking = await startBookingToPay();
  const { total = 0 } = cartPrice(booking.cart?.data) ?? {};
  const [read] = booking.cart?.data.airOffers?.[0]?.offerItems?.[0]?.prices?.totalPrices ?? [];
  Object.assign(read ?? {}, { total: total - 1000 });
  const prepare = () => prepareOrder(booking, { route: PASSENGERS, isInFront: () => true });
  const isReady = prepare();
  const question = page.getByRole("dialog", { name: "Your booking costs more than before" });
  await expect.element(question).toHaveTextContent("The price of your flights has gone up since.");
  await question.getByRole("button", { name: "booking_cancel" }).click();
  expect(await isReady).toBe(false);
  expect(await prepare()).toBe(true);
});

test("a payment that went through under another page is confirmed at once", async () => {
  const { ended } = await beginPayment();
  void appNavigator.open("/cart_page", {});
  await arrivedAt("/home", PASSENGERS, "/webview", "/cart_page");
  appNavigator.stack.pages.at(-2)?.close({ status: true, error: null, errorCode: null, mopId: null });
  expect(await ended).toMatchObject({ ending: "paid" });
  await arrivedAt("/home", "/booking_confirmation_page");
});

test.each([
  ["Pay", "paid"],
  ["Cancel", "closed"],
  ["The card is refused for good", "refused"],
  ["The time is over", "refused"],
  ["Pay without a transaction id", "paid"],
])("after '%s', a booking on hold stays with its page: %s", async (button, ending) => {
  const { booking, order, ended } = await beginPayment({ isOnHold: true });
  await tap(button);
  expect(await ended).toMatchObject({ ending });
  await arrivedAt("/home", PASSENGERS);
  expect(booking.paymentResult).toBeUndefined();
  expect(await exists(booking, order)).toBe(true);
});

test("only the payment page gets the member's token, renewed in time", async () => {
  await memberTokens.signIn(await desk.memberTokens({ seconds: 60 }));
  const old = memberTokens.auth?.access_token;
  await beginPayment();
  const { cookieToken } = argsOnTop() as { cookieToken?: string };
  expect(cookieToken).toBe(memberTokens.auth?.access_token);
  expect(cookieToken).not.toBe(old);
  expect(JSON.stringify(await trackedEvents())).not.toContain(cookieToken);
});

test("an insurance that the total counts is bought before the payment, also where no trip summary comes first", async () => {
  const booking = await startBookingToPay();
  await makeOrder(booking);
  const service = getBookingApiService(() => booking);
  const { data } = await fetchInsuranceOffers(service, booking.createdOrder?.orderId ?? "");
  booking.chosenInsuranceOffer = data.items?.find(({ id }) => id);
  void proceedToPayment(booking, { route: PASSENGERS, showsTripSummary: false });
  await arrivedAt("/home", "/webview");
  const { insurances } = (await fetchBookingOrder(service, booking.createdOrder ?? {})).data;
  expect(insurances?.map(({ productCode }) => productCode)).toEqual([
    booking.chosenInsuranceOffer?.productCode,
  ]);
});

test("an order without a name isn't paid, and people read so", async () => {
  await startBookingToPay();
  expect(await payForOrder({ orderId: "ABC123" }, { route: PASSENGERS })).toMatchObject({
    ending: "refused",
    error: { description: expect.stringMatching(/.+/) },
  });
  await arrivedAt("/home");
});

test("the payment address says only what is known", async () => {
  const booking = await startBookingToPay();
  const order = { orderId: "ABC123", lastName: "van der Meer & Co" };
  const queryOf = () => paymentAddress(order, booking)?.split("?")[1];
  expect(queryOf()).toBe("lastName=van+der+Meer+%26+Co&currencyCode=USD&lang=en-GB");
  booking.cart = undefined;
  expect(queryOf()).toBe("lastName=van+der+Meer+%26+Co&lang=en-GB");
});

test("an order that was made but can't be read gives way to the next one", async () => {
  const booking = await startBookingToPay("Unread");
  booking.newsletterSubscription = true;
  await expect(makeOrder(booking)).rejects.toMatchObject({ code: "504" });
  const lost = booking.createdOrder as CreatedOrder;
  expect(booking.orderDetails).toBeUndefined();
  await makeOrder(booking);
  expect(booking.orderDetails?.data).toMatchObject({
    id: booking.createdOrder?.orderId,
    bookingOptions: { newsletterSubscription: true, quickSignupOptIn: false },
  });
  expect(booking.createdOrder?.orderId).not.toBe(lost.orderId);
  expect(await exists(booking, lost)).toBe(false);
});

test.each([
  ["one order", "the same booking"],
  ["one order", "another one, with other flights"],
  ["both", 'another one, with other flights, once "My trips" has the first'],
])("a member whose new order was never answered has %s after the next try: in %s", async (held, next) => {
  await memberTokens.signIn(await desk.memberTokens());
  const startOwn = async (trip?: TrialTrip) => {
    const booking = await startBookingToPay("Lost", { trip });
    await saveTraveller(booking, 0, {
      travellerId: booking.cart?.data.travelers?.[0]?.id,
      lastName: "Lost",
      programme: { airlineCode: "ZQ" },
      frequentFlyerNumber: "800214776",
    });
    return booking;
  };
  const first = await startOwn();
  await expect(makeOrder(first)).rejects.toMatchObject({ tag: "no_internet" });
  if (held === "both") await bringMemberTrips("Lost");
  const booking = next === "the same booking" ? first : await startOwn(trialTrips["Business class"]);
  await makeOrder(booking);
  const { upcomingTrips = [] } =
    (await fetchMemberUpcomingTrips(createServiceClient("member"), "Lost")) ?? {};
  const references = upcomingTrips.map(({ bookingReference }) => bookingReference);
  expect(references).toContain(booking.createdOrder?.orderId);
  expect(references).toHaveLength(held === "both" ? 2 : 1);
});

test("a guest's next order names no earlier one that a lost one has replaced", async () => {
  const booking = await startBookingToPay();
  await makeOrder(booking);
  const { createdOrder: first } = booking;
  booking.putOrderAside();
  await desk.arrange({ path: "/booking/orders", method: "POST", noAnswer: "lost", once: true });
  await expect(makeOrder(booking)).rejects.toMatchObject({ outcome: "unknown" });
  await makeOrder(booking);
  const [last] = (await desk.log()).filter(
    ({ method, path }) => method === "POST" && path.endsWith("/orders"),
  );
  expect(JSON.stringify(last?.body)).not.toContain(first?.orderId);
});

test("the event of an abandoned cart has its keys in order, and three of them always", async () => {
  expect(Object.entries(buildAbandonCartPayload({ p: 3 }))).toEqual([
    ["p", "3"],
    ["fid", null],
    ["cabin", null],
  ]);
  const full = buildAbandonCartPayload({ officeid: "", cabin: "economy", infant: 0, p: 1, adult: 2 });
  expect(JSON.stringify(full)).toBe(
    '{"p":"1","fid":null,"adult":"2","infant":"0","cabin":"economy","officeid":""}',
  );
  const cost = tripCost(await startBookingToPay());
  const priceOf = (total: number) =>
    abandonedCartPrice(cost && { ...cost, flights: { ...cost.flights, total } });
  expect(priceOf(80_000)).toBe("USD 800.0");
  expect(priceOf(123_450)).toBe("USD 1234.5");
});
