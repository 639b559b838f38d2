import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import type { CreatedOrder } from "#/booking/model/order";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { appNavigator } from "#/toolkit/navigator";
import { RootOverlay } from "#/toolkit/root_overlay";
import { StackView } from "#/toolkit/stack_view";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { makeOrder } from "./make_order";
import { settleOrders } from "./open_orders/settle_orders";
import { leaveOrder, payOutside, startBookingToPay, touchesOf } from "./testing";

const PASSENGERS = "/booking_passengers_info";

/** The trip of one adult, so that everybody has a name. */
const alone = { trip: trialTrips["With a partner's flight"] };

beforeEach(async () => {
  const app = (
    <>
      <StackView />
      <RootOverlay />
    </>
  );
  await startAt("/home", emptyPages("/home", PASSENGERS, "/booking_confirmation_page"), app);
});

/** What people book next, while the money of their last order may be on its way. */
const nextBookings: Record<string, (last: BookingStateDataProvider) => Promise<BookingStateDataProvider>> = {
  "other flights in the same booking": async (last) => {
    const { cartId } = await startBookingToPay("Marsh", { trip: trialTrips["Business class"] });
    last.putOrderAside();
    return Object.assign(last, { cartId, cart: undefined });
  },
  "the same flights for somebody else of the family": async () => {
    const booking = await startBookingToPay("Marsh", alone);
    const travellerId = booking.cart?.data.travelers?.[0]?.id;
    const names = { firstName: "Bea", lastName: "Marsh" };
    await saveTraveller(booking, 0, { travellerId, passengerType: "ADT", ...names });
    return booking;
  },
  "the same once more": () => startBookingToPay("Marsh", alone),
  "the same flights for nobody knows whom": () => startBookingWithCart(undefined, alone.trip),
};

test.each([
  ["other flights in the same booking", false],
  ["the same flights for somebody else of the family", false],
  ["the same once more", true],
])("an order whose money may be on its way gives way to %s: %s", async (next, givesWay) => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  const made = makeOrder((await nextBookings[next]?.(booking)) ?? booking);
  // People read that they may pay twice.
  if (givesWay) await page.getByRole("button", { name: "Continue" }).click();
  await made;
  expect(await touchesOf(order)).toHaveLength(givesWay ? 1 : 0);
  if (givesWay) return;
  await payOutside(order);
  const settled = async () => {
    await settleOrders();
    return orderPayments.stateOf(order);
  };
  // An answer holds for some seconds.
  await expect.poll(settled).toBe("confirmed");
});

test("an order that the airline won't read for once goes back all the same when the next takes its place", async () => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await desk.arrange({ path: `*/orders/${order.orderId}`, method: "GET", status: 409, once: true });
  await makeOrder(booking);
  await settleOrders();
  expect(await touchesOf(order)).toHaveLength(1);
});

test("an order stays whose money arrives while people read that it may", async () => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  const made = makeOrder(await startBookingToPay("Marsh", alone)).catch(() => "refused");
  const goOn = page.getByRole("button", { name: "Continue" });
  await expect.element(goOn).toBeVisible();
  await payOutside(order);
  await goOn.click();
  expect(await made).toBe("refused");
  expect(await touchesOf(order)).toHaveLength(0);
});

test("a refused card doesn't make the app forget that an earlier payment may be on its way", async () => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "refused");
  await payOutside(order);
  await settleOrders();
  expect(orderPayments.stateOf(order)).toBe("confirmed");
});

test("a new order that a phone without a network can't ask for makes nobody forget the one before", async () => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  const onLine = vi.spyOn(Navigator.prototype, "onLine", "get").mockReturnValue(false);
  await desk.switch({ offline: true });
  await expect(makeOrder(booking)).rejects.toMatchObject({ tag: "no_internet" });
  onLine.mockRestore();
  await desk.switch({ offline: false });
  await leaveOrder(order);
  expect(await touchesOf(order)).toHaveLength(1);
});

test("what an earlier run has left is given back by the next", async () => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  await leaveOrder(order);
  orderPayments.forgetBookings({ but: undefined });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 16 * 60_000 });
  await settleOrders();
  vi.useRealTimers();
  const service = getBookingApiService(() => booking);
  await expect(fetchBookingOrder(service, order)).rejects.toMatchObject({ code: "700120" });
});

test.each([
  ["the same flights for somebody else of the family", ["/home", PASSENGERS]],
  ["the same flights for nobody knows whom", ["/home", PASSENGERS]],
  ["the same once more", ["/home"]],
])("whoever books %s when the money arrives is then on %o", async (next, pages) => {
  const booking = await startBookingToPay("Marsh", alone);
  await makeOrder(booking);
  const order = booking.createdOrder as CreatedOrder;
  await orderPayments.hear(order, "touched", { booking });
  await orderPayments.hear(order, "unclear");
  const nextBooking = await nextBookings[next]?.(booking);
  orderPayments.forgetBookings({ but: nextBooking });
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  await payOutside(order);
  await settleOrders();
  await page.getByRole("dialog").getByRole("button", { name: "OK" }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await arrivedAt(...pages);
  if (!nextBooking || next.endsWith("whom")) return;
  // Whoever books the same for themselves doesn't pay twice.
  const made = makeOrder(nextBooking).then(
    () => true,
    () => false,
  );
  expect(await made).toBe(next.includes("somebody else"));
});
