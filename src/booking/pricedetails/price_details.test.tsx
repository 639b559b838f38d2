import { beforeAll, beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingCart, updateBookingCartAirBounds } from "#/booking/engine/cart_calls";
import { startBookingWithCart, type TrialTrip } from "#/booking/entry/booking_example";
import { cartBounds } from "#/booking/model/order_facts";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import bundleTexts from "#standin/booking/texts/bundles.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./booking_trip_summary_side_sheet_page";
import { startBookingWithExtras } from "./extras_example";
import { priceDetailsRoutes } from "./price_details_routes";
import { SIDE_SHEET } from "./sheet_content";

const [BAGGAGE, CONDITIONS] = [1, 2];

beforeAll(async () => {
  setTranslations("app", { en_GB: bundleTexts });
  await analyticsStep.run();
});
beforeEach(() => startAt("/home", [...emptyPages("/home"), ...priceDetailsRoutes]));

async function open(initialTabViewIndex?: number): Promise<void> {
  appNavigator.closeUntil("/home");
  await arrivedAt("/home");
  void appNavigator.open(SIDE_SHEET, { initialTabViewIndex });
  await arrivedAt("/home", SIDE_SHEET);
}

const retry = (tabName: string) => page.getByRole("tabpanel", { name: tabName }).getByRole("button");
const tab = (name: string) => page.getByRole("tab", { name });
const text = (words: string | RegExp) => page.getByText(words).first();

const totalOf = (booking: BookingStateDataProvider) => formatTripAmount(tripCost(booking));

test.each([
  ["dollars", "USD", ["ZQ10", "ZQ11"]],
  ["yen", "JPY", ["ZQ6187", "ZQ6186"]],
  ["dinars", "KWD", ["ZQ683", "ZQ682"]],
] as const)(
  "in %s, the total is that of the page below, before and after the order exists",
  async (_, code, flights) => {
    const trip: TrialTrip = {
      travelers: ["ADT", "ADT", "CHD", "INF"],
      destination: "LHR",
      offers: (out, back) => [`${flights[0]}-${out}*ECOFLEX`, `${flights[1]}-${back}*ECOFLEX`],
    };
    const before = await startBookingWithCart(undefined, trip);
    await open();
    expect(totalOf(before)).toMatch(new RegExp(`^${code} `));
    await expect.element(text(totalOf(before))).toBeVisible();
    await expect.element(button(/2 adults/)).toBeVisible();
    await expect.element(button(/Extra services/)).not.toBeInTheDocument();

    const booking = await startBookingWithExtras(trip);
    const booked = totalOf(booking);
    expect(booked).not.toBe(totalOf(before));
    const rate = { rate: 2, currencyCode: "EUR", currencyName: "Euro", decimalPlaces: 2 };
    booking.chosenPaymentCurrency = rate;
    await open();
    await expect.element(text(totalOf(booking))).toBeVisible();
    await expect.element(text(booked)).toBeVisible();
    await button(/Extra services/).click();
    await expect.element(text("Premier cover")).toBeVisible();
  },
);

test("a tax that the airline has no name for is told by its code", async () => {
  const booking = await startBookingWithCart();
  booking.cart = JSON.parse(JSON.stringify(booking.cart).replaceAll('"XT"', '"GB"'));
  await open();
  await button(/2 adults/).click();
  await expect.element(page.getByText("GB", { exact: true })).toBeVisible();
});

test("after people have chosen another fare, all tabs tell of that one, and what was read once needs no network", async () => {
  const booking = await startBookingWithExtras();
  await open(BAGGAGE);
  await expect.element(text("1 piece")).toBeVisible();
  const ids = cartBounds(booking.cart?.data).map(({ airBoundId = "" }) => airBoundId);
  const service = getBookingApiService(() => booking);
  const { cartId = "" } = booking;
  await updateBookingCartAirBounds(
    service,
    cartId,
    ids.map((id) => id.replace("FLEX", "LIGHT")),
  );
  booking.cart = await fetchBookingCart(service, cartId);
  await open();
  await expect.element(text(totalOf(booking))).toBeVisible();
  await expect.element(button(/Extra services/)).not.toBeInTheDocument();
  await tab("Baggage").click();
  await expect.element(text("No checked baggage")).toBeVisible();
  await tab("Conditions").click();
  await expect.element(text("Economy Light")).toBeVisible();
  await button("Refund").click();
  await expect.element(text("Not possible")).toBeVisible();

  await desk.switch({ offline: true });
  await open(CONDITIONS);
  await expect.element(text("Economy Light")).toBeVisible();
  await tab("Baggage").click();
  await expect.element(text("No checked baggage")).toBeVisible();
});

