import { expect, test } from "vitest";
import { insuranceLine } from "../booking/insurances";
import { type Order, orders } from "../booking/orders";
import { browserOf } from "../core/browsers";
import type { Call } from "../core/call";
import { premiumsReturned } from "./returned_insurance";

const DAY = 86_400_000;

test.each([
  [13, 4200],
  [15, undefined],
])("who cancels %i days after buying an insurance gets back %s cents", (days, amount) => {
  const browser = browserOf(`insured for ${days} days`);
  const price = { totalPrice: { original: { currencyCode: "USD", amount: 4200 } } };
  browser.memory(orders).set("MC4T7N", {
    offers: [],
    insurances: [insuranceLine("LINE-1", { prices: price })],
    payments: [{ amount: 90_000, at: Date.now() - days * DAY, isForHold: false }],
  } as Partial<Order> as Order);
  const booking = { reference: "MC4T7N", bookedAt: 0, travellers: [], bounds: [] };
  const call = { browser, memory: (slot) => browser.memory(slot) } as Call;
  expect(premiumsReturned(call, booking)).toBe(amount);
});
