import texts from "#/booking/confirmation/confirmation_built_in_texts";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { formatTripAmount, type TripCost } from "#/booking/model/trip_cost";
import type { ShownOrder } from "#/booking/payment/open_orders/shown_order";
import type { FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { visitedCities } from "#/booking/shared/flights/place_names";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { fullNameOf } from "#/core/people_names";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";

addBuiltInTexts(texts);

/** Says for whom a trip is booked, such as "Booked for Ms Marsh". Empty without an adult. */
export function reservationText({ data }: ShownOrder): string {
  const [first] = (data?.travelers ?? [])
    .filter(({ passengerTypeCode }) => passengerTypeCode === "ADT")
    .sort((one, other) => ((one.id ?? "") < (other.id ?? "") ? -1 : 1));
  const { title, lastName } = first?.name ?? {};
  const reservationName = fullNameOf({ title, lastName });
  return reservationName ? translate("booking_confirmation_reservation_name", { reservationName }) : "";
}

/**
 * Says where and when people fly, such as "Return trip to London from Mon, 1 Mar 2027 to Mon, 8 Mar 2027", or "Trip to London,
 * Oslo from …"
 */
export function tripText(
  { bounds, dictionaries }: FlightDetailsData,
  booking: BookingStateDataProvider,
): string {
  const [first] = bounds;
  if (!first) return "";
  const last = bounds.at(-1) ?? first;
  const { airportsByCode: airports } = booking.entryAirports;
  const dateOf = (dateTime: string | undefined) =>
    formatSessionDate(dateTime, sessionLocaleOf(booking), "booking_date_format", "E, d MMM yyyy");
  const flightOf = (id = "") => findDictionaryFlight({ dictionaries }, id);
  const destinations = visitedCities(bounds, { airports, dictionaries });
  const dates = {
    departureDate: dateOf(flightOf(first.flights?.[0]?.id)?.departure?.dateTime),
    returnDate: dateOf(flightOf(last.flights?.at(-1)?.id)?.arrival?.dateTime),
  };
  if (destinations.length > 1)
    return translate("booking_confirmation_trip_to_several", {
      destinations: destinations.join(", "),
      ...dates,
    });
  const key =
    bounds.length === 1 ? "booking_confirmation_oneway_trip_to" : "booking_confirmation_return_trip_to";
  return translate(key, { destination: destinations[0] ?? "", ...dates });
}

/** What people send to whom they visit: the way out, the first flight and the price. */
export function itineraryText(
  { bounds, dictionaries }: FlightDetailsData,
  cost: TripCost | undefined,
): string {
  const [bound] = bounds;
  const flight = findDictionaryFlight({ dictionaries }, bound?.flights?.[0]?.id ?? "");
  const departure = parseApiDateTime(flight?.departure?.dateTime, { stripZone: true });
  const word = (name: string) => translate(`booking_confirmation_share_itinerary_text_${name}`);
  const way = [
    ...[word("from"), bound?.originLocationCode, word("to"), bound?.destinationLocationCode],
    ...(departure ? [word("on"), formatDateWithPattern(departure, "dd/MM/yyyy")] : []),
  ];
  const { base: fare, total: flightsTotal } = cost?.flights ?? {};
  const taxes = fare === undefined || flightsTotal === undefined ? undefined : flightsTotal - fare;
  const facts = [
    [word("flight"), flightNumberText(flight?.flightDesignator?.marketing)],
    [word("total_fare"), cost && formatTripAmount(cost)],
    [word("base_fare"), fare !== undefined && formatTripAmount(cost, fare)],
    [word("taxes"), taxes !== undefined && formatTripAmount(cost, taxes)],
  ]
    .filter(([, value]) => value)
    .flat();
  return `${way.filter(Boolean).join(" ")}.\n${word("details")}\n\n${facts.join(" ")}\n\n${word("trip")}`;
}
