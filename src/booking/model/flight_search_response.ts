import * as v from "valibot";
import {
  lacksItems,
  listOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  wholeListOrEmpty,
} from "#/core/records";
import { BoundDetails, flightIdsOf } from "./bound_details";
import { BookingDictionaries, bookingAnswer, DictionaryFlight } from "./dictionaries";
import { CalendarAvailability, UnitTotalPrice } from "./prices";
import { lacksEntries, readableMap } from "./readable_map";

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
  /** Whether the fare is chosen in advance when there is no other flight. */
  isPreSelect: optionalFlag,
});

/** One fare of a journey. */
export const AirBoundOffer = v.object({
  /** The id that names the fare in carts and in the search for the next bound. Each search gives new ones. */
  airBoundId: optionalText,
  fareFamilyCode: optionalText,
  isCheapestOffer: optionalFlag,
  isMixedCabin: optionalFlag,
  /** The prices for one passenger, and for all of them. */
  prices: optional(UnitTotalPrice),
  /** The seats left on each flight, in flight order. */
  availabilityDetails: wholeListOrEmpty(AvailabilityDetail),
  /** Whether the fare can be sold. With "tooCloseToDeparture", it can't any more. */
  status: optional(CalendarAvailability),
  discountCode: optionalText,
  cabinClass: optionalText,
  /** The difference to the fare that the engine compares with, in the currency's smallest unit. */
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

/** The lowest and the highest price, in the currency's smallest unit. */
export const PriceRange = v.object({ maximum: optionalInteger, minimum: optionalInteger });
export type PriceRange = v.InferOutput<typeof PriceRange>;

const SearchDictionaries = v.object({
  ...BookingDictionaries.entries,
  flight: readableMap(DictionaryFlight),
});

export const FlightSearchResponse = v.pipe(
  v.object({
    ...bookingAnswer(v.object({ airBoundGroups: listOrEmpty(AirBoundGroup) })).entries,
    dictionaries: optional(SearchDictionaries),
    meta: optional(v.object({ filters: optional(v.object({ priceRange: optional(PriceRange) })) })),
  }),
  v.transform((answer) => {
    const { flight = {} } = answer.dictionaries ?? {};
    if (!lacksEntries(flight)) return answer;
    // Nobody could say when flights leave that the dictionary lacks.
    const isKnown = ({ boundDetails }: AirBoundGroup) =>
      flightIdsOf(boundDetails).every((id) => id in flight);
    return { ...answer, data: { airBoundGroups: answer.data.airBoundGroups.filter(isKnown) } };
  }),
  v.check(
    ({ data: { airBoundGroups: groups }, dictionaries }) =>
      groups.length > 0 || !(lacksItems(groups) || lacksEntries(dictionaries?.flight ?? {})),
    "There are flights, but none can be read",
  ),
);
export type FlightSearchResponse = v.InferOutput<typeof FlightSearchResponse>;

export const isLastMinute = (airBounds: readonly AirBoundOffer[]): boolean =>
  airBounds.some(({ status }) => status?.value === "tooCloseToDeparture");
