import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { currentBookingState } from "#/booking/engine/current_booking";
import { mayBeOnItsWay } from "#/booking/engine/known_order";
import { OrderPayments, orderPayments } from "#/booking/engine/order_payments";
import { entryRoutes } from "#/booking/entry/entry_routes";
import type { CreatedOrder } from "#/booking/model/order";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { openExitBookingErrorPage } from "#/booking/shared/errors/exit_booking";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { unpaidOrders } from "#/travel/payments/late_payments_example";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { BOOKING_GONE } from "#/trips/store/trips_service";
import { readTrips, tryReadTrip } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import { makeOrder } from "./make_order";
import { leadOnIfPaid } from "./open_orders/lead_on_if_paid";
import { settleOrders } from "./open_orders/settle_orders";
import { payForOrder } from "./pay_for_order";
import { proceedToPayment } from "./proceed_to_payment";
import { chooseOtherFlights } from "./schedule_change_dialog";
import {
  holdOrder,
  leaveOrder,
  payOutside,
  startBookingToPay,
  startOrderToPay,
  touchesOf,
  touchPaymentPage,
} from "./testing";

const PASSENGERS = "/booking_passengers_info";
const CONFIRMATION = "/booking_confirmation_page";
const MANAGE_BOOKING = "/manage_booking";

/** What the trips answer for a while after an order has been made. */
const notHeardOf = { status: 404, body: { errors: [{ code: BOOKING_GONE }] } };

beforeEach(async () => {
  const further = ["/booking_flight_fare_selection", "/booking_trip_summary_page", "/webview"] as const;
  const pages = emptyPages("/home", PASSENGERS, ...further, CONFIRMATION, MANAGE_BOOKING);
  await startAt("/home", [...pages, ...entryRoutes]);
});

test.each(["at once", "after a moment"])(
  "an order that only the trips know as paid stays: they say so %s",
  async (when) => {
    const { order } = await startOrderToPay();
    await payOutside(order);
    await desk.arrange({
      path: "*/confirmation",
      status: 400,
      body: { errors: [{ code: "700160", title: "Nobody has paid" }] },
    });
    if (when !== "at once") await desk.arrange({ path: "/api/*/trips/*", status: 503, once: true });
    await leaveOrder(order);
    await settleOrders();
    expect(await touchesOf(order)).toEqual([]);
  },
);

test("an order whose payment page people have left, and that they pay in the web, stays also when its time is over here", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  await leaveOrder(order);
  await payOutside(order);
  await desk.arrange({ path: "*/confirmation", status: 400, body: { errors: [{ code: "700160" }] } });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
  await settleOrders();
  vi.useRealTimers();
  expect([orderPayments.stateOf(order), await touchesOf(order)]).toEqual(["confirmed", []]);
});

test.each([
  ["gives no token", "*/oauth2/token", 503],
  ["opens no session for flights that have left", "*/initialisation", 400],
])("what people have paid as the app ended isn't forgotten while the engine %s", async (_, path, status) => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await payOutside(order);
  await orderPayments.hear(order, "unclear");
  await desk.arrange({ path, status });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 31 * 60_000 });
  orderPayments.forgetBookings({ but: undefined });
  await settleOrders();
  await desk.clearAnswers();
  await settleOrders();
  vi.useRealTimers();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
});

test('whoever has lost a booking with the end of the app, and pays for it in "My trips", reads nothing of it later', async () => {
  const { order } = await startOrderToPay();
  orderPayments.forgetBookings({ but: undefined });
  await payOutside(order);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
  await settleOrders();
  vi.useRealTimers();
  expect([orderPayments.stateOf(order), await touchesOf(order)]).toEqual(["confirmed", []]);
  expect(page.getByRole("dialog").elements()).toEqual([]);
});

test('an order that a guest has lost with the end of the app stays once "My trips" has it', async () => {
  const { order } = await startOrderToPay();
  orderPayments.forgetBookings({ but: undefined });
  await storeTripByReference({ bookingReference: order.orderId ?? "", lastName: order.lastName ?? "" });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
  await settleOrders();
  vi.useRealTimers();
  expect([await settleOrders(), await touchesOf(order)]).toEqual([false, []]);
});

