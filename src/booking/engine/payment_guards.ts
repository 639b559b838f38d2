import { addBuiltInTexts } from "#/toolkit/translations";
import { ExplainedFailure } from "#/travel/failures/explained_failure";
import type { BookingStateDataProvider } from "./booking_state";
import { isOtherTrip, type KnownOrder, type OrderKey, paysAllTheSame } from "./known_order";
import { isAwaited, isPaid, isUnanswered } from "./order_money";
import { orderPayments } from "./order_payments";
import texts from "./payment_built_in_texts";

// Guards for the calls that change, replace or delete an order: none of them goes out before it is known whether people have
// paid.

addBuiltInTexts(texts);

/** Nobody knows yet whether an order has been paid. */
export class UnsurePayment extends ExplainedFailure {
  constructor(cause?: unknown) {
    const label = { titleKey: "booking_payment_unknown", descKey: "booking_payment_unknown_desc" };
    super("Nobody knows yet whether the order has been paid", label, cause);
  }
}

export const paidAlready = (): ExplainedFailure =>
  new ExplainedFailure("The order has been paid", {
    titleKey: "booking_already_paid",
    descKey: "booking_already_paid_desc",
  });

/** Whether money has arrived for an order. Rejects when nobody knows. */
type Question = (order: KnownOrder) => Promise<boolean>;

const askNobody: Question = async ({ money }) => {
  if (isAwaited(money)) throw new UnsurePayment();
  return false;
};

/**
 * The questions to the airline: for what follows from a tap, and before an order is deleted or replaced. Until the payment hands them
 * down, nobody can ask.
 */
let questions = { askAirline: askNobody, askAllServices: askNobody };

export function askWith(handedDown: typeof questions): void {
  questions = handedDown;
}

/** Whether people have paid for an order, if only the fee for a hold. Rejects with words for people when nobody knows. */
export async function hasPaid(key: OrderKey): Promise<boolean> {
  await orderPayments.readAll();
  const order = orderPayments.find(key);
  return order !== undefined && (isPaid(order.money) || (await questions.askAirline(order)));
}

/**
 * Rejects before a call changes an order that is paid. People who pay again for the same one, though nobody knows, can change
 * it, too.
 */
export async function requireUnpaid(key: OrderKey): Promise<void> {
  await orderPayments.readAll();
  const order = orderPayments.find(key);
  if (order && !paysAllTheSame(order, order.booking) && (await hasPaid(order))) throw paidAlready();
}

/**
 * Rejects before a call deletes or replaces an order that is paid: what has never been at the payment here may have been paid
 * on another phone, or in the web. Answers whether the airline has said that it isn't.
 */
export async function requireUnpaidAnywhere(key: OrderKey): Promise<boolean> {
  await orderPayments.readAll();
  const order = orderPayments.find(key);
  if (!order) return false;
  if (isPaid(order.money) || (await questions.askAllServices(order))) throw paidAlready();
  return !isUnanswered((orderPayments.find(key) ?? order).money);
}

/**
 * Rejects before a call makes another order for what is paid: people who have paid for a booking, or may have, mustn't pay for
 * the next by mistake.
 */
export async function requireNoneAwaited(booking: BookingStateDataProvider | undefined): Promise<void> {
  for (const order of await orderPayments.inTheWayOf(booking))
    if ((await hasPaid(order)) && !isOtherTrip(order, booking)) throw paidAlready();
  if (booking?.isPaid) throw paidAlready();
}
