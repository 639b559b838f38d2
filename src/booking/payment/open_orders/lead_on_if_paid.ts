import { when } from "mobx";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { isOtherTrip, type KnownOrder, mayBeOnItsWay, type OrderKey } from "#/booking/engine/known_order";
import { isAwaited, isUnanswered, NOTHING_PAID } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { hasPaid, paidAlready, UnsurePayment } from "#/booking/engine/payment_guards";
import { aboveLoading } from "#/design/base/panels/above_loading";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import { openConfirmation } from "./payment_news";

// Questions that pages ask. Each function asks the airline if that has to be, and answers whether people have paid: then there
// is nothing more to do, since they are led to their tickets. Rejects with words for people when nobody knows.

/** Whether people have paid for a booking, before a page changes, replaces or deletes its order. */
export async function leadOnIfPaid(booking: BookingStateDataProvider): Promise<boolean> {
  const { createdOrder, orderPutAside } = booking;
  if (!createdOrder) return orderPutAside !== undefined && leadOnIfPaidBefore(booking);
  if (!orderPayments.isPaid(createdOrder)) return hasPaid(createdOrder);
  // The page has stayed open.
  const order = orderPayments.find(createdOrder);
  if (!order || !(await openConfirmation(order))) throw paidAlready();
  return true;
}

/** Lets people open the payment page of the same order once more if nobody knows whether it is paid, and they have read so. */
export async function orPayAgain(key: OrderKey | undefined, ask: () => Promise<boolean>): Promise<boolean> {
  const order = orderPayments.find(key);
  try {
    return await ask();
  } catch (failure) {
    const hasRead = order && isUnanswered(order.money) && failure instanceof UnsurePayment;
    if (!hasRead || !(await wantsToPay(order, "booking_payment_again"))) throw failure;
    await orderPayments.decide(order, { hasRead: "they may pay twice" });
    return false;
  }
}

/**
 * Whether people have paid for an earlier order without knowing it, before another one is made. For the same trip, they first
 * read that its money may still arrive. If nobody knows, they can go on once they have read so.
 */
export async function leadOnIfPaidBefore(booking: BookingStateDataProvider): Promise<boolean> {
  for (const order of await orderPayments.inTheWayOf(booking)) {
    const isOther = isOtherTrip(order, booking);
    const isKnownPaid = await hasPaid(order).catch((doubt) => letGo(order, isOther, doubt));
    // People only read of another trip that it has been paid.
    if (isOther || isKnownPaid === undefined) continue;
    if (isKnownPaid) return true;
    if (!(await knowsOfLateMoney(order))) throw new UnsurePayment();
  }
  return false;
}

/**
 * Lets people make the other order beside this one, which may have been paid. For the same trip, they are asked when they try
 * again.
 */
async function letGo(order: KnownOrder, isOther: boolean, doubt: unknown): Promise<undefined> {
  const canAsk = doubt instanceof UnsurePayment && (isOther || isUnanswered(order.money));
  const question = isOther ? "booking_payment_other_trip" : "booking_payment_same_trip";
  if (!canAsk || !(await wantsToPay(order, question))) throw doubt;
  await orderPayments.decide(
    order,
    isOther ? { hasRead: "they may pay for both" } : { place: "left", hasRead: "they may pay twice" },
  );
}

/**
 * Has people read once that a payment approved a moment ago may still arrive, before they can pay again. Answers whether they
 * go on.
 */
export async function knowsOfLateMoney(key: OrderKey): Promise<boolean> {
  const order = orderPayments.find(key);
  if (!order || !mayBeOnItsWay(order)) return true;
  if (["it may arrive", "they may pay twice"].includes(order.people.hasRead ?? "")) return true;
  if (!(await wantsToPay(order, "booking_payment_awaited_desc", "booking_payment_awaited"))) return false;
  await orderPayments.decide(order, { hasRead: "it may arrive" });
  return true;
}

/** Asks people whether they want to pay. The question goes by itself when it is known how the payment has ended. */
async function wantsToPay(
  order: KnownOrder,
  question: string,
  title = "booking_payment_unknown",
): Promise<boolean> {
  const until = when(() => !isAwaited(orderPayments.find(order)?.money ?? NOTHING_PAID));
  const [yes, no] = [translate(`${question}_yes`), translate("booking_cancel")];
  const answer = await aboveLoading(
    ask({ title: translate(title), message: translate(question), yes, no, until }),
  );
  until.cancel();
  return answer === true;
}
