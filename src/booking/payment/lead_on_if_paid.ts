import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { isOtherTrip, type KnownOrder, type OrderKey } from "#/booking/engine/known_order";
import { orderPayments } from "#/booking/engine/order_payments";
import { PaymentInDoubt, paidAlready } from "#/booking/engine/payment_guards";
import { aboveLoading } from "#/design/base/panels/above_loading";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import { hasPaid } from "./ask_airline";
import { openConfirmation } from "./payment_news";

// For pages. Each function asks the airline if that has to be, and answers whether people have paid: then there is nothing more to do,
// since they are led to their tickets. Rejects with words for people when nobody knows.

/** Before a page changes, replaces or deletes the order of its booking. */
export async function leadOnIfPaid(booking: BookingStateDataProvider): Promise<boolean> {
  const { createdOrder, orderPutAside } = booking;
  if (!createdOrder) return orderPutAside !== undefined && leadOnIfPaidBefore(booking);
  if (!orderPayments.isPaid(createdOrder)) return hasPaid(createdOrder);
  // The page has stayed open.
  const order = orderPayments.find(createdOrder);
  if (!order || !(await openConfirmation(order))) throw paidAlready();
  return true;
}

/** Before people pay for the order of a booking. */
export const leadOnIfPaidOrPayAgain = (booking: BookingStateDataProvider): Promise<boolean> =>
  orPayAgain(booking.createdOrder, () => leadOnIfPaid(booking));

/** If nobody knows, people who have read so can open the payment page of the same order once more. */
export async function orPayAgain(key: OrderKey | undefined, ask: () => Promise<boolean>): Promise<boolean> {
  const order = orderPayments.find(key);
  try {
    return await ask();
  } catch (failure) {
    if (!order || !(await paysAllTheSame(order, failure, "booking_payment_again"))) throw failure;
    await orderPayments.notePaysAgain(order);
    return false;
  }
}

/**
 * Before another order is made: people may have paid for an earlier one without knowing it. If nobody knows, they can go on once they
 * have read so.
 */
export async function leadOnIfPaidBefore(booking: BookingStateDataProvider): Promise<boolean> {
  for (const order of await orderPayments.inTheWayOf(booking)) {
    const isOther = isOtherTrip(order, booking);
    try {
      // Of another trip, they only read that it has been paid.
      if ((await hasPaid(order)) && !isOther) return true;
    } catch (failure) {
      const question = isOther ? "booking_payment_other_trip" : "booking_payment_same_trip";
      if (!(await paysAllTheSame(order, failure, question))) throw failure;
      const isOwn = booking.unpaidOrder?.orderId === order.orderId;
      if (isOwn) booking.forgetOrder();
      const isLeft = isOwn || !isOther || order.isLeft;
      await orderPayments.noteLetGo(order, isOther ? "another trip" : "the same trip", { isLeft });
    }
  }
  return false;
}

/** For the same trip, people first read that nobody knows, and are asked when they try again. */
async function paysAllTheSame(
  { isUnanswered }: KnownOrder,
  failure: unknown,
  question: "booking_payment_other_trip" | "booking_payment_same_trip" | "booking_payment_again",
): Promise<boolean> {
  if (!(failure instanceof PaymentInDoubt)) return false;
  if (!isUnanswered && question !== "booking_payment_other_trip") return false;
  const answer = await aboveLoading(
    ask({
      title: translate("booking_payment_unknown"),
      message: translate(question),
      yes: translate(`${question}_yes`),
      no: translate("booking_cancel"),
    }),
  );
  return answer === true;
}
