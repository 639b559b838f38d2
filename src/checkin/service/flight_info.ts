import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { heldOfficeId } from "./office_id";
import type { DspBoardingPassResponse } from "./records/boarding_passes";
import type { CheckInJourney } from "./records/journeys";

/** What reports are told of a journey. */
export function buildCheckInFlightInfo(journey: CheckInJourney): AnalyticsFlightInfo {
  const { flights } = journey;
  return {
    ...flightFacts(journey, 0),
    destination: flights[0]?.arrival?.airportCode ?? "",
    originDestination: flights.at(-1)?.arrival?.cityName,
  };
}

/** What reports are told of one flight of a journey. */
export const buildCheckInFlightInfoAt = (
  journey: CheckInJourney | undefined,
  index: number,
): AnalyticsFlightInfo | undefined => journey && flightFacts(journey, index);

function flightFacts(
  { flights, travelers, journeyElements: [element] }: CheckInJourney,
  index: number,
): AnalyticsFlightInfo {
  const flight = flights[index];
  return {
    officeID: heldOfficeId(),
    origin: flight?.departure?.airportCode,
    destination: flight?.arrival?.airportCode,
    cabinClass: element?.cabin,
    numberOfPassengers: String(travelers.length),
    departureDate: flight?.departure?.dateTime,
    flightNumber: flight?.id,
    passengerNameReference: element?.orderId,
  };
}

/** What reports are told of a journey that is known by its boarding passes. */
export function buildBoardingPassFlightInfo({
  journey,
  travellers,
  orderId,
}: DspBoardingPassResponse): AnalyticsFlightInfo {
  const { location, flightDesignator } = journey?.departure ?? {};
  return {
    officeID: heldOfficeId(),
    origin: location?.airportCode,
    destination: journey?.arrival?.location?.airportCode,
    numberOfPassengers: travellers && String(Object.keys(travellers).length),
    departureDate: location?.dateTime,
    flightNumber: flightDesignator && flightNumberText(flightDesignator.marketing, " "),
    passengerNameReference: orderId,
  };
}
