import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { boardingText } from "#/travel/flights/flight_texts";
import { clockOf, flightTimes } from "#/trips/rules/flight_now";

/**
 * The journey by the times at which its flights go now: check-in itself only has the planned ones. Passes come first, since pages
 * show their boarding times beside it.
 */
export function withNewestTimes(journey: CheckInJourney, passes?: DspBoardingPassResponse): CheckInJourney {
  const flights = journey.flights.map((flight) => {
    const { newest } = flightTimes(flight);
    const told = passes?.boardingPassesByFlight?.find(({ flight: other }) => other?.id === flight.id)?.flight;
    const at = (end: "departure" | "arrival") =>
      flight[end] && { ...flight[end], dateTime: told?.[end]?.estimatedDateTime || newest[end] };
    return { ...flight, departure: at("departure"), arrival: at("arrival") };
  });
  /** How much later than planned a flight is, in seconds. */
  const delayOf = (place: number, end: "departure" | "arrival") =>
    secondsBetween(journey.flights[place]?.[end]?.dateTime, flights[place]?.[end]?.dateTime);
  return {
    ...journey,
    flights: flights.map((flight, place) => ({
      ...flight,
      layover:
        flight.layover &&
        Math.max(0, flight.layover + delayOf(place + 1, "departure") - delayOf(place, "arrival")),
    })),
  };
}

/** When the first flight boards, as its passes have it. Empty as long as nobody knows. */
export function boardingTimeIn({ boardingPassesByFlight = [] }: DspBoardingPassResponse = {}): string {
  const [{ flight, boardingPasses } = {}] = boardingPassesByFlight;
  const { dateTime, estimatedDateTime } = flight?.departure ?? {};
  return boardingText(boardingPasses?.[0]?.boardingDateTime, estimatedDateTime || dateTime);
}

/** The seconds between two times. Both are clocks of the same airport. */
function secondsBetween(planned: string | undefined, newest: string | undefined): number {
  const [from, to] = [planned, newest].map(clockOf);
  return from && to ? (to.getTime() - from.getTime()) / 1000 : 0;
}
