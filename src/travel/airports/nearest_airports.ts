import { logDebug } from "#/core/report/app_log";
import type { OndAirport } from "./airports";
import { distanceInMetres, type Position } from "./distance";

const MOST = 3;
const FARTHEST = 75_000;

/** The airports around people, the nearest first. One of the first that doesn't say where it lies stays among them. */
export function pickNearestAirports(position: Position, airports: readonly OndAirport[]): OndAirport[] {
  return airports
    .map((airport) => ({ airport, distance: distanceTo(airport, position) }))
    .sort((one, other) =>
      one.distance === undefined || other.distance === undefined ? 0 : one.distance - other.distance,
    )
    .slice(0, MOST)
    .filter(({ distance }) => distance === undefined || distance <= FARTHEST)
    .map(({ airport }) => airport);
}

function distanceTo({ latitude, longitude }: OndAirport, position: Position): number | undefined {
  try {
    return distanceInMetres(position, { latitude: degrees(latitude), longitude: degrees(longitude) });
  } catch (error) {
    logDebug("sortByNearest", error);
    return undefined;
  }
}

function degrees(text: string | undefined): number {
  const number = text?.trim() ? Number(text) : Number.NaN;
  if (Number.isNaN(number)) throw new Error("The airport doesn't say where it lies");
  return number;
}
