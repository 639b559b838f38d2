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
  /** Days after the one on which the journey begins. */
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

/** How people travel from the origin of a bound to its destination. */
export const BoundDetails = v.object({
  origin: optional(BoundAirport),
  destination: optional(BoundAirport),
  /** Seconds. */
  duration: optionalInteger,
  /** In flight order. */
  segments: wholeListOrEmpty(BoundSegment),
  extraProperties: optional(BoundExtraProperties),
});
export type BoundDetails = v.InferOutput<typeof BoundDetails>;

/** They tell one journey of an answer from the others. */
export const flightIdsOf = (bound: BoundDetails | undefined): readonly string[] =>
  (bound?.segments ?? []).map(({ flightId = "" }) => flightId);
