import { expect, test } from "vitest";
import { chooseTrialHold, MARKET_TRIPS } from "#/booking/cart/cart_example";
import { buildServiceGroups } from "#/booking/cart/rules/service_groups";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { TrialTrip } from "#/booking/entry/booking_example";
import { insurancesToPay } from "#/booking/model/insurance_offers";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { insuranceToPay, tripCost } from "#/booking/model/trip_cost";
import { alignTimeToThink } from "#/booking/payment/align_time_to_think";
import { LARGE_TRIP, startBookingWithExtras } from "#/booking/pricedetails/extras_example";
import { describeExtras } from "#/booking/pricedetails/rules/extra_texts";
import { buildOrderPriceDetails, cardFee, unitAmount } from "#/booking/pricedetails/rules/price_details";
import { buildExtraSummary } from "./summary/rules/extra_summary";

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);
/** The number in a price; 0 for "Included". */
const read = (price: string) => Number(price) || 0;

const reduced: TrialTrip = {
  travelers: ["ADT", "CHD"],
  destination: "LHR",
  offers: (out, back) => [`ZQ10-${out}*ECOFLEX*SAVE20`, `ZQ11-${back}*ECOFLEX`],
};

const hold = async (booking: BookingStateDataProvider) => {
  await chooseTrialHold(booking);
  await alignTimeToThink(booking);
};

test.each<[string, TrialTrip | undefined, ((booking: BookingStateDataProvider) => Promise<void>)?]>([
  ["a family's order", undefined],
  ["an order on hold", undefined, hold],
  ["an order with a promotion", reduced],
  ["nine people on four flights", LARGE_TRIP],
  ["an order with a fee for paying by card", MARKET_TRIPS.Sydney],
  ["an order in yen", MARKET_TRIPS.Tokyo],
  ["an order in dinars", MARKET_TRIPS.Kuwait],
])("the lines of %s add up to the last cent, and all pages tell the same", async (_, trip, change) => {
  const booking = await startBookingWithExtras(trip);
  await change?.(booking);
  const order = booking.orderDetails as OrderDetailsResponse;
  const { data: config } = await loadExtraServiceConfig(booking);
  const insurances = insurancesToPay(insuranceToPay(booking), order.data.insurances);
  const cost = tripCost(booking);

  const details = buildOrderPriceDetails(order, {
    serviceConfig: config,
    insurances,
    insuranceCommission: undefined,
  });
  const told = describeExtras(details, String);
  for (const { price, insurances, travellers } of told) {
    const flights = travellers.flatMap((traveller) => traveller.flights);
    const lines = [...insurances, ...flights.flatMap(({ services }) => services)];
    expect(sum(lines.map((line) => read(line.price)))).toBe(read(price));
  }
  const fares = details.typePrices.map((type) => type.count * unitAmount(type) + cardFee(type));
  expect(sum(told.map(({ price }) => read(price)))).toBe(cost?.extras);
  expect(sum(fares) + (cost?.extras ?? 0)).toBe(cost?.total);

  const amounts = (categories: readonly (readonly [string, number | undefined])[]) =>
    Object.fromEntries(categories);
  const expected = amounts(told.map(({ category, price }) => [category, read(price)]));
  const cart = buildServiceGroups(order, { config, insurances });
  expect(amounts(cart.map(({ code, amount }) => [code, amount]))).toEqual(expected);
  const summary = buildExtraSummary({ order, config, insurances, commission: 0, formatAmount: String });
  const { TIME: fee, ...others } = amounts(
    summary.map(({ categoryCode, priceText }) => [categoryCode, read(priceText)]),
  );
  expect(others).toEqual(expected);
  expect(fee).toBe(cost?.timeToThink && cost.toPayNow);
});
