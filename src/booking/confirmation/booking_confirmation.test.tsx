import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { currentBookingState } from "#/booking/engine/current_booking";
import { OrderPayments } from "#/booking/engine/order_payments";
import type { CreatedOrder } from "#/booking/model/order";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { settleOrders } from "#/booking/payment/open_orders/settle_orders";
import { holdOrder, payOutside, touchPaymentPage } from "#/booking/payment/testing";
import { startOrderWithSeats } from "#/booking/seatmap/seats_example";
import { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { appNavigator } from "#/toolkit/navigator";
import { appScope } from "#/toolkit/scope";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { readTrips, updateTrips } from "#/trips/store/trips_store";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { hostedPage } from "#/web/view/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { trackedEvents } from "#standin/analytics/event_log_client";
import cartTexts from "#standin/booking/texts/cart.en_GB.json";
import confirmationTexts from "#standin/booking/texts/confirmation.en_GB.json";
import generalTexts from "#standin/booking/texts/general.en_GB.json";
import paymentTexts from "#standin/booking/texts/payment.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The pages are loaded here, so that they take no time of the first test that opens them.
import "#/web/view/web_view_page";
import "./booking_confirmation_page";
import { bookingConfirmationRoutes } from "./booking_confirmation_routes";
import { payAtOnce } from "./paid_booking_example";

const CONFIRMATION = "/booking_confirmation_page";

const texts = { ...generalTexts, ...sessionTexts, ...cartTexts, ...paymentTexts, ...confirmationTexts };

beforeAll(() => analyticsStep.run());
beforeEach(async () => {
  setTranslations("app", { en_GB: texts });
  await startAt("/home", [
    ...emptyPages("/home", "/manage_booking"),
    ...bookingConfirmationRoutes,
    ...webViewRoutes,
  ]);
});

async function open(paymentStatusData: PaymentResult): Promise<void> {
  void appNavigator.open(CONFIRMATION, { paymentStatusData });
  await arrivedAt("/home", CONFIRMATION);
}

const text = (words: string | RegExp) => page.getByText(words).first();
const reference = () => currentBookingState().createdOrder?.orderId ?? "";

/** How many purchases and completed bookings the airline has heard of. */
async function reported(): Promise<[purchases: number, completions: number]> {
  const events = (await trackedEvents()).map((event) => JSON.stringify(event));
  return [
    events.filter((event) => event.includes('"commerce.purchases"')).length,
    events.filter((event) => /"p\\?":\\?"4/.test(event)).length,
  ];
}

test("people who have paid read all of their booking, and find it among their trips", async () => {
  await updateTrips((trips) => trips.set("OLDONE", {}));
  await startOrderWithSeats();
  const total = formatTripAmount(tripCost(currentBookingState()));
  await open(await payAtOnce());
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  await expect.element(text("Quick links")).toBeVisible();
  const shown = document.body.textContent ?? "";
  for (const words of [reference(), total, "Ada Marsh", "Dan Marsh", "ZQ10", "ZQ11"])
    expect(shown).toContain(words);
  const tickets = shown.match(/(?<=E-ticket number )700\d{10}/g) ?? [];
  expect(tickets).toHaveLength(4);
  // The trip of the test before may arrive late.
  const trips = async () => [...(await readTrips()).keys()];
  await expect.poll(trips).toEqual(expect.arrayContaining(["OLDONE", reference()]));
  expect((await readTrips()).get(reference())?.status).toBe("CONFIRMED");
  await expect.poll(reported).toEqual([1, 1]);
  const events = JSON.stringify(await trackedEvents());
  for (const secret of ["Marsh", "X4242", ...tickets]) expect(events).not.toContain(secret);
});

test.each(["Delayed", "Stuck", "Unanswered"])(
  "with the last name %s the first confirmation fails, and another try brings the tickets",
  async (lastName) => {
    await startOrderWithSeats(undefined, lastName);
    await open(await payAtOnce());
    await expect.element(text("Your booking isn't confirmed yet")).toBeVisible();
    await expect.element(text(`Ada ${lastName}`)).toBeVisible();
    await expect.element(text(formatTripAmount(tripCost(currentBookingState())))).toBeVisible();
    expect(await reported()).toEqual([0, 0]);
    await button("Try again").click();
    await expect.element(text("Your booking is confirmed")).toBeVisible();
    await expect.element(text(/E-ticket number 700/)).toBeVisible();
    await expect.poll(reported).toEqual([1, 1]);
    await arrivedAt("/home", CONFIRMATION);
  },
);

test("people read that their payment has arrived also when the engine takes too long to confirm it", async () => {
  await startOrderWithSeats();
  await desk.arrange({ path: "*/confirmation", status: 504 });
  await open(await payAtOnce());
  await expect.element(text(/^We have your payment/)).toBeVisible();
});

test("with the network cut right after the payment, one tap brings all that is missing once it is back", async () => {
  await startOrderWithSeats();
  const payment = await payAtOnce();
  await desk.switch({ offline: true });
  await open(payment);
  await expect.element(text(/We have your payment, but lost the connection/)).toBeVisible();
  await desk.switch({ offline: false });
  await button("Try again").click();
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  await expect.element(button("Share itinerary")).toBeVisible();
  await expect.poll(async () => (await readTrips()).has(reference())).toBe(true);
  await expect.poll(reported).toEqual([1, 1]);
});

test.each([
  ["Wordless", /taking longer than usual.*you don't need to do anything/, 0],
  ["Unticketed", /taking longer than usual.*you don't need to do anything/, 1],
  // The confirmation succeeds with an empty answer.
  ["Marsh", /taking longer than usual.*you don't need to do anything/, 0],
] as const)("%s has paid, though there are no tickets yet", async (lastName, words, reports) => {
  await startOrderWithSeats(undefined, lastName);
  if (lastName === "Marsh") await desk.arrange({ path: "*/confirmation", method: "POST", body: "" });
  await open(await payAtOnce());
  await expect.element(text(words)).toBeVisible();
  await expect.element(button(/Try again|Confirm and pay/)).not.toBeInTheDocument();
  await expect.poll(reported).toEqual([reports, reports]);
});

test("a confirmation that people can't have read yet is told by the next run of the app", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce());
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  const unread = async () => (await new OrderPayments().readAll()).map(({ orderId }) => orderId);
  expect(await unread()).toEqual([reference()]);
  await expect.poll(unread).toEqual([]);
  await expect.poll(reported).toEqual([1, 1]);
});

test("when all else fails, the booking is confirmed", async () => {
  await startOrderWithSeats();
  const payment = await payAtOnce();
  for (const path of ["/config/*", "/api/rest/mobileservices/*", "/content/*"])
    await desk.arrange({ path, status: 500 });
  await open(payment);
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  await expect.element(button("Share itinerary")).not.toBeInTheDocument();
  await expect.poll(reported).toEqual([1, 1]);
});

async function payRestBy(way: string, { mayHavePaid = false } = {}): Promise<void> {
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  if (mayHavePaid) await page.getByRole("dialog").getByRole("button", { name: "Continue" }).click();
  await arrivedAt("/home", CONFIRMATION, "/webview");
  await (await hostedPage()).getByRole("button", { name: way, exact: true }).click();
}

test("the rest of a booking on hold is paid once, whatever came before", async () => {
  await page.viewport(360, 640);
  await startOrderWithSeats();
  const rest = formatTripAmount(tripCost(currentBookingState()));
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await expect.element(text(`The remaining ${rest} is due by`)).toBeInViewport();
  const refusals = [
    ["The card is refused for good", /Your payment didn't go through/],
    ["The time is over", /We can't tell whether you've paid/],
  ] as const;
  for (const [way, words] of refusals) {
    await payRestBy(way);
    await arrivedAt("/home", CONFIRMATION);
    await expect.element(text(words)).toBeInViewport();
  }
  // The bank may be at work, whatever its page says in the end.
  await payRestBy("Cancel", { mayHavePaid: true });
  await arrivedAt("/home", CONFIRMATION);
  await expect.element(text("Your booking is on hold")).toBeInTheDocument();
  await payRestBy("Pay without a transaction id");
  await expect.element(text("Your booking is confirmed")).toBeInTheDocument();
  await expect.element(text(`${rest} was charged`)).toBeInTheDocument();
  await expect.element(button(/Confirm and pay/)).not.toBeInTheDocument();
  await expect.poll(reported).toEqual([2, 2]);
  await expect.poll(async () => (await readTrips()).get(reference())?.status).toBe("CONFIRMED");
});

test("once the rest is paid, people read that the total is without the fee for their hold", async () => {
  await startOrderWithSeats();
  await holdOrder(currentBookingState());
  const fee = formatTripAmount(tripCost(currentBookingState()), tripCost(currentBookingState())?.toPayNow);
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  const withoutFee = text(`Without the ${fee} that you paid`);
  await expect.element(withoutFee).not.toBeInTheDocument();
  await payRestBy("Pay");
  await expect.element(withoutFee).toBeInTheDocument();
  await expect.poll(reported).toEqual([2, 2]);
});

test("no sentence ends before the end of a hold that nobody has told", async () => {
  await startOrderWithSeats();
  await open({ ...(await payAtOnce("Pay only to hold the booking")), tttExpiryDateTime: "" });
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await expect.element(text("Total price")).toBeInTheDocument();
  expect(document.body.textContent).not.toMatch(/due by|paid by|price until/);
  // The next test would count the reports of this one.
  await expect.poll(reported).toEqual([1, 1]);
});

test("whoever goes on to pay the rest at once, on a busy phone, can try again after a refused card", async () => {
  await startOrderWithSeats();
  const later: IdleRequestCallback[] = [];
  const idle = vi.spyOn(window, "requestIdleCallback").mockImplementation((work) => later.push(work));
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  await arrivedAt("/home", CONFIRMATION, "/webview");
  idle.mockRestore();
  for (const work of later) requestIdleCallback(work);
  await (await hostedPage()).getByRole("button", { name: "The card is refused for good" }).click();
  await expect.element(text(/Your payment didn't go through/)).toBeInTheDocument();
  await payRestBy("Pay");
  await expect.element(text("Your booking is confirmed")).toBeInTheDocument();
  await expect.poll(reported).toEqual([2, 2]);
});

test("the rest of a booking on hold that arrives late is confirmed by itself", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce("Pay only to hold the booking"));
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  await arrivedAt("/home", CONFIRMATION, "/webview");
  touchPaymentPage();
  appNavigator.back();
  await arrivedAt("/home", CONFIRMATION);
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await payAtOnce();
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  await expect.element(button(/Confirm and pay/)).not.toBeInTheDocument();
  await expect.poll(reported).toEqual([2, 2]);
});

test("a hold that couldn't be confirmed is reported with the payment of the rest", async () => {
  await startOrderWithSeats(undefined, "Delayed");
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking isn't confirmed yet")).toBeVisible();
  await payRestBy("Pay");
  await expect.element(button(/Confirm and pay/)).not.toBeInTheDocument();
  // The app goes on asking by itself, so there may be nothing to try again any more.
  await settleOrders();
  await expect.element(text("Your booking is confirmed")).toBeInTheDocument();
  await expect.poll(reported).toEqual([2, 2]);
});

test("the rest is still to be paid where the fee is confirmed only after a refused card for it", async () => {
  await startOrderWithSeats(undefined, "Delayed");
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking isn't confirmed yet")).toBeVisible();
  await payRestBy("The card is refused for good");
  await arrivedAt("/home", CONFIRMATION);
  await button("Try again").click();
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await expect.poll(async () => (await readTrips()).get(reference())?.status).toBe("ONHOLD");
  await payRestBy("Pay");
  await expect.element(button("Try again")).toBeVisible();
  // The app asks by itself, too.
  await settleOrders();
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  await expect.poll(reported).toEqual([2, 2]);
});

test.each([
  ["Marsh", "Your booking is confirmed"],
  // The tickets of this booking aren't issued yet.
  ["Unticketed", /taking longer than usual/],
])("the rest isn't paid again when its payment page closes without a word: %s", async (lastName, words) => {
  await startOrderWithSeats(undefined, lastName);
  await open(await payAtOnce("Pay only to hold the booking"));
  await payRestBy("Pay, and tell the app nothing");
  const payments = async () => (await desk.log()).filter(({ path }) => path.endsWith("/paid"));
  await expect.poll(payments).toHaveLength(2);
  appNavigator.back();
  await expect.element(text(words)).toBeInTheDocument();
  await expect.element(text(/^You paid USD .* with your payment method/)).toBeInTheDocument();
  await expect.element(button(/Confirm and pay/)).not.toBeInTheDocument();
  await expect.poll(reported).toEqual([2, 2]);
});

test("back does nothing, and from the home page nothing leads into the booking again", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce());
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home", CONFIRMATION);
  await button(/^close/).click();
  await arrivedAt("/home");
});

test("a rest that has been paid against the word of the payment page isn't asked for again", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce("Pay only to hold the booking"));
  await payRestBy("Pay, and tell the app nothing");
  await expect
    .poll(async () => (await desk.log()).filter(({ path }) => path.endsWith("/paid")).length)
    .toBe(2);
  await (await hostedPage()).getByRole("button", { name: "Cancel", exact: true }).click();
  await arrivedAt("/home", CONFIRMATION);
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  await expect.element(text("Your booking is confirmed")).toBeInTheDocument();
  await arrivedAt("/home", CONFIRMATION);
  await expect.poll(reported).toEqual([2, 2]);
});