test("money is on its way from when people have gone to their bank's app, not from when they began to pay", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  const begunAt = Date.now();
  const minutesLater = (minutes: number) =>
    vi.useFakeTimers({ toFake: ["Date"], now: begunAt + minutes * 60_000 });
  minutesLater(10);
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  document.dispatchEvent(new Event("visibilitychange"));
  // The phone has ended the app meanwhile.
  const nextRun = async () => (await new OrderPayments().readAll()).map(mayBeOnItsWay);
  minutesLater(20);
  await expect.poll(nextRun).toEqual([true]);
  minutesLater(26);
  expect(await nextRun()).toEqual([false]);
  vi.useRealTimers();
});

test("whoever has paid in the web after a doubt isn't asked to pay again", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  await orderPayments.hear(order, "silence");
  await payOutside(order);
  await desk.arrange({ path: "*/confirmation", status: 400, body: { errors: [{ code: "700160" }] } });
  await settleOrders();
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 2 * 60_000 });
  await settleOrders();
  vi.useRealTimers();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
});

test.each([
  ["tap its card", (reference = "") => reference],
  ["type its reference", (reference = "") => reference.toLowerCase()],
])(
  'an order that people have left stays when they go to pay for it in "My trips": they %s',
  async (_, type) => {
    const { booking, order } = await startOrderToPay();
    await orderPayments.hear(order, "touched", { booking });
    await orderPayments.hear(order, "unclear");
    await leaveOrder(order);
    void appNavigator.open(MANAGE_BOOKING, { pnrOrEticket: type(order.orderId), lastName: order.lastName });
    await arrivedAt("/home", MANAGE_BOOKING);
    appNavigator.back();
    // They only look what other flights cost.
    void appNavigator.open("/booking_dsp_entry", { cacheKey: "return" });
    await arrivedAt("/home", "/booking_flight_fare_selection");
    appNavigator.back();
    await arrivedAt("/home");
    vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
    await settleOrders();
    vi.useRealTimers();
    expect(await touchesOf(order)).toEqual([]);
    // People have read for how long the airline keeps the order, and may pay tomorrow.
    orderPayments.forgetBookings({ but: undefined });
    expect(orderPayments.find(order)?.people.place).toBe("trips");
    expect(await new OrderPayments().readAll()).toMatchObject([{ people: { place: "trips" } }]);
  },
);

test.each(["given back", "replaced", "replaced by one whose answer got lost"])(
  '"My trips" asks nobody to pay for an order that was %s',
  async (how) => {
    const { booking, order } = await startOrderToPay();
    const { orderId: bookingReference = "", lastName = "" } = order;
    await storeTripByReference({ bookingReference, lastName });
    if (how.endsWith("lost")) {
      await desk.arrange({ path: "/booking/orders", method: "POST", noAnswer: "lost", once: true });
      await expect(makeOrder(booking)).rejects.toMatchObject({ outcome: "unknown" });
    }
    if (how === "given back") await leaveOrder(order);
    else await makeOrder(booking);
    await expect.poll(async () => [...(await readTrips()).keys()]).not.toContain(bookingReference);
  },
);

test('a member\'s order that has ended with the app stays in "My trips" until the next one, also when the answer to that gets lost', async () => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const begin = async () => {
    const booking = await startBookingToPay();
    const travellerId = booking.cart?.data.travelers?.[0]?.id;
    // The account lists what the member flies.
    const card = { programme: { airlineCode: "ZQ" }, frequentFlyerNumber: "800214776" };
    await saveTraveller(booking, 0, { travellerId, firstName: "Ada", lastName: "Marsh", ...card });
    return booking;
  };
  const earlier = await begin();
  await makeOrder(earlier);
  const { orderId: bookingReference = "", lastName = "" } = earlier.createdOrder ?? {};
  await storeTripByReference({ bookingReference, lastName });
  const booking = await begin();
  orderPayments.forgetBookings({ but: booking });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
  await settleOrders();
  vi.useRealTimers();
  expect(await touchesOf({ orderId: bookingReference })).toEqual([]);
  await desk.arrange({ path: "/booking/orders", method: "POST", noAnswer: "lost", once: true });
  await expect(makeOrder(booking)).rejects.toMatchObject({ outcome: "unknown" });
  await makeOrder(booking);
  const trip = async () => tryReadTrip((await readTrips()).get(bookingReference));
  await expect.poll(trip).toMatchObject({ stateType: "account-delete" });
});

