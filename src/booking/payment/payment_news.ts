import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  isOtherTrip,
  type KnownOrder,
  orderPayments,
  PaymentInDoubt,
  paidAlready,
} from "#/booking/engine/order_payments";
import type { CreatedOrder } from "#/booking/model/order";
import { pointToDoubt } from "#/booking/shared/errors/payment_doubt";
import { reportFailure } from "#/core/http/api_error";
import { aboveLoading } from "#/design/base/panels/above_loading";
import { ask } from "#/design/base/panels/ask";

import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { findPaymentAnywhere } from "./find_payment";

/** Whoever has paid gets the tickets at once, whatever lies above. */
export function openConfirmation(
  booking: BookingStateDataProvider,
  order: CreatedOrder,
  payment: PaymentResult,
): void {
  // That of a background question may have been faster.
  if (!orderPayments.noteMade(order, booking)) return;
  booking.takeUpPaidOrder(order);
  booking.paymentResult = payment;
  if (payment.isTTTInitialPayment === false) booking.timeToThinkChoice = undefined;
  showConfirmation(booking, payment);
}

function showConfirmation(booking: BookingStateDataProvider, payment: PaymentResult): void {
  void appNavigator.openAbove("/home", "/booking_confirmation_page", {
    paymentStatusData: payment,
    bookingStateDataProvider: booking,
  });
}

/**
 * For pages that replace, delete or change an order: if its payment page never said how it ended, the airline is asked, and what has
 * been paid is confirmed. Answers whether it is: then there is nothing more to do. Rejects when nobody knows, with words for people.
 */
export async function confirmIfPaid(booking: BookingStateDataProvider): Promise<boolean> {
  const { createdOrder, orderPutAside } = booking;
  if (createdOrder) return orderPayments.isPaid(createdOrder);
  return orderPutAside !== undefined && findPaidBefore(booking);
}

/**
 * Before an order is made: people may have paid for another without knowing it. Answers whether they have, and led them to its
 * confirmation. If nobody knows, they can book another trip once they have read so, but the same one has to wait: rejects then.
 */
export async function findPaidBefore(booking: BookingStateDataProvider): Promise<boolean> {
  for (const order of await orderPayments.inTheWayOf(booking)) {
    try {
      if (await orderPayments.isPaid(order)) return true;
    } catch (error) {
      if (!(error instanceof PaymentInDoubt) || !isOtherTrip(order, booking)) throw error;
      if (!(await askAboutOtherTrip())) throw error;
      const isLeft = booking.unpaidOrder?.orderId === order.orderId;
      if (isLeft) booking.forgetOrder();
      await orderPayments.noteLetGo(order, { isLeft: isLeft || order.isLeft });
    }
  }
  return false;
}

const askAboutOtherTrip = (): Promise<boolean | undefined> =>
  aboveLoading(
    ask({
      title: translate("booking_payment_unknown"),
      message: translate("booking_payment_other_trip"),
      yes: translate("booking_payment_other_trip_yes"),
      no: translate("booking_cancel"),
    }),
  );

/** Asks the airline, and leads whoever has paid to the tickets. Answers whether they have. */
export async function leadToTickets(order: KnownOrder): Promise<boolean> {
  if (order.standing === "made") {
    // Its page couldn't be opened, or another has stayed open.
    const { booking } = order;
    if (!booking?.paymentResult) throw paidAlready();
    showConfirmation(booking, booking.paymentResult);
    return true;
  }
  const payment = await findPaymentAnywhere(order);
  if (!payment) return false;
  if (order.booking) openConfirmation(order.booking, order, payment);
  else tellOfPayment(order);
  return true;
}

orderPayments.askWith(leadToTickets);

/** Of an earlier run, or of somebody who has signed out since: the trips have all that the confirmation would say. */
function tellOfPayment(order: KnownOrder): void {
  const { orderId: bookingReference, lastName } = order;
  if (!orderPayments.noteMade(order)) return;
  void storeTripByReference({ bookingReference, lastName, from: "booking_bridge" }).catch(reportFailure);
  void tellOfEnd(order, "booking_payment_found");
}

/** Something about a payment that people have to know wherever they are. */
export const tell = (key: "booking_payment_unknown" | "booking_payment_time_over"): Promise<unknown> =>
  say(key, key);

/** How a payment has ended that nobody knew of. Whoever is about to pay for another trip mustn't take it for that one's. */
export const tellOfEnd = (
  { isLetGo }: KnownOrder,
  key: "booking_payment_found" | "booking_payment_missing",
): Promise<unknown> => say(isLetGo ? `${key}_other` : key, key);

const say = (title: string, key: string): Promise<unknown> =>
  ask({ title: translate(title), message: translate(`${key}_desc`), yes: translate("booking_okay") });

/** That nobody knows yet whether people have paid. */
export function tellOfDoubt(): void {
  if (!pointToDoubt(appNavigator.currentRouteName)) void tell("booking_payment_unknown");
}
