import { reaction } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import {
  A_MINUTE,
  isOld,
  isSomebodyElses,
  isTimeOver,
  type KnownOrder,
  mayBeOnItsWay,
} from "#/booking/engine/known_order";
import { callInSession } from "#/booking/engine/open_session";
import { deleteBookingOrder } from "#/booking/engine/order_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { repeatedQuestion } from "#/core/ask_again";
import { reportFailure } from "#/core/http/api_error";
import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import { onForegroundChange } from "#/platform/phone_app";
import { appNavigator } from "#/toolkit/navigator";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { deleteIncompleteBooking } from "#/trips/store/incomplete_bookings";
import { askAirline, askForTickets, bookingOf } from "./ask_airline";
import { isAnswer } from "./find_arrived_payment";
import { tellOfDoubt, tellOfMissing } from "./payment_news";

// The background. Nothing waits for it, and it goes on for as long as something is unsettled.

/** In milliseconds: so long, a new session may take. */
const PATIENCE = 10_000;

/** Money may still arrive, tickets haven't been issued, or people have left an order that the airline still holds. */
const isUnsettled = ({ state, isLeft }: KnownOrder): boolean =>
  state === "awaited" || state === "paid" || (state === "unpaid" && isLeft);

/** Asks the airline about all that is unsettled. Answers whether something is left. */
export const settleOrders = shareRun(async (): Promise<boolean> => {
  const orders = await orderPayments.readAll();
  // Some have been paid by a member who never came back to read so.
  for (const order of orders)
    if (order.state === "confirmed" && isOld(order)) await orderPayments.forget(order);
  for (const order of orders.filter(isUnsettled))
    await settle(order).catch((error) => logDebug("Error occurred", error));
  return orderPayments.known.some(isUnsettled);
});

const askAgain = repeatedQuestion(settleOrders);

// Whoever notes something needn't think of it.
reaction(
  () =>
    orderPayments.known
      .filter(isUnsettled)
      .map(({ orderId, state, isLeft }) => [orderId, state, isLeft].join())
      .join(),
  (unsettled) => unsettled && askAgain(),
  { fireImmediately: true },
);

/** Now, and then again and again: at each start, when the network is back, and when people come back from their bank. */
export async function settleFromNow(): Promise<void> {
  askAgain();
  await settleOrders();
}

onForegroundChange(
  (isInForeground) => isInForeground && orderPayments.known.some(isUnsettled) && settleFromNow(),
);

/** "My trips" asks people to pay for whatever the airline still holds. Whoever goes there wants it after all, and may pay in the web. */
reaction(
  () => {
    const { args = {} } = appNavigator.stack.pages.find(({ name }) => name === "/manage_booking") ?? {};
    // People also type it, in small letters.
    const reference = "pnrOrEticket" in args && String(args.pnrOrEticket).toUpperCase();
    return orderPayments.known.find(({ orderId }) => orderId === reference);
  },
  (order) => void orderPayments.noteWanted(order),
);

const underWay = new Map<string, Promise<void>>();

/** One after another for each order. Rejects when the airline gives no answer. */
export function settle(order: KnownOrder): Promise<void> {
  const { orderId } = order;
  const settled =
    underWay.get(orderId) ??
    (order.state === "paid" ? settleTickets(order) : settlePayment(order)).finally(() =>
      underWay.delete(orderId),
    );
  underWay.set(orderId, settled);
  return settled;
}

async function settleTickets(order: KnownOrder): Promise<void> {
  try {
    await askForTickets(order);
  } catch (error) {
    if (isOld(order)) await orderPayments.forget(order);
    else await orderPayments.noteUnanswered(order);
    throw error;
  }
}

async function settlePayment(order: KnownOrder): Promise<void> {
  try {
    if (await askAirline(order, { isAboutToGo: order.state === "unpaid" })) return;
  } catch (doubt) {
    if (isOld(order)) await orderPayments.forget(order);
    else tellOnce(order);
    throw doubt;
  }
  const latest = orderPayments.find(order) ?? order;
  const { state, isLeft, isUnanswered } = latest;
  // People have come back to it meanwhile.
  if (order.isLeft && !isLeft) return;
  const mayArrive = mayBeOnItsWay(latest);
  if (isLeft && !isOld(latest))
    await giveBack(order, { isSure: state !== "paying" && !isUnanswered && !mayArrive });
  else if (state === "unpaid" || isOld(order) || (isTimeOver(order) && !mayArrive))
    await orderPayments.forget(order);
  else await tellIfMissing(order);
}

/** Those of whose doubt people have read. */
const told = new Set<string>();

/** Whoever starts the app anew reads once that nobody knows. In a booking, its pages say so. */
function tellOnce(order: KnownOrder): void {
  if (order.booking || order.isLetGoFor || isSomebodyElses(order) || told.has(order.orderId)) return;
  told.add(order.orderId);
  tellOfDoubt();
}

/** When the airline has first said that it knows of no payment, after people had read that nobody knows. */
const missingSince = new Map<string, number>();

/** They read so, too, but not before money that is on its way has had the time to arrive. */
async function tellIfMissing(order: KnownOrder): Promise<void> {
  const { orderId } = order;
  if (order.isUnanswered && !isSomebodyElses(order)) missingSince.set(orderId, Date.now());
  const since = missingSince.get(orderId) ?? Date.now();
  if (Date.now() - since < A_MINUTE) return;
  // They may have paid in the web meanwhile, of which only the trips know.
  if (await askAirline(order, { isAboutToGo: true })) return;
  missingSince.delete(orderId);
  void tellOfMissing(order);
}

/** What people have left, the airline gets back as soon as it is sure that no money is on its way for it. */
async function giveBack(order: KnownOrder, { isSure }: { readonly isSure: boolean }): Promise<void> {
  const { orderId: pnr, lastName } = order;
  const booking = bookingOf(order);
  const service = getBookingApiService(() => booking);
  await deleteIncompleteBooking({ pnr, lastName });
  try {
    if (isSure) {
      await callInSession(booking, () => deleteBookingOrder(service, order), AbortSignal.timeout(PATIENCE));
      // "My trips" would go on asking people to pay for it.
      if (!orderPayments.find(order)) await deleteStoredTrip(pnr, lastName).catch(reportFailure);
    }
  } catch (error) {
    if (!isAnswer(error)) throw error;
    // What it refuses to delete, the airline drops by itself.
    await orderPayments.forget(order);
  }
  // People may come back to the booking, and order anew.
  if (booking.unpaidOrder?.orderId === pnr) booking.forgetOrder();
}
