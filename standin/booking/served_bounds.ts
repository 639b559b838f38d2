import type { AirBound } from "#/booking/model/air_bound";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { DetailedPrice } from "#/booking/model/prices";
import type { BookingTraveler } from "#/booking/model/traveler";
import { airportNames } from "../timetable/airport_names";
import { daysBetween, type Flight, type Stop } from "../timetable/flights";
import {
  cabinOn,
  decimalsOf,
  fareFamilies,
  fareOf,
  type Money,
  type Offer,
  offerId,
  saleCurrency,
} from "./fares";

/** Status codes of flights that aren't as booked, by their ids. */
export type FlightStatuses = ReadonlyMap<string, string>;

export function airBoundOf(offer: Offer, statuses: FlightStatuses = new Map()): AirBound {
  const { journey, family } = offer;
  const last = journey.flights.at(-1) as Flight;
  return {
    airBoundId: offerId(offer),
    fareFamilyCode: family.code,
    originLocationCode: journey.flights[0].departure.airport.code,
    destinationLocationCode: last.arrival.airport.code,
    duration: journey.minutes * 60,
    flights: journey.flights.map((flight, position) => {
      const next = journey.flights[position + 1];
      return {
        id: flight.id,
        cabin: cabinOn(flight, family),
        bookingClass: family.bookingClass,
        statusCode: statuses.get(flight.id) ?? "HK",
        fareFamilyCode: family.code,
        arrivalDaysDifference: daysBetween(journey.flights[0].departure, flight.arrival) || undefined,
        departureDaysDifference: daysBetween(journey.flights[0].departure, flight.departure) || undefined,
        ...(next && { connectionTime: (next.departure.at - flight.arrival.at) / 1000 }),
      };
    }),
  };
}

export const currencyOfSale = ([offer]: readonly Offer[]): string =>
  saleCurrency(offer?.journey.flights[0].departure.airport.country ?? "");

/** What some travellers pay for all offers. */
export function priceFor(travelers: readonly BookingTraveler[], offers: readonly Offer[]): DetailedPrice {
  const currencyCode = currencyOfSale(offers);
  const { base, taxes, surcharges, cardFees } = sumOf(travelers, offers);
  const discountCode = offers.find((offer) => offer.discountCode)?.discountCode;
  const undiscounted = sumOf(
    travelers,
    offers.map((offer) => ({ ...offer, discountCode: undefined })),
  );
  return {
    base,
    total: totalOf({ base, taxes, surcharges, cardFees }),
    totalTaxes: taxes,
    totalSurcharges: surcharges,
    totalFees: cardFees,
    currencyCode,
    taxes: [{ value: taxes, currencyCode, code: "XT" }],
    surcharges: [{ value: surcharges, currencyCode, code: "YR" }],
    fees: cardFees ? [{ value: cardFees, currencyCode, nature: "paymentCard" }] : [],
    ...(discountCode && { discount: { originalTotal: totalOf(undiscounted), discountCode } }),
  };
}

/** What one traveller of each type pays. */
export const unitPricesFor = (travelers: readonly BookingTraveler[], offers: readonly Offer[]) =>
  [...new Set(travelers.map(({ passengerTypeCode }) => passengerTypeCode))].map((type) => {
    const alike = travelers.filter(({ passengerTypeCode }) => passengerTypeCode === type);
    return {
      travelerIds: alike.flatMap(({ id }) => id ?? []),
      price: priceFor(alike.slice(0, 1), offers),
    };
  });

/** Search results call all but the fare taxes. Carts and orders tell them apart. */
interface PriceParts extends Money {
  readonly surcharges: number;
  readonly cardFees: number;
}

const totalOf = ({ base, taxes, surcharges, cardFees }: PriceParts): number =>
  base + taxes + surcharges + cardFees;

function partsOf({ base, taxes: all }: Money, currency: string): PriceParts {
  const surcharges = Math.round(all * 0.6);
  // Only Australians pay for paying by card.
  const cardFees = currency === "AUD" ? Math.round(all * 0.05) : 0;
  return { base, taxes: all - surcharges - cardFees, surcharges, cardFees };
}

function sumOf(travelers: readonly BookingTraveler[], offers: readonly Offer[]): PriceParts {
  const currency = currencyOfSale(offers);
  const fares = offers.flatMap((offer) =>
    travelers.map(({ passengerTypeCode }) =>
      partsOf(fareOf(offer, passengerTypeCode ?? "ADT", currency), currency),
    ),
  );
  const sum = (part: keyof PriceParts) => fares.reduce((total, fare) => total + fare[part], 0);
  return { base: sum("base"), taxes: sum("taxes"), surcharges: sum("surcharges"), cardFees: sum("cardFees") };
}

/** What the ids and codes of some offers stand for, in a language. */
export function dictionariesOf(
  offers: readonly Offer[],
  language: string,
  currency = currencyOfSale(offers),
): BookingDictionaries {
  const flights = offers.flatMap(({ journey }) => journey.flights);
  const stops = flights.flatMap(({ departure, arrival }) => [departure, arrival]);
  const currencyName = new Intl.DisplayNames(language, { type: "currency" }).of(currency);
  return {
    currency: { [currency]: { name: currencyName, decimalPlaces: decimalsOf(currency) } },
    fareFamilyWithServices: Object.fromEntries(
      fareFamilies.map(({ code, commercialCode, cabinCode }, hierarchy) => [
        code,
        { hierarchy, commercialFareFamily: commercialCode, cabin: cabinCode },
      ]),
    ),
    airline: Object.fromEntries(
      flights.flatMap(({ marketing, operating }) =>
        [marketing, operating].map(({ airlineCode, airlineName }) => [airlineCode, airlineName]),
      ),
    ),
    flight: Object.fromEntries(flights.map((flight) => [flight.id, dictionaryFlightOf(flight)])),
    location: Object.fromEntries(
      stops.map(({ airport }) => {
        const names = airportNames(airport, language);
        return [
          airport.code,
          {
            type: "airport",
            cityName: names.city,
            airportName: names.airportName,
            countryCode: airport.country,
            cityCode: airport.code,
          },
        ];
      }),
    ),
    aircraft: Object.fromEntries(flights.map(({ aircraft }) => [aircraft.code, aircraft.name])),
  };
}

const dictionaryFlightOf = ({ marketing, operating, departure, arrival, aircraft, minutes }: Flight) => ({
  flightDesignator: { marketing, operating },
  departure: endpointOf(departure),
  arrival: endpointOf(arrival),
  aircraftCode: aircraft.code,
  aircraftName: aircraft.name,
  flightStatus: "scheduled",
  duration: minutes * 60,
});

const endpointOf = ({ airport, terminal, zonedClock }: Stop) => ({
  locationCode: airport.code,
  dateTime: zonedClock,
  ...(terminal && { terminal }),
});
