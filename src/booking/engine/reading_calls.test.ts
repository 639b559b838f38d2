import { expect, test } from "vitest";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { type BookingApiService, getBookingApiService } from "./booking_service";
import { createBookingCart, fetchBookingCart } from "./cart_calls";
import { initialiseBookingSession } from "./initialisation_calls";
import {
  fetchInsuranceOffers,
  fetchMcpCurrencyOffers,
  fetchServicesCatalogue,
  fetchStaticExtraServiceConfig,
  fetchStaticInsuranceConfig,
} from "./offer_calls";
import { createBookingOrder, fetchBookingOrder } from "./order_calls";
import { fetchBookingSeatMap } from "./order_extras_calls";
import {
  fetchCartBaggagePolicies,
  fetchCartFareConditions,
  fetchCartRawFareConditions,
  fetchOrderBaggagePolicies,
  fetchOrderFareConditions,
  fetchOrderRawFareConditions,
} from "./policy_calls";
import { loadBookingSimulation } from "./simulation_calls";

const order = { orderId: "A", lastName: "Marsh" };
const choice = { categories: "refund", travelerIds: "TRV-1" };

const calls: Readonly<Record<string, (service: BookingApiService) => Promise<unknown>>> = {
  initialisation: (service) => initialiseBookingSession(service, undefined),
  "simulations/A": () => loadBookingSimulation("A"),
  carts: (service) => createBookingCart(service, []),
  "carts/A": (service) => fetchBookingCart(service, "A"),
  "carts/A/baggage-policies": (service) => fetchCartBaggagePolicies(service, "A"),
  "carts/A/fare-conditions": (service) => fetchCartFareConditions(service, "A"),
  "carts/A/raw-fare-conditions": (service) => fetchCartRawFareConditions(service, "A", undefined, choice),
  orders: (service) => createBookingOrder(service, "A"),
  "orders/A": (service) => fetchBookingOrder(service, order),
  "orders/A/baggage-policies": (service) => fetchOrderBaggagePolicies(service, order),
  "orders/A/fare-conditions": (service) => fetchOrderFareConditions(service, order),
  "orders/A/raw-fare-conditions": (service) => fetchOrderRawFareConditions(service, order, undefined, choice),
  "orders/A/services-catalogue": (service) => fetchServicesCatalogue(service, order),
  "orders/A/seatmaps": (service) => fetchBookingSeatMap(service, order, "F"),
  "orders/A/insurance-offers": (service) => fetchInsuranceOffers(service, "A"),
  "mcp-offers": (service) => fetchMcpCurrencyOffers(service, "USD"),
  "static/extra-service": (service) => fetchStaticExtraServiceConfig(service),
  "static/insurance": (service) => fetchStaticInsuranceConfig(service),
};

const service = getBookingApiService();

test.each(Object.entries(calls))("%s: an answer that says nothing is a failure", async (path, ask) => {
  expect(await silentAnswersTaken(`*/${path}`, () => ask(service))).toEqual([]);
});

test("a refusal that comes as a success says why", async () => {
  const errors = [{ code: 700172, message: "Sold out" }];
  await desk.arrange({ path: "*/orders/A", body: { errors } });
  await expect(fetchBookingOrder(service, order)).rejects.toMatchObject({
    tag: "error_response",
    code: "700172",
  });
  await desk.arrange({ path: "*/carts/A", body: { errors, data: { id: "A" } } });
  expect((await fetchBookingCart(service, "A")).data.id).toBe("A");
});
