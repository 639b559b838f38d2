import type * as v from "valibot";
import type { FlightStatusLeg, FlightStatusQuery, FlightStatusResponse } from "#/trips/store/flight_status";
import { Service } from "../core/service";
import { airportNames } from "../timetable/airport_names";
import { addDays, clockAt, dateAt } from "../timetable/airport_time";
import { type FlightStatus, statusOf } from "../timetable/flight_status";
import { type Flight, flightByNumber, flightsBetween, type Stop } from "../timetable/flights";
import { arrangedStatus } from "./arranged_status";

type ServedLeg = v.InferInput<typeof FlightStatusLeg>;

export const service = new Service();

service.gateway.post(
  "/api/rest/flights/gate-and-baggage/details",
  (call): v.InferInput<typeof FlightStatusResponse> => {
    const { request } = call.body<{ request: readonly FlightStatusQuery[] }>();
    const statusNow = arrangedStatus(call);
    return {
      response: request.map((query) => ({
        id: query.id,
        results: flightsFor(query)
          .filter((flight) => isSoon(flight) || statusNow(flight))
          .map((flight) => legOf(flight, call.language, statusNow(flight) ?? statusOf(flight))),
      })),
    };
  },
);

/** Nobody knows yet how a flight of next month will stand. */
function isSoon({ date }: Flight): boolean {
  const today = dateAt(Date.now(), "UTC");
  return date >= addDays(today, -2) && date <= addDays(today, 4);
}

function flightsFor({
  flightNo,
  stad,
  origin,
  destination,
  carrierCode,
}: FlightStatusQuery): readonly Flight[] {
  if (carrierCode !== "ZQ" || !stad) return [];
  if (flightNo) return [flightByNumber(flightNo, stad)].filter((flight) => flight !== undefined);
  return origin && destination ? flightsBetween(origin, destination, stad) : [];
}

function legOf(flight: Flight, language: string, status: FlightStatus): ServedLeg {
  const { departure, arrival, minutes, number, date } = flight;
  const { code, delay, hasDeparted, hasArrived } = status;
  const clock = ({ at, airport }: Stop, late = 0) => clockAt(at + late * 60_000, airport.zone);
  const isFlying = code !== "CANCELLED";
  const now = new Date().toISOString();
  return {
    lastModified: now,
    origin: departure.airport.code,
    originCity: airportNames(departure.airport, language).city,
    destination: arrival.airport.code,
    destinationCity: airportNames(arrival.airport, language).city,
    flightNumber: `ZQ${number}`,
    fltDateLocal: date,
    legNumber: "1",
    isRerouted: String(code === "RE-ROUTED"),
    overallStatus: code,
    // A flight may have moved so far that its number is flown twice on one day.
    ...(code === "RETIMED" && { opSuffix: "A" }),
    totalFlightDuration: new Date(minutes * 60_000).toISOString().slice(11, 16),
    flightStdLocal: clock(departure),
    flightStaLocal: clock(arrival),
    ...(isFlying && { [hasDeparted ? "flightAtdLocal" : "flightEtdLocal"]: clock(departure, delay) }),
    ...(isFlying && { [hasArrived ? "flightAtaLocal" : "flightEtaLocal"]: clock(arrival, delay) }),
    timestamp: now,
  };
}
