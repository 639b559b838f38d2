import type { BookingEntryRequest } from "#/booking/model/entry_request";
import type { LightLoginTraveler } from "#/booking/model/light_login";
import { type TripType, tripTypeOfCode } from "#/travel/lists/trip_types";

/** The names of the types of trips in the airline's web booking. */
const tripTypes: Readonly<Record<TripType, string>> = {
  roundTrip: "return",
  oneWay: "oneway",
  multiCity: "multicity",
};

export function redirectorTripType(flightType: string | undefined): string | undefined {
  const tripType = tripTypeOfCode(flightType);
  return tripType && tripTypes[tripType];
}

interface RedirectorItinerary {
  readonly originLocationCode: string | null;
  readonly destinationLocationCode: string | null;
  readonly departureDate: string | null;
}

interface RedirectorTraveler {
  readonly passengerTypeCode: string | null;
}

/** A search that is to go on in the web. Except the last two, all keys are sent, null for what is absent. */
export interface BookingRedirectorRequest {
  readonly language: string;
  readonly flowCode: string | null;
  readonly commercialFareFamilies: readonly string[] | null;
  readonly flightType: string | null;
  readonly itineraries: readonly RedirectorItinerary[];
  readonly travelers: readonly RedirectorTraveler[];
  readonly isPeloraAlwaysOn: false;
  readonly isRedemption: false;
  readonly isFallback: true;
  readonly countrySite: string | null;
  readonly lightLogin?: readonly LightLoginTraveler[] | undefined;
  readonly promotionCode?: string | undefined;
}

/** Makes the request for all ways out of a booking. */
export function buildRedirectorRequestFromEntry({
  search,
  flowInfo,
  userConfig,
  lightLogin,
}: BookingEntryRequest): BookingRedirectorRequest {
  return {
    language: userConfig?.sessionLanguage ?? "en-GB",
    flowCode: flowInfo?.flowCode ?? null,
    commercialFareFamilies: search.commercialFareFamilies ?? null,
    flightType: redirectorTripType(search.flightType) ?? null,
    itineraries: (search.itineraries ?? []).map((itinerary) => ({
      originLocationCode: itinerary.originLocationCode ?? null,
      destinationLocationCode: itinerary.destinationLocationCode ?? null,
      departureDate: itinerary.departureDate ?? null,
    })),
    travelers: (search.travelers ?? []).map(({ passengerTypeCode = null }) => ({ passengerTypeCode })),
    lightLogin,
    promotionCode: search.promotionCode,
    isPeloraAlwaysOn: false,
    isRedemption: false,
    isFallback: true,
    countrySite: userConfig?.sessionCountry ?? null,
  };
}
