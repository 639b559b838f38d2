import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { cartBounds, cartPrice } from "#/booking/model/order_facts";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { layoutFaults } from "#/toolkit/layout_faults";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/booking/texts/payment.en_GB.json";
import { TripSummaryPanel } from "./trip_summary_panel";

let booking: BookingStateDataProvider;

beforeEach(async () => {
  setTranslations("app", { en_GB: texts });
  booking = await startBookingWithCart();
});

/** Shows the panel as on a page, where people scroll to what is below. */
const show = () =>
  render(
    <div style={{ blockSize: "100vh", overflow: "auto" }}>
      <TripSummaryPanel booking={booking} route="/booking_passengers_info" />
    </div>,
  );
const shown = () => document.body.textContent;

test("people read where they fly and what each of them pays, on a small phone with large type, too", async () => {
  await page.viewport(360, 640);
  await show();
  const types = ["Each adult", "Each teenager", "Each child", "Each infant"];
  expect(shown()).toMatch(new RegExp(`OutboundQVZ - LHR.*ReturnLHR - QVZ.*${types.join(".*")}`));
  expect(shown()).toContain(`Total price${formatTripAmount(tripCost(booking))}`);
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
});

test("nobody flies for nothing because the airline leaves out a part of the price", async () => {
  const [offer] = booking.cart?.data.airOffers ?? [];
  const [item] = offer?.offerItems ?? [];
  const unitPrices = item?.prices?.unitPrices?.map((unit) => ({
    ...unit,
    prices: unit.prices?.map((price) => ({ ...price, base: undefined })),
  }));
  const offers = [{ offerItems: [{ ...item, prices: { ...item?.prices, unitPrices } }] }];
  booking.cart = { ...booking.cart, data: { ...booking.cart?.data, airOffers: offers } };
  await show();
  expect(shown()).toMatch(/Each adultUSD [1-9][\d.,]*Fare-Taxes/);
});

test("of three bounds the first and the last are told, with the days that a flight takes", async () => {
  const item = booking.cart?.data.airOffers?.[0]?.offerItems?.[0];
  const [out = {}, back = {}] = item?.air?.bounds ?? [];
  const late = { ...back, flights: back.flights?.map((flight) => ({ ...flight, arrivalDaysDifference: 1 })) };
  const between = { ...out, originLocationCode: "HND" };
  const offers = [{ offerItems: [{ ...item, air: { bounds: [out, between, late] } }] }];
  booking.cart = { ...booking.cart, data: { ...booking.cart?.data, airOffers: offers } };
  await show();
  expect(shown()).not.toContain("HND");
  expect(shown()).toMatch(/OutboundQVZ - LHR[^+]*ReturnLHR - QVZ[^+]* \(\+1\)/);
});

test("of a journey to several cities, each way is told, and none is called the one back", async () => {
  const [out = {}, back = {}] = cartBounds(booking.cart?.data);
  const on = { ...back, originLocationCode: "LHR", destinationLocationCode: "HND" };
  const [item] = booking.cart?.data.airOffers?.[0]?.offerItems ?? [];
  const offers = [{ offerItems: [{ ...item, air: { bounds: [out, on] } }] }];
  booking.cart = { ...booking.cart, data: { ...booking.cart?.data, airOffers: offers } };
  const { search } = booking.entryRequest;
  const [first = {}] = search.itineraries ?? [];
  const itineraries = [first, { originLocationCode: "LHR", destinationLocationCode: "HND" }];
  booking.updateSearchRequest({ ...search, itineraries });
  await show();
  expect(shown()).toMatch(/QVZ - LHR.*LHR - HND/);
  expect(shown()).not.toMatch(/Outbound|Return/);
});

test("with time to think, people pay the fee now, and read until when the rest is due", async () => {
  booking.orderDetails = {
    data: {
      airBounds: cartBounds(booking.cart?.data).slice(),
      specialServiceRequests: [],
      prices: { totalPrice: [{ default: cartPrice(booking.cart?.data) ?? {} }] },
    },
    dictionaries: booking.cart?.dictionaries,
  };
  const total = formatTripAmount(tripCost(booking));
  booking.chosenInsuranceOffer = { prices: { totalPrice: { original: { amount: 21_000 } } } };
  const { unmount } = await show();
  expect(shown()).toMatch(/Travel insuranceUSD 210\.00/);
  expect(shown()).not.toContain("Other extras");
  await unmount();
  const { orderDetails } = booking;
  const meal = { isChargeable: true, price: { total: 1400 } } as never;
  booking.orderDetails = { ...orderDetails, data: { ...orderDetails.data, services: [meal] } };
  const { unmount: leave } = await show();
  expect(shown()).toMatch(/USD 224\.00.*USD 210\.00Other extrasUSD 14\.00/);
  await leave();
  booking.orderDetails = orderDetails;
  // A booking on hold is insured later.
  const hold = { selected: true, currencyCode: "USD", serviceId: undefined, quantity: undefined };
  booking.timeToThinkChoice = { ...hold, total: 2500, expiry: new Date(2027, 2, 7, 18) };
  await show();
  expect(shown()).toContain("To pay nowUSD 25.00");
  expect(shown()).not.toContain("Travel insurance");
  expect(shown()).toContain(`The remaining ${total} is due by Sunday, 07 Mar 2027 18:00`);
});
