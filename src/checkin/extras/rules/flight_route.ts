import type { CheckInFlight } from "#/checkin/service/records/journeys";

/** "LHR - QVZ", by the codes of the airports: a city may have several. */
export const flightRoute = ({ departure, arrival }: CheckInFlight): string =>
  [departure?.airportCode, arrival?.airportCode].filter(Boolean).join(" - ");
