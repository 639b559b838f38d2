import * as v from "valibot";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { flightsOfCart } from "#/booking/engine/known_order";
import { orderPayments } from "#/booking/engine/order_payments";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { isRefused } from "#/core/http/is_refused";
import { memberTokens } from "#/core/http/member_tokens";
import { secureEntry } from "#/core/store/secure_entry";
import { SessionManager } from "#/member/session/session_manager";
import { fetchMemberUpcomingTrips, fetchTripByReference } from "#/trips/store/trips_service";
import { readTrips } from "#/trips/store/trips_store";
import type { UpcomingTrip } from "#/trips/store/upcoming_trip";
import { hasHold } from "./open_orders/find_arrived_payment";

/** An order that was asked for, until its answer is there: the airline may hold one that nobody has ever seen. */
const UnheardOrder = v.object({
  lastName: v.string(),
  since: v.string(),
  /** The flights of each try. */
  flights: v.array(v.string()),
});
type UnheardOrder = v.InferOutput<typeof UnheardOrder>;

const unheardOrder = secureEntry("member", "unheard_order", "main", UnheardOrder);

/**
 * Remembers an order while it is made. Should the answer get lost, the next try finds it, also after the app has ended, and notes it like
 * any other. The booking engine finds orders by their id alone, so only the account of a member can tell. Whoever isn't signed in gets a
 * new one, and the airline drops the other, which nobody pays.
 */
export async function rememberWhileMade<Order>(
  booking: BookingStateDataProvider,
  make: () => Promise<Order>,
): Promise<Order> {
  if (!memberTokens.auth) return make();
  const before = await unheardOrder.read();
  // An order that nobody pays does no harm. Not being able to book does.
  const isFoundOut = !before || (await noteUnheardOrder(booking, before).catch(reportFailure));
  await expectOrder(booking, before);
  try {
    const order = await make();
    void remember(isFoundOut ? undefined : before);
    return order;
  } catch (error) {
    if (isRefused(error)) void remember(before);
    throw error;
  }
}

const remember = (order: UnheardOrder | undefined): Promise<void> =>
  (order ? unheardOrder.write(order) : unheardOrder.remove()).catch(reportFailure);

async function expectOrder(
  booking: BookingStateDataProvider,
  before: UnheardOrder | undefined,
): Promise<void> {
  const lastName = booking.cart?.data.travelers?.[0]?.name?.lastName;
  if (!lastName) return;
  const since = before?.since ?? booking.startedAt.toISOString();
  const flights = [...new Set([...(before?.flights ?? []), flightsToOrder(booking)])];
  await remember({ lastName, since, flights });
}

/** Answers whether the account has told all. Whoever has no trips may get no list, and is looked up again. */
async function noteUnheardOrder(booking: BookingStateDataProvider, unheard: UnheardOrder): Promise<boolean> {
  const { lastName, flights } = unheard;
  const since = parseApiDateTime(unheard.since) ?? booking.startedAt;
  const member = createServiceClient("member");
  const { upcomingTrips } = await fetchMemberUpcomingTrips(
    member,
    SessionManager.profile.lastName ?? lastName,
  );
  const seen = await readTrips();
  for (const trip of upcomingTrips ?? []) {
    const { bookingReference: orderId = "", creationDateTime } = trip;
    const booked = textOf(trip.flights ?? []);
    const isNew = (parseApiDateTime(creationDateTime) ?? 0) >= since;
    const isKnown = !orderId || orderPayments.find({ orderId, lastName }) !== undefined;
    // What "My trips" shows stays for as long as it says there, unless people book the same again.
    const isOther = seen.has(orderId) && booked !== flightsToOrder(booking);
    if (isKnown || isOther || !isNew || !flights.includes(booked)) continue;
    // A new order takes the place of this one, which must never happen to a booking that has been paid, if only to hold it.
    const found = await fetchTripByReference(createServiceClient("mobile"), orderId, { lastName });
    const order = { orderId, lastName, expirationDateTime: found.onHoldExpiry };
    if (found.onHoldExpiry && !(await hasHold(order, booking))) await orderPayments.add(order, booking);
  }
  return upcomingTrips !== undefined;
}

const flightsToOrder = ({ cart }: BookingStateDataProvider): string => textOf(flightsOfCart(cart).flat());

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
