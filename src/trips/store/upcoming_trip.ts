import * as v from "valibot";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { optional, optionalInteger, optionalText, wholeList } from "#/core/records";
import { knownList } from "./known_list";
import { readTrip, type Trip, type TripDefaults, TripFlightNumber } from "./trip";

const UpcomingTripLocation = v.object({
  airportCode: optionalText,
  dateTime: optional(
    v.pipe(
      v.string(),
      // The time of a flight may be empty while it is still open.
      v.check((text) => !text || parseApiDateTime(text) !== undefined, "Invalid date format"),
    ),
  ),
});

export const UpcomingTripFlight = v.object({
  id: optionalText,
  departure: optional(UpcomingTripLocation),
  arrival: optional(UpcomingTripLocation),
  flightDesignator: optional(
    v.object({
      marketing: optional(TripFlightNumber),
      operating: optional(v.object({ airlineCode: optionalText })),
    }),
  ),
  bookingClass: optionalText,
  cabin: optionalText,
  statusCode: optionalText,
});

/** What the member's account tells of a coming booking. */
export const UpcomingTrip = v.object({
  bookingReference: optionalText,
  creationDateTime: optional(
    v.pipe(
      v.string(),
      v.transform((text) => (parseApiDateTime(text) ? text : undefined)),
    ),
  ),
  flights: wholeList(UpcomingTripFlight),
  paxCount: optionalInteger,
  lastName: optionalText,
});
export type UpcomingTrip = v.InferOutput<typeof UpcomingTrip>;

/** Whoever has no coming trips may get no list. Nobody loses a trip by that: those that the phone keeps stay. */
export const UpcomingTripsResponse = v.object({ upcomingTrips: knownList(UpcomingTrip) });
export type UpcomingTripsResponse = v.InferOutput<typeof UpcomingTripsResponse>;

export const UpcomingTripsEnvelope = v.object({ data: v.nonOptional(optional(UpcomingTripsResponse)) });

/** The same booking as a trip, which stays a summary until the trips service has told the rest. */
export const tripFromUpcoming = (
  { bookingReference, paxCount, flights }: UpcomingTrip,
  defaults: TripDefaults,
): Trip => readTrip({ bookingReference, paxCount, flights }, defaults);