test.each([
  ["themselves stays", "Ashworth", []],
  [
    "only for others goes back, but not before they can be asked",
    "Marsh",
    [expect.stringMatching(/^DELETE/)],
  ],
])("what members have booked %s, once it is lost with the app", async (_, lastName, touches) => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const booking = await startBookingToPay();
  const travellerId = booking.cart?.data.travelers?.[0]?.id;
  const card = { programme: { airlineCode: "ZQ" }, frequentFlyerNumber: "800214776" };
  const isTheirs = lastName === "Ashworth";
  await saveTraveller(booking, 0, { travellerId, firstName: "Ada", lastName, ...(isTheirs && card) });
  await makeOrder(booking);
  const order = booking.createdOrder ?? {};
  await logout();
  orderPayments.forgetBookings({ but: undefined });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
  await settleOrders();
  expect(await touchesOf(order)).toEqual([]);
  await desk.arrange({ path: "*/upcoming-trips", status: 503 });
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await settleOrders();
  expect(await touchesOf(order)).toEqual([]);
  await desk.clearAnswers();
  await settleOrders();
  vi.useRealTimers();
  expect(await touchesOf(order)).toEqual(touches);
});

test("an order that has just been paid stays, though the engine can't confirm it yet, and the trips haven't heard of it", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await payOutside(order);
  await orderPayments.hear(order, "unclear");
  await desk.arrange({ path: "*/confirmation", status: 400, body: { errors: [{ code: "700170" }] } });
  await desk.arrange({ path: "/api/*/trips/*", ...notHeardOf });
  await leaveOrder(order);
  expect(await touchesOf(order)).toEqual([]);
  await desk.clearAnswers();
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 5000 });
  await settleOrders();
  vi.useRealTimers();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
});

test("a booking stays on hold whose fee was paid against the word of the payment page", async () => {
  const booking = await startBookingToPay();
  await makeOrder(booking);
  await holdOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "refused");
  await payOutside(order, "Pay only to hold the booking");
  await leaveOrder(order);
  expect(await touchesOf(order)).toEqual([]);
});

test("whoever leaves a booking, and comes back to pay while the airline is still asked about it, pays for an order that is there", async () => {
  const { booking, order } = await startOrderToPay();
  await desk.arrange({ path: "/api/*/trips/*", delay: 1000, once: true });
  const left = leaveOrder(order);
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  void proceedToPayment(booking, { route: PASSENGERS, showsTripSummary: false });
  await arrivedAt("/home", PASSENGERS, "/webview");
  await left;
  expect([booking.createdOrder, await touchesOf(order)]).toEqual([order, []]);
});

test.each([
  ["on another phone", "deletes"],
  ["on another phone", "replaces"],
  ["against the word of its payment page, while the trips can't tell", "deletes", { status: 503 }],
  ["against the word of its payment page, while the trips can't tell", "replaces", { status: 503 }],
  ["against the word of its payment page, before the trips have heard of it", "deletes", notHeardOf],
  ["against the word of its payment page, before the trips have heard of it", "replaces", notHeardOf],
])("an order is paid %s: nobody %s it", async (_, change, trips?: { readonly status: number }) => {
  const { booking, order } = await startOrderToPay();
  await payOutside(order);
  if (trips) {
    await orderPayments.hear(order, "touched", { booking });
    await orderPayments.hear(order, "refused");
    await desk.arrange({ path: "/api/*/trips/*", ...trips });
    // A page has asked just before.
    expect(await leadOnIfPaid(booking)).toBe(false);
  }
  booking.putOrderAside();
  if (change === "deletes") await leaveOrder(order);
  else await expect(makeOrder(booking)).rejects.toThrow("has been paid");
  await arrivedAt("/home", CONFIRMATION);
  expect(await touchesOf(order)).toEqual([]);
});

