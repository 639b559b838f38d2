import { observable, when } from "mobx";
import { repeatedQuestion } from "#/core/ask_again";
import { ask } from "#/design/base/panels/ask";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { isBeingRead, tellOfPayment as tellOfKept } from "#/travel/payments/tell_of_payment";
import { pointPayments } from "./calls/point_payments";
import { openPointOrders } from "./open_point_orders";
import texts from "./point_payment_built_in_texts";
import type { PointPayment } from "./records/point_payment";

addBuiltInTexts(texts);

const CONFIRMATION = "/points_services_confirmation_order";

/** What has arrived although its payment page hadn't said so, by its `ppId`. */
export const lateArrivals = observable.map<string, PointPayment>(undefined, { deep: false });

/** Asks the airline about all that is unsure, and tells people what has arrived. Answers whether something is left to ask about. */
async function settleAndTell(): Promise<boolean> {
  const isLeft = await pointPayments.settle();
  for (const payment of await pointPayments.takeNews()) void tellOfArrival(payment);
  return isLeft;
}

/** Asks again later, after a payment that is unsure, or whose points haven't come. */
export const settleLater = repeatedQuestion(settleAndTell);

/** Asks what has become of all payments: at once, and later if that has to be. */
export async function settlePointPayments(): Promise<void> {
  if (await settleAndTell()) settleLater();
}

/**
 * Tells people that a payment has arrived, wherever they are. The page on which they have read that it hasn't says so by
 * itself.
 */
async function tellOfArrival(payment: PointPayment): Promise<void> {
  lateArrivals.set(payment.ppId, payment);
  const shown = appNavigator.stack.pages.at(-1);
  const isThere =
    shown?.name === CONFIRMATION && "payment" in shown.args && shown.args.payment === payment.ppId;
  if (!isThere) return tellOfPayment("point_services_payment_arrived", payment);
  // With the session, the page goes, too, perhaps before they have read it.
  await when(() => !appNavigator.stack.pages.includes(shown));
  pointPayments.release(payment);
}

/** Notes that people see some payments among their orders. */
export async function noteListed(isListed: (payment: PointPayment) => boolean): Promise<void> {
  for (const payment of await pointPayments.noteRead(isListed)) lateArrivals.set(payment.ppId, payment);
}

/** Tells people of a payment, which they find among their orders. */
export async function tellOfPayment(text: string, payment: PointPayment): Promise<void> {
  if (isBeingRead(payment)) return;
  const looks = await tellOfKept(payment, historyOffer(text));
  if (looks === undefined) {
    if (pointPayments.isNews(payment)) return tellOfPayment(text, payment);
    // The payment's member will hear of it after the next sign-in.
    return pointPayments.release(payment);
  }
  await pointPayments.noteAnswered(payment);
  if (looks) void openPointOrders();
}

/** Tells people that the airline can't say whether they have paid. */
export async function tellOfDoubt(): Promise<void> {
  const looks = await ask({ ...historyOffer("point_services_payment_unknown"), until: nextArrival() });
  if (looks) void openPointOrders();
}

const historyOffer = (text: string) => ({
  message: translate(text),
  yes: translate("point_service_history"),
  no: translate("alert_close_label"),
});

/**
 * Tells people that an earlier payment may still arrive. They can pay all the same, once they have read so. Answers whether
 * they do.
 */
export async function askToPayAgain(): Promise<boolean> {
  const paysAgain = await ask({
    message: translate("point_services_payment_awaited"),
    yes: translate("point_services_pay_again"),
    no: translate("alert_close_label"),
    until: nextArrival(),
  });
  if (paysAgain) await pointPayments.noteRead(({ state }) => state === "awaited");
  return paysAgain === true;
}

/** Waits until another payment has arrived. That news takes the place of the doubt. */
function nextArrival(): Promise<void> {
  const before = lateArrivals.size;
  return when(() => lateArrivals.size > before);
}
