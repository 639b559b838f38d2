import * as v from "valibot";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  flightsOfCart,
  isInDoubt,
  isLetGo,
  isOtherTrip,
  isSameOrder,
  isSomebodyElses,
  type KnownOrder,
  mayBeOnItsWay,
} from "#/booking/engine/known_order";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { isPaid } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import type { CreatedOrder } from "#/booking/model/order";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { isRefused } from "#/core/http/is_refused";
import { memberTokens } from "#/core/http/member_tokens";
import { secureEntry } from "#/core/store/secure_entry";
import { SessionManager } from "#/member/session/session_manager";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { fetchMemberUpcomingTrips, fetchTripByReference } from "#/trips/store/trips_service";
import { readTrips } from "#/trips/store/trips_store";
import type { UpcomingTrip } from "#/trips/store/upcoming_trip";
import { hasHold, isAnswer } from "./open_orders/find_arrived_payment";

/** An order that was asked for, until its answer is there: the airline may hold one that nobody has ever seen. */
const UnansweredOrder = v.object({
  lastName: v.string(),
  since: v.string(),
  /** The flights of each try. */
  flights: v.array(v.string()),
});

type UnansweredOrder = v.InferOutput<typeof UnansweredOrder>;

const unansweredOrder = secureEntry("member", "unheard_order", "main", UnansweredOrder);

/** Puts back what was remembered before, if anything. */
const restore = (before: UnansweredOrder | undefined): Promise<void> =>
  (before ? unansweredOrder.write(before) : unansweredOrder.remove()).catch(reportFailure);

/**
 * Makes an order in the place of the one before: one that nobody has ever seen, because its answer got lost, the one that people
 * know, or the same of an earlier booking. One for another trip stays beside it for as long as its money may arrive. Should the answer of
 * this one get lost, the next gives it back, also after the app has ended.
 */
export async function replaceOrder(
  booking: BookingStateDataProvider,
  make: (previous: CreatedOrder | undefined) => Promise<CreatedOrder>,
): Promise<CreatedOrder> {
  const before = memberTokens.auth ? await unansweredOrder.read() : undefined;
  let isFoundOut = true;
  const unanswered = await findUnansweredOrder(booking, before).catch((error) => {
    // An order that nobody pays does no harm. Not being able to book does.
    reportFailure(error);
    isFoundOut = false;
    return undefined;
  });
  const beside = findBeside(booking);
  const known = beside ? undefined : await findKnownOrder(booking);
  const same = orderPayments.known.filter((order) => isSameUnpaid(order, booking));
  // The order that nobody has seen may have taken the place of one from before the app's end.
  for (const order of unanswered ? same : [])
    if (!(await isHeld(order, booking).catch(() => true))) await orderPayments.forget(order);
  const previous = unanswered ?? known ?? same[0];
  await expectOrder(booking, before);
  try {
    const created = await make(previous).catch(async (error) => {
      // The airline has dropped the one before: nobody has paid for it in time.
      if (!previous || !isAnswer(error) || (await isHeld(previous, booking))) throw error;
      await orderPayments.forget(previous);
      return make(undefined);
    });
    void restore(isFoundOut ? undefined : before);
    // "My trips" would go on looking for what is gone, and ask people to pay for it.
    for (const earlier of new Set([previous, booking.unpaidOrder, ...same]))
      if (earlier && !orderPayments.find(earlier))
        void deleteStoredTrip(earlier.orderId ?? "", earlier.lastName ?? "").catch(reportFailure);
    for (const order of same) void orderPayments.decide(order, { isLeft: true });
    const hasRead = beside && isLetGo(beside) ? beside.people.hasRead : "they may pay for both";
    void orderPayments.decide(beside, { isLeft: true, hasRead });
    return created;
  } catch (error) {
    if (isRefused(error)) void restore(before);
    throw error;
  }
}

/** Whether an unpaid order is the same as the next one. "My trips" would ask people to pay for it, and it holds their seats. */
const isSameUnpaid = (order: KnownOrder, booking: BookingStateDataProvider): boolean =>
  !(isPaid(order.money) || isInDoubt(order) || isLetGo(order) || isSomebodyElses(order)) &&
  isSameOrder(order, booking);

