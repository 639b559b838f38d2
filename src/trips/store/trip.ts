import * as v from "valibot";
import { parseRecord } from "#/core/http/decoding";
import {
  onlyWhenPresent,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  plainKeys,
  unwritten,
  wholeList,
  writeRecord,
  writtenAs,
} from "#/core/records";
import { FlightStatusLeg } from "./flight_status";

export const TripFlightNumber = plainKeys(
  v.object({ airlineCode: optionalText, flightNumber: optionalText }),
);

const TripFlightDesignator = v.object({
  marketing: optional(TripFlightNumber),
  operating: optional(TripFlightNumber),
});

export const TripLocation = plainKeys(
  v.object({
    airportCode: optionalText,
    cityName: optionalText,
    /** The time as it was served, with the airport's offset from UTC. Read it with `parseApiDateTime`. */
    dateTime: optionalText,
  }),
);
export type TripLocation = v.InferOutput<typeof TripLocation>;

/** What pages say of a flight. The rest changes with each answer. */
const KeptStatus = v.pick(FlightStatusLeg, [
  "overallStatus",
  "opSuffix",
  "flightStdLocal",
  "flightEtdLocal",
  "flightAtdLocal",
  "flightStaLocal",
  "flightEtaLocal",
  "flightAtaLocal",
]);

export const TripSegment = plainKeys(
  v.object({
    arrival: optional(TripLocation),
    departure: optional(TripLocation),
    /** How long the flight takes, in seconds. */
    duration: optionalInteger,
    fareType: optionalText,
    flightId: optionalText,
    flightDesignator: optional(TripFlightDesignator),
    flightStatus: optionalText,
    statusCode: optionalText,
    /** How the flight stood when the airline was asked last. Only the phone knows it, for starts without a network. */
    lastStatus: optional(KeptStatus),
  }),
);
export type TripSegment = v.InferOutput<typeof TripSegment>;

export const TripBound = plainKeys(
  v.object({
    arrival: optional(TripLocation),
    boundId: optionalText,
    departure: optional(TripLocation),
    duration: optionalInteger,
    segments: wholeList(TripSegment),
    stops: optionalInteger,
  }),
);
export type TripBound = v.InferOutput<typeof TripBound>;

const TripFlight = v.object({ ...TripSegment.entries, id: optionalText });

/**
 * A booking as the trips service answers it and as the phone keeps it. The web flows that exchange trips with the app
 * count on the keys that are always there.
 */
export const Trip = v.pipe(
  plainKeys(
    v.object({
      bookingReference: optionalText,
      lastName: optionalText,
      /** What kind of trip this is. Only the trips service knows it: a trip without one is a summary. */
      flightType: optionalText,
      paxCount: writtenAs("paxNumber", optionalInteger),
      paxNumber: unwritten(optionalInteger),
      /** When an unpaid booking ends. */
      onHoldExpiry: optionalText,
      status: optionalText,
      bounds: wholeList(TripBound),
      /** The flights of summaries, which have no bounds. Beside bounds nobody reads them. */
      flights: unwritten(v.optional(v.unknown())),
      /** Where the trip comes from: "account", "account-delete", "manual" or nothing. See `removeAccountTrips`. */
      stateType: optionalText,
      /**
       * Whether people get notifications of the trip. Absent until the booking has been subscribed to trip notifications for
       * the first time.
       */
      notificationSubscribed: optionalFlag,
      isPastTrip: optionalFlag,
      /** Whether the airline had no such booking any more when it was asked last: see `isGone`. */
      isApiUpdateDisabled: optionalFlag,
      /** Whether the trips service had no such booking either, but the member's account lists it. */
      isOnlyListed: onlyWhenPresent(optionalFlag),
    }),
  ),
  v.transform(({ paxNumber, flights, ...trip }) => ({
    ...trip,
    paxCount: trip.paxCount ?? paxNumber,
    bounds: trip.bounds ?? (Array.isArray(flights) ? boundsOf(flights) : undefined),
    isPastTrip: trip.isPastTrip ?? false,
  })),
);
export type Trip = v.InferOutput<typeof Trip>;

/** Makes one bound of all flights. */
function boundsOf(served: readonly unknown[]): TripBound[] | undefined {
  const flights = served.map((flight) => parseRecord(TripFlight, flight));
  const [first] = flights;
  if (!first) return undefined;
  return [
    {
      boundId: first.id,
      departure: first.departure,
      arrival: flights.at(-1)?.arrival,
      segments: flights.map(({ id: _, ...segment }) => segment),
    },
  ];
}

/** All flights of a trip, in their order. None of one that the phone doesn't know. */
export const segmentsOf = (trip: Trip | undefined): TripSegment[] =>
  trip?.bounds?.flatMap(({ segments }) => segments ?? []) ?? [];

export const hasFlights = ({ bounds = [] }: Trip): boolean => bounds.some(({ segments }) => segments?.length);

/** Whether the trip says of what kind it is, and has flights. All else is a summary, or half an answer. */
export const isComplete = (trip: Trip): boolean => Boolean(trip.flightType) && hasFlights(trip);

export interface TripDefaults {
  /** The last name for a trip that names none. */
  readonly lastName?: string | undefined;
  /** The state in place of the trip's own. */
  readonly stateType?: string | undefined;
}

export const completeTrip = (trip: Trip, { lastName, stateType }: TripDefaults): Trip => ({
  ...trip,
  lastName: trip.lastName ?? lastName,
  stateType: stateType ?? trip.stateType,
});

export const writeTrip = (trip: Trip): unknown => writeRecord(Trip, trip);

/** Reads a stored trip. Throws when a value is of the wrong kind. */
export const readTrip = (value: unknown, defaults: TripDefaults = {}): Trip =>
  completeTrip(parseRecord(Trip, value), defaults);
