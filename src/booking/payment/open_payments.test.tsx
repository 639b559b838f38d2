import * as v from "valibot";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import type { KnownOrder } from "#/booking/engine/known_order";
import { OrderPayments, orderPayments } from "#/booking/engine/order_payments";
import { UnsurePayment } from "#/booking/engine/payment_guards";
import type { CreatedOrder } from "#/booking/model/order";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { changeSearch } from "#/booking/shared/change_search";
import { restartBookingAtFareSelection } from "#/booking/shared/errors/exit_booking";
import { isObject } from "#/core/records";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { announceSignedOut } from "#/member/session/session_events";
import { appNavigator } from "#/toolkit/navigator";
import { RootOverlay } from "#/toolkit/root_overlay";
import { StackView } from "#/toolkit/stack_view";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { PaymentNotes } from "#/travel/payments/payment_notes";
import { BOOKING_GONE } from "#/trips/store/trips_service";
import { readTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import { makeOrder } from "./make_order";
import { leadOnIfPaid } from "./open_orders/lead_on_if_paid";
import { settleOrders } from "./open_orders/settle_orders";
import { payForOrder } from "./pay_for_order";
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

beforeEach(async () => {
  const pages = [
    "/home",
    PASSENGERS,
    "/booking_flight_fare_selection",
    "/booking_extra_services_landing_page",
  ];
  const app = (
    <>
      <StackView />
      <RootOverlay />
    </>
  );
  await startAt("/home", emptyPages(...pages, "/cart_page", "/webview", CONFIRMATION), app);
});

const close = (answer?: object) =>
  appNavigator.stack.pages.find(({ name }) => name === "/webview")?.close(answer);

/** How people leave a payment page that has told the app nothing. */
const waysOut: Readonly<Record<string, (booking: BookingStateDataProvider) => unknown>> = {
  back: () => appNavigator.back(),
  "the cross": () => close({ exitBooking: true }),
  "the basket": () => appNavigator.openAbove(PASSENGERS, "/booking_extra_services_landing_page"),
  "an icon": () => appNavigator.replaceAll("/home"),
  "a link": () => appNavigator.open("/cart_page"),
  "other flights": (booking) => chooseOtherFlights(booking),
  "another search": (booking) => {
    close();
    changeSearch({ ...booking.entryRequest.search });
  },
  "an ended session": (booking) => {
    booking.sessionToken = "over";
    restartBookingAtFareSelection({ inNewSession: true });
  },
  "the end of the app": () => {
    close();
    orderPayments.forgetBookings({ but: undefined });
  },
  "signing out": () => {
    void appNavigator.replaceAll("/home");
    announceSignedOut({});
  },
};

const answers = {
  paid: {},
  "not paid": { isPaid: false },
  "ticketed later": { lastName: "Unticketed" },
  refused: { answer: { status: 400 } },
  "refused, after the fee for a hold": { by: "Pay only to hold the booking", answer: { status: 400 } },
  "a failure": { answer: { status: 503 } },
  "no network": { offline: true },
} as const;

interface Case {
  readonly isPaid?: boolean;
  readonly lastName?: string;
  /** What people tap on the payment page. */
  readonly by?: string;
  readonly answer?: { readonly status: number };
  readonly offline?: boolean;
}

const IN_DOUBT = "We don't know yet whether your payment went through";

const cases = Object.keys(waysOut).flatMap((way) =>
  Object.keys(answers).map((answer) => [way, answer] as const),
);

test.each(cases)(
  "after %s, with the answer '%s', nobody pays twice or loses a ticket, and all read how things stand",
  async (way, answer) => {
    const {
      isPaid = true,
      lastName,
      by,
      answer: arranged,
      offline,
    }: Case = answers[answer as keyof typeof answers];
    const next = await startBookingToPay("Next");
    const booking = await startBookingToPay(lastName);
    await makeOrder(booking);
    const order = booking.createdOrder as CreatedOrder;
    void appNavigator.open(PASSENGERS, {});
    await arrivedAt("/home", PASSENGERS);
    const ended = payForOrder(order, { route: PASSENGERS });
    await arrivedAt("/home", PASSENGERS, "/webview");
    touchPaymentPage();
    if (isPaid) await payOutside(order, by);
    if (arranged) await desk.arrange({ path: "*/confirmation", ...arranged });
    // The trips would know of the payment.
    if (arranged?.status === 503) await desk.arrange({ path: "/api/*/trips/*", ...arranged });
    if (offline) await desk.switch({ offline });
    waysOut[way]?.(booking);
    await vi.waitFor(() => expect(appNavigator.currentRouteName).not.toBe("/webview"));

    // The texts that people read, whatever they try next.
    const read: unknown[] = [];
    const attempt = (work: Promise<unknown>) => work.catch((error) => read.push(titleOf(error)));
    booking.cartId ??= next.cartId;
    // Whoever has paid, and reads that they may pay twice, doesn't want that.
    const answering = setInterval(press, 50, isPaid ? "booking_cancel" : "Continue");
    await Promise.all([attempt(makeOrder(next)), attempt(makeOrder(booking))]);
    clearInterval(answering);
    await leaveOrder(order);
    if (way !== "a link") read.push(titleOf(await ended));
    const shown = () =>
      [...read, document.body.textContent, ...appNavigator.stack.pages.map(({ name }) => name)].join();

    if (isPaid) {
      const isUnknown = arranged?.status === 503 || offline || by;
      const known = /booking_confirmation_page|Your payment went through|You've paid/;
      await vi.waitFor(() => expect(shown()).toMatch(isUnknown ? IN_DOUBT : known));
      await desk.switch({ offline: false });
      expect(await touchesOf(order)).toEqual([]);
      expect(await ordersMadeInTheDark()).toBe(0);
    } else {
      expect(shown()).not.toContain(IN_DOUBT);
      // The order goes by the next one, or once no money can be on its way.
      vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
      await settleOrders();
      vi.useRealTimers();
      expect(await touchesOf(order)).not.toEqual([]);
    }
  },
);

test("an open payment outlives the app, and is settled once the airline answers", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await payOutside(order);
  const [kept] = await new OrderPayments().readAll();
  expect(kept).toMatchObject({ orderId: order.orderId, money: { state: "awaited" } });
  orderPayments.forgetBookings({ but: undefined });
  await orderPayments.hear(order, "unclear");
  await settleOrders();
  const news = page.getByRole("dialog").filter({ hasText: "Your payment went through" });
  await expect.element(news).toBeVisible();
  // The page below the message may close by itself, as after a sign-in.
  void appNavigator.replaceAll("/home");
  await expect.element(news).not.toBeInTheDocument();
  await expect.element(news).toBeVisible();
  // People haven't answered the message yet: the next run would tell them again.
  expect(await new OrderPayments().readAll()).toMatchObject([{ money: { state: "confirmed" } }]);
  await page.getByRole("button", { name: "OK" }).click();
  await expect.poll(() => new OrderPayments().readAll()).toEqual([]);
});

