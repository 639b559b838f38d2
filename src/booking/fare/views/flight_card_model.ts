import { lowestUnitPrice } from "#/booking/fare/rules/fare_prices";
import type { BoundDetails } from "#/booking/model/bound_details";
import type { BookingDictionaries, DictionaryFlight } from "#/booking/model/dictionaries";
import { type AirBoundGroup, isLastMinute } from "#/booking/model/flight_search_response";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { PriceBreakdown } from "#/booking/model/prices";
import { hasTranslation } from "#/design/base/texts/translation_helpers";

const OWN_AIRLINE = "ZQ";

/** The icons of what there is on board. */
const AmenitiesType: ReadonlyMap<string, string> = new Map([["wifi", "ic_wifi"]]);

/** The flights of a bound in order. One that the dictionaries lack stays as a gap. */
export const flightsOf = (
  bound: BoundDetails | undefined,
  dictionaries: BookingDictionaries | undefined,
): readonly (DictionaryFlight | undefined)[] =>
  (bound?.segments ?? []).map(({ flightId = "" }) => findDictionaryFlight({ dictionaries }, flightId));

export const isOwnFlight = (flight: DictionaryFlight | undefined): boolean =>
  flight?.flightDesignator?.operating?.airlineCode === OWN_AIRLINE;

/** What the card of a flight tells beyond times and places. */
export interface FlightCardModel {
  readonly hasSaleTag: boolean;
  /** The word about the journey, if the app has words for it. */
  readonly tag: string | undefined;
  readonly seatsLeft: number | undefined;
  readonly isLastMinute: boolean;
  readonly hasNoFare: boolean;
  /** The icons of what there is on board. Only the airline's own flights have any. */
  readonly amenities: readonly string[];
  /** Whether there is a plan of the cabin. Only the airline's own flights have one. */
  readonly hasSeatMap: boolean;
  readonly lowestUnitPrice: PriceBreakdown | undefined;
}

export function flightCardModel(
  { airBounds, boundDetails }: AirBoundGroup,
  dictionaries: BookingDictionaries | undefined,
): FlightCardModel {
  const seats = airBounds
    .flatMap(({ availabilityDetails }) => availabilityDetails.map(({ seatLeft }) => seatLeft))
    .filter((seatLeft) => seatLeft !== undefined);
  const { amenities = [], tag } = boundDetails?.extraProperties ?? {};
  const hasOwnFlight = flightsOf(boundDetails, dictionaries).some(isOwnFlight);
  // The flights name what each of them offers.
  const offered = new Set(
    amenities.map(({ type = "" }) => AmenitiesType.get(type)).filter((icon) => icon !== undefined),
  );
  return {
    hasSaleTag: airBounds.some(({ extraProperties }) => extraProperties?.isSalesTagApplicable),
    tag: tag && hasTranslation(`booking_fare_selection_tag_${tag.toLowerCase()}_title`) ? tag : undefined,
    seatsLeft: seats.length ? Math.min(...seats) : undefined,
    isLastMinute: isLastMinute(airBounds),
    hasNoFare: !airBounds.length,
    amenities: hasOwnFlight ? [...offered, "ic_plug", "ic_tv"] : [],
    hasSeatMap: hasOwnFlight,
    lowestUnitPrice: lowestUnitPrice(airBounds),
  };
}
