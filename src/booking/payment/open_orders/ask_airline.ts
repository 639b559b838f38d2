import {
  A_MINUTE,
  isRecent,
  type KnownOrder,
  mayBeOnItsWay,
  type OrderKey,
} from "#/booking/engine/known_order";
import { isAwaited, isUnanswered } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { type AskOptions, UnsurePayment } from "#/booking/engine/payment_guards";
import { reportFailure } from "#/core/http/api_error";
import { findArrivedPayment, findTrip, isHeldForLonger } from "./find_arrived_payment";

// The only place that asks the airline how a payment has ended. What it answers is noted, and nothing opens here.

/** How long an answer holds, in milliseconds: for all that follows from one tap. In the next moment, money may arrive. */
const VALIDITY = 2000;

/** Lets one question at a time go out for each order: whoever asks the same meanwhile gets the same answer. */
export function askedOnce<Answer>(ask: (order: KnownOrder) => Promise<Answer>): typeof ask {
  const underWay = new Map<string, Promise<Answer>>();
  return (order) => {
    const { orderId } = order;
    const asked = underWay.get(orderId) ?? ask(order).finally(() => underWay.delete(orderId));
    underWay.set(orderId, asked);
    return asked;
  };
}

/**
 * Whether people have paid for an order, if only the fee for a hold. The airline is asked if the phone doesn't know. Rejects with words
 * for people when there is no answer.
 */
export async function hasPaid(key: OrderKey, options?: AskOptions): Promise<boolean> {
  await orderPayments.readAll();
  const order = orderPayments.find(key);
  return orderPayments.isPaid(key) || (order !== undefined && (await askAirline(order, options)));
}

/**
 * Whether money has arrived for what people were about to pay. Rejects like `hasPaid`. The engine is asked by the call that has tickets
 * issued, and might take that at its word: so only about orders whose payment page has been used.
 */
export async function askAirline(order: KnownOrder, { isAboutToGo }: AskOptions = {}): Promise<boolean> {
  const { money } = order;
  const isSilent = isUnanswered(money);
  const sinceQuestion = Date.now() - (money.asked?.at ?? 0);
  if (isAwaited(money)) {
    const asksAnew = isAboutToGo || isSilent || sinceQuestion > VALIDITY;
    if (asksAnew && (await askAboutPayment(order))) return true;
    // People may have left the payment page here, and have paid in the web.
    return isAboutToGo === true && (await askTrips(order)) === "paid";
  }
  const isUntouched = money.state === "unpaid";
  if (isUntouched && !isAboutToGo) return false;
  // Trips that haven't answered would have people wait at each tap.
  const isKnown = !isAboutToGo && sinceQuestion < (isSilent ? A_MINUTE : VALIDITY);
  const told = isKnown ? "unpaid" : await askTrips(order);
  const isAnswer = told === "paid" || told === "unpaid" || (isUntouched && told !== "held");
  if (isAnswer || !isAboutToGo) return told === "paid";
  // The engine knows of fees, and of all else that was paid on its own page.
  const hasArrived = await askAboutPayment(order).catch(() => false);
  // Of all other payments, only the trips know. They get some time to answer.
  if (!hasArrived && told === "silent" && isRecent(order)) await orderPayments.hear(order, "silence");
  return hasArrived;
}

const askAboutPayment = askedOnce(async (order) => {
  const { isRest } = order.money;
  try {
    const { event, payment } = await findArrivedPayment(order);
    // What has just been paid may be as unknown to the trips as what is gone.
    const isLate = event === "too late" && mayBeOnItsWay(order);
    void orderPayments.hear(order, isLate ? "not yet" : event, { payment, isRest });
    return event === "paid" || event === "confirmed";
  } catch (error) {
    reportFailure(error);
    void orderPayments.hear(order, "silence");
    throw new UnsurePayment(error);
  }
});

/**
 * Asks the trips whether an order is paid. One that nobody has paid for as far as this phone knows may have been paid on
 * another one, in the web, or against the word of the payment page. That is rare: nobody is kept from anything if the trips
 * can't tell.
 */
const askTrips = askedOnce(async (order): Promise<"paid" | "unpaid" | "held" | "unknown" | "silent"> => {
  const trip = await findTrip(order, AbortSignal.timeout(3000)).catch(() => undefined);
  if (trip?.state !== "paid") {
    // The engine has just told of an order that is awaited: nobody is in doubt because the trips can't.
    void orderPayments.hear(order, trip || isAwaited(order.money) ? "not yet" : "silence");
    // The trips may not have heard of a payment yet, and tell nothing of fees.
    if (trip?.state !== "on hold") return trip ? "unknown" : "silent";
    return isHeldForLonger(trip, order) ? "held" : "unpaid";
  }
  if (order.money.state === "unpaid" && !order.booking) {
    // Whoever has never been at its payment page has paid elsewhere, and knows so.
    await orderPayments.forget(order);
    return "paid";
  }
  await orderPayments.hear(order, "unclear");
  // The engine may not know of what was paid in the web.
  if (!(await askAboutPayment(order))) await orderPayments.hear(order, "confirmed");
  return "paid";
});

/** Has the airline issue the tickets of an order that people have paid. Rejects when it doesn't answer that. */
export async function askForTickets(order: KnownOrder): Promise<void> {
  try {
    const { event, payment } = await findArrivedPayment(order);
    if (event !== "confirmed") throw new Error("The tickets haven't been issued yet");
    await orderPayments.hear(order, event, { payment, isRest: order.money.isRest });
  } catch (error) {
    await orderPayments.hear(order, "silence");
    throw error;
  }
}