test("an update of the app reads the open payments of the version before", async () => {
  const { order } = await startOrderToPay();
  const { people: _, money, booking: __, ...facts } = orderPayments.find(order) as KnownOrder;
  await orderPayments.forgetAll();
  const before = { ...facts, orderId: "BEFORE", state: "awaited", isRest: money.isRest, isLeft: true };
  await new PaymentNotes("open_orders", v.any()).update(() => [before]);
  expect(await new OrderPayments().readAll()).toMatchObject([
    { orderId: "BEFORE", money: { state: "awaited", isHeld: false }, people: { place: "lost" } },
  ]);
});

test("a phone that can't open its secrets for a moment forgets no payment by that", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  const broken = vi.spyOn(IDBDatabase.prototype, "transaction").mockImplementation(() => {
    throw new DOMException("The database is closing");
  });
  const nextRun = new OrderPayments();
  expect(await nextRun.readAll()).toEqual([]);
  const next = { ...order, orderId: "NEXT01" };
  expect(await nextRun.hear(next, "touched", { booking })).toBe(false);
  broken.mockRestore();
  expect(await nextRun.hear(next, "touched", { booking })).toBe(true);
  const kept = await new OrderPayments().readAll();
  expect(kept.map(({ orderId }) => orderId).sort()).toEqual([order.orderId, "NEXT01"].sort());
});

