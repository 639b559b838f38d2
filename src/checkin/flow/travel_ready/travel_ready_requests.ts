import type { CheckInFlight, CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";

/** A flight, or a whole journey. The airline has no names of countries, so the check is told those of cities. */
const segmentOf = (
  segmentId: string | undefined,
  { departure }: Partial<CheckInFlight> = {},
  { arrival }: Partial<CheckInFlight> = {},
) => ({
  segmentId,
  departureCityName: departure?.cityName,
  departureCountryName: departure?.cityName,
  departureCountryCode: departure?.countryCode,
  departureDateTime: departure?.dateTime,
  arrivalCityName: arrival?.cityName,
  arrivalCountryName: arrival?.cityName,
  arrivalCountryCode: arrival?.countryCode,
});

const travellerIn = ({ travelers }: CheckInJourney, travelerId: string): CheckInTraveler | undefined =>
  travelers.find(({ id }) => id === travelerId);

/** What the check of a passport is told, as JSON. */
export function buildTravelReadyRequest(journey: CheckInJourney, travelerId: string): string {
  const elements = journey.journeyElements.filter((element) => element.travelerId === travelerId);
  const { id, name } = travellerIn(journey, travelerId) ?? {};
  return JSON.stringify({
    products: elements.map(({ journeyElementId, flightId }) => ({
      productId: journeyElementId,
      segmentId: flightId,
      travelerId,
    })),
    traveler: { travelerId: id, firstName: name?.firstName, lastName: name?.lastName },
    segments: journey.flights.map((flight) => segmentOf(flight.id, flight, flight)),
    booking: { reference: elements[0]?.orderId },
  });
}

/** What the check of a visa is told, as JSON: a visa is for where the whole journey ends. */
export function buildTravelReadyVisaRequest(journey: CheckInJourney, travelerId: string): string {
  const { flights, journeyElements } = journey;
  const product = journeyElements.find(
    (element) => element.travelerId === travelerId && element.flightId === flights.at(-1)?.id,
  );
  const { id, name, passengerTypeCode } = travellerIn(journey, travelerId) ?? {};
  return JSON.stringify({
    product: { productId: product?.journeyElementId, segmentId: product?.flightId, travelerId: id },
    traveler: { travelerId: id, firstName: name?.firstName, lastName: name?.lastName, passengerTypeCode },
    segment: segmentOf(product?.flightId, flights[0], flights.at(-1)),
    booking: { reference: product?.orderId },
  });
}
