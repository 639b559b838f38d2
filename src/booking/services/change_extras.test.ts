import { beforeEach, expect, test, vi } from "vitest";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { serviceCode } from "#/booking/model/service_codes";
import { areExtrasUnsure, changeExtras, makeSureOfExtras } from "#/booking/shared/extras/change_extras";
import { baggageParameters, kilogramsOf } from "#/booking/shared/extras/same_service";
import { desk } from "#standin/core/desk_client";
import { startOrderWithCatalogue } from "./services_example";

let booking: BookingStateDataProvider;

beforeEach(async () => (booking = await startOrderWithCatalogue()));

/** A request for baggage for the first traveller on the first flight. */
function bag(kilograms: number) {
  const offer = booking.servicesCatalogue?.data.services?.find(
    (service) => serviceCode(service) === "XBAG" && kilogramsOf(service) === kilograms,
  );
  return { serviceId: offer?.id, travelerId: "TRV-1", quantity: 1, parameters: baggageParameters(offer) };
}

const bagsHeld = async () =>
  ((await refreshOrder(booking)).data.services ?? []).map(({ parameters }) => parameters?.[0]?.value);

/** Breaks off the exchange of a bag: people have 10 kg, want 20, and nobody knows how that has ended. */
async function breakOffExchange(): Promise<void> {
  await changeExtras(booking, {}, { services: [bag(10)] });
  const { data } = await refreshOrder(booking);
  const serviceIds = (data.services ?? []).flatMap(({ id }) => id ?? []);
  await desk.arrange({ path: "*/services", method: "POST", noAnswer: "broken", once: true });
  await desk.arrange({ path: "*/orders/*", method: "GET", noAnswer: "broken", once: true });
  const change = changeExtras(booking, data, { serviceIds, services: [bag(20)] });
  await expect(change).rejects.toMatchObject({ tag: "no_internet" });
}

test("a bag comes back once, although two pages ask for it at the same time", async () => {
  await breakOffExchange();
  await Promise.all([makeSureOfExtras(booking), makeSureOfExtras(booking)]);
  expect(await bagsHeld()).toEqual(["10KG"]);
});

test("whoever is about to pay waits for a change on another page, and hears of what it has lost", async () => {
  await breakOffExchange();
  const refuse = await desk.hold({ path: "*/services", method: "POST", status: 409, once: true });
  const left = new AbortController();
  const earlier = makeSureOfExtras(booking, { signal: left.signal });
  await expect.poll(async () => (await desk.log())[0]?.method).toBe("POST");
  left.abort();
  const onTheWayToPay = makeSureOfExtras(booking);
  await refuse();
  await expect(earlier).rejects.toThrow();
  await expect(onTheWayToPay).rejects.toThrow("lost");
  await makeSureOfExtras(booking);
  expect(await bagsHeld()).toEqual([]);
});

test("after a change that nobody has answered in time, people aren't made to wait for another answer", async () => {
  const setTimer = window.setTimeout;
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, time = 0) =>
    setTimer(run, time === 30_000 ? 300 : time)) as typeof setTimeout);
  await desk.clearLog();
  await desk.arrange({ path: "*/orders/*", noAnswer: "silent" });
  const change = changeExtras(booking, {}, { services: [bag(10)] });
  await expect(change).rejects.toMatchObject({ tag: "timeout" });
  expect((await desk.log()).map(({ method }) => method)).toEqual(["POST"]);
  expect(areExtrasUnsure(booking)).toBe(true);
});
