import { reaction } from "mobx";
import { expect, test, vi } from "vitest";
import { cartBounds, cartPrice, changedFlightIds, orderPrice } from "#/booking/model/order_facts";
import { settings } from "#/core/settings";
import { keptCrashReports } from "#/platform/crash_reporter";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { desk } from "#standin/core/desk_client";
import { getBookingApiService } from "./booking_service";
import { BookingStateDataProvider } from "./booking_state";
import {
  createBookingCart,
  deleteBookingCartAirOffer,
  fetchBookingCart,
  updateBookingCartAirBounds,
} from "./cart_calls";
import {
  initialiseBookingSessionForEntry,
  initialiseBookingSessionKeepingSession,
  renewChangedSession,
  withCorporateCode,
} from "./open_session";
import { createBookingOrder, deleteBookingOrder, fetchBookingOrder } from "./order_calls";
import { orderPayments } from "./order_payments";

const day = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);
const flights = (number: number, days: number) => `ZQ${number}-${day(days)}*ECOFLEX`;

const search = (promotionCode?: string) => ({
  commercialFareFamilies: ["CFFECO"],
  flightType: "r",
  promotionCode,
  travelers: ["ADT", "ADT", "CHD", "INF"].map((passengerTypeCode) => ({ passengerTypeCode })),
  itineraries: [
    { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: day(20) },
    { originLocationCode: "LHR", destinationLocationCode: "QVZ", departureDate: day(27) },
  ],
});

async function beginBooking(promotionCode?: string): Promise<BookingStateDataProvider> {
  const entryRequest = { search: search(promotionCode), flowInfo: { flowCode: "app" } };
  const { sessionToken, data } = await initialiseBookingSessionForEntry(entryRequest);
  return new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "trace",
    trace: false,
    sessionToken,
    initialisationData: data,
    entryRequest: withCorporateCode(entryRequest, data),
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: undefined,
  });
}

/** Names a passenger, as the passenger page does it. */
const nameTraveler = (state: BookingStateDataProvider, cartId: string, lastName: string) =>
  getBookingApiService(() => state).call(`${settings.hosts.engine}/booking/carts/${cartId}/travelers/TRV-1`, {
    method: "patch",
    changes: undefined,
    body: { name: { firstName: "Ada", lastName } },
  });

const openings = async () => (await desk.log()).filter(({ path }) => path.endsWith("/initialisation")).length;

test("a booking goes from its session to an order and back, and its price stays the same", async () => {
  const state = await beginBooking();
  const service = getBookingApiService(() => state);
  const cartId = await createBookingCart(service, [flights(10, 20), flights(11, 27)]);
  await nameTraveler(state, cartId, "Müller Lüdenscheid");
  const cart = await fetchBookingCart(service, cartId);
  const adult = cart.data.travelers?.find(({ passengerTypeCode }) => passengerTypeCode === "ADT");
  expect(cart.data.travelers?.find(({ accompanyingTravelerId }) => accompanyingTravelerId)).toMatchObject({
    passengerTypeCode: "INF",
    accompanyingTravelerId: adult?.id,
  });
  const created = await createBookingOrder(service, cartId);
  const order = await fetchBookingOrder(service, created);
  expect(order.data.airBounds).toEqual(cartBounds(cart.data));
  expect(order.data.travelers).toEqual(cart.data.travelers);
  expect(orderPrice(order.data)?.total).toBeGreaterThan(0);
  expect(orderPrice(order.data)).toEqual(cartPrice(cart.data));
  const replacement = await createBookingOrder(service, cartId, created);
  await expect(fetchBookingOrder(service, created)).rejects.toMatchObject({ code: "700120" });
  await orderPayments.decide(replacement, { place: "left" });
  await deleteBookingOrder(service, replacement);
  await expect(fetchBookingOrder(service, replacement)).rejects.toMatchObject({ code: "700120" });
});

