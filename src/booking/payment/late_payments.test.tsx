import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { orderPayments } from "#/booking/engine/order_payments";
import type { CreatedOrder } from "#/booking/model/order";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { loadLocalSettings } from "#/core/store/local_settings";
import { appNavigator } from "#/toolkit/navigator";
import { RootOverlay } from "#/toolkit/root_overlay";
import { StackView } from "#/toolkit/stack_view";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { makeOrder } from "./make_order";
import { payForOrder } from "./pay_for_order";
import { settleOrders } from "./settle_orders";
import { forgetPayments, payOutside, startBookingToPay, touchesOf } from "./testing";

const PASSENGERS = "/booking_passengers_info";
const CONFIRMATION = "/booking_confirmation_page";

beforeEach(async () => {
  await loadLocalSettings();
  await desk.reset();
  await forgetPayments();
  const app = (
    <>
      <StackView />
      <RootOverlay />
    </>
  );
  await startAt("/home", emptyPages("/home", PASSENGERS, "/webview", CONFIRMATION), app);
});
afterEach(() => void vi.useRealTimers());

const laterBy = (seconds: number) => vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + seconds * 1000 });

/** The payment page closes without its last word, and the airline is asked for the first time. */
const closings: Readonly<Record<string, () => Promise<unknown>>> = {
  "by hand": async () => appNavigator.back(),
  "by the app's end": async () => {
    orderPayments.forgetBookings({ but: undefined });
    void appNavigator.replaceAll("/home");
    await arrivedAt("/home");
    await settleOrders();
  },
  "with the answer lost": async () => {
    for (const path of ["*/confirmation", "/api/*/trips/*"]) await desk.arrange({ path, noAnswer: "lost" });
    appNavigator.back();
  },
};

/** In seconds after the first question. */
const arrivals = { before: -1, "5 s after": 5, "a minute after": 60, never: undefined };

const steps = ["the same again", "something else", "nothing"];

const cases = Object.keys(closings).flatMap((closing) =>
  Object.keys(arrivals).flatMap((arrival) => steps.map((next) => [closing, arrival, next] as const)),
);

test.each(cases)(
  "payment page closed %s, money there %s the first question, then %s: nobody pays twice or loses a ticket, and all learn how it ended",
  async (closing, arrival, next) => {
    const seconds = arrivals[arrival as keyof typeof arrivals];
    const booking = await startBookingToPay();
    await makeOrder(booking);
    const order = booking.createdOrder as CreatedOrder;
    void appNavigator.open(PASSENGERS, {});
    await arrivedAt("/home", PASSENGERS);
    const ended = payForOrder(order, { route: PASSENGERS });
    await arrivedAt("/home", PASSENGERS, "/webview");
    if (seconds === -1) await payOutside(order);
    await closings[closing]?.();
    await ended;
    await desk.clearAnswers();
    // Nobody looks at the clock: later, the app asks by itself, or people go on first.
    laterBy(seconds ?? 120);
    if (seconds && seconds > 0) await payOutside(order);

    if (next === "nothing") await settleOrders();
    else {
      const trip = next === "something else" ? trialTrips["Business class"] : undefined;
      const another = await startBookingToPay("Marsh", { trip });
      const making = makeOrder(another).then(
        () => true,
        () => false,
      );
      // They read that their money may still be on its way.
      if (next === "the same again" && seconds === undefined)
        await page.getByRole("dialog").getByRole("button", { name: "Continue" }).click();
      const made = await making;
      const haveRead = seconds === -1 && closing !== "with the answer lost";
      const mustStop = next === "the same again" && seconds !== undefined && !haveRead;
      expect(made).toBe(!mustStop);
    }

    const hasArrived = seconds !== undefined;
    const news = () =>
      [document.body.textContent, ...appNavigator.stack.pages.map(({ name }) => name)].join();
    const known = /booking_confirmation_page|Your payment (for the other trip )?went through/;
    if (hasArrived) await expect.poll(news).toMatch(known);
    else expect(news()).not.toMatch(known);
    // Whoever has paid keeps the ticket, and it is issued. Whoever hasn't, holds no seats twice.
    if (hasArrived) await expect.poll(() => orderPayments.stateOf(order)).toBe("confirmed");
    const isReplaced = !hasArrived && next === "the same again";
    expect(await touchesOf(order)).toHaveLength(isReplaced ? 1 : 0);
    if (!hasArrived && !isReplaced) expect(orderPayments.stateOf(order)).toBe("awaited");
    expect(page.getByText("We don't know yet").elements()).toEqual([]);
  },
);
