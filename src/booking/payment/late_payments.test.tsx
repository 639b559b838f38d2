import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { orderPayments } from "#/booking/engine/order_payments";
import type { CreatedOrder } from "#/booking/model/order";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { emptyPhone, fillPhone } from "#/core/store/full_phone_example";
import { appNavigator } from "#/toolkit/navigator";
import { RootOverlay } from "#/toolkit/root_overlay";
import { StackView } from "#/toolkit/stack_view";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { latePayments } from "#/travel/payments/late_payments_example";
import fullPhoneTexts from "#/travel/payments/unnoted_payment_built_in_texts";
import { desk } from "#standin/core/desk_client";
import { makeOrder } from "./make_order";
import { settleOrders } from "./open_orders/settle_orders";
import { payForOrder } from "./pay_for_order";
import { payOutside, startBookingToPay, startOrderToPay, touchesOf, touchPaymentPage } from "./testing";

const PASSENGERS = "/booking_passengers_info";
const CONFIRMATION = "/booking_confirmation_page";

beforeEach(async () => {
  const app = (
    <>
      <StackView />
      <RootOverlay />
    </>
  );
  await startAt("/home", emptyPages("/home", PASSENGERS, "/webview", CONFIRMATION), app);
});
afterEach(() => {
  emptyPhone();
});

const settleLaterBy = async (seconds: number) => {
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + seconds * 1000 });
  await settleOrders();
};

/** How the payment page closes without its last word, after which the airline is asked for the first time. */
const closings: Record<(typeof latePayments)[number]["end"], () => Promise<unknown>> = {
  "by hand": async () => appNavigator.back(),
  "by the app's end": async () => {
    orderPayments.forgetBookings({ but: undefined });
    void appNavigator.replaceAll("/home");
    await arrivedAt("/home");
    await settleOrders();
  },
  "by hand, and the answer gets lost": async () => {
    for (const path of ["*/confirmation", "/api/*/trips/*"]) await desk.arrange({ path, noAnswer: "lost" });
    appNavigator.back();
  },
};

/** Books once more, and answers whether the airline has got another order. */
async function bookAgain(wish: string, order: CreatedOrder, arrival: string): Promise<boolean> {
  const trip = wish === "something else" ? trialTrips["Business class"] : undefined;
  const making = makeOrder(await startBookingToPay("Marsh", { trip })).then(
    () => true,
    () => false,
  );
  const question = page.getByRole("dialog").filter({ hasText: "Have you already approved a payment?" });
  if (wish === "the same again" && (arrival === "while they are asked" || arrival === "never")) {
    await expect.element(question).toBeVisible();
    if (arrival === "never") await question.getByRole("button", { name: "Continue" }).click();
    else {
      await payOutside(order);
      await settleLaterBy(5);
      await expect.element(question).not.toBeInTheDocument();
    }
  }
  return making;
}

test.each(latePayments)(
  "closed $end, money there $arrival, then $wish: nobody pays twice or loses a ticket, and all learn how it ended",
  async ({ end, arrival, wish }) => {
    const { order } = await startOrderToPay();
    void appNavigator.open(PASSENGERS, {});
    await arrivedAt("/home", PASSENGERS);
    const ended = payForOrder(order, { route: PASSENGERS });
    await arrivedAt("/home", PASSENGERS, "/webview");
    touchPaymentPage();
    if (arrival === "before that") await payOutside(order);
    await closings[end]();
    await ended;
    await desk.clearAnswers();
    if (arrival === "before they do anything") await payOutside(order);

    const hasRead = arrival === "before that" && !end.endsWith("lost");
    const isMade = wish === "nothing more" || (await bookAgain(wish, order, arrival));
    expect(isMade).toBe(wish !== "the same again" || arrival === "never" || hasRead);
    if (arrival === "while they are asked" && wish !== "the same again") await payOutside(order);
    // The app asks by itself.
    await settleLaterBy(60);

    const news = () =>
      [document.body.textContent, ...appNavigator.stack.pages.map(({ name }) => name)].join();
    const known = /booking_confirmation_page|Your payment (for the other trip )?went through/;
    if (arrival !== "never") {
      await expect.poll(news).toMatch(known);
      expect(orderPayments.stateOf(order)).toBe("confirmed");
    } else expect(news()).not.toMatch(known);
    // What is paid stays. What isn't holds no seats beside the next order, and isn't forgotten before.
    const isReplaced = arrival === "never" && wish === "the same again";
    expect(await touchesOf(order)).toHaveLength(isReplaced ? 1 : 0);
    if (arrival === "never" && !isReplaced) expect(orderPayments.stateOf(order)).toBe("awaited");
    expect(page.getByText("We don't know yet").elements()).toEqual([]);
  },
);

test("on a phone too full to note a payment, people read so once before they pay, and can free up some room first", async () => {
  vi.spyOn(window, "reportError").mockImplementation(() => {});
  const booking = await startBookingToPay();
  fillPhone();
  await makeOrder(booking);
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  const pay = () => payForOrder(booking.createdOrder, { route: PASSENGERS });
  const notNow = pay();
  const notice = page.getByRole("dialog").filter({ hasText: fullPhoneTexts.en_GB.payment_unnoted });
  await notice.getByRole("button", { name: "Close" }).click();
  expect(await notNow).toEqual({ ending: "elsewhere" });
  // Nothing was paid, so nothing is awaited.
  expect(await orderPayments.inTheWayOf(booking)).toEqual([]);
  void pay();
  await notice.getByRole("button", { name: "Continue" }).click();
  for (const answer of [{ status: false, mopId: null, error: null, errorCode: null }, undefined]) {
    await arrivedAt("/home", PASSENGERS, "/webview");
    if (!answer) break;
    appNavigator.close(answer);
    await arrivedAt("/home", PASSENGERS);
    void pay();
  }
});
