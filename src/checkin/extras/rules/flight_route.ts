import type { CheckInFlight } from "#/checkin/service/records/journeys";

/** "LHR - QVZ", by the codes of the cities. */
export const flightRoute = ({ departure, arrival }: CheckInFlight): string =>
  [departure?.cityCode, arrival?.cityCode].filter(Boolean).join(" - ");
