import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import { chooseTrialHold, MARKET_TRIPS, startCompleteCart } from "#/booking/cart/cart_example";
import { payAtOnce } from "#/booking/confirmation/paid_booking_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import type { BookingOrder } from "#/booking/model/order";
import { serviceCode } from "#/booking/model/service_codes";
import { alignInsurance } from "#/booking/payment/align_insurance";
import { alignTimeToThink } from "#/booking/payment/align_time_to_think";
import { makeOrder } from "#/booking/payment/make_order";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { hostedPage } from "#/web/view/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import cartTexts from "#standin/booking/texts/cart.en_GB.json";
import confirmationTexts from "#standin/booking/texts/confirmation.en_GB.json";
import entryTexts from "#standin/booking/texts/entry.en_GB.json";
import extrasTexts from "#standin/booking/texts/extras.en_GB.booking.json";
import generalTexts from "#standin/booking/texts/general.en_GB.json";
import insuranceTexts from "#standin/booking/texts/insurance.en_GB.json";
import mealTexts from "#standin/booking/texts/meals.en_GB.json";
import passengerTexts from "#standin/booking/texts/passengers.en_GB.json";
import paymentTexts from "#standin/booking/texts/payment.en_GB.json";
import serviceTexts from "#standin/booking/texts/services.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
import ownTexts from "#standin/booking/texts/trip_summary.en_GB.booking.json";
import checkInTexts from "#standin/checkin/confirmation/confirmation.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The pages are loaded here, so that they take no time of the first test that opens them.
import "#/web/view/web_view_page";
import "./booking_trip_summary_page";
import { tripSummaryRoutes } from "./trip_summary_routes";
import { TRIP_SUMMARY } from "./trip_summary_tracking";

const PASSENGERS = "/booking_passengers_info";
const EXTRAS = "/booking_extra_services_landing_page";
const CONFIRMATION = "/booking_confirmation_page";

const around = ["/home", PASSENGERS, EXTRAS, "/booking_flight_fare_selection", "/pdf_viewer", CONFIRMATION];

beforeAll(async () => {
  const pages = [
    cartTexts,
    checkInTexts,
    confirmationTexts,
    generalTexts,
    passengerTexts,
    sessionTexts,
    serviceTexts,
  ];
  const texts = [entryTexts, insuranceTexts, mealTexts, paymentTexts, extrasTexts, ownTexts, ...pages];
  setTranslations("app", { en_GB: Object.assign({}, ...texts) });
});

let booking: BookingStateDataProvider;

async function startOrder(
  cart: Parameters<typeof startCompleteCart>[0] = { trip: MARKET_TRIPS.London },
  { isOnHold = false } = {},
): Promise<void> {
  booking = await startCompleteCart(cart);
  await makeOrder(booking);
  if (!isOnHold) return;
  await chooseTrialHold(booking);
  await alignTimeToThink(booking);
}

async function openSummary(below: typeof PASSENGERS | typeof EXTRAS = EXTRAS): Promise<void> {
  await startAt("/home", [...tripSummaryRoutes, ...webViewRoutes, ...emptyPages(...around)]);
  await desk.clearLog();
  void appNavigator.open(below, {} as never);
  void appNavigator.open(TRIP_SUMMARY, {});
  await arrivedAt("/home", below, TRIP_SUMMARY);
  await expect.element(goOn).toBeVisible();
}

const goOn = button("Continue");
/**
 * The dialogs that ask people something. Back from a payment page, the airline is asked about it, under a loading layer without
 * words.
 */
const dialog = page.getByRole("dialog").filter({ hasText: /\S/ });
const alert = page.getByRole("alert");
const option = (name: string) => page.getByRole("radio", { name });
const declaration = page.getByRole("checkbox");
const currency = button(/^Currency/);

/** The amount beside the button, as the payment page writes it: "GBP 1,613.00". */
const toPay = () => {
  const amounts = document.querySelectorAll("[class*=bar] [class*=amount]");
  return [...amounts].at(-1)?.textContent ?? "";
};

const answer = async (title: string, name: string) => {
  await expect.element(dialog).toHaveTextContent(title);
  await dialog.getByRole("button", { name, exact: true }).click();
};
const confirmUpdate = () => answer("Your trip has been updated", "OK");