test("nobody is asked to pay the rest once their hold is over", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  // What follows the payment would go on in the next test.
  await expect.poll(reported).toEqual([1, 1]);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 73 * 3_600_000 });
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.element(text("The time to pay the rest is over")).toBeVisible();
  await expect.element(button("Confirm and pay")).not.toBeInTheDocument();
});

test("whoever goes to change the booking in the web doesn't come back to a page that may not hold any more", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce("Pay only to hold the booking"));
  appScope.provide(MainNavigationCtrl, () => new MainNavigationCtrl(appScope));
  await button("Manage my booking").click();
  await arrivedAt("/home", "/manage_booking");
  expect(navigationInFront()?.currentRoute).toBe("/my_trips");
  await expect.poll(reported).toEqual([1, 1]);
});

test("a rest that people have paid in the web isn't asked for again", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await payAtOnce();
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  await expect.element(text("Your booking is confirmed")).toBeVisible();
  await arrivedAt("/home", CONFIRMATION);
  await expect.poll(reported).toEqual([2, 2]);
});

test("a rest that was paid in the web, of which the engine knows nothing, leads to the booking", async () => {
  await startOrderWithSeats();
  await open(await payAtOnce("Pay only to hold the booking"));
  appScope.provide(MainNavigationCtrl, () => new MainNavigationCtrl(appScope));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await payOutside(currentBookingState().createdOrder ?? {});
  await desk.arrange({ path: "*/confirmation", status: 400, body: { errors: [{ code: "700160" }] } });
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  await arrivedAt("/home", "/manage_booking");
});

test("the news of the rest reaches people who had read of the fee, and have left the page since", async () => {
  await startOrderWithSeats();
  const order = currentBookingState().createdOrder as CreatedOrder;
  await open(await payAtOnce("Pay only to hold the booking"));
  await expect.element(text("Your booking is on hold")).toBeVisible();
  await page.getByRole("button", { name: "Confirm and pay" }).last().click();
  await arrivedAt("/home", CONFIRMATION, "/webview");
  touchPaymentPage();
  appNavigator.back();
  await arrivedAt("/home", CONFIRMATION);
  void appNavigator.replaceAll("/home", {});
  await arrivedAt("/home");
  await payOutside(order);
  await settleOrders();
  await expect.element(text("Your payment went through")).toBeVisible();
});
