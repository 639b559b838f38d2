import type { CheckInFlight } from "#/checkin/service/records/journeys";

/** From where to where a flight goes: "LHR - QVZ", by the codes of the airports, as a city may have several. */
export const flightRoute = ({ departure, arrival }: CheckInFlight): string =>
  [departure?.airportCode, arrival?.airportCode].filter(Boolean).join(" - ");
