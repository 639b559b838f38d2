import type { FlightSearchCriteria, SearchTraveler } from "#/booking/model/entry_request";
import { searchCriteriaOf } from "#/booking/search/form/search_requests";
import type { CalendarDay } from "#/core/dates/calendar_days";
import type { OndAirport } from "#/travel/airports/airports";
import { CabinClass, findCabin } from "#/travel/lists/cabins";
import { type PassengerCounts, type PassengerType, passengerTypes } from "#/travel/lists/passenger_types";
import { TripType, tripTypeOfCode } from "#/travel/lists/trip_types";
import { selectAirport } from "#/travel/searches/airport_selection";
import type { PaxAndCabin } from "#/travel/searches/flight_search";

/** A search as the sheet for changing it gets it, and as it answers. */
export interface ModifySearchInput {
  readonly tripType: TripType | undefined;
  /** The origin and the destination. */
  readonly airports: readonly (OndAirport | undefined)[];
  /** The days of the flights. An answer always has two, also for one way. */
  readonly dates: readonly (CalendarDay | undefined)[];
  readonly paxAndCabin: PaxAndCabin;
  readonly promotionCode: string | undefined;
}

export function modifySearchInputFromCriteria(
  {
    itineraries = [],
    commercialFareFamilies,
    flightType,
    promotionCode,
    travelers = [],
  }: FlightSearchCriteria,
  airportsByCode: ReadonlyMap<string, OndAirport>,
): ModifySearchInput {
  const [flight] = itineraries;
  // An airport that isn't on the list any more can still be searched for.
  const airport = (airportCode: string | undefined) =>
    airportCode === undefined ? undefined : (airportsByCode.get(airportCode) ?? { airportCode });
  return {
    tripType: tripTypeOfCode(flightType),
    airports: [airport(flight?.originLocationCode), airport(flight?.destinationLocationCode)],
    dates: itineraries.map(({ departureDate }) => departureDate),
    paxAndCabin: {
      passenger: countTypes(travelers),
      cabinClass: findCabin("fareFamily", commercialFareFamilies?.[0]) ?? CabinClass.economy,
    },
    promotionCode,
  };
}

function countTypes(travelers: readonly SearchTraveler[]): PassengerCounts {
  const counts: { [Type in PassengerType]?: number } = {};
  for (const { passengerTypeCode } of travelers) {
    const type = passengerTypes.find((known) => known === passengerTypeCode);
    if (type) counts[type] = (counts[type] ?? 0) + 1;
  }
  return counts;
}

/** Whether people have changed anything. One way, or without a promotion code, even the same search begins anew. */
export function isModifiedSearch(before: ModifySearchInput, after: ModifySearchInput | undefined): boolean {
  if (!after) return false;
  const facts = ({ tripType, promotionCode, airports, dates, paxAndCabin }: ModifySearchInput) =>
    JSON.stringify([
      tripType,
      promotionCode,
      airports.map((airport) => airport?.airportCode),
      dates,
      paxAndCabin.cabinClass,
      passengerTypes.map((type) => paxAndCabin.passenger[type]),
    ]);
  return facts(before) !== facts(after);
}

/** The old search with what people have changed. */
export function criteriaFromModifySearch(
  search: FlightSearchCriteria,
  { tripType = TripType.roundTrip, airports, dates, paxAndCabin, promotionCode = "" }: ModifySearchInput,
): FlightSearchCriteria {
  const [depart, arrival] = airports.map((airport) => airport && selectAirport(airport));
  const [dateFrom, dateUntil] = dates;
  const leg = { ondInput: { depart, arrival }, timeInputs: { dateFrom, dateUntil } };
  const changed = searchCriteriaOf(tripType, [leg], { paxAndCabin, promoCode: promotionCode });
  // The corporate code came with the promotion code.
  const hasOldCode = changed.promotionCode === (search.promotionCode || undefined);
  return { ...search, ...changed, corporateCode: hasOldCode ? search.corporateCode : undefined };
}
