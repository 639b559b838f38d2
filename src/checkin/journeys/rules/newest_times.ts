import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { clockOf, flightTimes } from "#/trips/rules/flight_now";

/**
 * The journey by the times at which its flights go now: check-in itself only has the planned ones. Passes come first, since pages
 * show their boarding times beside it.
 */
export function withNewestTimes(journey: CheckInJourney, passes?: DspBoardingPassResponse): CheckInJourney {
  const times = journey.flights.map((flight) => {
    const { planned, newest } = flightTimes(flight);
    const told = passes?.boardingPassesByFlight?.find(({ flight: other }) => other?.id === flight.id)?.flight;
    const departure = told?.departure?.estimatedDateTime || newest.departure;
    const arrival = told?.arrival?.estimatedDateTime || newest.arrival;
    return {
      ...{ departure, arrival },
      leavesLater: secondsBetween(planned.departure, departure),
      arrivesLater: secondsBetween(planned.arrival, arrival),
    };
  });
  const flights = journey.flights.map((flight, place) => {
    const { departure, arrival, leavesLater = 0, arrivesLater = 0 } = times[place] ?? {};
    const nextLeavesLater = times[place + 1]?.leavesLater ?? 0;
    return {
      ...flight,
      departure: flight.departure && { ...flight.departure, dateTime: departure },
      arrival: flight.arrival && { ...flight.arrival, dateTime: arrival },
      duration: flight.duration + arrivesLater - leavesLater,
      layover: flight.layover && Math.max(0, flight.layover + nextLeavesLater - arrivesLater),
    };
  });
  return { ...journey, flights };
}

/** Both are clocks of the same airport. */
function secondsBetween(planned: string | undefined, newest: string | undefined): number {
  const [from, to] = [planned, newest].map(clockOf);
  return from && to ? (to.getTime() - from.getTime()) / 1000 : 0;
}