test("a cart takes other flights, loses its offer, and no call goes out without its id", async () => {
  const state = await beginBooking();
  const service = getBookingApiService(() => state);
  const cartId = await createBookingCart(service, [flights(10, 20)]);
  await updateBookingCartAirBounds(service, cartId, [flights(10, 21)]);
  const cart = await fetchBookingCart(service, cartId);
  expect(cartBounds(cart.data)[0]?.airBoundId).toBe(flights(10, 21));
  await deleteBookingCartAirOffer(service, cartId, cart.data.airOffers?.[0]?.id ?? "");
  expect((await fetchBookingCart(service, cartId)).data.airOffers).toEqual([]);
  await desk.clearLog();
  await expect(deleteBookingOrder(service, { orderId: "", lastName: "Doe" })).rejects.toThrow("id");
  await expect(deleteBookingCartAirOffer(service, cartId, "..")).rejects.toThrow("path");
  expect(await desk.log()).toEqual([]);
});

test("what the engine fails to tell is asked for once more, and no change is sent twice", async () => {
  const state = await beginBooking();
  const service = getBookingApiService(() => state);
  const cartId = await createBookingCart(service, [flights(10, 20)]);
  const fail = () => desk.arrange({ path: "/booking/*", status: 503, once: true });
  await fail();
  expect((await fetchBookingCart(service, cartId)).data.airOffers).toHaveLength(1);
  await Promise.all([fail(), fail()]);
  await expect(fetchBookingCart(service, cartId)).rejects.toMatchObject({ code: "503" });
  await fail();
  await expect(createBookingOrder(service, cartId)).rejects.toMatchObject({ code: "503" });
});

test("a session that ends soon is renewed once for all requests, in the same booking", async () => {
  const state = await beginBooking("SHORT");
  const service = getBookingApiService(() => state);
  state.updateSearchRequest(search());
  await desk.clearLog();
  const carts = await Promise.all([1, 2, 3].map(() => createBookingCart(service, [flights(10, 20)])));
  expect(new Set(carts).size).toBe(3);
  expect(await openings()).toBe(1);
});

test.each([2, -2])(
  "with the phone's clock wrong by %i hours, a session lasts as long as ever",
  async (hours) => {
    vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + hours * 3_600_000 });
    const state = await beginBooking();
    const service = getBookingApiService(() => state);
    const book = () => createBookingCart(service, [flights(10, 20)]);
    await desk.clearLog();
    for (const minutes of [0, 50]) {
      vi.setSystemTime(Date.now() + minutes * 60_000);
      await book();
      expect(await openings()).toBe(0);
    }
    vi.setSystemTime(Date.now() + 6 * 60_000);
    await book();
    expect(await openings()).toBe(1);
  },
);

test("a renewed session lasts from when it came: people can pause for an hour twice", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const state = await beginBooking();
  const service = getBookingApiService(() => state);
  for (const pauses of [0, 1, 2]) {
    await desk.clearLog();
    await createBookingCart(service, [flights(10, 20)]);
    expect([pauses, await openings()]).toEqual([pauses, Math.min(pauses, 1)]);
    vi.setSystemTime(Date.now() + 61 * 60_000);
  }
});

test("when the renewal fails, each waiting request says why, and the next attempt works", async () => {
  const state = await beginBooking("SHORT");
  const service = getBookingApiService(() => state);
  state.updateSearchRequest(search());
  const token = state.sessionToken;
  await desk.arrange({ path: "/booking/initialisation", status: 500, once: true });
  const attempts = await Promise.allSettled([1, 2].map(() => createBookingCart(service, [flights(10, 20)])));
  for (const attempt of attempts)
    expect(attempt).toMatchObject({ status: "rejected", reason: { code: "500" } });
  expect(state.sessionToken).toBe(token);
  await expect(createBookingCart(service, [flights(10, 20)])).resolves.toBeTruthy();
});

