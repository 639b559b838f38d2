import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import { payAtOnce } from "#/booking/confirmation/paid_booking_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import { addBookingOrderServices, submitBookingSeatSelections } from "#/booking/engine/order_extras_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { serviceCode } from "#/booking/model/service_codes";
import { startOrderWithSeats } from "#/booking/seatmap/seats_example";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import bundleTexts from "#standin/booking/texts/bundles.en_GB.json";
import generalTexts from "#standin/booking/texts/general.en_GB.json";
import seatTexts from "#standin/booking/texts/seats.en_GB.json";
import serviceTexts from "#standin/booking/texts/services.en_GB.json";
import { desk } from "#standin/core/desk_client";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./booking_bundle_selection_page";
import { bundleRoutes } from "./bundle_routes";

const BUNDLES = "/booking_bundle_selection";
const SEATS = "/booking_seat_selection";
const EXTRAS = "/booking_extra_services_landing_page";
const CONFIRMATION = "/booking_confirmation_page";

beforeAll(async () => {
  const own = { continue: "Go on", booking_bundle_selection_total_price: "All bundles" };
  const texts = [bundleTexts, generalTexts, seatTexts, serviceTexts, own];
  setTranslations("app", { en_GB: Object.assign({}, ...texts) });
});

let booking: BookingStateDataProvider;

/** Opens the bundles of an order in which Ada has a seat on the way out. */
async function openBundles({
  lastName = "Marsh",
  serviceCode = "XBSS",
  excludedPaxIds = [] as string[],
} = {}) {
  booking = await startOrderWithSeats(undefined, lastName);
  const service = getBookingApiService(() => booking);
  const flightId = booking.orderDetails?.data.airBounds[0]?.flights?.[0]?.id ?? "";
  // The first addition of "Unheard" is to be the bundle.
  if (lastName !== "Unheard")
    await submitBookingSeatSelections(service, booking.createdOrder ?? {}, {
      seats: [{ flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber: "40A" }] }],
    });
  await refreshOrder(booking);
  booking.servicesCatalogue = await fetchServicesCatalogue(service, booking.createdOrder ?? {});
  await startAt("/home", [
    ...bundleRoutes,
    ...emptyPages("/home", EXTRAS, SEATS, CONFIRMATION, "/exit_booking_error_page"),
  ]);
  void appNavigator.open(EXTRAS, {});
  await arrivedAt("/home", EXTRAS);
  await desk.clearLog();
  await reopenBundles({ serviceCode, excludedPaxIds });
}

async function reopenBundles({ serviceCode = "XBSS", excludedPaxIds = [] as string[] } = {}) {
  const texts = { title: "Value bundle", category: "VALUE_BUNDLE", bundleDescription: "More for less" };
  void appNavigator.open(BUNDLES, { ...texts, serviceCode, excludedPaxIds });
  await arrivedAt("/home", EXTRAS, BUNDLES);
}

const row = (name: string) => page.getByRole("checkbox", { name: new RegExp(`^${name} `) }).first();
const dialog = page.getByRole("dialog");

/** The bundles that the order holds, as in "TRV-1 XBSS", without what has come along. */
const bundles = async () =>
  ((await refreshOrder(booking)).data.services ?? [])
    .filter(({ packServiceId }) => !packServiceId)
    .map((line) => `${line.travelerId} ${serviceCode(line)}`);

const changes = async () =>
  (await desk.log())
    .filter(({ path, method }) => /\/(seats|services)$/.test(path) && method !== "GET")
    .map(({ method, path }) => `${method} ${path.split("/").at(-1)}`)
    .reverse();

test("a bundle that replaces a seat names it first, and leads to another; it can be given back", async () => {
  await openBundles();
  await expect.element(page.getByText("-63.8%").first()).toBeVisible();
  await expect.element(page.getByText("All bundles")).toBeVisible();
  await row("Ada").click();
  await row("Ben").click();
  await button("Continue").click();
  await expect.element(dialog).toHaveTextContent("Ada Marsh: 40A");
  await dialog.getByRole("button", { name: "Cancel" }).click();
  expect(await changes()).toEqual([]);
  await button("Continue").click();
  await dialog.getByRole("button", { name: "Go on" }).click();
  await arrivedAt("/home", EXTRAS, SEATS);
  expect(await changes()).toEqual(["DELETE seats", "POST services"]);
  expect(await bundles()).toEqual(["TRV-1 XBSS", "TRV-2 XBSS"]);
  appNavigator.back();
  await arrivedAt("/home", EXTRAS);
  await reopenBundles();
  await row("Ben").click();
  await button("Continue").click();
  await arrivedAt("/home", EXTRAS);
  expect(await bundles()).toEqual(["TRV-1 XBSS"]);
});

