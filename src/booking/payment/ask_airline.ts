import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { A_MINUTE, isAwaited, type KnownOrder, type OrderKey } from "#/booking/engine/known_order";
import { orderPayments } from "#/booking/engine/order_payments";
import { type AskOptions, askWith, UnsurePayment } from "#/booking/engine/payment_guards";
import { reportFailure } from "#/core/http/api_error";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { findArrivedPayment, findTrip } from "./find_arrived_payment";

// The only place that asks the airline how a payment has ended. What it answers is noted, and nothing opens here.

/** In milliseconds: so long, an answer holds for all that follows from one tap. In the next moment, money may arrive. */
const VALIDITY = 2000;

const underWay = new Map<string, Promise<boolean>>();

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
  if (isAwaited(order)) return (isAboutToGo || sinceAnswer > VALIDITY) && askOnce(order, askAboutPayment);
  // Trips that haven't answered would have people wait at each tap.
  const pause = order.isUnanswered && !isAboutToGo ? A_MINUTE : VALIDITY;
  if (sinceAnswer > pause && (await askOnce(order, askTrips))) return true;
  if (!isAboutToGo || !orderPayments.find(order)?.isUnanswered) return false;
  // The trips can't tell. The engine knows at least of what was paid on its own page.
  return askOnce(order, askAboutPayment).catch(() => false);
}

/** One question at a time for each order. */
function askOnce(order: KnownOrder, ask: (order: KnownOrder) => Promise<boolean>): Promise<boolean> {
  const { orderId } = order;
  const asked = underWay.get(orderId) ?? ask(order).finally(() => underWay.delete(orderId));
  underWay.set(orderId, asked);
  return asked;
}

async function askAboutPayment(order: KnownOrder): Promise<boolean> {
  try {
    const found = await findArrivedPayment(order, bookingOf(order), order);
    if (found === "gone") void orderPayments.noteOver(order);
    else if (found) void orderPayments.notePaid(order, found);
    else void orderPayments.noteNotPaidSoFar(order);
    return found !== undefined && found !== "gone";
  } catch (error) {
    reportFailure(error);
    void orderPayments.noteUnanswered(order);
    throw new UnsurePayment(error);
  }
}

/**
 * An order that nobody has paid for as far as this phone knows may have been paid on another one, in the web, or against the word of
 * the payment page. That is rare: nobody is kept from anything if the trips can't tell.
 */
async function askTrips(order: KnownOrder): Promise<boolean> {
  const trip = await findTrip(order, AbortSignal.timeout(3000)).catch(() => undefined);
  if (trip?.state !== "paid") {
    void orderPayments.noteNotPaidSoFar(order);
    if (!trip) void orderPayments.noteUnanswered(order);
    return false;
  }
  await orderPayments.noteAwaited(order);
  // The engine may not know of what was paid in the web.
  if (!(await askAboutPayment(order))) await orderPayments.notePaid(order, { isConfirmed: true });
  return true;
}

/** Has the airline issue the tickets of an order that people have paid. Rejects when it doesn't answer that. */
export async function askForTickets(order: KnownOrder): Promise<void> {
  const found = await findArrivedPayment(order, bookingOf(order), order);
  if (typeof found !== "object" || !found.isConfirmed) throw new Error("The tickets haven't been issued yet");
  // Who has read that they are late has still to read that they are there.
  const { isRead, isToldForGood, isUnanswered } = orderPayments.find(order) ?? order;
  await orderPayments.notePaid(order, { ...found, isRead: isRead && (isToldForGood || !isUnanswered) });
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
