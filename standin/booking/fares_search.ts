import type * as v from "valibot";
import type { FlightSearchRequest } from "#/booking/fare/calls/flight_search_calls";
import type { AirBoundGroup, FlightSearchResponse } from "#/booking/model/flight_search_response";
import type { InitialisationRequest } from "#/booking/model/initialisation";
import { addDays } from "../timetable/airport_time";
import { airportOf, airports, isOwnAirport, kilometresBetween } from "../timetable/airports";
import { chance } from "../timetable/chance";
import { type Journey, journeysBetween, SHORTEST_CHANGE } from "../timetable/journeys";
import {
  cabinOn,
  DISCOUNT_COUNTRIES,
  type FareFamily,
  fareFamilies,
  fareOf,
  MEMBER_DISCOUNT,
  type Offer,
  offerId,
  offerOfId,
  saleCurrency,
} from "./fares";
import { type FareSituation, isSituation } from "./fares_specials";
import { airBoundOf, dictionariesOf } from "./served_bounds";

type ServedGroup = v.InferInput<typeof AirBoundGroup>;
type ServedFare = NonNullable<ServedGroup["airBounds"]>[number];
type Price = NonNullable<NonNullable<ServedFare["prices"]>["unitPrice"]>;

/** How long before a departure its sale ends, in milliseconds. */
const SALE_ENDS = 2 * 3_600_000;

/** The bound that a request asks for, and what of it decides on prices. */
export interface AskedBound {
  readonly origin: string;
  readonly destination: string;
  readonly date: string;
  /** Nobody can leave before: people are still on the flights that they have chosen. */
  readonly earliest: number;
  readonly currency: string;
  readonly travelers: readonly string[];
  readonly families: readonly FareFamily[];
  readonly promotionCode: string | undefined;
  readonly hasMemberDiscount: boolean;
}

export function askedBound(
  request: FlightSearchRequest,
  { flowCode }: Pick<InitialisationRequest, "flowCode">,
): AskedBound {
  const {
    itineraries = [],
    travelers = [],
    commercialFareFamilies,
    promotionCode,
    selectedBoundId,
  } = request;
  const asked = itineraries.find(({ isRequestedBound }) => isRequestedBound) ?? itineraries[0];
  const start = itineraries[0]?.originLocationCode ?? "";
  const isReturn = asked !== itineraries[0];
  const origin = asked?.originLocationCode ?? "";
  const destination = asked?.destinationLocationCode ?? "";
  const before = offerOfId(selectedBoundId ?? "");
  return {
    origin,
    destination: isReturn && isSituation(promotionCode, "ELSEWHERE") ? neighbourOf(destination) : destination,
    date: asked?.departureDate ?? "",
    earliest: before ? readyAfter(before) : 0,
    currency: saleCurrency(airportOf(start)?.country ?? ""),
    travelers: travelers.map(({ passengerTypeCode = "ADT" }) => passengerTypeCode),
    families: offeredFamilies(
      commercialFareFamilies?.[0],
      journeysBetween(origin, destination, asked?.departureDate ?? ""),
    ),
    promotionCode,
    // The app asks for the discount on every route, also where it has offered none.
    hasMemberDiscount:
      flowCode === "qvt app" &&
      [origin, destination].every((code) => DISCOUNT_COUNTRIES.includes(airportOf(code)?.country ?? "")),
  };
}

/** When people can leave again. */
export const readyAfter = ({ journey }: Offer): number =>
  (journey.flights.at(-1)?.arrival.at ?? 0) + SHORTEST_CHANGE;

function neighbourOf(code: string): string {
  const here = airportOf(code);
  if (!here) return code;
  const [neighbour] = airports
    .filter((airport) => airport !== here && isOwnAirport(airport))
    .sort((one, other) => kilometresBetween(here, one) - kilometresBetween(here, other));
  return neighbour?.code ?? code;
}

