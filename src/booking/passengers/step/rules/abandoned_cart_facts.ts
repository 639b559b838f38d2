import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { cartBounds, findDictionaryFlight } from "#/booking/model/order_facts";
import { tripCost } from "#/booking/model/trip_cost";
import { type AbandonCartData, abandonedCartPrice } from "#/booking/payment/abandoned_cart";
import { fareTypeOf } from "#/booking/shared/tracking/booked_flight_info";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { tagOfLocale } from "#/core/locale_names";
import { currentLocale } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { cabinLabelForBookingClass } from "#/travel/lists/cabins";

/** The facts that the airline learns of a cart when people come to the passenger step. */
export function cartToAbandon(state: BookingStateDataProvider): AbandonCartData {
  const { cart } = state;
  const travelers = cart?.data.travelers ?? [];
  const bounds = cartBounds(cart?.data);
  const [first, second] = bounds;
  const flightOf = ({ id = "" }: { id?: string | undefined } = {}) => findDictionaryFlight(cart ?? {}, id);
  const count = (type: string) => travelers.filter((one) => one.passengerTypeCode === type).length;
  // Of a return, each end names the two airports of its direction.
  const airportsOf = (bound: typeof first) =>
    `${bound?.originLocationCode ?? ""};${bound?.destinationLocationCode ?? ""}`;
  const lastFlights = bounds.at(-1)?.flights ?? [];
  const ends = lastFlights.length > 1 ? [lastFlights[0], lastFlights.at(-1)] : lastFlights;
  const timesOf = (side: "departure" | "arrival") =>
    ends.map((flight) => flightOf(flight)?.[side]?.dateTime ?? "").join(";");
  const bookingClass = first?.flights?.[0]?.bookingClass ?? "";
  return {
    p: 1,
    adult: count("ADT"),
    child: count("CHD"),
    infant: count("INF"),
    price: abandonedCartPrice(tripCost(state)),
    lang: Intl.getCanonicalLocales(tagOfLocale(currentLocale()))[0],
    fnum: bounds
      .flatMap(({ flights = [] }) => flights.map(flightOf))
      .flatMap((flight) => flightNumberText(flight?.flightDesignator?.marketing) || [])
      .join(";"),
    ori: second ? airportsOf(first) : (first?.originLocationCode ?? ""),
    dest: second ? airportsOf(second) : (first?.destinationLocationCode ?? ""),
    cabin: cabinLabelForBookingClass(bookingClass).toLowerCase(),
    dt: timesOf("departure"),
    at: timesOf("arrival"),
    rbd: bookingClass,
    fares_type: (first && fareTypeOf(first, state)) ?? "",
    pnr: state.createdOrder?.orderId ?? "",
    cartid: state.cartId,
    officeid: officeOf(state),
    insurance: "No",
    coupon: state.cartKey,
  };
}

/**
 * The facts that the airline learns once there is an order. The name and the address are for the airline alone: never log them.
 */
export function orderToAbandon(state: BookingStateDataProvider): AbandonCartData {
  const order = state.orderDetails?.data;
  const name = order?.travelers?.[0]?.name;
  return {
    p: 2,
    cabin: (order?.airBounds[0] && fareTypeOf(order.airBounds[0], state)) ?? "",
    fn: name?.firstName,
    ln: name?.lastName,
    email: order?.contacts?.mainContact?.email?.address,
  };
}

const officeOf = (state: BookingStateDataProvider): string =>
  buildBookingAnalyticsContext(state).flightInfo?.officeID ?? "";