async function chooseCurrency(name: string): Promise<void> {
  await currency.click();
  await dialog.getByRole("button", { name }).click();
}

async function insure(name: string): Promise<void> {
  await option(name).click();
  await expect.element(option(name)).toBeChecked();
  await declaration.click();
}

/** Goes on to the payment page, which asks for exactly what stands here, and comes back. */
async function pay(): Promise<void> {
  const amount = toPay();
  await goOn.click();
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY, "/webview");
  expect(appNavigator.stack.pages.at(-1)?.args).toMatchObject({ title: "Payment" });
  // The step fails when the text isn't there.
  await (await hostedPage()).getByText(`${amount} for your order`).hover();
  appNavigator.back();
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY);
}

const order = async (): Promise<BookingOrder | undefined> =>
  (
    await fetchBookingOrder(
      getBookingApiService(() => booking),
      booking.createdOrder ?? {},
    )
  ).data;

const insuredBy = async () => (await order())?.insurances?.map(({ productCode }) => productCode);

test("people pay exactly what stood here, with an insurance and in another currency", async () => {
  await startOrder();
  await openSummary();
  const plain = toPay();
  expect(plain).toMatch(/^GBP [\d,]+\.00$/);
  await expect.element(option("No, thank you")).toBeChecked();
  await option("Premier cover").click();
  await expect.element(goOn).toBeDisabled();
  await declaration.click();
  const insured = toPay();
  expect(insured).not.toBe(plain);
  await pay();
  expect(await insuredBy()).toEqual(["premier"]);
  // The insurance is chosen as before, and accepted.
  await expect.element(option("Premier cover")).toBeChecked();
  expect(toPay()).toBe(insured);

  await option("No, thank you").click();
  expect(toPay()).toBe(plain);
  await chooseCurrency("JPY - Japanese yen");
  await expect.poll(toPay).toMatch(/^JPY [\d,]+$/);
  await pay();
  expect(await insuredBy()).toEqual([]);
});

test("a currency that is newer than the texts has the name that came with it", async () => {
  await desk.arrange({
    path: "*/mcp-offers",
    body: {
      data: { offers: [{ currencyCode: "CHF", conversionRate: 1.1 }] },
      dictionaries: { currency: { CHF: { name: "Swiss Franc", decimalPlaces: 2 } } },
    },
  });
  await startOrder();
  await openSummary();
  await chooseCurrency("CHF - Swiss Franc");
  await expect.element(currency).toHaveTextContent("CHF - Swiss Franc");
});

test("insurance is paid in the booking's currency, and people are asked before either choice undoes the other", async () => {
  await startOrder();
  await openSummary();
  await chooseCurrency("EUR - Euro");
  await expect.element(currency).toHaveTextContent("EUR - Euro");
  for (const isSure of [false, true]) {
    await option("Basic cover").click();
    await answer("Add travel insurance?", isSure ? "Add" : "Cancel");
    if (!isSure) expect(toPay()).toMatch(/^EUR/);
  }
  await confirmUpdate();
  await expect.element(option("Basic cover")).toBeChecked();
  expect(toPay()).toMatch(/^GBP/);

  for (const isSure of [false, true]) {
    await chooseCurrency("EUR - Euro");
    await answer("Change currency?", isSure ? "Change" : "Cancel");
    if (!isSure) await expect.element(option("Basic cover")).toBeChecked();
  }
  await confirmUpdate();
  await expect.element(option("No, thank you")).toBeChecked();
  await expect.poll(toPay).toMatch(/^EUR/);
});

test("on hold, people pay the fee; an insurance ends the hold, unless that fails", async () => {
  await startOrder(undefined, { isOnHold: true });
  await openSummary();
  const fee = toPay();
  await pay();
  const chooseInsurance = async () => {
    await option("Basic cover").click();
    await answer("Add travel insurance?", "Add");
  };
  await desk.switch({ offline: true });
  await chooseInsurance();
  await expect.element(alert).toBeInViewport();
  await expect.element(option("No, thank you")).toBeChecked();
  expect(toPay()).toBe(fee);
  await desk.switch({ offline: false });
  await pay();

  // The hold goes, but nobody hears of it.
  await desk.arrange({ path: "*/services", method: "DELETE", noAnswer: "broken", once: true });
  await chooseInsurance();
  await expect.element(alert).toBeInViewport();
  expect(toPay()).toBe(fee);
  await chooseInsurance();
  await confirmUpdate();
  await declaration.click();
  await pay();
  expect(toPay()).not.toBe(fee);
  expect((await order())?.services?.map(serviceCode)).not.toContain("TIME");
});

