import * as v from "valibot";
import { optionalInteger, optionalText, wholeList } from "#/core/records";

export const AirBoundFlight = v.object({
  /** The key of the flight among those of the dictionaries. */
  id: optionalText,
  cabin: optionalText,
  bookingClass: optionalText,
  statusCode: optionalText,
  fareFamilyCode: optionalText,
  arrivalDaysDifference: optionalInteger,
  departureDaysDifference: optionalInteger,
  connectionTime: optionalInteger,
});
export type AirBoundFlight = v.InferOutput<typeof AirBoundFlight>;

/** One direction of a journey, with its flights in the order of travel. */
export const AirBound = v.object({
  airBoundId: optionalText,
  fareFamilyCode: optionalText,
  originLocationCode: optionalText,
  destinationLocationCode: optionalText,
  flights: wholeList(AirBoundFlight),
  duration: optionalInteger,
});
export type AirBound = v.InferOutput<typeof AirBound>;