test("a renewed token goes to the booking that the request began with", async () => {
  const first = await beginBooking("SHORT");
  first.updateSearchRequest(search());
  const second = await beginBooking();
  const secondToken = second.sessionToken;
  let current = first;
  const service = getBookingApiService(() => current);
  const firstToken = first.sessionToken;
  const cart = createBookingCart(service, [flights(10, 20)]);
  current = second;
  await cart;
  expect(second.sessionToken).toBe(secondToken);
  expect(first.sessionToken).not.toBe(firstToken);
});

test("a promotion code brings a corporate code, which the reopened session keeps", async () => {
  const state = await beginBooking("CORP25");
  expect(state.entryRequest.search.corporateCode).toBe("25");
  expect(await initialiseBookingSessionKeepingSession(state)).toBe(true);
  const unanswered = await beginBooking("NOTOKEN");
  expect(await initialiseBookingSessionKeepingSession(unanswered)).toBe(false);
});

test("a session without a token, or that has ended, is opened again before flights are loaded", async () => {
  const state = await beginBooking("NOTOKEN");
  state.updateSearchRequest(search());
  const loadFlights = async () => {
    await desk.clearLog();
    await renewChangedSession(state, new AbortController().signal);
    return openings();
  };
  expect(await loadFlights()).toBe(1);
  expect(state.sessionToken).toBeTruthy();
  expect(await loadFlights()).toBe(0);
  await desk.arrange({ path: "*/carts", status: 400, body: { errors: [{ code: "700230" }] }, once: true });
  await createBookingCart(
    getBookingApiService(() => state),
    [],
  ).catch(() => {});
  expect(await loadFlights()).toBe(1);
});

test("flights change between two readings of an order", async () => {
  const state = await beginBooking();
  const service = getBookingApiService(() => state);
  const cartId = await createBookingCart(service, [flights(10, 20)]);
  await nameTraveler(state, cartId, "Changed");
  const created = await createBookingOrder(service, cartId);
  const changes = async () => changedFlightIds((await fetchBookingOrder(service, created)).data.airBounds);
  expect(await changes()).toEqual([]);
  expect(await changes()).toEqual([`ZQ10-${day(20)}`]);
});

test("starting again from the flights empties cart and choices at once; search and session stay", async () => {
  const state = await beginBooking();
  state.cartId = "1";
  state.cart = { data: { id: "1" } };
  state.savedTravellerChoices.set(0, 1);
  const seen: unknown[] = [];
  const read = () => [state.cartId, state.cart, state.savedTravellerChoices.size];
  const stop = reaction(read, (values) => seen.push(values));
  const { sessionToken, entryRequest } = state;
  state.reset();
  stop();
  expect(seen).toEqual([[undefined, undefined, 0]]);
  expect([state.sessionToken, state.entryRequest]).toEqual([sessionToken, entryRequest]);
});

test("an unreadable debug section doesn't spoil the answer, and reports hold no names", async () => {
  const state = await beginBooking();
  const service = getBookingApiService(() => state);
  const debug = (rulesets: unknown) => ({ data: { cartId: "7" }, debug: { adminRules: { rulesets } } });
  await desk.arrange({ path: "/booking/carts", body: debug([{ rulesetId: "R1" }]), once: true });
  await createBookingCart(service, []);
  await desk.arrange({ path: "/booking/carts", body: debug("none"), once: true });
  expect(await createBookingCart(service, [])).toBe("7");
  await desk.arrange({ path: "/booking/carts/7", body: debug([{ rulesetId: "R2" }]), once: true });
  await updateBookingCartAirBounds(service, "7", []);
  expect(state.executedRulesets).toEqual([{ rulesetId: "R1" }, { rulesetId: "R2" }]);
  await fetchBookingOrder(service, { orderId: "NONE00", lastName: "Sensitive" }).catch(() => {});
  const reports = JSON.stringify(keptCrashReports.all);
  expect(reports).toContain("/booking/orders/{0}");
  expect(reports).not.toMatch(/NONE00|Sensitive|eyJhbGci/);
});