/**
 * Finds the order of a booking that stays beside the next one: people may have paid for it, and know so, or have chosen other
 * flights since.
 */
function findBeside(booking: BookingStateDataProvider): KnownOrder | undefined {
  const order = orderPayments.find(booking.unpaidOrder);
  if (!order) return undefined;
  return isLetGo(order) || (mayBeOnItsWay(order) && isOtherTrip(order, booking)) ? order : undefined;
}

async function expectOrder(
  booking: BookingStateDataProvider,
  before: UnansweredOrder | undefined,
): Promise<void> {
  const lastName = booking.cart?.data.travelers?.[0]?.name?.lastName;
  // Only the account of a member can tell of an order that nobody has heard of.
  if (!memberTokens.auth || !lastName) return;
  const since = before?.since ?? booking.startedAt.toISOString();
  const flights = [...new Set([...(before?.flights ?? []), textOf(flightsOfCart(booking.cart).flat())])];
  await unansweredOrder.write({ lastName, since, flights }).catch(reportFailure);
}

/**
 * Finds the order that people know. One whose answer got lost may have taken its place already. Rejects when the airline
 * doesn't say so.
 */
async function findKnownOrder(booking: BookingStateDataProvider): Promise<CreatedOrder | undefined> {
  const { unpaidOrder, orderStanding } = booking;
  if (!unpaidOrder || !orderStanding.isUnsure || (await isHeld(unpaidOrder, booking))) return unpaidOrder;
  await orderPayments.forget(unpaidOrder);
  return undefined;
}

async function isHeld(order: CreatedOrder, booking: BookingStateDataProvider): Promise<boolean> {
  const service = getBookingApiService(() => booking);
  try {
    await fetchBookingOrder(service, order);
    return true;
  } catch (error) {
    if (isAnswer(error)) return false;
    throw error;
  }
}

/**
 * Finds an order that nobody has heard of. The booking engine finds orders by their id alone, so only the account of a member
 * can tell. Whoever isn't signed in gets a new one, and the airline drops the other, which nobody pays.
 */
async function findUnansweredOrder(
  booking: BookingStateDataProvider,
  unanswered: UnansweredOrder | undefined,
): Promise<CreatedOrder | undefined> {
  if (!unanswered) return undefined;
  const { lastName, flights } = unanswered;
  const since = parseApiDateTime(unanswered.since) ?? booking.startedAt;
  const member = createServiceClient("member");
  const account = await fetchMemberUpcomingTrips(member, SessionManager.profile.lastName ?? lastName);
  // Whoever has no trips may get no list. For all others, the account has told nothing, and there might soon be two orders.
  if (!account.upcomingTrips && (await hasComingAccountTrips()))
    throw new Error("The account tells no trips");
  for (const trip of account.upcomingTrips ?? []) {
    const { bookingReference: orderId, creationDateTime } = trip;
    const isNew = (parseApiDateTime(creationDateTime) ?? 0) >= since;
    if (!orderId || !isNew || !flights.includes(textOf(trip.flights ?? []))) continue;
    // A new order takes the place of this one, which must never happen to a booking that has been paid, if only to hold it.
    const known = await fetchTripByReference(createServiceClient("mobile"), orderId, { lastName });
    const order = { orderId, lastName, expirationDateTime: known.onHoldExpiry };
    if (known.onHoldExpiry && !(await hasHold(order, booking))) return order;
  }
  return undefined;
}

const hasComingAccountTrips = async () =>
  [...(await readTrips()).values()].some(
    ({ stateType, isPastTrip, isApiUpdateDisabled }) =>
      stateType === "account" && !isPastTrip && !isApiUpdateDisabled,
  );

/** The flights as a text, by their numbers and days. */
const textOf = (
  flights: readonly (DictionaryFlight | NonNullable<UpcomingTrip["flights"]>[number])[],
): string =>
  flights
    .map(({ flightDesignator, departure }) => {
      const { airlineCode = "", flightNumber = "" } = flightDesignator?.marketing ?? {};
      return `${airlineCode}${flightNumber} ${departure?.dateTime?.slice(0, 10) ?? ""}`;
    })
    .join();
