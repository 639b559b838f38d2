import type { BoundDetails } from "#/booking/fare/records/bound_details";
import type { AirBound } from "#/booking/model/air_bound";
import type { BookingDictionaries } from "#/booking/model/dictionaries";

/** What the page of flight details shows. */
export interface FlightDetailsData {
  readonly bounds: readonly AirBound[];
  readonly dictionaries: BookingDictionaries | undefined;
}

export const buildFlightDetailsDataFromSearchBound = (
  { origin, destination, duration, segments }: BoundDetails,
  dictionaries: BookingDictionaries | undefined,
): FlightDetailsData => ({
  bounds: [
    {
      originLocationCode: origin?.airportCode,
      destinationLocationCode: destination?.airportCode,
      duration,
      flights: segments.map(({ flightId, ...rest }) => ({ id: flightId, ...rest })),
    },
  ],
  dictionaries,
});
