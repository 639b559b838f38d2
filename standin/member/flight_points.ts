import { type Airport, kilometresBetween } from "../timetable/airports";

/** What members earn by flying from one place to another, however many flights that takes. */
export function elitePointsBetween(from: Airport, to: Airport): number {
  const kilometres = kilometresBetween(from, to);
  if (kilometres < 1000) return 1;
  if (kilometres < 3000) return 2;
  return kilometres < 7000 ? 5 : 8;
}

/** How many Pelora points a flight brings: about one for each mile. */
export const peloraPointsBetween = (from: Airport, to: Airport): number =>
  Math.round(kilometresBetween(from, to) / 16.09) * 10;