/** Fares of the cabin searched for, or of the next best that somebody flies with, then those of another. */
function offeredFamilies(wanted = "CFFECO", journeys: readonly Journey[]): readonly FareFamily[] {
  const flown = fareFamilies.filter(
    (family) => !journeys.length || journeys.some((journey) => hasCabin(journey, family)),
  );
  const isFlown = (cabin: string) => flown.some(({ commercialCode }) => commercialCode === cabin);
  const searched = [wanted, "CFFBUS", "CFFECO"].find(isFlown);
  const second = searched === "CFFECO" ? "CFFBUS" : "CFFECO";
  return [searched, second].flatMap((cabin) =>
    flown.filter(({ commercialCode }) => commercialCode === cabin),
  );
}

/** Nobody pays for a suite who would sit elsewhere all the way. */
export const hasCabin = ({ flights }: Journey, family: FareFamily): boolean =>
  flights.some((flight) => cabinOn(flight, family) === family.cabinCode);

/** Whether there is still time to buy a journey. */
export const isForSale = ({ flights }: Journey): boolean => flights[0].departure.at > Date.now() + SALE_ENDS;

/** What still leaves on a day, also what nobody can buy any more. */
export function journeysOn(
  { origin, destination, earliest, promotionCode }: AskedBound,
  date: string,
): readonly Journey[] {
  const days = isSituation(promotionCode, "CROWDED") ? 10 : 1;
  return Array.from({ length: days }, (_, day) => journeysBetween(origin, destination, addDays(date, day)))
    .flat()
    .filter(({ flights }) => flights[0].departure.at > Math.max(Date.now(), earliest))
    .slice(0, 60);
}

/** "SAVE20" makes all but the cheapest fares of a cabin cheaper. */
function discountCodeFor(
  { promotionCode = "", hasMemberDiscount }: AskedBound,
  { code }: FareFamily,
): string | undefined {
  const isPromoted = /^SAVE\w*$/i.test(promotionCode) && !code.endsWith("LIGHT");
  return isPromoted ? promotionCode : hasMemberDiscount ? MEMBER_DISCOUNT : undefined;
}

export const offerOf = (asked: AskedBound, journey: Journey, family: FareFamily): Offer => ({
  journey,
  family,
  discountCode: discountCodeFor(asked, family),
});

const amountOf = (offer: Offer, travelers: readonly string[], currencyCode: string) => {
  const fares = travelers.map((type) => fareOf(offer, type, currencyCode));
  const taxes = fares.reduce((sum, fare) => sum + fare.taxes, 0);
  return { currencyCode, amount: fares.reduce((sum, fare) => sum + fare.base, taxes), taxes };
};

export function priceOf(offer: Offer, travelers: readonly string[], currency: string): Price {
  const original = amountOf({ ...offer, discountCode: undefined }, travelers, currency);
  return { original, ...(offer.discountCode && { discount: amountOf(offer, travelers, currency) }) };
}

/** What one adult pays. */
export const unitAmountOf = ({ discount, original }: Price): number => (discount ?? original)?.amount ?? 0;

export function flightsFound(
  asked: AskedBound,
  isClosed: boolean,
  language: string,
): v.InferInput<typeof FlightSearchResponse> {
  const isCase = (situation: FareSituation) => isSituation(asked.promotionCode, situation);
  const offered = isClosed || isCase("NOFLIGHTS") ? [] : journeysOn(asked, asked.date);
  const journeys = isCase("SINGLE") ? offered.slice(0, 1) : offered;
  const airBoundGroups = journeys.map((journey, position) => groupOf(asked, journey, position));
  const amounts = airBoundGroups
    .flatMap(({ airBounds }) => airBounds ?? [])
    .flatMap(({ prices }) => (prices?.unitPrice ? [unitAmountOf(prices.unitPrice)] : []));
  const [family] = asked.families;
  const offers = family ? journeys.map((journey) => ({ journey, family })) : [];
  return {
    errors: [],
    warnings: [],
    data: { airBoundGroups },
    dictionaries: {
      ...dictionariesOf(offers, language, asked.currency),
      fareFamilyWithServices: Object.fromEntries(
        asked.families.map(({ code, commercialCode, cabinCode }, position) => [
          code,
          {
            hierarchy: asked.families.length - position,
            commercialFareFamily: commercialCode,
            cabin: cabinCode,
          },
        ]),
      ),
    },
    ...(amounts.length && {
      meta: { filters: { priceRange: { maximum: Math.max(...amounts), minimum: Math.min(...amounts) } } },
    }),
  };
}

