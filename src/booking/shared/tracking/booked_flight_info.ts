import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { AirBound } from "#/booking/model/air_bound";
import { cartBounds, cartPrice, findDictionaryFlight, orderPrice } from "#/booking/model/order_facts";
import { currentOrder } from "#/booking/model/trip_cost";
import { dayOf, daysBetween } from "#/core/dates/calendar_days";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { cabinLabelForBookingClass } from "#/travel/lists/cabins";
import { formatTravelGroup, searchFacts } from "./searched_flight_info";

/** The flights of the order, or as long as there is none, of the cart. Those between the first and the last aren't told. */
export function buildBookedFlightInfo(state: BookingStateDataProvider): AnalyticsFlightInfo {
  const { cart, entryRequest } = state;
  const order = currentOrder(state);
  const bounds = order ? order.data.airBounds : cartBounds(cart?.data);
  const { travelers = [] } = (order ?? cart)?.data ?? {};
  const price = order ? orderPrice(order.data) : cartPrice(cart?.data);
  return {
    ...(bounds.length > 0 && boundFacts(bounds, state)),
    ...searchFacts(entryRequest.search),
    numberOfPassengers: String(travelers.length),
    travelGroup: formatTravelGroup(travelers),
    flightCouponCode: price?.discount?.discountCode,
    ...(order && orderFacts(state)),
  };
}

function orderFacts({ orderDetails, paymentResult }: BookingStateDataProvider): AnalyticsFlightInfo {
  return {
    passengerNameReference: orderDetails?.data.id,
    flightVoucherCode: paymentResult?.voucherCodes?.join(","),
    transactionID: paymentResult?.ppId,
  };
}

function boundFacts(bounds: readonly AirBound[], state: BookingStateDataProvider): AnalyticsFlightInfo {
  const { dictionaries } = currentOrder(state) ?? state.cart ?? {};
  const [first = {}] = bounds;
  const last = bounds.at(-1) ?? first;
  const flightOf = (id: string | undefined) => findDictionaryFlight({ dictionaries }, id ?? "");
  const ofBoth = (read: (bound: AirBound) => string | undefined) =>
    bounds.length > 1 ? `${read(first) ?? ""}|${read(last) ?? ""}` : read(first);
  const departure = flightOf(first.flights?.[0]?.id)?.departure?.dateTime;
  const lastFlight = flightOf(last.flights?.at(-1)?.id);
  const origin = first.originLocationCode;
  return {
    origin,
    destination: first.destinationLocationCode,
    originDestination: `${origin ?? ""}-${first.destinationLocationCode ?? ""}`,
    flightNumber: ofBoth(({ flights }) =>
      flights?.map(({ id }) => flightNumberText(flightOf(id)?.flightDesignator?.marketing)).join(","),
    ),
    cabinClass: ofBoth(({ flights }) => {
      const [flight] = flights ?? [];
      return flight && cabinLabelForBookingClass(flight.bookingClass ?? "").toLowerCase();
    }),
    "fare-type": ofBoth((bound) => fareTypeOf(bound, state)),
    rbd: ofBoth(({ flights }) => flights?.[0]?.bookingClass ?? ""),
    departureDate: formatAnalyticsDate(departure),
    returnDate: formatAnalyticsDate(lastFlight?.departure?.dateTime),
    tripDuration: durationOf(departure, lastFlight?.arrival?.dateTime),
    pointOfSales: dictionaries?.location?.[origin ?? ""]?.countryCode,
  };
}

/** The type of a direction's fare, as in "economy-lite". */
export function fareTypeOf(
  { flights }: AirBound,
  { fareAttributes }: BookingStateDataProvider,
): string | undefined {
  const key = fareAttributes?.fareFamilies?.[flights?.[0]?.fareFamilyCode ?? ""]?.localization;
  return key && translate(key).toLowerCase().replaceAll(" ", "-");
}

/** The day of a time, for the reports. With a zone, it is the day in UTC. */
function formatAnalyticsDate(text: string | undefined): string | undefined {
  const date = parseApiDateTime(text);
  return date && dayOf(date);
}

/** The days between two times, by the clocks of the airports. */
function durationOf(departure: string | undefined, arrival: string | undefined): string | undefined {
  const [from, to] = [departure, arrival].map((text) => parseApiDateTime(text, { stripZone: true }));
  return from && to && String(daysBetween(from, to));
}
