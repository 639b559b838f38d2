import type {
  Trip,
  TripBound,
  TripFlightDesignator,
  TripFlightNumber,
  TripLocation,
  TripSegment,
} from "./trip";

/**
 * The stored form of a trip. Most keys are always there, an absent value as null; the web flows that exchange trips
 * with the app count on it.
 */
export const writeTrip = (trip: Trip) => ({
  bookingReference: trip.bookingReference ?? null,
  lastName: trip.lastName ?? null,
  flightType: trip.flightType ?? null,
  paxNumber: trip.paxCount ?? null,
  onHoldExpiry: trip.onHoldExpiry ?? null,
  status: trip.status ?? null,
  ...(trip.bounds && { bounds: trip.bounds.map(writeBound) }),
  stateType: trip.stateType ?? null,
  notificationSubscribed: trip.notificationSubscribed ?? null,
  isPastTrip: trip.isPastTrip,
  isApiUpdateDisabled: trip.isApiUpdateDisabled ?? null,
});

const writeBound = ({ arrival, boundId, departure, duration, segments, stops }: TripBound) => ({
  ...(arrival && { arrival: writeLocation(arrival) }),
  boundId: boundId ?? null,
  ...(departure && { departure: writeLocation(departure) }),
  duration: duration ?? null,
  ...(segments && { segments: segments.map(writeSegment) }),
  stops: stops ?? null,
});

const writeSegment = ({ arrival, departure, flightDesignator, ...segment }: TripSegment) => ({
  ...(arrival && { arrival: writeLocation(arrival) }),
  ...(departure && { departure: writeLocation(departure) }),
  duration: segment.duration ?? null,
  fareType: segment.fareType ?? null,
  flightId: segment.flightId ?? null,
  ...(flightDesignator && { flightDesignator: writeDesignator(flightDesignator) }),
  flightStatus: segment.flightStatus ?? null,
  statusCode: segment.statusCode ?? null,
});

const writeLocation = ({ airportCode, cityName, dateTime }: TripLocation) => ({
  airportCode: airportCode ?? null,
  cityName: cityName ?? null,
  dateTime: dateTime ?? null,
});

const writeDesignator = ({ marketing, operating }: TripFlightDesignator) => ({
  ...(marketing && { marketing: writeNumber(marketing) }),
  ...(operating && { operating: writeNumber(operating) }),
});

const writeNumber = ({ airlineCode, flightNumber }: TripFlightNumber) => ({
  airlineCode: airlineCode ?? null,
  flightNumber: flightNumber ?? null,
});