test("an order that people have left stays while nobody can tell whether it is paid, but isn't asked about for ever", async () => {
  const { order } = await startOrderToPay();
  for (const path of ["/api/*/trips/*", "*/confirmation"]) await desk.arrange({ path, status: 503 });
  await leaveOrder(order);
  expect([await touchesOf(order), orderPayments.hasDoubt, await settleOrders()]).toEqual([[], false, true]);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 8 * 86_400_000 });
  expect(await settleOrders()).toBe(false);
  vi.useRealTimers();
  expect(orderPayments.find(order)).toBeUndefined();
});

test("whoever goes on after a refused card doesn't wait each time for trips that don't answer", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "refused");
  await desk.arrange({ path: "/api/*/trips/*", status: 400 });
  expect(await leadOnIfPaid(booking)).toBe(false);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 20_000 });
  expect(await leadOnIfPaid(booking)).toBe(false);
  vi.useRealTimers();
  const questions = (await desk.log()).filter(({ path }) => path.endsWith(`/trips/${order.orderId}`));
  expect(questions).toHaveLength(1);
});

test("an order that people have left, and to which they come back before the airline could delete it, stays", async () => {
  const { order } = await startOrderToPay();
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  await desk.switch({ offline: true });
  appNavigator.back();
  await arrivedAt("/home");
  await settleOrders();
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  await desk.switch({ offline: false });
  await settleOrders();
  expect(await touchesOf(order)).toEqual([]);
});

test("an order left without a network goes with the next chance, and whoever comes back orders anew", async () => {
  const { booking, order } = await startOrderToPay();
  const onLine = vi.spyOn(Navigator.prototype, "onLine", "get").mockReturnValue(false);
  await desk.switch({ offline: true });
  await leaveOrder(order);
  onLine.mockRestore();
  await desk.switch({ offline: false });
  expect(await touchesOf(order)).toEqual([]);
  await settleOrders();
  expect(await touchesOf(order)).toHaveLength(1);
  expect(booking.createdOrder).toBeUndefined();
});

test.each([503, 200])(
  "an order that the airline never deletes, and says so by status %i, isn't asked about for ever",
  async (status) => {
    const { order } = await startOrderToPay();
    await desk.arrange({ path: "/booking/orders/*", method: "DELETE", status, body: { message: "Later" } });
    await leaveOrder(order);
    expect(await settleOrders()).toBe(true);
    vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 8 * 86_400_000 });
    expect(await settleOrders()).toBe(false);
    vi.useRealTimers();
  },
);

test.each([
  ["says that it will do so later", { body: { message: "Later" } }],
  ["has done so, and its answer gets lost", { noAnswer: "lost" }],
] as const)("an order goes until it is surely deleted: the airline %s", async (_, answer) => {
  const { booking, order } = await startOrderToPay();
  const deletions = async () => (await touchesOf(order)).length;
  await desk.arrange({ path: "/booking/orders/*", method: "DELETE", ...answer, once: true });
  await leaveOrder(order);
  expect([await deletions(), await settleOrders()]).toEqual([1, false]);
  expect([await deletions(), await new OrderPayments().readAll()]).toEqual([2, []]);
  expect(booking.createdOrder).toBeUndefined();
});

test.each([
  ["keeps", "refuses to delete, since it may be paid on another phone", { status: 409 }],
  ["drops", "has deleted, though its answer got lost", { noAnswer: "lost", once: true }],
] as const)('"My trips" %s an order that the airline %s', async (what, _, answer) => {
  const { order } = await startOrderToPay();
  const { orderId: bookingReference = "", lastName = "" } = order;
  await storeTripByReference({ bookingReference, lastName });
  await desk.arrange({ path: "/booking/orders/*", method: "DELETE", ...answer });
  await leaveOrder(order);
  expect([await settleOrders(), orderPayments.find(order)]).toEqual([false, undefined]);
  expect((await readTrips()).has(bookingReference)).toBe(what === "keeps");
});

