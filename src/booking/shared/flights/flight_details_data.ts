import type { AirBound } from "#/booking/model/air_bound";
import type { BoundDetails } from "#/booking/model/bound_details";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { cartBounds } from "#/booking/model/order_facts";
import { currentOrder, type PricedBooking } from "#/booking/model/trip_cost";

/** The flights that the page of flight details shows. */
export interface FlightDetailsData {
  readonly bounds: readonly AirBound[];
  readonly dictionaries: BookingDictionaries | undefined;
}

/** All flights of a booking: those of the order, and before there is one, those of the cart. */
export function buildFlightDetailsData(booking: PricedBooking): FlightDetailsData {
  const order = currentOrder(booking);
  return order
    ? { bounds: order.data.airBounds, dictionaries: order.dictionaries }
    : { bounds: cartBounds(booking.cart?.data), dictionaries: booking.cart?.dictionaries };
}

/** The flights of a bound that people are about to choose, or have chosen. */
export const buildFlightDetailsDataFromSearchBound = (
  { origin, destination, duration, segments }: BoundDetails,
  dictionaries: BookingDictionaries | undefined,
): FlightDetailsData => ({
  bounds: [
    {
      originLocationCode: origin?.airportCode,
      destinationLocationCode: destination?.airportCode,
      duration,
      flights: segments.map(({ flightId, ...rest }) => ({ id: flightId, ...rest })),
    },
  ],
  dictionaries,
});
