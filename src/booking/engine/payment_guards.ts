import { addBuiltInTexts } from "#/toolkit/translations";
import { ExplainedFailure } from "#/travel/failures/explained_failure";
import type { BookingStateDataProvider } from "./booking_state";
import { isOtherTrip, type KnownOrder, type OrderKey, paysTwice } from "./known_order";
import { isAwaited, isUnanswered } from "./order_money";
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

export interface AskOptions {
  /**
   * Whether the order is deleted or replaced next, and money with it: neither an answer of a moment ago will do, nor that the
   * trips can't tell.
   */
  readonly isAboutToGo?: boolean;
}

/** Whether people have paid for an order. Rejects when nobody knows. */
type Question = (order: KnownOrder, options?: AskOptions) => Promise<boolean>;

/** Asks the airline whether an order is paid. Until the payment hands down its own question, nobody can ask. */
let hasPaid: Question = async (order) => {
  if (isAwaited(order.money)) throw new UnsurePayment();
  return orderPayments.isPaid(order);
};

export function askWith(question: Question): void {
  hasPaid = question;
}

/**
 * Rejects before a call changes an order that is paid. People who pay again for the same one, though nobody knows, can change
 * it, too.
 */
export async function requireUnpaid(key: OrderKey): Promise<void> {
  await orderPayments.readAll();
  const order = orderPayments.find(key);
  if (order && !paysTwice(order) && (await hasPaid(order))) throw paidAlready();
}

/**
 * Rejects before a call deletes or replaces an order that is paid: what has never been at the payment here may have been paid
 * on another phone, or in the web. Answers whether the airline has said that it isn't.
 */
export async function requireUnpaidAnywhere(
  key: OrderKey,
  booking: BookingStateDataProvider | undefined,
): Promise<boolean> {
  await orderPayments.readAll();
  if (!orderPayments.find(key)) await orderPayments.add(key, booking);
  const order = orderPayments.find(key);
  if (order && (await hasPaid(order, { isAboutToGo: true }))) throw paidAlready();
  const { money } = orderPayments.find(key) ?? {};
  return !money || !isUnanswered(money);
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
