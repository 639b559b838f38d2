import { expect, test, vi } from "vitest";
import { extrasCost } from "#/booking/model/extras_cost";
import type { BookingOrder } from "#/booking/model/order";
import { orderPrice } from "#/booking/model/order_facts";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { desk } from "#standin/core/desk_client";
import type { BookingStateDataProvider } from "./booking_state";
import { latestAnswer } from "./latest_answer";
import {
  fetchInsuranceOffers,
  fetchMcpCurrencyOffers,
  fetchServicesCatalogue,
  fetchStaticExtraServiceConfig,
  fetchStaticInsuranceConfig,
} from "./offer_calls";
import { fetchBookingOrder } from "./order_calls";
import {
  addBookingInsurance,
  addBookingOrderServices,
  deleteBookingOrderServices,
  deleteBookingSeats,
  removeBookingInsurance,
  submitBookingSeatSelections,
} from "./order_extras_calls";
import { refreshOrder } from "./refresh_order";
import { loadBookingSimulation } from "./simulation_calls";
import { bookOrder, dayAhead } from "./testing";

const total = (order: BookingOrder | undefined) => {
  const { seats, services, insurances } = extrasCost(order ?? ({} as BookingOrder));
  return (orderPrice(order)?.total ?? 0) + seats + services + insurances;
};
const ids = (lines: readonly { readonly id?: string | undefined }[] | undefined) =>
  (lines ?? []).flatMap(({ id }) => id ?? []);
const withCode = (services: readonly CatalogueService[] | undefined, code: string) =>
  (services ?? []).filter((service) => serviceCode(service) === code);

test("baggage, a seat and an insurance join an order with their prices, and leave it again", async () => {
  const { service, order } = await bookOrder("O'Neil Marsh");
  const read = async () => (await fetchBookingOrder(service, order)).data;
  const before = total(await read());
  const data = (await fetchServicesCatalogue(service, order)).data;
  const flightId = data.services?.[0]?.flightIds?.[0] ?? "";
  const twenty = withCode(data.services, "XBAG").find(({ parameters }) => parameters?.[0]?.maxVal === 20);
  const price = twenty?.prices?.unitPrices?.[0]?.prices?.[0]?.total ?? 0;

  const added = await addBookingOrderServices(service, order, {
    services: [
      {
        serviceId: twenty?.id,
        travelerId: "TRV-1",
        quantity: 1,
        parameters: [
          { code: "PVAL", value: "1" },
          { code: "WVAL", value: "20" },
        ],
      },
    ],
  });
  const seats = { seats: [{ flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber: "31A" }] }] };
  await submitBookingSeatSelections(service, order, seats);
  const offers = (await fetchInsuranceOffers(service, order.orderId ?? "")).data.items ?? [];
  const insured = await addBookingInsurance(service, order, offers[0]?.id ?? "");

  const full = await read();
  expect(full.services).toMatchObject([
    {
      id: added?.data[0]?.id,
      isChargeable: true,
      price: { total: price },
      parameters: [{ value: "20KG" }, {}],
    },
  ]);
  expect(full.insurances?.[0]?.productCode).toBe(offers[0]?.productCode);
  expect(ids(full.insurances)).toEqual(ids(insured?.data.insurances));
  const cost = extrasCost(full as BookingOrder);
  expect(cost).toMatchObject({
    services: price,
    insurances: offers[0]?.prices?.totalPrice?.original?.amount,
  });
  expect(cost.seats).toBeGreaterThan(0);
  expect(total(full)).toBe(before + cost.services + cost.seats + cost.insurances);

  await deleteBookingOrderServices(service, order, ids(full.services));
  await deleteBookingSeats(service, order, ids(full.seats));
  await removeBookingInsurance(service, order, ids(full.insurances));
  const empty = await read();
  expect([empty.services, empty.seats, empty.insurances]).toEqual([[], [], []]);
  expect(total(empty)).toBe(before);
});

test("a change leaves the order outdated until it is read again, and an older reading doesn't count", async () => {
  const { service, order } = await bookOrder("Marsh");
  const booking = service.booking as BookingStateDataProvider;
  booking.createdOrder = order;
  const before = await refreshOrder(booking);
  const keepBefore = booking.beginOrderReading();
  const flightId = before.data.airBounds[0]?.flights?.[0]?.id ?? "";
  const seats = { seats: [{ flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber: "31A" }] }] };
  await desk.arrange({ path: "*/seats", noAnswer: "broken", once: true });
  await expect(submitBookingSeatSelections(service, order, seats)).rejects.toMatchObject({
    tag: "no_internet",
  });
  expect(booking.orderIsOutdated).toBe(true);
  await submitBookingSeatSelections(service, order, seats);
  keepBefore(before);
  expect(booking.orderIsOutdated).toBe(true);
  await refreshOrder(booking);
  keepBefore(before);
  expect(booking.orderIsOutdated).toBe(false);
  expect(booking.orderDetails?.data.seats).toHaveLength(1);
});