test.each([
  ["the airline refuses the bundle after the seat has gone", "Halfway", {}],
  ["an empty answer comes", "Marsh", { method: "POST", body: "" }],
  ["the network ends before the seat has gone", "Marsh", { method: "DELETE", noAnswer: "broken" }],
] as const)(
  "when %s, people read so and keep their seat, and the next tap finishes with one bundle",
  async (_, lastName, trouble) => {
    await openBundles({ lastName });
    await row("Ada")
      .or(page.getByRole("checkbox", { name: /^Ada/ }).first())
      .first()
      .click();
    if (lastName === "Marsh") await desk.arrange({ path: "*/orders/*", once: true, ...trouble });
    await button("Continue").click();
    await dialog.getByRole("button", { name: "Go on" }).click();
    await expect.element(page.getByRole("alert")).toBeInViewport();
    await expect.element(page.getByRole("alert")).toHaveTextContent("Your booking is as it was before.");
    expect(await bundles()).toEqual([]);
    await button("Continue").click();
    await expect.element(dialog).toHaveTextContent(`Ada ${lastName}: 40A`);
    await dialog.getByRole("button", { name: "Go on" }).click();
    await arrivedAt("/home", EXTRAS, SEATS);
    expect(await bundles()).toEqual(["TRV-1 XBSS"]);
  },
);

test("an answer that gets lost costs nobody a second bundle", async () => {
  await openBundles({ lastName: "Unheard" });
  await row("Ben").click();
  await desk.arrange({ path: "*/orders/*", method: "GET", noAnswer: "broken", once: true });
  await button("Continue").click();
  await expect.element(page.getByRole("alert")).toBeInViewport();
  await button("Continue").click();
  await arrivedAt("/home", EXTRAS, SEATS);
  expect(await bundles()).toEqual(["TRV-2 XBSS"]);
});

test.each([
  ["DELETE", "seats"],
  ["POST", "services"],
] as const)(
  "whoever takes back a bundle after a %s of %s without an answer has their seat",
  async (method, kind) => {
    await openBundles();
    await row("Ada").click();
    await desk.arrange({ path: `*/${kind}`, method, noAnswer: "lost", once: true });
    await desk.arrange({ path: "*/orders/*", method: "GET", noAnswer: "broken", once: true });
    await button("Continue").click();
    await dialog.getByRole("button", { name: "Go on" }).click();
    await expect.element(page.getByRole("alert")).toHaveTextContent("We don't know yet");
    await row("Ada").click();
    await button("Continue").click();
    await arrivedAt("/home", EXTRAS);
    expect(await bundles()).toEqual([]);
    const { seats } = (await refreshOrder(booking)).data;
    expect(seats).toMatchObject([{ seatSelections: [{ travelerId: "TRV-1", seatNumber: "40A" }] }]);
  },
);

test("an order that turns out to be paid stays as it is", async () => {
  await openBundles();
  await row("Ben").click();
  await payAtOnce();
  void orderPayments.hear(booking.createdOrder ?? {}, "touched", { booking });
  await button("Continue").click();
  await arrivedAt("/home", CONFIRMATION);
  expect(await changes()).toEqual([]);
});

test("who can't have the bundle reads why, and so does everybody where nobody sells it", async () => {
  await openBundles({ lastName: "Unbundled", excludedPaxIds: ["TRV-2"] });
  await expect.element(page.getByText("Not available for this passenger")).toBeVisible();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Bundles aren't available");
  expect(page.getByRole("checkbox").all()).toHaveLength(2);
});

test("whoever has a bundle with a lounge, and a lounge on another flight, can give the bundle back", async () => {
  await openBundles();
  const [out] = (booking.orderDetails?.data.airBounds ?? []).flatMap(({ flights = [] }) =>
    flights.map(({ id = "" }) => id),
  );
  await addBookingOrderServices(
    getBookingApiService(() => booking),
    booking.createdOrder ?? {},
    {
      services: [
        { serviceId: `LOEL:${out}`, travelerId: "TRV-2" },
        { serviceId: `LOUG:${out}`, travelerId: "TRV-2" },
        { serviceId: `LOUG:${out}`, travelerId: "TRV-1" },
      ],
    },
  );
  await refreshOrder(booking);
  appNavigator.back();
  await arrivedAt("/home", EXTRAS);
  await reopenBundles({ serviceCode: "LOEL" });
  await expect.element(row("Ben")).toBeChecked();
  await expect.element(page.getByText("can't add this bundle").first()).toBeVisible();
  await row("Ben").click();
  await button("Continue").click();
  await arrivedAt("/home", EXTRAS);
  expect(await bundles()).toEqual(["TRV-2 LOUG", "TRV-1 LOUG"]);
});
