import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  A_MINUTE,
  isAwaited,
  isRecent,
  type KnownOrder,
  mayBeOnItsWay,
  type OrderKey,
} from "#/booking/engine/known_order";
import { orderPayments } from "#/booking/engine/order_payments";
import { type AskOptions, askWith, UnsurePayment } from "#/booking/engine/payment_guards";
import { reportFailure } from "#/core/http/api_error";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { findArrivedPayment, findTrip, isHeldForLonger } from "./find_arrived_payment";

// The only place that asks the airline how a payment has ended. What it answers is noted, and nothing opens here.

/** In milliseconds: so long, an answer holds for all that follows from one tap. In the next moment, money may arrive. */
const VALIDITY = 2000;

/** One question at a time for each order: whoever asks the same meanwhile gets the same answer. */
function askedOnce<Answer>(ask: (order: KnownOrder) => Promise<Answer>): typeof ask {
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

askWith(hasPaid);

/** Whether money has arrived for what people were about to pay. Rejects like `hasPaid`. */
export async function askAirline(order: KnownOrder, { isAboutToGo }: AskOptions = {}): Promise<boolean> {
  const sinceAnswer = Date.now() - (order.foundUnpaidAt ?? 0);
  if (isAwaited(order)) {
    if ((isAboutToGo || sinceAnswer > VALIDITY) && (await askAboutPayment(order))) return true;
    // They may have left the payment page here, and have paid in the web.
    return isAboutToGo === true && (await askTrips(order)) === "paid";
  }
  // Trips that haven't answered would have people wait at each tap.
  const pauseAfterNone = isAboutToGo ? 0 : A_MINUTE;
  const pause = order.isUnanswered ? pauseAfterNone : VALIDITY;
  const told = sinceAnswer >= pause ? await askTrips(order) : "unpaid";
  if (told === "paid" || told === "unpaid" || !isAboutToGo) return told === "paid";
  const areTripsSilent = orderPayments.find(order)?.isUnanswered;
  // The engine knows of fees, and of all else that was paid on its own page.
  const isPaid = await askAboutPayment(order).catch(() => false);
  // For the rest, the trips get some time to answer.
  if (!isPaid && areTripsSilent && isRecent(order)) await orderPayments.noteUnanswered(order);
  return isPaid;
}

const askAboutPayment = askedOnce(async (order) => {
  try {
    const found = await findArrivedPayment(order, bookingOf(order), order);
    const isPaid = typeof found === "object";
    // What has just been paid may be as unknown to the trips as what is gone.
    if (isPaid) void orderPayments.notePaid(order, { ...found, isRest: order.isRest });
    else if (found === "gone" && !mayBeOnItsWay(order)) void orderPayments.noteOver(order);
    else void orderPayments.noteNotPaidSoFar(order);
    return isPaid;
  } catch (error) {
    reportFailure(error);
    void orderPayments.noteUnanswered(order);
    throw new UnsurePayment(error);
  }
});

/**
 * An order that nobody has paid for as far as this phone knows may have been paid on another one, in the web, or against the word of
 * the payment page. That is rare: nobody is kept from anything if the trips can't tell.
 */
const askTrips = askedOnce(async (order): Promise<"paid" | "unpaid" | "unsure"> => {
  const trip = await findTrip(order, AbortSignal.timeout(3000)).catch(() => undefined);
  if (trip?.state !== "paid") {
    void orderPayments.noteNotPaidSoFar(order);
    // Of one that is awaited, the engine has just told: nobody is in doubt because the trips can't.
    if (!trip && !isAwaited(order)) void orderPayments.noteUnanswered(order);
    // They may not have heard of it yet, and tell nothing of fees.
    return trip?.state === "on hold" && !isHeldForLonger(trip, order) ? "unpaid" : "unsure";
  }
  await orderPayments.noteAwaited(order);
  // The engine may not know of what was paid in the web.
  if (!(await askAboutPayment(order))) await orderPayments.notePaid(order, { isConfirmed: true });
  return "paid";
});

/** Has the airline issue the tickets of an order that people have paid. Rejects when it doesn't answer that. */
export async function askForTickets(order: KnownOrder): Promise<void> {
  const found = await findArrivedPayment(order, bookingOf(order), order);
  if (typeof found !== "object" || !found.isConfirmed) throw new Error("The tickets haven't been issued yet");
  // Who has read that they are late has still to read that they are there.
  const { isRead, isToldForGood, isUnanswered } = orderPayments.find(order) ?? order;
  const hasRead = isRead && (isToldForGood || !isUnanswered);
  await orderPayments.notePaid(order, { ...found, isRead: hasRead, isRest: order.isRest });
}

/** What is left of an earlier run is enough to open a session with. */
export const bookingOf = ({ booking, entryRequest }: KnownOrder): BookingStateDataProvider =>
  booking ??
  new BookingStateDataProvider({
    ...{ entryPage: "/home", appTraceId: "", trace: false, entryRequest },
    ...{ sessionToken: undefined, initialisationData: undefined },
    ...{ fareAttributes: undefined, rulesetDictionary: undefined },
    entryAirports: buildEntryAirportIndex(undefined),
  });