function groupOf(asked: AskedBound, journey: Journey, position: number): ServedGroup {
  const [family] = asked.families as [FareFamily];
  const { originLocationCode, destinationLocationCode, duration, flights } = airBoundOf({ journey, family });
  return {
    boundDetails: {
      origin: { airportCode: originLocationCode },
      destination: { airportCode: destinationLocationCode },
      duration,
      segments: flights?.map(({ id, arrivalDaysDifference, departureDaysDifference, connectionTime }) => ({
        flightId: id,
        arrivalDaysDifference,
        departureDaysDifference,
        connectionTime,
      })),
      extraProperties: {
        amenities: journey.flights.some(({ operator }) => operator === "own") ? [{ type: "wifi" }] : [],
        tag: tagOf(journey),
      },
    },
    airBounds: asked.families
      .filter((offered) => hasCabin(journey, offered))
      .map((offered) => fareFor(asked, journey, offered, position)),
  };
}

/** One word about a journey that people should know before they choose it. */
function tagOf({ flights }: Journey): string | undefined {
  if (flights.some(({ operator }) => operator === "rail")) return "TRAIN";
  const staysOvernight = flights.some(
    ({ arrival }, position) =>
      arrival.clock.slice(0, 10) !== (flights[position + 1]?.date ?? arrival.clock.slice(0, 10)),
  );
  return staysOvernight ? "OVERNIGHT" : undefined;
}

function fareFor(asked: AskedBound, journey: Journey, family: FareFamily, position: number): ServedFare {
  const isCase = (situation: FareSituation) => isSituation(asked.promotionCode, situation);
  const offer = offerOf(asked, journey, family);
  const place = asked.families.indexOf(family);
  const few = Math.floor(chance(`seats ${journey.id}`) * 16);
  const sold = asked.travelers.filter((type) => type !== "INF").length;
  const availabilityDetails = journey.flights.map((flight) => ({
    flightId: flight.id,
    cabin: cabinOn(flight, family),
    // The seats left are told only when they are few. There are enough for all who travel, or the fare wouldn't be sold.
    seatLeft: few < 4 ? Math.max(few + 1, sold) : undefined,
  }));
  const isPriced = !(isCase("VARIETY") && position === 0 && place === 1);
  const isTooLate = isCase("LASTMINUTE") ? position === 0 : !isForSale(journey);
  return {
    airBoundId: offerId(offer),
    fareFamilyCode: family.code,
    isCheapestOffer: place === 0,
    isMixedCabin: new Set(availabilityDetails.map(({ cabin }) => cabin)).size > 1,
    availabilityDetails,
    cabinClass: family.cabinCode,
    discountCode: offer.discountCode,
    ...(isPriced && {
      prices: {
        unitPrice: priceOf(offer, ["ADT"], asked.currency),
        totalPrice: priceOf(offer, asked.travelers, asked.currency),
      },
    }),
    ...(isTooLate && { status: { value: "tooCloseToDeparture", unavailabilityReasonCodes: [] } }),
    extraProperties: {
      isRecommended: family.code.endsWith("VALUE"),
      isSalesTagApplicable: isCase("VARIETY") && position === 1 && place === 0,
      isPreSelect: isCase("SINGLE") && place === 1,
    },
  };
}