test.each([false, true])(
  "an order that turns out to be paid keeps its insurance or hold (%s)",
  async (isOnHold) => {
    await startOrder(undefined, { isOnHold });
    await openSummary();
    if (!isOnHold) await insure("Basic cover");
    await pay();
    const { createdOrder = {} } = booking;
    await payAtOnce();
    void orderPayments.hear(createdOrder, "touched", { booking });
    await option(isOnHold ? "Basic cover" : "No, thank you").click();
    await (isOnHold ? answer("Add travel insurance?", "Add") : goOn.click());
    await arrivedAt("/home", CONFIRMATION);
    expect(await insuredBy()).toEqual(isOnHold ? [] : ["basic"]);
    expect((await order())?.services?.map(serviceCode).includes("TIME")).toBe(isOnHold);
  },
);

test("as long as nobody knows whether people have paid, the page says so, and each tap asks again", async () => {
  await startOrder();
  await openSummary();
  await payAtOnce();
  void orderPayments.hear(booking.createdOrder ?? {}, "touched", { booking });
  for (const path of ["*/confirmation", "*/confirmation", "/api/*/trips/*"])
    await desk.arrange({ path, status: 503, once: true });
  await goOn.click();
  await expect.element(alert).toHaveTextContent(/^We don't know yet whether your payment went through/);
  await expect.element(alert).toBeInViewport();
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY);
  await goOn.click();
  await arrivedAt("/home", CONFIRMATION);
});

test("an exchange of the insurance that stops halfway ends here, and the next tap finishes it", async () => {
  await startOrder({ trip: MARKET_TRIPS.London, lastName: "Halfway" });
  await openSummary();
  await insure("Basic cover");
  await pay();
  await option("Premier cover").click();
  await goOn.click();
  await expect.element(alert).toBeInViewport();
  await expect.element(alert).toHaveTextContent("Your earlier choice has been removed");
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY);
  expect(await insuredBy()).toEqual([]);
  await pay();
  expect(await insuredBy()).toEqual(["premier"]);
});

test("however often people tap and press back, they see one payment page", async () => {
  await startOrder();
  await openSummary();
  const release = await desk.hold({ path: "/booking/orders/*", method: "GET", once: true });
  const tap = goOn.element() as HTMLElement;
  tap.click();
  tap.click();
  appNavigator.back();
  await release();
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY, "/webview");
});

test("nobody pays unknowingly for flights that have changed", async () => {
  await startOrder({ lastName: "Changed" });
  await openSummary();
  await goOn.click();
  await expect.element(dialog).toHaveTextContent("Your flight times have changed");
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY);
});

test("without any offers, the trip can be read and paid, and people hear of the currencies only", async () => {
  await startOrder();
  for (const path of ["*/insurance-offers", "*/mcp-offers", "*/static/insurance", "*/static/extra-service"])
    await desk.arrange({ path, status: 504 });
  await openSummary();
  await expect.element(alert).toHaveTextContent(paymentTexts.dsp_error_desc_mcp);
  await expect.element(page.getByText("LHR to QVZ")).toBeInTheDocument();
  await expect.element(page.getByRole("radio")).not.toBeInTheDocument();
  await expect.element(currency).not.toBeInTheDocument();
  await pay();
});

/** Goes back and comes to the summary again, while the airline answers otherwise. */
async function comeAgain(insuranceOffers: object): Promise<void> {
  appNavigator.back();
  await arrivedAt("/home", EXTRAS);
  await desk.arrange({ path: "*/insurance-offers", ...insuranceOffers });
  void appNavigator.open(TRIP_SUMMARY, {});
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY);
  await expect.element(goOn).toBeVisible();
}

