import { beforeAll, beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { installBookingState } from "#/booking/engine/current_booking";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { computePassportValidityDate } from "#/booking/passengers/forms/rules/passport_dates";
import openOrdersStep from "#/booking/payment/open_orders/open_orders_step";
import { addTrialExtras } from "#/booking/pricedetails/extras_example";
import { changeSearch } from "#/booking/shared/change_search";
import { addDays } from "#/core/dates/calendar_days";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import entryTexts from "#standin/booking/texts/entry.en_GB.json";
import paymentTexts from "#standin/booking/texts/payment.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./booking_passengers_page";
import { passengerStepRoutes } from "./passenger_step_routes";
import { PASSENGER_STEP } from "./passenger_step_tracking";

const EXTRAS = "/booking_extra_services_landing_page";
const TRIP_SUMMARY = "/booking_trip_summary_page";
const FARES = "/booking_flight_fare_selection";

const around = ["/home", EXTRAS, TRIP_SUMMARY, "/webview", "/menu", FARES, "/exit_booking_error_page"];

beforeAll(async () => {
  setTranslations("app", { en_GB: { ...entryTexts, ...paymentTexts, ...sessionTexts } });
});
beforeEach(async () => {
  // This page has to deal with the payment itself.
  await desk.switch({ tripSummaryBeforePayment: false });
});

let booking: BookingStateDataProvider;

const FIRST_NAMES = ["Ada", "Ben", "Cleo", "Dan", "Kim"];

/** Opens the passenger step of a booking in which everybody has a name, apart from the last ones. */
async function openStep({ unnamed = 0, lastName = "Marsh" } = {}): Promise<void> {
  booking = await startBookingWithCart();
  const travelers = booking.cart?.data.travelers ?? [];
  for (const [place, { id }] of travelers.slice(0, travelers.length - unnamed).entries())
    await saveTraveller(booking, place, { travellerId: id, firstName: FIRST_NAMES[place], lastName });
  await startAt("/home", [...passengerStepRoutes, ...emptyPages(...around)]);
  await desk.clearLog();
  void appNavigator.open(PASSENGER_STEP, {});
  await arrivedAt("/home", PASSENGER_STEP);
}

const field = (name: string) => page.getByRole("textbox", { name });

async function enterContacts(number = "+447700900123"): Promise<void> {
  await field("Phone number").fill(number);
  await field("E-mail address").fill("ada@example.com");
}

const goBack = async () => {
  appNavigator.back();
  await arrivedAt("/home", PASSENGER_STEP);
};

const readOrder = (order = booking.createdOrder) =>
  fetchBookingOrder(
    getBookingApiService(() => booking),
    order ?? {},
  );

const ordersMade = async () =>
  (await desk.log()).filter(({ method, path }) => method === "POST" && path.endsWith("/orders")).length;

test("until all is there, the way on is closed and says why", async () => {
  await desk.switch({ emergencyContact: "open" });
  await openStep({ unnamed: 1 });
  const onward = button("Go to extras");
  await expect.element(page.getByText("Still missing: Infant 1")).toBeVisible();
  await button(/Infant 1/).click();
  await field("First and middle names").fill("Ida");
  await field("Last name").fill("Marsh");
  await page.getByRole("combobox", { name: "Date of birth" }).click();
  await button("OK").click();
  await button("Save").click();
  await expect.element(page.getByText("Still missing: your contact details")).toBeVisible();
  await expect.element(button(/^Ida Marsh \(with Ada Marsh\)/)).toHaveTextContent("Complete");
  await field("Phone number").first().fill("+447700900123");
  await field("E-mail address").fill("ada@example.com");
  await expect.element(page.getByText("Please complete the emergency contact")).toBeVisible();
  await expect.element(onward).toBeDisabled();
  await button("Clear Emergency Contact").click();
  await onward.click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
});

test("however often people tap and press back, there is one order; another try takes its place", async () => {
  await openStep();
  await enterContacts();
  await page.getByRole("checkbox", { name: "Send me offers" }).click();
  const release = await desk.hold({ path: "/booking/orders", once: true });
  const onward = button("Go to extras").element() as HTMLElement;
  onward.click();
  onward.click();
  await userEvent.keyboard("{Escape}");
  appNavigator.back();
  await release();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  expect(await ordersMade()).toBe(1);
  const { createdOrder: first } = booking;

  await goBack();
  await field("Phone number").fill("7700900124");
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  const { data } = await readOrder();
  expect(data.contacts?.mainContact).toMatchObject({
    phone: { countryPhoneExtension: "44", number: "7700900124" },
    email: { address: "ada@example.com" },
  });
  expect(data.bookingOptions?.newsletterSubscription).toBe(true);
  await expect(readOrder(first)).rejects.toMatchObject({ code: "700120" });
});

test.each([
  ["the contacts", "POST", "*/contacts"],
  ["the order", "POST", "/booking/orders"],
  ["reading the order", "GET", "/booking/orders/*"],
])(
  "when %s can't be sent, people read so, and the next tap finishes with one order",
  async (_, method, path) => {
    await openStep();
    await enterContacts();
    await desk.arrange({ path, method, noAnswer: "broken", once: true });
    await button("Go to extras").click();
    await expect.element(page.getByRole("alert")).toBeInViewport();
    const { createdOrder: first } = booking;
    await button("Go to extras").click();
    await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
    expect((await readOrder()).data.id).toBe(booking.createdOrder?.orderId);
    if (first) await expect(readOrder(first)).rejects.toMatchObject({ code: "700120" });
  },
);

const anybody = "*/travelers/*";
const cart = "/booking/carts/*";

test.each([
  ["the page shows whom the airline has by now", [], "Ida"],
  ["they read so before an order is made, if not sooner", [{ path: cart, method: "GET" }], "Ida"],
  ["those who save again get what they see", [], "Eva"],
] as const)("a passenger saved without an answer, and given up: %s", async (_, alsoLost, booked) => {
  await openStep();
  await enterContacts();
  const passengers = page.getByRole("listitem");
  await button(/^Ada Marsh/)
    .first()
    .click();
  await page.getByRole("combobox", { name: "Title" }).click();
  await button("Ms").click();
  await field("First and middle names").fill("Ida");
  await desk.arrange({ path: anybody, noAnswer: "lost", once: true });
  for (const answer of alsoLost) await desk.arrange({ ...answer, noAnswer: "broken", once: true });
  await button("Save").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We don't know whether this worked");
  if (booked === "Eva") {
    await field("First and middle names").fill("Eva");
    await button("Save").click();
    await expect.element(passengers.first()).toHaveTextContent(/Eva Marsh.*Complete/);
  } else {
    await button("Cancel").click();
    if (alsoLost.length) {
      await expect.element(passengers.first()).toHaveTextContent("Not confirmed");
      await button("Go to extras").click();
    }
    await expect.element(page.getByRole("alert")).toHaveTextContent("Ida Marsh");
    await expect.element(passengers.first()).toHaveTextContent(/Ida Marsh.*Complete/);
  }
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  expect((await readOrder()).data.travelers?.[0]?.name?.firstName).toBe(booked);
});

test.each([
  ["lost", "has been saved after all: Ida Marsh"],
  ["broken", "Still missing: Infant 1"],
] as const)("going on tells whether a first name without an answer is there: %s", async (noAnswer, news) => {
  await openStep({ unnamed: 1 });
  await enterContacts();
  await button(/Infant 1/).click();
  await field("First and middle names").fill("Ida");
  await field("Last name").fill("Marsh");
  await page.getByRole("combobox", { name: "Date of birth" }).click();
  await button("OK").click();
  await desk.arrange({ path: anybody, noAnswer, once: true });
  await desk.arrange({ path: cart, method: "GET", noAnswer: "broken", once: true });
  await button("Save").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("We don't know whether this worked");
  await button("Cancel").click();
  await expect.element(page.getByRole("listitem").last()).toHaveTextContent("Not confirmed");
  await button("Go to extras").click();
  await expect.element(page.getByText(news)).toBeVisible();
  expect(await ordersMade()).toBe(0);
});

test("whoever looks at the flights again finds what was typed, and the order gets it", async () => {
  await openStep();
  await enterContacts();
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  await goBack();
  await field("Phone number").fill("7700900124");
  await page.getByRole("checkbox", { name: "Send me offers" }).click();
  appNavigator.back();
  await arrivedAt("/home");
  void appNavigator.open(PASSENGER_STEP, {});
  await expect.element(field("Phone number")).toHaveValue("7700900124");
  await expect.element(page.getByRole("checkbox", { name: "Send me offers" })).toBeChecked();
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  expect((await readOrder()).data.contacts?.mainContact?.phone?.number).toBe("7700900124");
});

test("whoever looks for another day, or begins a new session, finds the passengers there again", async () => {
  await openStep({ unnamed: 1 });
  const missing = page.getByText("Still missing: Infant 1");
  await expect.element(missing).toBeVisible();
  const names = () => booking.cart?.data.travelers?.map(({ name }) => name?.firstName);
  const before = names();
  changeSearch({ ...booking.entryRequest.search });
  booking.cartId = (await startBookingWithCart()).cartId;
  installBookingState(booking);
  appNavigator.back();
  await arrivedAt("/home");
  void appNavigator.open(PASSENGER_STEP, {});
  await expect.element(missing).toBeVisible();
  expect(names()).toEqual(before);
});

test("after a search for one more, on later days, all stay whom people have entered; a passport that ends too soon is asked for", async () => {
  const days = { travelers: ["ADT", "ADT"], destination: "LHR" } as const;
  const offers = (later: number) => (out: string, back: string) => [
    `ZQ10-${out}*ECOFLEX`,
    `ZQ11-${addDays(back, later)}*ECOFLEX`,
  ];
  booking = await startBookingWithCart(undefined, { ...days, offers: offers(0) });
  const documentExpiry = addDays(computePassportValidityDate(booking.cart) ?? "", 1);
  for (const [place, { id }] of (booking.cart?.data.travelers ?? []).entries())
    await saveTraveller(booking, place, {
      travellerId: id,
      passengerType: "ADT",
      firstName: FIRST_NAMES[place],
      lastName: "Marsh",
      ...(place === 1 && { documentNumber: "533018812", documentExpiry }),
    });
  await startAt("/home", [...passengerStepRoutes, ...emptyPages(...around)]);
  void appNavigator.open(PASSENGER_STEP, {});
  const passengers = page.getByRole("listitem");
  await expect.element(passengers.nth(1)).toHaveTextContent(/Ben Marsh.*Complete/);

  changeSearch({ ...booking.entryRequest.search });
  const travelers = ["ADT", "ADT", "CHD"] as const;
  const { cartId } = await startBookingWithCart(undefined, { ...days, travelers, offers: offers(30) });
  booking.cartId = cartId;
  installBookingState(booking);
  appNavigator.back();
  await arrivedAt("/home");
  await desk.arrange({ path: anybody, method: "PATCH", status: 503, once: true });
  void appNavigator.open(PASSENGER_STEP, {});
  await expect.element(passengers.first()).toHaveTextContent(/Ada Marsh.*Complete/);
  await expect.element(passengers.nth(1)).toHaveTextContent(/Ben Marsh.*Details missing/);
  await expect.element(passengers.nth(2)).toHaveTextContent(/Child 1.*Details missing/);
  await expect.element(page.getByText("Details missing: Ben Marsh")).toBeVisible();
});

test("nobody's extras go with their order unless they want to choose them again", async () => {
  await openStep();
  await enterContacts();
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  await addTrialExtras(booking);
  const extras = async () => (await readOrder()).data.seats?.length;
  const seats = await extras();
  await goBack();
  const question = page.getByRole("dialog", { name: "Choose your extras again?" });
  await button("Go to extras").click();
  await question.getByRole("button", { name: "Cancel" }).click();
  await button(/^Ada Marsh/)
    .first()
    .click();
  await page.getByRole("combobox", { name: "Title" }).click();
  await button("Ms").click();
  await button("Save").click();
  await question.getByRole("button", { name: "Cancel" }).click();
  expect([seats, await ordersMade()]).toEqual([await extras(), 1]);
  await button("Save").click();
  await question.getByRole("button", { name: "Continue" }).click();
  await expect.element(page.getByRole("listitem").first()).toHaveTextContent("Ms Ada Marsh");
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  expect(await extras()).toBe(0);
});

test("an order that can't be read doesn't keep people from the page, and gives way to the next", async () => {
  await openStep({ lastName: "Unread" });
  await enterContacts();
  await button("Go to extras").click();
  await expect.element(page.getByRole("alert")).toBeInViewport();
  const { createdOrder: unread } = booking;
  void appNavigator.replace(FARES, { itineraryIndex: 0 });
  await arrivedAt("/home", FARES);
  void appNavigator.replace(PASSENGER_STEP, {});
  await arrivedAt("/home", PASSENGER_STEP);
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  expect(booking.createdOrder?.orderId).not.toBe(unread?.orderId);
  await expect(readOrder(unread)).rejects.toMatchObject({ code: "700120" });
});

test("whoever leaves the booking here gives back the seats", async () => {
  openOrdersStep.run();
  await openStep();
  await enterContacts();
  await button("Go to extras").click();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
  const { createdOrder: order } = booking;
  await goBack();
  await button(/^close/).click();
  await page.getByRole("dialog").getByRole("button", { name: "Confirm" }).click();
  await arrivedAt("/home");
  await expect.poll(() => readOrder(order).catch(({ code }) => code)).toBe("700120");
});

test("whoever has gone elsewhere meanwhile isn't led on", async () => {
  await openStep();
  await enterContacts();
  const release = await desk.hold({ path: "/booking/orders", once: true });
  await button("Go to extras").click();
  void appNavigator.open("/menu");
  await arrivedAt("/home", PASSENGER_STEP, "/menu");
  await release();
  await expect.poll(() => booking.orderDetails).toBeDefined();
  await arrivedAt("/home", PASSENGER_STEP, "/menu");
  await goBack();
  await expect.element(button("Go to extras")).toBeEnabled();
});

test.each([
  [{ skipToPayment: false }, ["Continue"], EXTRAS],
  [{ tripSummaryBeforePayment: true }, ["Skip to pay", "Continue"], TRIP_SUMMARY],
  [{}, ["Review and pay", "Go to extras"], "/webview"],
])("with the switches %o people can choose %o", async (switches, labels, next) => {
  await desk.switch(switches);
  await openStep();
  await enterContacts();
  for (const label of labels) await expect.element(button(label)).toBeEnabled();
  await button(labels[0] ?? "").click();
  await arrivedAt("/home", PASSENGER_STEP, next);
});

test("a refused payment says so and can be tried again; without a result, people see the extras", async () => {
  await openStep();
  await enterContacts();
  await button("Review and pay").click();
  await arrivedAt("/home", PASSENGER_STEP, "/webview");
  appNavigator.close({ status: false, error: "Card declined", errorCode: null, mopId: "CARD" });
  await expect.element(page.getByRole("alert")).toHaveTextContent(paymentTexts.booking_payment_error_text);
  await button("Review and pay").click();
  await arrivedAt("/home", PASSENGER_STEP, "/webview");
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  appNavigator.close();
  await arrivedAt("/home", PASSENGER_STEP, EXTRAS);
});

test("without its configuration the page can't be used, and people can try again", async () => {
  await desk.switch({ pageConfigurations: "without data" });
  await openStep();
  await expect.element(page.getByText(sessionTexts.booking_general_error_title)).toBeVisible();
  await desk.switch({ pageConfigurations: "as written" });
  await button("Try again").click();
  await expect.element(field("Phone number")).toBeVisible();
});

test.each([
  ["Soldout", ["/home", "/exit_booking_error_page"]],
  ["Expired", ["/home", FARES]],
])("an order for %s leads to %o", async (lastName, pages) => {
  await openStep({ lastName });
  await enterContacts();
  await button("Go to extras").click();
  if (lastName === "Expired") await button("Start again").click();
  await arrivedAt(...pages);
});
