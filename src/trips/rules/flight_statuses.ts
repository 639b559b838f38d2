import { observable } from "mobx";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { createServiceClient } from "#/core/http/api_services";
import { type FlightStatusLeg, fetchGateAndBaggageDetails } from "#/trips/store/flight_status";
import type { TripSegment } from "#/trips/store/trip";

/** How flights stand, as the airline said last in this run. They are no secret, so they outlast a logout. */
const statuses = observable.map<string, FlightStatusLeg>([], { deep: false });

/** Names a flight of one day. */
export function flightKey({ flightDesignator, departure }: TripSegment): string {
  const { airlineCode, flightNumber } = flightDesignator?.marketing ?? {};
  return [airlineCode, flightNumber, readCalendarDay(departure?.dateTime)].join();
}

export const statusOfFlight = (flight: TripSegment): FlightStatusLeg | undefined =>
  statuses.get(flightKey(flight));

/** As the table of status codes has it. The service doesn't always keep to that. */
export function statusCodeOf(flight: TripSegment): string | undefined {
  const code = statusOfFlight(flight)?.overallStatus?.toUpperCase();
  return code === "DEPARTED" ? "DEPART" : code;
}

/** An answer without the flight changes nothing. */
export async function refreshFlightStatus(flight: TripSegment, signal?: AbortSignal): Promise<void> {
  const { airlineCode, flightNumber = "-" } = flight.flightDesignator?.marketing ?? {};
  const query = {
    id: flightNumber,
    flightNo: flightNumber.padStart(4, "0"),
    stad: readCalendarDay(flight.departure?.dateTime),
    carrierCode: airlineCode,
  };
  const service = createServiceClient("mobile");
  const { response } = await fetchGateAndBaggageDetails(service, [query], signal);
  const { results: legs = [] } = response?.[0] ?? {};
  const leg = legs.find(({ opSuffix }) => opSuffix) ?? legs[0];
  if (leg) statuses.set(flightKey(flight), leg);
}

/** What the clocks at the airports show then, as the airline knows it now. */
export function newestTimesOf(flight: TripSegment): { departure?: string; arrival?: string } {
  const leg = statusOfFlight(flight);
  return {
    departure: leg?.flightAtdLocal ?? leg?.flightEtdLocal ?? leg?.flightStdLocal,
    arrival: leg?.flightAtaLocal ?? leg?.flightEtaLocal ?? leg?.flightStaLocal,
  };
}

/** The moment at which a flight leaves, as far as it is known. */
export function newestDeparture(flight: TripSegment): Date | undefined {
  const planned = flight.departure?.dateTime;
  const moment = parseApiDateTime(planned);
  const now = clockOf(newestTimesOf(flight).departure);
  const before = now && clockOf(planned);
  return moment && before ? new Date(moment.getTime() + now.getTime() - before.getTime()) : moment;
}

/** The clock at the airport. */
export const clockOf = (time: string | undefined): Date | undefined =>
  parseApiDateTime(time, { stripZone: true });