test.each([
  ["can't be loaded", { status: 503 }],
  ["say nothing", { body: { message: "Later" } }],
  ["can't be read", { body: { data: { items: [{ id: 5 }] } } }],
  ["have no price", { body: { data: { items: [{ id: "INS-premier", productCode: "premier" }] } } }],
])("a chosen insurance stays when its offers %s", async (_, answer) => {
  await startOrder();
  await openSummary();
  await insure("Premier cover");
  const insured = toPay();
  await comeAgain(answer);
  await expect.element(option("Premier cover")).toBeChecked();
  expect(toPay()).toBe(insured);
  await declaration.click();
  await pay();
  expect(await insuredBy()).toEqual(["premier"]);
});

test.each([false, true])(
  "an insurance that isn't offered any more goes before people's eyes, unless the order has it (%s)",
  async (isHeld) => {
    await startOrder();
    await openSummary();
    const plain = toPay();
    await insure("Premier cover");
    const insured = toPay();
    if (isHeld) await alignInsurance(booking);
    await comeAgain({ body: { data: { items: [] } } });
    expect(toPay()).toBe(isHeld ? insured : plain);
    if (isHeld) await expect.element(option("Premier cover")).toBeChecked();
    else await expect.element(alert).toHaveTextContent("Your trip isn't insured");
  },
);

test("without its configuration there is nothing to see, and people can try again", async () => {
  await startOrder();
  await startAt("/home", [...tripSummaryRoutes, ...emptyPages(...around)]);
  await desk.arrange({ path: "/config/booking/pages/trip-summary", status: 504, once: true });
  void appNavigator.open(TRIP_SUMMARY, {});
  await button(/try.again/i).click();
  await expect.element(goOn).toBeVisible();
});

test.each([
  ["Singapore", /SGD [\d,]+\.00/, "Personal accidents", "I live in Singapore"],
  ["Sydney", /AUD [\d,]+\.00/, "Everyone insured is under 75", "I live in Australia"],
  ["Delhi", /INR [\d,]+\.00/, "Lost passport", "I live in India"],
  ["Tokyo", /JPY [\d,]+(?![\d.,])/, "Basic cover", "I have read and agree"],
  ["Kuwait", /KWD [\d,]+\.000/, "Basic cover", "I have read and agree"],
] as const)(
  "from %s, prices and texts of the insurance are those of the market",
  async (city, price, line, terms) => {
    await startOrder({ trip: MARKET_TRIPS[city] });
    await openSummary();
    await expect.element(page.getByRole("radio", { name: price }).first()).toBeInTheDocument();
    await expect.element(page.getByText(line).first()).toBeInTheDocument();
    await insure("Basic cover");
    await expect.element(page.getByText(terms)).toBeInTheDocument();
    expect(document.body.textContent).not.toMatch(/booking_insurance_\w/);
  },
);

test("words and buttons are whole on a small phone with large type", async () => {
  await page.viewport(360, 640);
  await startOrder({ trip: MARKET_TRIPS.Sydney }, { isOnHold: true });
  await openSummary();
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
  await button(/Passengers and contacts/).click();
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY, "/trip_summary_passenger_contact_page");
  await expect.poll(layoutFaults).toEqual([]);
});

test("whoever comes from the passengers can't go back, and reads which meals have gone", async () => {
  await startOrder({ lastName: "Offmenu" });
  await openSummary(PASSENGERS);
  await expect.element(page.getByText(mealTexts.special_dietary_option_unavailable_title)).toBeVisible();
  expect(await button(/^go back/).elements()).toHaveLength(0);
  appNavigator.back();
  await arrivedAt("/home", PASSENGERS, TRIP_SUMMARY);
});

test("everybody stands there as typed, an infant with its adult", async () => {
  await startOrder();
  await openSummary();
  await button(/Passengers and contacts/).click();
  await arrivedAt("/home", EXTRAS, TRIP_SUMMARY, "/trip_summary_passenger_contact_page");
  await expect.element(page.getByText(/^Cleo Marsh.*travelling with Ada Marsh/)).toBeVisible();
  for (const line of ["ada@example.com", "+447700900123", "Bea Marsh", "+447700900456"])
    await expect.element(page.getByText(line)).toBeInTheDocument();
});
