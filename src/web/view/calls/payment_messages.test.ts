import { expect, test } from "vitest";
import { paymentEvents } from "#standin/web/payment_events";
import { readPaymentBridgeMessage } from "./payment_messages";
import { buildPaymentResult } from "./payment_result";

function resultOf(message: object) {
  const result = readPaymentBridgeMessage(JSON.stringify(message));
  return result && buildPaymentResult(result);
}
const event = (data: object) => resultOf({ type: "event", data });
const nothingSaid = { mopId: null, error: null, errorCode: null };

test("a payment comes in order, however its page writes things", () => {
  const paid = event(paymentEvents(418.6).Pay);
  expect(paid).toEqual(event(paymentEvents("418.6").Pay));
  expect(paid).toMatchObject({ status: true, paymentAmount: "418.6", voucherCodes: [], ppId: "PP-1" });
});

test("a paid booking counts as paid, though the rest can't be read", () => {
  const broken = {
    mopId: {},
    paymentAmount: [1],
    isTTTInitialPayment: "soon",
    voucherCodes: [7, {}],
    cardBin: 4242,
  };
  const success = (details: unknown) =>
    event({ event: "payment-status", details: { success: true, details } });
  expect(success(broken)).toEqual({ status: true, ...nothingSaid, voucherCodes: ["7"], cardBin: "4242" });
  expect(success(undefined)).toEqual({ status: true, ...nothingSaid });
});

test.each([
  ["Cancel", nothingSaid],
  ["Change extras", { ...nothingSaid, editExtras: true }],
  ["The time is over", { ...nothingSaid, error: "Too late", paymentTimeOut: true }],
  [
    "The flight has changed",
    { error: "The order has changed", errorCode: "PPID-4", mopId: null, ppidError: true },
  ],
  ["The card is refused for good", { mopId: "CARD", error: "The bank has refused", errorCode: null }],
] as const)("%s ends the payment", (name, expected) => {
  expect(event(paymentEvents(1)[name])).toEqual({ status: false, ...expected });
});

test("what decides nothing leaves the page open", () => {
  expect(event(paymentEvents(1)["The card is refused, try again"])).toBeUndefined();
  expect(event({ event: "card-typed" })).toBeUndefined();
  expect(resultOf({ type: "greeting" })).toBeUndefined();
});
