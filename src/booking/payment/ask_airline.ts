import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { type KnownOrder, orderPayments, PaymentInDoubt, paidAlready } from "#/booking/engine/order_payments";
import { reportFailure } from "#/core/http/api_error";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { findTrip, findUnreportedPayment } from "./find_unreported_payment";
import { settleLater } from "./settle_later";

const underWay = new Map<string, Promise<PaymentResult | undefined>>();

/**
 * Finds out whether people have paid for an order; nothing if not. One question at a time for each. Rejects with words for people when
 * the airline can't tell.
 */
export async function findPayment(order: KnownOrder): Promise<PaymentResult | undefined> {
  const { orderId, isRest } = order;
  const asked =
    underWay.get(orderId) ??
    findUnreportedPayment(order, bookingOf(order), { isRest }).finally(() => underWay.delete(orderId));
  underWay.set(orderId, asked);
  try {
    const payment = await asked;
    if (!payment) void orderPayments.noteUnpaid(order);
    return payment;
  } catch (error) {
    reportFailure(error);
    settleLater();
    void orderPayments.noteUnanswered(order);
    throw new PaymentInDoubt(error);
  }
}

/**
 * The same for an order that nobody has paid for as far as this phone knows: it may have been paid on another one, in the web, or
 * against the word of the payment page.
 */
export async function findPaymentAnywhere(order: KnownOrder): Promise<PaymentResult | undefined> {
  if (order.standing !== "never begun") return findPayment(order);
  // That is rare: nobody is kept from anything if the trips can't tell.
  const trip = await findTrip(order, AbortSignal.timeout(3000)).catch(() => undefined);
  if (trip?.state !== "paid") {
    void orderPayments.noteUnpaid(order);
    return undefined;
  }
  const payment = await findPayment(order);
  // The engine may not know of what was paid in the web.
  if (!payment) throw paidAlready();
  return payment;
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
