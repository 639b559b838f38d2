import * as v from "valibot";
import type { BaseService } from "#/core/http/base_service";
import { optional, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { knownList } from "./known_list";

const ADDRESS = `${settings.hosts.gateway}/api/rest/flights/gate-and-baggage/details`;

/** Asks for a flight of one day, by its number or by its route. */
export interface FlightStatusQuery {
  /** The name of the query, which comes back with the answer. */
  readonly id?: string;
  /** The number of the flight, digits only. */
  readonly flightNo?: string;
  /** The day of departure at its airport, "yyyy-MM-dd". */
  readonly stad?: string;
  readonly origin?: string;
  readonly destination?: string;
  /** The airline's code, two letters. */
  readonly carrierCode?: string;
}

/** Flags and numbers become texts, too. An empty one counts as none, so that a flight keeps its expected time. */
const text = optional(
  v.pipe(
    v.union([v.string(), v.number(), v.boolean()]),
    v.transform((value) => String(value) || undefined),
  ),
);

/** A flight as it stands. Local times are the clock at the airport. */
export const FlightStatusLeg = v.object({
  lastModified: text,
  origin: text,
  destination: text,
  fltDateLocal: text,
  legNumber: text,
  opSuffix: text,
  isRerouted: text,
  /** The status: "ON-TIME" or "DELAYED", for example. */
  overallStatus: text,
  originCity: text,
  flightNumber: text,
  /** How long the flight takes: "HH:mm". */
  totalFlightDuration: text,
  flightAtdLocal: text,
  flightEtaLocal: text,
  destinationCity: text,
  flightStdLocal: text,
  flightAtaLocal: text,
  flightEtdLocal: text,
  flightStaLocal: text,
  timestamp: text,
  message: text,
});
export type FlightStatusLeg = v.InferOutput<typeof FlightStatusLeg>;

export const FlightStatusResult = v.object({
  id: optionalText,
  results: knownList(FlightStatusLeg),
});
export type FlightStatusResult = v.InferOutput<typeof FlightStatusResult>;

/** One result for each query. An absent list means no flights. */
export const FlightStatusResponse = v.object({ response: knownList(FlightStatusResult) });
export type FlightStatusResponse = v.InferOutput<typeof FlightStatusResponse>;

export async function fetchGateAndBaggageDetails(
  service: BaseService,
  queries: readonly FlightStatusQuery[],
  signal?: AbortSignal,
): Promise<FlightStatusResponse> {
  const request = queries.map(({ id, flightNo, stad, origin, destination, carrierCode }) => ({
    id: id ?? null,
    flightNo: flightNo ?? null,
    stad: stad ?? null,
    origin: origin ?? null,
    destination: destination ?? null,
    carrierCode: carrierCode ?? null,
  }));
  logDebug(`Flight status asked for: ${JSON.stringify(request)}`);
  const answer = await service.call(ADDRESS, {
    method: "post",
    changes: undefined,
    body: { request },
    decoder: FlightStatusResponse,
    mockAsset: "flight_gate_status.json",
    signal,
  });
  return answer.body;
}
