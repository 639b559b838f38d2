import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type {
  BookingEntryRequest,
  FlightSearchCriteria,
  SearchTraveler,
} from "#/booking/model/entry_request";
import { daysBetween } from "#/core/dates/calendar_days";
import { cabins, findCabin } from "#/travel/lists/cabins";
import { passengerTypes } from "#/travel/lists/passenger_types";
import { TripType, tripTypeOfCode } from "#/travel/lists/trip_types";

/** The facts of a search, before anything has a price. */
export function buildEntryAnalyticsFlightInfo({ search }: BookingEntryRequest): AnalyticsFlightInfo {
  const { itineraries = [], travelers = [], commercialFareFamilies } = search;
  const cabin = findCabin("fareFamily", commercialFareFamilies?.[0]);
  const {
    originLocationCode: origin,
    destinationLocationCode: destination,
    departureDate,
  } = itineraries[0] ?? {};
  const returnDate =
    tripTypeOfCode(search.flightType) === TripType.roundTrip ? itineraries.at(-1)?.departureDate : undefined;
  return {
    origin,
    destination,
    originDestination: itineraries.length ? `${origin ?? ""}-${destination ?? ""}` : undefined,
    cabinClass: cabin && cabins[cabin].name,
    numberOfPassengers: String(travelers.length),
    departureDate,
    returnDate,
    tripDuration: String((returnDate && departureDate && daysBetween(departureDate, returnDate)) || 0),
    flightCouponCode: search.promotionCode,
    travelGroup: formatTravelGroup(travelers),
    ...searchFacts(search),
  };
}

/** The facts of the search that are still told when flights have been chosen. */
export const searchFacts = (search: FlightSearchCriteria): AnalyticsFlightInfo => ({
  flightType: flightTypeOf(search),
  flightSearchInput: formatFlightSearchInput(search),
});

const flightTypeOf = ({ flightType }: FlightSearchCriteria) => flightType?.toLowerCase();

/** The search as one text: "QVZ-LHR|2027-03-01|r/LHR-QVZ|2027-03-10|r". */
function formatFlightSearchInput(search: FlightSearchCriteria): string | undefined {
  return search.itineraries
    ?.map(({ originLocationCode = "", destinationLocationCode = "", departureDate = "" }) =>
      [`${originLocationCode}-${destinationLocationCode}`, departureDate, flightTypeOf(search) ?? ""].join(
        "|",
      ),
    )
    .join("/");
}

/** The number of travellers as one text: "tot:3/adt:2/c15:0/chd:0/inf:1". */
export function formatTravelGroup(travelers: readonly SearchTraveler[]): string {
  const counts = new Map(["tot", ...passengerTypes].map((type) => [type.toLowerCase(), 0]));
  for (const { passengerTypeCode = "" } of travelers) {
    for (const type of ["tot", passengerTypeCode.toLowerCase()])
      counts.set(type, (counts.get(type) ?? 0) + 1);
  }
  return [...counts].map((entry) => entry.join(":")).join("/");
}
