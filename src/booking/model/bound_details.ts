import * as v from "valibot";
import {
  listOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  unwritten,
  wholeListOrEmpty,
} from "#/core/records";

const BoundAirport = v.object({ airportCode: optionalText });

/** A flight of a journey. When and where it goes stands in the dictionaries, under its id. */
export const BoundSegment = v.object({
  flightId: optionalText,
  /** How many days after the beginning of the journey the flight arrives. */
  arrivalDaysDifference: optionalInteger,
  /** Seconds on the ground before the next flight. */
  connectionTime: optionalInteger,
  departureDaysDifference: optionalInteger,
});
export type BoundSegment = v.InferOutput<typeof BoundSegment>;

export const FlightAmenity = v.object({ type: optionalText });

const BoundExtraProperties = v.object({
  amenities: unwritten(listOrEmpty(FlightAmenity)),
  isRecommended: optionalFlag,
  /** A word about this journey, with texts of its own. */
  tag: optionalText,
});

/** A way for people to travel from the origin of a bound to its destination. */
export const BoundDetails = v.object({
  origin: optional(BoundAirport),
  destination: optional(BoundAirport),
  /** The length of the journey in seconds. */
  duration: optionalInteger,
  /** The flights in their order. */
  segments: wholeListOrEmpty(BoundSegment),
  extraProperties: optional(BoundExtraProperties),
});
export type BoundDetails = v.InferOutput<typeof BoundDetails>;

/** The ids of a journey's flights. They tell one journey of an answer from the others. */
export const flightIdsOf = (bound: BoundDetails | undefined): readonly string[] =>
  (bound?.segments ?? []).map(({ flightId = "" }) => flightId);
