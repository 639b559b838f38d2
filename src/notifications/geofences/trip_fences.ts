import * as v from "valibot";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { buildApiHeaders } from "#/core/http/api_headers";
import { listOrEmpty } from "#/core/records";
import { getMemberFeature } from "#/member/features/member_feature";
import { BOARDING_INFO } from "#/notifications/hub/hub_service";
import { hubTokenHeader, storedHubToken } from "#/notifications/hub/hub_tokens";
import type { Geofence } from "#/platform/geofences";
import type { Trip } from "#/trips/store/trip";
import { readTrips } from "#/trips/store/trips_store";
import { AROUND_AIRPORT } from "./hub_airport";

const degrees = v.pipe(
  v.union([v.string(), v.number()]),
  v.transform((value) => (value === "" ? Number.NaN : Number(value))),
  v.number(),
);

const GeofenceAirport = v.object({ airportCode: v.string(), latitude: degrees, longitude: degrees });
export type GeofenceAirport = v.InferOutput<typeof GeofenceAirport>;

const AirportData = v.object({ airportList: listOrEmpty(v.unknown()) });

/** People get their boarding information by themselves as they come to an airport of theirs. */
export async function tripFences(): Promise<Geofence[]> {
  const airports = loadGeofenceAirports();
  if (!airports.length) return [];
  const hubToken = await storedHubToken.read();
  return [...(await readTrips())].flatMap(([bookingReference, trip]) =>
    airportsAhead(trip, airports).map((airport) => boardingInfoFence(bookingReference, airport, hubToken)),
  );
}

/** Those that the airline watches for this person. Each is read for itself. */
function loadGeofenceAirports(): GeofenceAirport[] {
  const { success, output } = v.safeParse(AirportData, getMemberFeature("geofence_airport")?.data);
  if (!success) return [];
  return output.airportList.flatMap((entry) => {
    const airport = v.safeParse(GeofenceAirport, entry);
    return airport.success ? [airport.output] : [];
  });
}

/** Until the last flight of a trip has left, all of its airports count. */
export function airportsAhead(
  { stateType, bounds = [] }: Trip,
  airports: readonly GeofenceAirport[],
): readonly GeofenceAirport[] {
  const lastFlight = bounds.at(-1)?.segments?.at(-1);
  const leaves = parseApiDateTime(lastFlight?.departure?.dateTime)?.getTime() ?? 0;
  if (stateType === "account-delete" || leaves <= Date.now()) return [];
  const touched = bounds.flatMap(({ departure, arrival }) => [departure?.airportCode, arrival?.airportCode]);
  return airports.filter(({ airportCode }) => touched.includes(airportCode));
}

/**
 * Its request is one of a later time, when the member's token would have ended. So it has only the one by which the hub knows
 * the phone.
 */
export const boardingInfoFence = (
  pnr: string,
  { airportCode, latitude, longitude }: GeofenceAirport,
  hubToken: string | undefined,
  radius = AROUND_AIRPORT,
): Geofence => ({
  id: `${pnr}|${airportCode}`,
  latitude,
  longitude,
  radius,
  onEnter: {
    url: BOARDING_INFO,
    headers: { "Content-Type": "application/json", ...buildApiHeaders(), ...hubTokenHeader(hubToken) },
    body: JSON.stringify({ pnr, locationCode: airportCode }),
  },
});
