import * as v from "valibot";
import { listOrEmpty, optional, optionalFlag, optionalInteger, optionalText } from "#/core/records";
import { BoundDetails } from "./bound_details";
import { bookingAnswer } from "./dictionaries";
import { CalendarAvailability, UnitTotalPrice } from "./prices";

/** The seats left at a price, on one flight and in one cabin. */
export const AvailabilityDetail = v.object({
  flightId: optionalText,
  cabin: optionalText,
  seatLeft: optionalInteger,
});
export type AvailabilityDetail = v.InferOutput<typeof AvailabilityDetail>;

const AirBoundExtraProperties = v.object({
  isRecommended: optionalFlag,
  isSalesTagApplicable: optionalFlag,
  /** Chosen in advance when there is no other flight. */
  isPreSelect: optionalFlag,
});

/** One fare of a journey. */
export const AirBoundOffer = v.object({
  /** It names the fare in carts and in the search for the next bound. Each search gives new ones. */
  airBoundId: optionalText,
  fareFamilyCode: optionalText,
  isCheapestOffer: optionalFlag,
  isMixedCabin: optionalFlag,
  /** For one passenger, and for all of them. */
  prices: optional(UnitTotalPrice),
  /** One for each flight, in flight order. */
  availabilityDetails: listOrEmpty(AvailabilityDetail),
  /** "tooCloseToDeparture": it can't be sold any more. */
  status: optional(CalendarAvailability),
  discountCode: optionalText,
  cabinClass: optionalText,
  /** To the fare that the engine compares with, in the currency's smallest unit. */
  priceDifference: optionalInteger,
  extraProperties: optional(AirBoundExtraProperties),
});
export type AirBoundOffer = v.InferOutput<typeof AirBoundOffer>;

/** A journey with all its fares. */
export const AirBoundGroup = v.object({
  boundDetails: optional(BoundDetails),
  airBounds: listOrEmpty(AirBoundOffer),
});
export type AirBoundGroup = v.InferOutput<typeof AirBoundGroup>;

/** In the currency's smallest unit. */
export const PriceRange = v.object({ maximum: optionalInteger, minimum: optionalInteger });
export type PriceRange = v.InferOutput<typeof PriceRange>;

export const FlightSearchResponse = v.object({
  ...bookingAnswer(v.object({ airBoundGroups: listOrEmpty(AirBoundGroup) })).entries,
  meta: optional(v.object({ filters: optional(v.object({ priceRange: optional(PriceRange) })) })),
});
export type FlightSearchResponse = v.InferOutput<typeof FlightSearchResponse>;

export const isLastMinute = (airBounds: readonly AirBoundOffer[]): boolean =>
  airBounds.some(({ status }) => status?.value === "tooCloseToDeparture");
