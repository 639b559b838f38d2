import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { AirBound } from "#/booking/model/air_bound";
import type { BookingDictionaries, DictionaryFlight, FlightEndpoint } from "#/booking/model/dictionaries";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { dayMarker } from "#/core/dates/day_marker";
import { translate } from "#/toolkit/translations";
import { flightNumberText, formatDurationSeconds, stopsText } from "#/travel/flights/flight_texts";
import { boundRoute } from "./bound_route";
import { fareFamilyName } from "./fare_family_name";
import { formatAirportTime, formatSessionDate } from "./session_dates";

/** The texts of one direction of a trip, as `BookingBoundCard` shows it. */
export interface BoundTexts {
  /** The name of the direction, as in "Departure". */
  readonly heading: string;
  readonly date: string;
  readonly departure: EndTexts;
  readonly arrival: EndTexts;
  /** How often people change, as in "1 stop". */
  readonly stops: string;
  readonly duration: string;
  readonly flights: readonly { readonly number: string; readonly flight: DictionaryFlight }[];
  readonly fare: string;
}

interface EndTexts {
  /** The time, as in "06:00 (+1)". */
  readonly time: string;
  /** The airport, as in "LHR (T4)". */
  readonly place: string;
}

type Booking = Pick<BookingStateDataProvider, "entryRequest" | "fareAttributes">;

/** The name of a direction: "Return", or "LHR – HND" on a journey to several cities. */
export const boundHeading = ({ entryRequest }: Pick<Booking, "entryRequest">, place: number): string =>
  boundRoute(entryRequest.search, place) ?? translate(place === 0 ? "booking_departure" : "booking_return");

/** Writes the texts of a direction. `place` is its place in the trip, from 0. */
export function describeBound(
  bound: AirBound,
  place: number,
  dictionaries: BookingDictionaries | undefined,
  booking: Booking,
): BoundTexts {
  const { flights: ids = [], originLocationCode, destinationLocationCode, duration } = bound;
  const flightOf = (id = "") => findDictionaryFlight({ dictionaries }, id);
  const departure = flightOf(ids[0]?.id)?.departure;
  const arrival = flightOf(ids.at(-1)?.id)?.arrival;
  const flights = ids.flatMap(({ id }) => {
    const flight = flightOf(id);
    const number = flightNumberText(flight?.flightDesignator?.marketing);
    return flight && number ? [{ number, flight }] : [];
  });
  const fare = ids[0]?.fareFamilyCode ?? bound.fareFamilyCode;
  return {
    heading: boundHeading(booking, place),
    date: formatSessionDate(
      departure?.dateTime,
      sessionLocaleOf(booking),
      "booking_date_format",
      "E, d MMM yyyy",
    ),
    departure: {
      time: formatAirportTime(departure?.dateTime),
      place: placeText(originLocationCode, departure),
    },
    arrival: {
      time: `${formatAirportTime(arrival?.dateTime)}${dayOffsetText(departure, arrival)}`,
      place: placeText(destinationLocationCode, arrival),
    },
    stops: stopsText(flights.length - 1),
    duration: formatDurationSeconds(duration),
    flights,
    fare: fareFamilyName(fare, booking.fareAttributes?.fareFamilies, dictionaries),
  };
}

const placeText = (code = "", end: FlightEndpoint | undefined): string =>
  end?.terminal ? `${code} (T${end.terminal})` : code;

function dayOffsetText(departure: FlightEndpoint | undefined, arrival: FlightEndpoint | undefined): string {
  const marker = dayMarker(departure?.dateTime, arrival?.dateTime);
  return marker && ` (${marker})`;
}
