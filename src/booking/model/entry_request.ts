import * as v from "valibot";
import { calendarDay } from "#/core/dates/calendar_days";
import { allKeys, optional, optionalFlag, optionalText, optionalTexts, wholeList } from "#/core/records";
import { answerData } from "./answer_data";
import { LightLoginTraveler } from "./light_login";

export const SearchItinerary = v.object({
  originLocationCode: optionalText,
  destinationLocationCode: optionalText,
  departureDate: calendarDay,
});
export type SearchItinerary = v.InferOutput<typeof SearchItinerary>;

export const SearchTraveler = v.object({
  /** The code of a `PassengerType`. */
  passengerTypeCode: optionalText,
});
export type SearchTraveler = v.InferOutput<typeof SearchTraveler>;

/** The search as people want it. */
export const FlightSearchCriteria = v.object({
  travelers: wholeList(SearchTraveler),
  /** The fare families to search in. That of the cabin comes first. */
  commercialFareFamilies: optionalTexts,
  promotionCode: optionalText,
  /** The code that the engine gives in return for a promotion code. */
  corporateCode: optionalText,
  itineraries: wholeList(SearchItinerary),
  /** The code of a `TripType`. */
  flightType: optionalText,
  extraProperties: optional(v.object({ isFlexibleDate: optionalFlag })),
});
export type FlightSearchCriteria = v.InferOutput<typeof FlightSearchCriteria>;

/** The tag of a language. "en_GB" and "en-GB" are the same; a language alone is its own country. */
const languageTag = v.pipe(
  v.string(),
  v.transform((text) => {
    const parts = text.split(/[-_]/);
    return `${parts[0]}-${parts.at(-1)}`;
  }),
);

/** All with which a booking begins: the search, and who travels as far as that is known. */
export const BookingEntryRequest = v.object({
  search: FlightSearchCriteria,
  /** The travellers whom the app knows. The member comes first. */
  lightLogin: wholeList(LightLoginTraveler),
  freeTextParamKey: optional(v.record(v.string(), v.unknown())),
  trace: optionalFlag,
  ssoToken: optionalText,
  /** The id of a prepared search to begin with. */
  cacheKey: optionalText,
  channelType: optionalText,
  flowInfo: optional(v.object({ flowCode: optionalText, officeId: optionalText })),
  userConfig: optional(v.object({ sessionLanguage: optional(languageTag), sessionCountry: optionalText })),
});
export type BookingEntryRequest = v.InferOutput<typeof BookingEntryRequest>;

export const BookingSimulationResponse = allKeys(v.object({ data: answerData(BookingEntryRequest) }));
export type BookingSimulationResponse = v.InferOutput<typeof BookingSimulationResponse>;

/** A search with another day for one direction. Without a day, or with the one it has, it is the same object. */
export function withItineraryDate(
  search: FlightSearchCriteria,
  departureDate: string | undefined,
  index: number,
): FlightSearchCriteria {
  const changed = search.itineraries?.[index];
  if (!changed || !departureDate || changed.departureDate === departureDate) return search;
  const itineraries = search.itineraries?.map((leg, place) =>
    place === index ? { ...leg, departureDate } : leg,
  );
  return { ...search, itineraries };
}
