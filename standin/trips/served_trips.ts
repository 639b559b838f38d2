import type * as v from "valibot";
import type { Trip } from "#/trips/store/trip";
import type { UpcomingTrip } from "#/trips/store/upcoming_trip";
import { airportNames } from "../timetable/airport_names";
import type { Stop } from "../timetable/flights";
import type { BookedFlight, Booking } from "./bookings";

type Served<Schema extends v.GenericSchema> = v.InferInput<Schema>;
type ServedTrip = Served<typeof Trip>;
type ServedBound = NonNullable<ServedTrip["bounds"]>[number];

const FARE_TYPES = { economy: "eco", business: "business", first: "first" };
const BOOKING_CLASSES = { economy: "Y", business: "J", first: "F" };
const STATUS_CODES = { cancelled: "UN", cancelledWithReplacement: "UN", rescheduled: "TK" };

/** A booking as the trips service tells it, in a language. */
export function tripOf(booking: Booking, language: string): ServedTrip {
  const { reference, travellers, bounds, heldUntil } = booking;
  return {
    bookingReference: reference,
    lastName: travellers[0]?.lastName,
    flightType: flightTypeOf(booking),
    paxCount: travellers.length,
    bounds: bounds.map((flights, index) => boundOf(flights, `${reference}-${index + 1}`, language)),
    ...(heldUntil && { onHoldExpiry: new Date(heldUntil).toISOString() }),
    status: heldUntil ? "ONHOLD" : "CONFIRMED",
  };
}

function flightTypeOf({ bounds: [out, back, ...others] }: Booking): string {
  if (!back) return "ONEWAY";
  const returns =
    !others.length && out?.[0]?.flight.departure.airport === back.at(-1)?.flight.arrival.airport;
  return returns ? "ROUNDTRIP" : "MULTICITY";
}

function boundOf(flights: readonly BookedFlight[], boundId: string, language: string): ServedBound {
  const [first, last] = [flights[0]?.flight, flights.at(-1)?.flight];
  if (!first || !last) return { boundId };
  return {
    boundId,
    departure: locationOf(first.departure, language),
    arrival: locationOf(last.arrival, language),
    duration: (last.arrival.at - first.departure.at) / 1000,
    stops: flights.length - 1,
    segments: flights.map((booked) => segmentOf(booked, language)),
  };
}

function segmentOf(
  { flight, cabin, change }: BookedFlight,
  language: string,
): NonNullable<ServedBound["segments"]>[number] {
  const { id, marketing, operating, departure, arrival, minutes } = flight;
  return {
    flightId: id,
    departure: locationOf(departure, language),
    arrival: locationOf(arrival, language),
    duration: minutes * 60,
    fareType: FARE_TYPES[cabin],
    flightDesignator: { marketing, operating },
    flightStatus: change ?? (Date.now() < departure.at ? "scheduled" : "departed"),
    statusCode: statusCodeOf(change),
  };
}

const statusCodeOf = (change: BookedFlight["change"]): string => (change ? STATUS_CODES[change] : "HK");

const locationOf = ({ airport, zonedClock }: Stop, language: string) => ({
  airportCode: airport.code,
  cityName: airportNames(airport, language).city,
  dateTime: zonedClock,
});

/** A booking as the member's account lists it. */
export const upcomingTripOf = ({
  reference,
  bookedAt,
  travellers,
  bounds,
}: Booking): Served<typeof UpcomingTrip> => ({
  bookingReference: reference,
  creationDateTime: new Date(bookedAt).toISOString(),
  paxCount: travellers.length,
  flights: bounds.flat().map(({ flight, cabin, change }) => ({
    id: flight.id,
    departure: { airportCode: flight.departure.airport.code, dateTime: flight.departure.zonedClock },
    arrival: { airportCode: flight.arrival.airport.code, dateTime: flight.arrival.zonedClock },
    flightDesignator: {
      marketing: flight.marketing,
      operating: { airlineCode: flight.operating.airlineCode },
    },
    bookingClass: BOOKING_CLASSES[cabin],
    cabin,
    statusCode: statusCodeOf(change),
  })),
});

export const lastDeparture = ({ bounds }: Booking): number => bounds.at(-1)?.at(-1)?.flight.departure.at ?? 0;
