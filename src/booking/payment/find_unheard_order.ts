import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { CreatedOrder } from "#/booking/model/order";
import { cartBounds, findDictionaryFlight } from "#/booking/model/order_facts";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { SessionManager } from "#/member/session/session_manager";
import { fetchMemberUpcomingTrips, fetchTripByReference } from "#/trips/store/trips_service";
import type { UpcomingTrip } from "#/trips/store/upcoming_trip";

/**
 * The order that the airline holds although its answer never came. The booking engine finds orders by their id alone, so only the
 * account of a member can tell. Whoever isn't signed in gets a new one, and the airline drops the other, which nobody pays.
 */
export async function findUnheardOrder(booking: BookingStateDataProvider): Promise<CreatedOrder | undefined> {
  const lastName = booking.cart?.data.travelers?.[0]?.name?.lastName;
  if (!booking.hasUnheardOrder || !memberTokens.auth || !lastName) return undefined;
  try {
    const member = createServiceClient("member");
    const account = await fetchMemberUpcomingTrips(member, SessionManager.profile.lastName ?? lastName);
    const flights = flightsOfCart(booking);
    for (const trip of account?.upcomingTrips ?? []) {
      const { bookingReference: orderId, creationDateTime } = trip;
      const isNew = (parseApiDateTime(creationDateTime) ?? 0) >= booking.startedAt;
      if (!orderId || !isNew || flightsOfTrip(trip) !== flights) continue;
      // A new order takes the place of this one, which must never happen to a booking that has been paid.
      const known = await fetchTripByReference(createServiceClient("mobile"), orderId, { lastName });
      if (known?.onHoldExpiry) return { orderId, lastName };
    }
  } catch (error) {
    // An order that nobody pays does no harm. Not being able to book does.
    reportFailure(error);
  }
  return undefined;
}

const flightsOfCart = ({ cart }: BookingStateDataProvider): string =>
  cartBounds(cart?.data)
    .flatMap(({ flights = [] }) => flights)
    .map(({ id = "" }) => {
      const { flightDesignator, departure } = findDictionaryFlight(cart ?? {}, id) ?? {};
      return flightText(flightDesignator?.marketing, departure?.dateTime);
    })
    .join();

const flightsOfTrip = ({ flights = [] }: UpcomingTrip): string =>
  flights
    .map(({ flightDesignator, departure }) => flightText(flightDesignator?.marketing, departure?.dateTime))
    .join();

const flightText = (
  { airlineCode = "", flightNumber = "" }: { airlineCode?: string; flightNumber?: string } = {},
  departure = "",
): string => `${airlineCode}${flightNumber} ${departure.slice(0, 10)}`;
