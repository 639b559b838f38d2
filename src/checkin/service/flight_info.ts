import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import { heldOfficeId } from "./office_id";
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

/** The same of one of its flights. */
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