test("whoever goes on to pay just as the trips tell that they have paid pays nothing more", async () => {
  const { booking, order } = await startOrderToPay();
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  void orderPayments.hear(order, "confirmed");
  expect(await payForOrder(order, { route: PASSENGERS })).toEqual({ ending: "paid" });
  expect(orderPayments.stateOf(order)).toBe("confirmed");
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Your payment went through");
  await page.getByRole("button", { name: "OK" }).click();
});

test.each([
  ["while they read so", {}],
  ["after that", { delay: 1500 }],
  ["after a failure", { delay: 1500, status: 503 }],
])(
  "whoever reads that they have paid reads it once, if the tickets come %s",
  async (_, answer: { readonly delay?: number; readonly status?: number }) => {
    const { booking, order } = await startOrderToPay();
    // People are booking another trip by now.
    await startBookingToPay("Marsh", { trip: trialTrips["Business class"] });
    void appNavigator.open(PASSENGERS, {});
    await arrivedAt("/home", PASSENGERS);
    await payOutside(order);
    await desk.arrange({ path: "*/confirmation", ...answer, once: !answer.status });
    await orderPayments.hear(order, "paid", { booking });
    const ticketed = settleOrders();
    const news = page.getByRole("dialog").filter({ hasText: "went through" });
    await expect.element(news).toBeVisible();
    if (!answer.delay) await ticketed;
    await news.getByRole("button", { name: "OK" }).click();
    await ticketed;
    await desk.clearAnswers();
    await settleOrders();
    await expect.element(news).not.toBeInTheDocument();
    expect(orderPayments.find(order)).toMatchObject({
      money: { state: "confirmed" },
      people: { hasRead: "all" },
    });
  },
);

test("a page that was on its way buries no message about a payment", async () => {
  const { booking, order } = await startOrderToPay();
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  booking.forgetOrder();
  booking.entryRequest = { ...booking.entryRequest, search: {} };
  void orderPayments.hear(order, "confirmed");
  await expect.element(page.getByRole("dialog")).toHaveTextContent("went through");
  void appNavigator.open("/cart_page");
  await arrivedAt("/home", PASSENGERS, "/cart_page");
  await page.getByRole("button", { name: "OK" }).click();
  await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
  expect(orderPayments.find(order)?.people.hasRead ?? "all").toBe("all");
});

test("whoever has the phone next hears nothing of a member's payment, and the member keeps the ticket", async () => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await payOutside(order);
  await orderPayments.hear(order, "unclear");
  await logout();
  orderPayments.forgetBookings({ but: undefined });
  await completeLogin(await desk.memberTokens({ member: "blue" }));
  await desk.arrange({ path: "*/confirmation", status: 503, once: true });
  await desk.arrange({ path: "/api/*/trips/*", status: 503, once: true });
  expect(await orderPayments.inTheWayOf(booking)).toEqual([]);
  await settleOrders();
  expect(orderPayments.hasDoubt).toBe(false);
  await desk.clearAnswers();
  await settleOrders();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
  expect(page.getByRole("dialog").elements()).toEqual([]);
  expect((await readTrips()).has(order.orderId ?? "")).toBe(false);
  await logout();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Your payment went through");
  await logout();
});

/** An order that people may have paid for, and no answer about it. */
async function leaveInDoubt(): Promise<CreatedOrder> {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  for (const path of ["*/confirmation", "/api/*/trips/*"]) await desk.arrange({ path, status: 503 });
  return order;
}

test("while nobody knows, people can book another trip once they have read so, and the same one at the second try", async () => {
  const order = await leaveInDoubt();
  const same = await startBookingToPay();
  await expect(makeOrder(same)).rejects.toThrow(UnsurePayment);
  const other = await startBookingToPay("Marsh", { trip: trialTrips["Business class"] });
  const refused = makeOrder(other).catch((error) => error);
  await page.getByRole("dialog").getByRole("button", { name: "booking_cancel" }).click();
  expect(await refused).toBeInstanceOf(UnsurePayment);
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // Pages cover everything meanwhile.
  const made = showLoadingDuring(makeOrder(other));
  await page.getByRole("button", { name: "Book this trip too" }).click();
  expect((await made).data.id).toBeTruthy();
  const madeOnceMore = makeOrder(same);
  await page.getByRole("button", { name: "Book once more" }).click();
  expect((await madeOnceMore).data.id).toBeTruthy();
  expect(await touchesOf(order)).toEqual([]);
});

