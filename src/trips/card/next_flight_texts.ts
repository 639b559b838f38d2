import { durationText } from "#/core/dates/countdown_text";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { dayMarker } from "#/core/dates/day_marker";
import { translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { clockOf, flightNow } from "#/trips/rules/flight_now";
import { passengerLine } from "#/trips/rules/passenger_line";
import { isWhollyCancelled } from "#/trips/rules/trip_now";
import {
  type FlightStatusCode,
  flightStatusLabels,
  isFlightStatusCode,
} from "#/trips/store/flight_status_codes";
import { statusOfFlight } from "#/trips/store/flight_statuses";
import type { Trip, TripSegment } from "#/trips/store/trip";

/** What the home page says of a flight, as the airline knows it now. Colours are token names. */
export interface NextFlightTexts {
  readonly date: string;
  readonly flightNumber: string;
  readonly status: { readonly label: string; readonly colour?: string | undefined };
  readonly departure: FlightEnd;
  readonly arrival: FlightEnd;
  /** The kind of trip, and how long the flight takes: "Return · 12 h 5 min". Empty when nobody knows how long. */
  readonly tripType: string;
  readonly isRoundTrip: boolean;
  readonly passengerLine: string;
  readonly isCancelled: boolean;
  /** Whether there is nothing left to look at in the booking. */
  readonly isOver: boolean;
}

interface FlightEnd {
  readonly airportCode: string;
  /** The planned time: "09:15". */
  readonly time: string;
  /** The time by now. Empty as long as it is the planned one. */
  readonly newTime: string;
  /** "+1" for a time on the next day. */
  readonly dayMarker?: string;
  readonly newDayMarker?: string;
}

const colours: Readonly<Record<FlightStatusCode, string>> = {
  "ON-TIME": "semantic1.base",
  ARRIVED: "semantic1.base",
  CANCELLED: "neutral2.udark",
  DELAYED: "semantic3.base",
  DIVERTED: "semantic3.base",
  RETURNED: "semantic2.light",
  DEPART: "semantic2.light",
  "RE-ROUTED": "semantic3.base",
  RETIMED: "semantic3.base",
};

export function describeNextFlight(trip: Trip, flight: TripSegment): NextFlightTexts {
  const { planned, newest, status, isCancelled } = flightNow(flight);
  /** The newest time of an end, unless that is the planned one. */
  const moved = (end: "departure" | "arrival") =>
    timeOf(newest[end], MINUTE) === timeOf(planned[end], MINUTE) ? undefined : newest[end];
  const kind = trip.flightType?.toLowerCase();
  return {
    date: timeOf(newest.departure, "EEE, dd MMM yyyy"),
    flightNumber:
      flightNumberText(flight.flightDesignator?.marketing) + (statusOfFlight(flight)?.opSuffix ?? ""),
    status: statusTexts(status, flight),
    departure: {
      airportCode: flight.departure?.airportCode ?? "",
      time: timeOf(planned.departure),
      newTime: timeOf(moved("departure")),
    },
    arrival: {
      airportCode: flight.arrival?.airportCode ?? "",
      time: timeOf(planned.arrival),
      dayMarker: dayMarker(planned.departure, planned.arrival),
      newTime: timeOf(moved("arrival")),
      newDayMarker: dayMarker(newest.departure, newest.arrival),
    },
    tripType: tripTypeText(kind, flight.duration),
    isRoundTrip: kind === "roundtrip",
    passengerLine: passengerLine(trip, flight),
    isCancelled,
    isOver: isWhollyCancelled(trip),
  };
}

const MINUTE = "yyyy-MM-dd HH:mm";

const timeOf = (time: string | undefined, pattern = "HH:mm"): string =>
  formatDateWithPattern(clockOf(time), pattern);

const statusTexts = (code: string | undefined, flight: TripSegment): NextFlightTexts["status"] =>
  isFlightStatusCode(code)
    ? { label: translate(flightStatusLabels[code]), colour: colours[code] }
    : { label: (code && statusOfFlight(flight)?.overallStatus) ?? "" };

function tripTypeText(kind: string | undefined, seconds: number | undefined): string {
  if (seconds === undefined) return "";
  const parts = { hours: Math.trunc(seconds / 3600), minutes: Math.trunc(seconds / 60) % 60 };
  switch (kind) {
    case "roundtrip":
      return durationText("home_upcoming_trip_roundtrip_hours_minutes", parts);
    case "oneway":
      return durationText("home_upcoming_trip_oneway_hours_minutes", parts);
    case "multicity":
      return durationText("home_upcoming_trip_multicity_hours_minutes", parts);
    default:
      return "";
  }
}
