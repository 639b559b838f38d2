import { airportOf } from "../timetable/airports";
import { chance } from "../timetable/chance";
import { elitePointsBetween } from "./flight_points";
import { tierYear, validSince } from "./points";

/** A trip of somebody who was back before the airline opened for a browser. */
export interface FlownTrip {
  readonly reference: string;
  /** Each direction with its day, counted from today. */
  readonly bounds: readonly (readonly [origin: string, destination: string, days: number])[];
}

/** From where people of a country fly, and a city near enough for a single elite point. */
const homeAirports: Readonly<Record<string, readonly [home: string, near: string]>> = {
  GB: ["LHR", "EDI"],
  FR: ["CDG", "AMS"],
  SE: ["ARN", "CPH"],
};

const cities = ["SIN", "LIS", "JFK", "FCO", "BKK", "MAD", "HKG", "VIE", "DEL"];

const DAY = 86_400_000;

/**
 * Trips of a member: as many as it took to earn just these elite points, the current year first. They begin anew when points
 * have expired.
 */
export function flownTrips(member: string, country: string, elite: readonly number[]): FlownTrip[] {
  const [home, near] = homeAirports[country] ?? ["LHR", "EDI"];
  return elite.flatMap((points, yearsAgo) => {
    const { from, to } = tierYear(yearsAgo);
    const destinations = destinationsFor(points, home, near, Math.floor(chance(member) * cities.length));
    const room = (Math.min(to.getTime(), Date.now() - 2 * DAY) - from.getTime()) / destinations.length;
    return destinations.flatMap(({ city, isOneWay }, place) => {
      const name = `${member} ${yearsAgo} ${place}`;
      const leaves = from.getTime() + room * (place + 1 / 4);
      if (leaves < validSince().getTime() + DAY) return [];
      const returns = leaves + Math.min(2 + Math.floor(chance(name) * 10), room / DAY / 2) * DAY;
      const out = [home, city, daysUntil(leaves)] as const;
      return {
        reference: referenceOf(name),
        bounds: isOneWay ? [out] : [out, [city, home, daysUntil(returns)]],
      };
    });
  });
}

const daysUntil = (time: number): number => Math.round((time - Date.now()) / DAY);

/**
 * The cities of a year's trips: far and near by turns, beginning with another city for each member. The last point comes from a
 * single flight.
 */
function destinationsFor(elite: number, home: string, near: string, first: number) {
  const chosen: { city: string; isOneWay: boolean }[] = [];
  for (let left = elite; left > 0; ) {
    const affordable = cities.filter((city) => pointsTo(home, city) * 2 <= left);
    const city = affordable[(first + chosen.length) % affordable.length] ?? near;
    const isOneWay = left === 1;
    chosen.push({ city, isOneWay });
    left -= pointsTo(home, city) * (isOneWay ? 1 : 2);
  }
  return chosen;
}

function pointsTo(home: string, city: string): number {
  const [from, to] = [airportOf(home), airportOf(city)];
  return from && to ? elitePointsBetween(from, to) : 1;
}

const SIGNS = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

/** The reference of a trip, always the same for the same trip. */
const referenceOf = (name: string): string =>
  Array.from({ length: 6 }, (_, place) => SIGNS[Math.floor(chance(`${place} ${name}`) * SIGNS.length)]).join(
    "",
  );