test("a search changed while nobody knows leaves the order alone, and is booked beside it", async () => {
  const { cartId: otherCart } = await startBookingToPay("Marsh", { trip: trialTrips["Business class"] });
  const order = await leaveInDoubt();
  const booking = currentBookingState();
  const { cartId } = booking;
  changeSearch({ ...booking.entryRequest.search, itineraries: [] });
  // Whatever people search for, the flights in their cart count.
  booking.cartId = cartId;
  await expect(makeOrder(booking)).rejects.toThrow(UnsurePayment);
  Object.assign(booking, { cartId: otherCart, cart: undefined });
  const made = makeOrder(booking);
  await page.getByRole("button", { name: "Book this trip too" }).click();
  await made;
  expect(await touchesOf(order)).toEqual([]);
  await payOutside(order);
  await desk.clearAnswers();
  await settleOrders();
  await expect
    .element(page.getByRole("dialog"))
    .toHaveTextContent("Your payment for the other trip went through");
});

test("whoever reads the confirmation of one trip isn't told of the money for another as if it were for this one", async () => {
  const { booking, order } = await startOrderToPay();
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  const other = await startBookingToPay("Marsh", { trip: trialTrips["Business class"] });
  await makeOrder(other);
  const payment = { status: true, mopId: null, error: null, errorCode: null };
  await orderPayments.hear(other.createdOrder as CreatedOrder, "confirmed", { booking: other, payment });
  await arrivedAt("/home", CONFIRMATION);
  await payOutside(order);
  await settleOrders();
  await expect
    .element(page.getByRole("dialog"))
    .toHaveTextContent("Your payment for the other trip went through");
});

test("a hold that nobody has paid for isn't in doubt, in whatever words the airline says so", async () => {
  const booking = await startBookingToPay();
  await makeOrder(booking);
  await holdOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  await desk.arrange({ path: "*/confirmation", status: 400 });
  expect(await leadOnIfPaid(booking)).toBe(false);
  await payOutside(order);
  await orderPayments.hear(order, "touched", { booking });
  await expect(leadOnIfPaid(booking)).rejects.toThrow(UnsurePayment);
});

test("what people have paid stays known while the engine fails and the trips haven't heard of the booking yet", async () => {
  const order = await leaveInDoubt();
  await payOutside(order);
  await desk.clearAnswers();
  await desk.arrange({ path: "*/confirmation", status: 503 });
  const unheardOf = { errors: [{ code: BOOKING_GONE }] };
  await desk.arrange({ path: "/api/*/trips/*", status: 404, body: unheardOf });
  await settleOrders();
  await desk.clearAnswers();
  await settleOrders();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
});

test("money that comes just as the time to pay ends brings its tickets", async () => {
  const { booking, order } = await startOrderToPay();
  const end = new Date(order.expirationDateTime ?? "").getTime();
  vi.useFakeTimers({ toFake: ["Date"], now: end - 10_000 });
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  vi.setSystemTime(end + 10_000);
  await settleOrders();
  await payOutside(order);
  vi.setSystemTime(end + 20_000);
  await settleOrders();
  vi.useRealTimers();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
});

function press(name: string): void {
  for (const button of page.getByRole("button", { name }).elements())
    if (button instanceof HTMLElement) button.click();
}

/** What a page would show. */
function titleOf(result: unknown): string {
  if (!isObject(result)) return "";
  return result instanceof UnsurePayment || ("ending" in result && result.ending === "unknown")
    ? IN_DOUBT
    : "";
}

/** How many orders the airline has made before it had told the app of the payment. */
async function ordersMadeInTheDark(): Promise<number> {
  const calls = (await desk.log()).reverse();
  const sincePayment = calls.slice(calls.findIndex(({ path }) => path.endsWith("/paid")));
  const told = sincePayment.findIndex(
    ({ path, status }) => /\/(confirmation|trips\/\w+)$/.test(path) && status === 200,
  );
  return sincePayment
    .slice(0, told < 0 ? undefined : told)
    .filter(({ method, path, status }) => method === "POST" && path.endsWith("/orders") && status === 200)
    .length;
}