test.each([
  ["chosen other flights", "/booking_flight_fare_selection", chooseOtherFlights],
  [
    "met an error that ends it",
    "/exit_booking_error_page",
    () => openExitBookingErrorPage({ title: "", description: "" }, { pageTitle: "" }),
  ],
])("once people have %s, their order goes with the booking", async (_, next, leave) => {
  const { booking, order } = await startOrderToPay();
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  leave(booking);
  await arrivedAt("/home", next);
  expect(await touchesOf(order)).toEqual([]);
  appNavigator.back();
  await expect.poll(() => touchesOf(order)).not.toEqual([]);
});

test.each([
  ["in the app", "return", "/booking_flight_fare_selection"],
  ["in the web", "WEBREFX", "/webview"],
  ["nowhere", "FAIL500", "/exit_booking_error_page"],
])(
  "the order of a booking goes when people begin another one from there that goes on %s",
  async (_, cacheKey, next) => {
    const { order } = await startOrderToPay();
    void appNavigator.open(PASSENGERS, {});
    await arrivedAt("/home", PASSENGERS);
    void appNavigator.open("/booking_dsp_entry", { cacheKey });
    await arrivedAt("/home", next);
    await settleOrders();
    expect(await touchesOf(order)).toHaveLength(1);
  },
);

test("no order is made of a cart that nobody has read since a change of it went unanswered", async () => {
  const booking = await startBookingToPay();
  await booking.cartStanding.changeElsewhere(async () => {});
  await desk.arrange({ path: "*/carts/*", method: "GET", status: 504, once: true });
  await expect(makeOrder(booking)).rejects.toMatchObject({ code: "504" });
  await makeOrder(booking);
  expect(booking.cartStanding.isUnsure).toBe(false);
});

/** What people have done with an order before they give it up. */
const ends: Record<(typeof unpaidOrders)[number]["place"], (order: CreatedOrder) => Promise<unknown>> = {
  "among the extras": async () => {},
  "on the summary": async () => {
    void appNavigator.open("/booking_trip_summary_page");
    await arrivedAt("/home", PASSENGERS, "/booking_trip_summary_page");
  },
  "after a refusal": async (order) => {
    const ended = payForOrder(order, { route: PASSENGERS });
    await arrivedAt("/home", PASSENGERS, "/webview");
    touchPaymentPage();
    appNavigator.close({ status: false, mopId: "CARD", error: "Refused", errorCode: null });
    await ended;
  },
  "after a look at the payment page": async (order) => {
    void payForOrder(order, { route: PASSENGERS });
    await arrivedAt("/home", PASSENGERS, "/webview");
  },
};

test.each(unpaidOrders)(
  "whoever has an order $place, and they $how there, is asked for no money and nothing else, and it goes: then they want $wish",
  async ({ place, how, wish }) => {
    const { order } = await startOrderToPay();
    void appNavigator.open(PASSENGERS, {});
    await arrivedAt("/home", PASSENGERS);
    await ends[place](order);
    if (how === "end the app") orderPayments.forgetBookings({ but: undefined });
    void appNavigator.replaceAll("/home");
    await arrivedAt("/home");

    const isHeld = async () => !(await touchesOf(order)).length;
    if (wish !== "nothing more") {
      const trip = wish === "something else" ? trialTrips["Business class"] : undefined;
      await makeOrder(await startBookingToPay("Marsh", { trip }));
      await payOutside(currentBookingState().createdOrder ?? {});
    }
    if (wish === "the same again") expect(await isHeld()).toBe(false);
    vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
    await settleOrders();
    vi.useRealTimers();
    await expect.poll(isHeld).toBe(false);
    expect(await touchesOf(order)).toHaveLength(1);
    expect(page.getByRole("dialog").elements()).toEqual([]);
  },
);
