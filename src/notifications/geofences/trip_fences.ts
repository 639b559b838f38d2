import * as v from "valibot";
import { buildApiHeaders } from "#/core/http/api_headers";
import { lacksItems, readableItems } from "#/core/records";
import { getMemberFeature } from "#/member/features/member_feature";
import { BOARDING_INFO } from "#/notifications/hub/hub_service";
import { hubTokenHeader, storedHubToken } from "#/notifications/hub/hub_tokens";
import { type Geofence, readGeofences } from "#/platform/geofences";
import { nextFlightOf } from "#/trips/rules/trip_now";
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

const AirportData = v.object({ airportList: readableItems(GeofenceAirport) });

/**
 * People get their boarding information by themselves as they come to an airport of theirs. Nothing when the airline's list of
 * airports can't be read.
 */
export async function tripFences(): Promise<Geofence[] | undefined> {
  const feature = getMemberFeature("geofence_airport");
  if (!feature) return [];
  const { success, output } = v.safeParse(AirportData, feature.data);
  if (!success) return undefined;
  const airports = await withWatchedAirports(output.airportList);
  const hubToken = await storedHubToken.read();
  return [...(await readTrips())].flatMap(([bookingReference, trip]) =>
    airportsAhead(trip, airports).map((airport) => boardingInfoFence(bookingReference, airport, hubToken)),
  );
}

/** An airport whose entry can't be read lies where the phone watches it already. */
async function withWatchedAirports(listed: readonly GeofenceAirport[]): Promise<readonly GeofenceAirport[]> {
  if (!lacksItems(listed)) return listed;
  const watched = (await readGeofences("trips")).map(({ id, latitude, longitude }) => ({
    airportCode: id.split("|")[1] ?? "",
    latitude,
    longitude,
  }));
  return [...new Map([...watched, ...listed].map((airport) => [airport.airportCode, airport])).values()];
}

/** The airports of a trip still to come. Until its last flight has left, all of them count. */
function airportsAhead(trip: Trip, airports: readonly GeofenceAirport[]): readonly GeofenceAirport[] {
  const { stateType, bounds = [] } = trip;
  if (stateType === "account-delete" || !nextFlightOf(trip)) return [];
  const touched = bounds.flatMap(({ departure, arrival }) => [departure?.airportCode, arrival?.airportCode]);
  return airports.filter(({ airportCode }) => touched.includes(airportCode));
}

/**
 * The fence at an airport of a trip. Its request is one of a later time, when the member's token would have ended. So it has
 * only the one by which the hub knows the phone.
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