test("each tab fails and is repeated by itself, and what the booking lacks is fetched once for all", async () => {
  const booking = await startBookingWithExtras();
  const cost = totalOf(booking);
  booking.orderDetails = undefined;
  await desk.clearLog();
  await desk.arrange({ path: "*/fare-conditions", body: {}, once: true });
  await open(CONDITIONS);
  await expect.element(page.getByRole("alert")).toHaveTextContent("This couldn't be loaded");
  await tab("Price details").click();
  await expect.element(text(cost)).toBeVisible();
  await desk.switch({ offline: true });
  await tab("Baggage").click();
  await expect.element(retry("Baggage")).toHaveTextContent("Try again");
  await desk.switch({ offline: false });
  await retry("Baggage").click();
  await expect.element(text("1 piece")).toBeVisible();
  await tab("Conditions").click();
  await retry("Conditions").click();
  await expect.element(text("Economy Flex")).toBeVisible();
  const calls = (await desk.log()).map(({ path }) => path.replace(/.*\//, ""));
  expect(calls.filter((name) => name === booking.createdOrder?.orderId)).toHaveLength(1);
});

test("an answer without any allowance isn't kept: nobody reads that they may take nothing", async () => {
  await startBookingWithExtras();
  await desk.arrange({ path: "*/baggage-policies", body: { data: {} }, once: true });
  await open(BAGGAGE);
  await retry("Baggage").click();
  await expect.element(text("1 piece")).toBeVisible();
});

test("the airline learns which tabs people go to, but not where they begin", async () => {
  await startBookingWithCart();
  /** The last taps that the airline has heard of, the newest first. What earlier tests did may still arrive. */
  const lastTaps = async (count: number) =>
    (await trackedEvents()).flatMap(({ element }) => element || []).slice(0, count);
  await open();
  await tab("Baggage").click();
  await expect.poll(() => lastTaps(1)).toEqual(["Baggage Policy tab"]);
  await open(CONDITIONS);
  await expect.element(tab("Conditions")).toHaveAttribute("aria-selected", "true");
  await tab("Price details").click();
  await expect.poll(() => lastTaps(2)).toEqual(["Price Details tab", "Baggage Policy tab"]);
});

test("the rules shown are those of the group chosen last, whichever come first", async () => {
  await startBookingWithCart();
  await open(CONDITIONS);
  await button("All rules in full").click();
  const release = await desk.hold({ path: "*/raw-fare-conditions", once: true });
  await button("Penalties / Surcharges").click();
  await button("Sales restrictions").click();
  const headings = () =>
    page
      .getByRole("heading", { level: 2 })
      .elements()
      .map(({ textContent }) => textContent);
  await expect.poll(headings).toEqual(["Sales restrictions"]);
  await release();
  await expect.poll(async () => (await desk.log()).filter(({ status }) => status === null)).toEqual([]);
  expect(headings()).toEqual(["Sales restrictions"]);
  await desk.switch({ offline: true });
  await button("Penalties / Surcharges").click();
  await expect.poll(headings).toEqual(["Penalties", "Surcharges"]);
  await expect.element(text(/Each direction is changed by itself/)).toBeVisible();
});

test("with large type on a small phone, everything is reached by keys", async () => {
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await startBookingWithExtras();
  await open();
  const extras = button(/Extra services/);
  await expect.element(extras).toBeVisible();
  (extras.element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(extras).toHaveAttribute("aria-expanded", "true");
  await expect.poll(layoutFaults).toEqual([]);
  (tab("Price details").element() as HTMLElement).focus();
  for (const shown of ["1 piece", "Economy Flex"]) {
    await userEvent.keyboard("{ArrowRight}{Enter}");
    await expect.element(text(shown)).toBeVisible();
    await expect.poll(layoutFaults).toEqual([]);
  }
  (button("close Trip details").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await arrivedAt("/home");
});