test("nothing is sent to remove nothing, and a refused removal throws", async () => {
  const { service, order } = await bookOrder("Marsh");
  await desk.clearLog();
  await deleteBookingOrderServices(service, order, []);
  await expect(deleteBookingSeats(service, order, [""])).rejects.toThrow("id");
  expect(await desk.log()).toEqual([]);
  await expect(deleteBookingSeats(service, order, ["S1", "S2"])).rejects.toMatchObject({ code: "700140" });
  expect((await desk.log())[0]?.query).toEqual({ lastName: "Marsh", seatIds: "S1,S2" });
});

test("the catalogue has a price for each traveller, and everything in it can be shown", async () => {
  const { service, order } = await bookOrder("Marsh");
  const catalogue = await fetchServicesCatalogue(service, order);
  const display = (await fetchStaticExtraServiceConfig(service)).data;
  const services = catalogue.data.services ?? [];
  for (const { prices, travelerIds } of services) {
    expect(prices?.unitPrices?.flatMap((group) => group.travelerIds)).toEqual(travelerIds);
  }
  const codes = new Set(services.map(serviceCode).filter((code) => code !== "TIME"));
  const unknown = [...codes].filter((code) => {
    const category = display.services?.[normaliseServiceCode(code)]?.category ?? "";
    return !display.categories?.[category]?.localization?.description;
  });
  expect(unknown).toEqual([]);
  const [hold] = withCode(services, "TIME");
  expect(hold?.parameters).toMatchObject([{ code: "expiryDateTime" }]);
  expect(withCode(services, "LOUG")).toHaveLength(1);
  expect(withCode(services, "KEXP")).toHaveLength(2);
  const quotas = catalogue.dictionaries?.serviceCatalogue?.[hold?.flightIds?.[0] ?? ""];
  expect(quotas?.categoryGroups?.MEALS?.combinedQuotaLimit).toBe(2);
  const products = Object.keys((await fetchStaticInsuranceConfig(service)).data);
  expect(products).toEqual(products.map((code) => code.toLowerCase()));
  const currencies = (await fetchMcpCurrencyOffers(service, "EUR")).data;
  expect(currencies.offers?.map(({ currencyCode }) => currencyCode)).not.toContain("EUR");
});

test("an addition may succeed without an answer; a catalogue that says nothing is a failure", async () => {
  const { service, order } = await bookOrder("Marsh");
  await desk.arrange({ path: "*/insurances", method: "POST", body: "" });
  await desk.arrange({ path: "*/services-catalogue", body: "" });
  expect(await addBookingInsurance(service, order, "offer-1")).toBeUndefined();
  await expect(fetchServicesCatalogue(service, order)).rejects.toMatchObject({ tag: "format" });
});

test("last names bring the special cases of additions", async () => {
  const unserved = await bookOrder("Unserved");
  expect((await fetchServicesCatalogue(unserved.service, unserved.order)).data.services).toEqual([]);
  const unadded = await bookOrder("Unadded");
  expect(await addBookingOrderServices(unadded.service, unadded.order, { services: [] })).toBeUndefined();
  const { service, order } = await bookOrder("Halfway");
  const flightId = `ZQ10-${dayAhead(20)}`;
  const seats = { seats: [{ flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber: "40A" }] }] };
  const added = await submitBookingSeatSelections(service, order, seats);
  await deleteBookingSeats(service, order, ids(added?.data));
  await expect(submitBookingSeatSelections(service, order, seats)).rejects.toMatchObject({ code: "700142" });
  await expect(submitBookingSeatSelections(service, order, seats)).resolves.toHaveProperty("data");
});

test.each(["", ".", ".."])("the simulation id '%s' sends no request", async (id) => {
  await expect(loadBookingSimulation(id)).rejects.toThrow();
  expect(await desk.log()).toEqual([]);
});

test("a simulation id stays in its place in the path", async () => {
  await desk.arrange({ path: "/config/booking/simulations/*", body: { data: { search: {} } } });
  await loadBookingSimulation("../../carts?x=1");
  expect((await desk.log())[0]).toMatchObject({
    path: expect.stringContaining("..%2F..%2Fcarts%3Fx%3D1"),
    query: {},
  });
});

test("the same key answers from memory, another one replaces it, and none keeps nothing", async () => {
  const cache = new Map<string, string>();
  const fetchAnswer = vi.fn(async () => `answer ${fetchAnswer.mock.calls.length}`);
  const answers = [];
  for (const key of ["a", "a", "b", "a", "", ""]) answers.push(await latestAnswer(cache, key, fetchAnswer));
  expect(answers.map((answer) => Number(answer.slice(-1)))).toEqual([1, 1, 2, 3, 4, 5]);
  expect(cache.size).toBe(0);
});
