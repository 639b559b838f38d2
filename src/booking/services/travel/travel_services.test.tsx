import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import { MARKET_TRIPS } from "#/booking/cart/cart_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { addBookingOrderServices } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { OrderService } from "#/booking/model/order_lines";
import { serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { trialTrips } from "#/booking/seatmap/seats_example";
import { openServicePageForCategory } from "#/booking/services/open_service_page";
import { startOrderWithCatalogue } from "#/booking/services/services_example";
import { linkRouter } from "#/core/link_target";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
// The pages are loaded here, so that they take no time of the first test that opens them.
import "./baggage/booking_extra_baggage_page";
import "./lounge/booking_lounge_access_page";
import "./pass/booking_multi_attraction_pass_page";
import "./train/booking_kelvara_express_page";
import { travelRoutes } from "./travel_routes";

const texts = import.meta.glob<Record<string, string>>("/standin/**/*.en_GB*.json", {
  import: "default",
  eager: true,
});

const routes = {
  BAGGAGE: "/booking_extra_baggage_page",
  AIRPORT_SERVICES: "/booking_lounge_access",
  KELVARA_FASTTRACK_LOUG: "/booking_lounge_access",
  SKORVA_AIRPORT_TRANSFER: "/booking_kelvara_express",
  LHR_MULTI_ATTRACTION: "/booking_multi_attraction_pass",
} as const;
type Category = keyof typeof routes;

let booking: BookingStateDataProvider;

beforeAll(() => setTranslations("app", { en_GB: Object.assign({}, ...Object.values(texts)) }));
async function start(lastName = "Marsh", trip: Parameters<typeof startOrderWithCatalogue>[0] = undefined) {
  booking = await startOrderWithCatalogue(trip, lastName);
  await startAt("/home", [...travelRoutes, ...emptyPages("/home", "/exit_booking_error_page")]);
}

/** Opens the page of a category as the tiles do, which read the order anew after each visit. */
async function open(category: Category) {
  await refreshOrder(booking);
  openServicePageForCategory(category, { booking, pageConfig: undefined });
  await arrivedAt("/home", routes[category]);
}

const card = (name: string) => page.getByRole("article", { name });
const more = (name: string) => card(name).getByRole("button", { name: /^add/ });
const less = (name: string) => card(name).getByRole("button", { name: /^remove/ });
const box = (name: string) => page.getByRole("checkbox", { name: new RegExp(`^${name} `) });
const dialog = page.getByRole("dialog");

/** A line of the order, as in "TRV-1 XBAG 20KG ZQ10 8000". */
const describeLine = ({ travelerId, type, parameters, flightIds, price }: OrderService): string =>
  [travelerId, type, parameters?.[0]?.value, flightIds?.[0]?.split("-")[0], price?.total]
    .filter((part) => part !== undefined)
    .join(" ");

const held = async () =>
  ((await refreshOrder(booking)).data.services ?? [])
    .filter(({ packServiceId }) => !packServiceId)
    .map(describeLine)
    .sort();

/** Makes the order hold something before the page opens. Baggage needs its weight. */
async function add(...services: readonly [serviceId: string, travelerId: string, weight?: string][]) {
  await addBookingOrderServices(
    getBookingApiService(() => booking),
    booking.createdOrder ?? {},
    {
      services: services.map(([serviceId, travelerId, value]) => ({
        serviceId,
        travelerId,
        quantity: 1,
        parameters: value ? [{ code: "WVAL", value }] : [],
      })),
    },
  );
  await refreshOrder(booking);
}

const flights = () =>
  (booking.orderDetails?.data.airBounds ?? []).flatMap((bound) =>
    (bound.flights ?? []).map(({ id = "" }) => id),
  );

const confirm = async () => {
  await button("Confirm").click();
  await arrivedAt("/home");
};

test("baggage for two adults and a child stands in the order at the prices shown, and can be changed one by one", async () => {
  await start();
  await open("BAGGAGE");
  await more("Ada").click();
  await more("Ben").click();
  await more("Ben").click();
  await expect.element(card("Ben")).toHaveTextContent(/10 kg.*USD 50.00.*USD 40.00/);
  await button("Next").click();
  await more("Cleo").click();
  await expect.element(card("Cleo")).toHaveTextContent(/5 kg.*USD 15.00/);
  await expect.element(page.getByText("USD 75.00")).toBeVisible();
  await confirm();
  expect(await held()).toEqual([
    "TRV-1 XBAG 5KG ZQ10 2000",
    "TRV-2 XBAG 10KG ZQ10 4000",
    "TRV-3 XBAG 5KG ZQ11 1500",
  ]);

  await open("BAGGAGE");
  await expect.element(card("Ben")).toHaveTextContent("10 kg");
  await more("Ben").click();
  await less("Ben").click();
  await button("Next").click();
  await expect.element(card("Cleo")).toHaveTextContent("5 kg");
  await expect.element(button("Confirm")).toBeDisabled();
  await page.getByRole("tab", { name: /QVZ - LHR/ }).click();
  await less("Ben").click();
  await button("Next").click();
  await desk.clearLog();
  await confirm();
  expect(await held()).toEqual([
    "TRV-1 XBAG 5KG ZQ10 2000",
    "TRV-2 XBAG 5KG ZQ10 2000",
    "TRV-3 XBAG 5KG ZQ11 1500",
  ]);
  const removed = (await desk.log()).find(({ method }) => method === "DELETE");
  expect(String(removed?.query.serviceIds)).toMatch(/^LINE-\d+$/);

  await open("BAGGAGE");
  await button(/^Clear Selection/).click();
  await dialog.getByRole("button", { name: "Yes" }).click();
  await button("Next").click();
  await confirm();
  expect(await held()).toEqual(["TRV-3 XBAG 5KG ZQ11 1500"]);
});

test("baggage that somebody has twice is shown as a whole, and goes when they choose another weight", async () => {
  await start();
  const [out] = flights();
  await add([`XBAG10:${out}`, "TRV-1", "10"], [`XBAG20:${out}`, "TRV-1", "20"]);
  await open("BAGGAGE");
  await expect.element(card("Ada")).toHaveTextContent(/30 kg.*USD 120.00/);
  await less("Ada").click();
  await button("Next").click();
  await confirm();
  expect(await held()).toEqual(["TRV-1 XBAG 25KG ZQ10 10000"]);
});

/** Has the airline sell less from now on. */
const sellOnly = (isSold: (service: CatalogueService) => boolean) => {
  const catalogue = booking.servicesCatalogue;
  if (!catalogue) return;
  const services = (catalogue.data.services ?? []).filter(isSold);
  booking.servicesCatalogue = { ...catalogue, data: { ...catalogue.data, services } };
};

test("baggage that isn't sold any more is shown, and goes when people choose another weight", async () => {
  await start();
  const [out] = flights();
  await add([`XBAG20:${out}`, "TRV-1", "20"], [`XBAG20:${out}`, "TRV-2", "20"]);
  sellOnly(({ parameters }) => (parameters?.[0]?.maxVal ?? 0) <= 15);
  await open("BAGGAGE");
  await expect.element(card("Ada")).toHaveTextContent(/20 kg.*USD 80.00/);
  await less("Ada").click();
  await expect.element(card("Ada")).toHaveTextContent(/15 kg.*USD 60.00/);
  await button("Next").click();
  await confirm();
  expect(await held()).toEqual(["TRV-1 XBAG 15KG ZQ10 6000", "TRV-2 XBAG 20KG ZQ10 8000"]);
});

test("a lounge that isn't sold any more can still be given back", async () => {
  await start();
  const [out] = flights();
  await add([`LOUG:${out}`, "TRV-2"], [`LOUG:${out}`, "TRV-1"]);
  sellOnly((service) => serviceCode(service) !== "LOUG");
  await open("AIRPORT_SERVICES");
  await expect.element(box("Ada")).toBeChecked();
  await expect.element(page.getByText("USD 96.00")).toBeVisible();
  await box("Ben").click();
  await button("Next").click();
  await confirm();
  expect(await held()).toEqual(["TRV-1 LOUG ZQ10 4800"]);
});

test("on a partner's flight, weights end where the partner's do", async () => {
  await start("Marsh", trialTrips["With a partner's flight"]);
  await open("BAGGAGE");
  for (let taps = 0; taps < 4; taps++) await more("Ada").click();
  await expect.element(card("Ada")).toHaveTextContent("20 kg");
  await more("Ada").click();
  await expect.element(card("Ada")).toHaveTextContent("23 kg");
  await expect.element(more("Ada")).toBeDisabled();
  await less("Ada").click();
  await expect.element(card("Ada")).toHaveTextContent("20 kg");
});

test("without the airline's baggage rules there is a retry, and then each direction once", async () => {
  await start();
  await desk.arrange({ path: "*/baggage-policies", noAnswer: "broken", once: true });
  await open("BAGGAGE");
  await button("Try again").click();
  await expect.element(page.getByText("Checked baggage: 1 piece").first()).toBeVisible();
  expect(page.getByRole("tab").all()).toHaveLength(2);
});

test("a lounge that has come with a bundle can be seen, but neither removed nor paid again", async () => {
  await start();
  const [out, back] = flights();
  await add([`SBLO:${out}`, "TRV-1"], [`SBLO:${back}`, "TRV-1"]);
  await open("AIRPORT_SERVICES");
  await expect.element(page.getByText("Included in your bundle")).toBeVisible();
  expect(box("Ada").all()).toHaveLength(0);
  await expect.element(page.getByText("USD 0.00")).toBeVisible();
  await box("Ben").click();
  await expect.element(page.getByText("USD 48.00").last()).toBeVisible();
  // The airport of the next flight has no lounge on sale.
  await button("Next").click();
  await expect.element(page.getByText("Included in your bundle")).toBeVisible();
  await confirm();
  expect(await held()).toEqual([`TRV-1 SBLO ZQ10 7000`, `TRV-1 SBLO ZQ11 7000`, `TRV-2 LOUG ZQ10 4800`]);
});

test("the fast track has a page of its own, and lounges are free in business class", async () => {
  await start("Marsh", trialTrips["Business class"]);
  await open("KELVARA_FASTTRACK_LOUG");
  await expect.element(box("Ben")).toHaveAccessibleName("Ben Marsh, Fast track, USD 15.00");
  appNavigator.back();
  await arrivedAt("/home");
  await open("AIRPORT_SERVICES");
  await expect.element(box("Ben")).toHaveAccessibleName("Ben Marsh, Lounge access, Free of charge");
  await box("Ben").click();
  await button("Next").click();
  await confirm();
  expect(await held()).toEqual(["TRV-2 LOUG ZQ40 0"]);
});

test.each<CatalogueService["prices"]>([
  { unitPrices: [{ travelerIds: ["TRV-2"], prices: [{ currencyCode: "USD" }] }] },
  { totalPrices: [{ currencyCode: "USD", total: 14_400 }] },
])("an extra isn't free because the airline leaves out what somebody pays: %j", async (prices) => {
  await start();
  const { data, ...catalogue } = booking.servicesCatalogue ?? { data: {} };
  const services = data.services?.map((service) => ({ ...service, prices }));
  booking.servicesCatalogue = { ...catalogue, data: { ...data, services } };
  await open("AIRPORT_SERVICES");
  await expect.element(box("Ben")).toHaveAccessibleName("Ben Marsh, Lounge access, -");
  await box("Ben").click();
  await expect.element(page.getByText(/^Total price.*-$/)).toBeVisible();
});

test("a service that is sold for the way back only is there at once", async () => {
  await start("Marsh", MARKET_TRIPS.London);
  await open("KELVARA_FASTTRACK_LOUG");
  await expect.element(box("Ada")).toHaveAccessibleName(/Fast track/);
  await expect.element(page.getByRole("tab", { selected: true })).toHaveTextContent("QVZ - LHR");
});

test("the train leads to the airport before the way out, and into the city after the way back", async () => {
  await start();
  await open("SKORVA_AIRPORT_TRANSFER");
  const airport = "Rendalo International Airport, Kelvara";
  await expect.element(card(`${airport} - Norvale`)).toBeVisible();
  await card(`Norvale - ${airport}`).getByRole("checkbox", { name: /^Cleo/ }).click();
  await confirm();
  expect(await held()).toEqual(["TRV-3 KEXP ZQ10 900"]);
});

test("a city pass can be changed for another, and its guide is that of the city", async () => {
  await start();
  await add([`LHR1:${flights()[0]}`, "TRV-2"], [`LHR1:${flights()[0]}`, "TRV-1"]);
  await open("LHR_MULTI_ATTRACTION");
  const choose = async (days: RegExp) => {
    await page.getByRole("group", { name: "Ben" }).getByRole("button").click();
    await dialog.getByRole("button", { name: days }).click();
    await expect.element(dialog).not.toBeInTheDocument();
  };
  await choose(/three days.*USD 120.00/);
  await choose(/a day/);
  await expect.element(button("Confirm")).toBeDisabled();
  await choose(/three days/);
  const opened: string[] = [];
  const { open: openLink } = linkRouter;
  linkRouter.open = async (link) => opened.push(link);
  await button("click here.").click();
  linkRouter.open = openLink;
  expect(opened).toEqual([expect.stringMatching(/partner.*\/guidebook\?pass=LHR_MULTI_ATTRACTION$/)]);
  await confirm();
  expect(await held()).toEqual(["TRV-1 LHR1 ZQ10 5500", "TRV-2 LHR3 ZQ10 12000"]);
});

test.each([
  ["the airline refuses the new one after the old one has gone", "Halfway", undefined, "as it was before"],
  [
    "the network ends before the new one is sent",
    "Marsh",
    { method: "POST", noAnswer: "broken" },
    "as it was before",
  ],
  [
    "the answer gets lost, and nobody can ask",
    "Unheard",
    { path: "*/orders/*", method: "GET", noAnswer: "broken" },
    "We don't know yet",
  ],
] as const)(
  "when %s, people read so, and the next tap leaves them with their baggage once",
  async (_, name, trouble, words) => {
    await start(name);
    await open("BAGGAGE");
    await more("Ben").click();
    await button("Next").click();
    if (name !== "Unheard") {
      await confirm();
      await open("BAGGAGE");
      await more("Ben").click();
      await button("Next").click();
    }
    if (trouble) await desk.arrange({ path: "*/orders/*/services", once: true, ...trouble });
    await button("Confirm").click();
    const alert = page.getByRole("alert");
    await expect.element(alert).toBeInViewport();
    await expect.element(alert).toHaveTextContent(words);
    await confirm();
    expect(await held()).toEqual([expect.stringMatching(/^TRV-2 XBAG/)]);
  },
);

test("where a booking ends after a removal, nobody is asked to try again", async () => {
  await start();
  for (const goOn of [confirm, () => button("Confirm").click()]) {
    await open("BAGGAGE");
    await more("Ben").click();
    await button("Next").click();
    await goOn();
    await desk.arrange({ path: "*/orders/*/services", method: "POST", status: 500, once: true });
  }
  await arrivedAt("/home", "/exit_booking_error_page");
  const errorDesc = expect.not.stringContaining("Your booking is as it was before");
  expect(appNavigator.stack.pages.at(-1)?.args).toMatchObject({ errorDesc });
});

test.each(Object.keys(routes) as Category[])(
  "%s has a row for an adult with an infant, and reads well with large type on a small phone",
  async (category) => {
    await page.viewport(360, 640);
    await start();
    await open(category);
    await expect.element(page.getByText(/Ada Marsh with infant Dan Marsh/).first()).toBeVisible();
    expect(page.getByText(/^(\d\. )?Dan Marsh/).all()).toHaveLength(0);
    await expect.poll(layoutFaults).toEqual([]);
    document.documentElement.style.fontSize = "200%";
    await expect.poll(layoutFaults).toEqual([]);
  },
);
