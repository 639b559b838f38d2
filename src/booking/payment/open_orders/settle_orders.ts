import { reaction } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { A_MINUTE, goesBackAt, isInDoubt, isOver, type KnownOrder } from "#/booking/engine/known_order";
import { callInSession } from "#/booking/engine/open_session";
import { deleteBookingOrder } from "#/booking/engine/order_calls";
import { isAwaited } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { repeatedQuestion } from "#/core/ask_again";
import { reportFailure } from "#/core/http/api_error";
import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import { SessionManager } from "#/member/session/session_manager";
import { currentMinute } from "#/toolkit/minute_clock";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { bringMemberTrips } from "#/trips/store/member_trips_sync";
import { readTrips } from "#/trips/store/trips_store";
import { askAirline, askAllServices, askedOnce, askForTickets } from "./ask_airline";
import { bookingOf, findTrip, isAnswer } from "./find_arrived_payment";
import { tellOfDoubt, tellOfMissing } from "./payment_news";

// The background. Nothing waits for it, and it goes on for as long as something is unsettled.

/** How long a new session may take, in milliseconds. */
const PATIENCE = 10_000;

/** Whether people have given up an order that the airline still holds. */
const isGivenUp = (order: KnownOrder): boolean =>
  goesBackAt(order) < Number.POSITIVE_INFINITY && order.money.state !== "paying";

const mayGo = (order: KnownOrder): boolean => goesBackAt(order) <= Date.now();

/** Money may still arrive, tickets haven't been issued, or an order is to go back. */
const isUnsettled = (order: KnownOrder): boolean =>
  ["awaited", "paid"].includes(order.money.state) || isGivenUp(order);

/** Asks the airline about all that is unsettled. Answers whether something is left. */
export const settleOrders = shareRun(async (): Promise<boolean> => {
  const orders = await orderPayments.readAll();
  for (const order of orders.filter(isUnsettled)) await trySettling(order);
  for (const order of orderPayments.known.filter(isOver)) await orderPayments.forget(order);
  return orderPayments.known.some(isUnsettled);
});

const trySettling = (order: KnownOrder): Promise<void> =>
  settle(order).catch((error) => logDebug("Error occurred", error));

/** Looks after unsettled orders from now on. Whoever notes something needn't think of it. */
export function watchUnsettled(): void {
  const askAgain = repeatedQuestion(settleOrders);
  reaction(
    () =>
      orderPayments.known
        .filter(isUnsettled)
        .map(({ orderId, money }) => orderId + money.state)
        .join(),
    (unsettled) => unsettled && askAgain(),
    { fireImmediately: true },
  );
  // Orders that people have given up are looked after at once, and again in the moment in which they can go.
  const givenUp = () => orderPayments.known.filter(isGivenUp);
  reaction(
    () =>
      givenUp()
        .map((order) => `${order.orderId} ${currentMinute() > 0 && mayGo(order)}`)
        .join(),
    () => Promise.all(givenUp().map(trySettling)),
    { fireImmediately: true },
  );
}

/** Finds out how an order stands, and does what follows. Rejects when the airline gives no answer. */
const settle = askedOnce((order) =>
  order.money.state === "paid" ? askForTickets(order) : settlePayment(order),
);

async function settlePayment(order: KnownOrder): Promise<void> {
  try {
    if (mayGo(order)) await deleteUnpaidOrder(order);
    else if (isAwaited(order.money) && !(await askAirline(order))) await tellIfMissing(order);
  } catch (doubt) {
    tellOnce(order);
    throw doubt;
  }
}

/** Whoever leaves or starts the app anew reads once that nobody knows. In a booking, its pages say so. */
function tellOnce(before: KnownOrder): void {
  const order = orderPayments.find(before);
  if (!order || !isInDoubt(order) || isInDoubt(before)) return;
  if (order.people.place !== "booking") tellOfDoubt();
}

/** Tells people that their money hasn't arrived, but not before money that is on its way has had the time to. */
async function tellIfMissing(order: KnownOrder): Promise<void> {
  if (!isInDoubt(order) || Date.now() - order.since < A_MINUTE) return;
  // People may have paid in the web meanwhile, of which only the trips know.
  if (await askAllServices(order)) return;
  await orderPayments.decide(order, { hasRead: "it may arrive" });
  void tellOfMissing(order);
}

/**
 * Whether "My trips" asks people to pay for an order, and says for how long the airline keeps it. Members have it in their account if they
 * fly themselves; guests may have looked it up. Rejects when the account gives no answer.
 */
async function isInMyTrips(reference: string): Promise<boolean> {
  const { lastName } = SessionManager.profile;
  if (lastName) await bringMemberTrips(lastName);
  const trip = (await readTrips()).get(reference);
  return trip !== undefined && trip.stateType !== "account-delete";
}

/** Gives an order back. The airline is asked once more before it deletes anything. */
async function deleteUnpaidOrder(order: KnownOrder): Promise<void> {
  const { orderId: pnr, lastName, people } = order;
  if (people.place === "lost" && (await isInMyTrips(pnr)))
    return orderPayments.decide(order, { place: "trips" });
  const booking = bookingOf(order);
  const service = getBookingApiService(() => booking);
  let isHeld = false;
  try {
    await callInSession(booking, () => deleteBookingOrder(service, order), AbortSignal.timeout(PATIENCE));
  } catch (error) {
    if (!isAnswer(error)) throw error;
    // The airline may only have refused another session, such as for flights that have left, and nobody has asked about the
    // money.
    if (await askAllServices(order)) return;
    // An order that the airline refuses to delete, it drops by itself. Until then, people may pay for it on another phone.
    const trip = await findTrip(order, AbortSignal.timeout(PATIENCE)).catch(() => undefined);
    isHeld = trip?.state !== "gone";
    await orderPayments.forget(order);
  }
  if (orderPayments.find(order)) return;
  if (isInDoubt(order)) void tellOfMissing(order);
  // "My trips" would go on asking people to pay for it.
  if (!isHeld) await deleteStoredTrip(pnr, lastName).catch(reportFailure);
  // People may come back to the booking, and order anew.
  if (booking.unpaidOrder?.orderId === pnr) booking.forgetOrder();
}
