import { A_MINUTE, type KnownOrder, mayBeOnItsWay } from "#/booking/engine/known_order";
import { isAwaited, isUnanswered } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { UnsurePayment } from "#/booking/engine/payment_guards";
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
 * Whether money has arrived for what people were about to pay: for what follows from a tap, and in the background. Rejects with words
 * for people when there is no answer.
 */
export async function askAirline(order: KnownOrder): Promise<boolean> {
  const { money } = order;
  if (money.state === "unpaid") return false;
  const isSilent = isUnanswered(money);
  const sinceQuestion = Date.now() - (money.asked?.at ?? 0);
  if (isAwaited(money)) return (isSilent || sinceQuestion > VALIDITY) && askEngine(order);
  // Trips that haven't answered would have people wait at each tap.
  return sinceQuestion > (isSilent ? A_MINUTE : VALIDITY) && (await askTrips(order))?.state === "paid";
}

/**
 * The same before an order is deleted or replaced, and money with it: people may have paid on another phone, or in the web. The engine is
 * asked by the call that has tickets issued, and might take that at its word: so only where money may be on its way, or the trips don't
 * say that there is none.
 */
export async function askAllServices(order: KnownOrder): Promise<boolean> {
  const { money } = order;
  if (isAwaited(money) && (await askEngine(order))) return true;
  const trip = await askTrips(order);
  if (trip?.state === "paid") return true;
  // They tell nothing of the fee for a hold, and may not have heard yet of what was paid on its own page.
  const isClear = trip?.state === "on hold" ? !isHeldForLonger(trip, order) : money.state === "unpaid";
  if (isAwaited(money) || isClear) return false;
  if (await askEngine(order).catch(() => false)) return true;
  // Of all other payments, only the trips know.
  if (!trip) await orderPayments.hear(order, "silence");
  return false;
}

const askEngine = askedOnce(async (order) => {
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
 * Asks the trips about an order, and notes if it is paid. One that nobody has paid for as far as this phone knows may have been paid
 * on another one, in the web, or against the word of the payment page. That is rare: nobody is kept from anything if the trips
 * can't tell.
 */
const askTrips = askedOnce(async (order) => {
  const trip = await findTrip(order, AbortSignal.timeout(3000)).catch(() => undefined);
  if (trip?.state !== "paid") {
    // The engine has just told of an order that is awaited: nobody is in doubt because the trips can't.
    void orderPayments.hear(order, trip || isAwaited(order.money) ? "not yet" : "silence");
  } else if (order.money.state === "unpaid" && !order.booking) {
    // Whoever has never been at its payment page has paid elsewhere, and knows so.
    await orderPayments.decide(order, { hasRead: "all" });
    await orderPayments.hear(order, "confirmed");
  } else {
    await orderPayments.hear(order, "unclear");
    // The engine may not know of what was paid in the web.
    if (!(await askEngine(order))) await orderPayments.hear(order, "confirmed");
  }
  return trip;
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
