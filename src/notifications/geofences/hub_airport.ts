import { distanceInMetres, type Position } from "#/travel/airports/distance";

/** The airline's home airport. */
export const hubAirport = {
  code: "QVZ",
  latitude: Number(import.meta.env.AIRLINE_HUB_LATITUDE ?? 34.2),
  longitude: Number(import.meta.env.AIRLINE_HUB_LONGITUDE ?? 28.9),
};

/** How far from an airport people count as being there, in metres. */
export const AROUND_AIRPORT = 2000;

export const isWithinHubRadius = (position: Position): boolean =>
  distanceInMetres(position, hubAirport) <= AROUND_AIRPORT;
