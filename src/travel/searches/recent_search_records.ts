import * as v from "valibot";
import { optionalInteger, optionalText, readableItems } from "#/core/records";

/** What the list of recent searches shows. Dates are date-time texts. */
export const RecentSearchDisplay = v.object({
  origin: optionalText,
  dest: optionalText,
  departDate: optionalText,
  /** The day of the return, for journeys there and back. */
  returnDate: optionalText,
  paxCount: optionalInteger,
  /** The key of the cabin's name. */
  cabinClass: optionalText,
  /** How many cities follow the first destination. Only of journeys to several cities. */
  totalCities: optionalInteger,
});
export type RecentSearchDisplay = v.InferOutput<typeof RecentSearchDisplay>;

export const RecentSearch = v.object({
  /** The code of a `TripType`. */
  tripType: v.string(),
  departDate: optionalText,
  displayModel: RecentSearchDisplay,
  /** The hash of `data`, by which the same search is kept once. */
  hash: v.string(),
  /** The written `FlightSearchInput`. */
  data: v.string(),
});
export type RecentSearch = v.InferOutput<typeof RecentSearch>;

/** The oldest comes first. */
export const RecentSearchList = v.object({ list: readableItems(RecentSearch) });
