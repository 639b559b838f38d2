import table from "./airports.csv?raw";

export interface Airport {
  /** The airport's place in the list, by which flight numbers are counted. */
  readonly position: number;
  readonly code: string;
  readonly city: string;
  readonly name: string;
  /** The country's code of two letters. */
  readonly country: string;
  readonly zone: string;
  readonly latitude: number;
  readonly longitude: number;
  /** The airport's lists: "redemption" for the airline's own network, "revenue" for all that can be paid for, "multicity". */
  readonly categories: readonly string[];
}

/** All airports, the most important ones first. A new one goes to the end, or other flights change their numbers. */
export const airports: readonly Airport[] = table
  .trim()
  .split("\n")
  .slice(1)
  .map((line, position) => {
    const [code = "", city = "", name = "", country = "", zone = "", latitude, longitude, categories] =
      line.split(";");
    return {
      position,
      code,
      city,
      name,
      country,
      zone,
      latitude: Number(latitude),
      longitude: Number(longitude),
      categories: categories ? categories.split(" ") : [],
    };
  });

const byCode = new Map(airports.map((airport) => [airport.code, airport]));

export const airportOf = (code: string): Airport | undefined => byCode.get(code.toUpperCase());

export const HUB = airports[0] as Airport;

export const isOwnAirport = ({ categories }: Airport): boolean => categories.includes("redemption");

const ownCities = new Set(airports.filter(isOwnAirport).map(({ city }) => city));

/** Whether journeys are sold between two airports: one end is a city that the airline itself flies to. Nobody flies within a city. */
export const isSoldBetween = ({ city }: Airport, other: Airport): boolean =>
  city !== other.city && (ownCities.has(city) || ownCities.has(other.city));

function measure(one: Airport, other: Airport): number {
  const [from, to] = [radians(one.latitude), radians(other.latitude)];
  const across = radians(other.longitude - one.longitude);
  const cosine = Math.sin(from) * Math.sin(to) + Math.cos(from) * Math.cos(to) * Math.cos(across);
  return 6371 * Math.acos(Math.min(1, cosine));
}

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** All distances in kilometres, by the positions of both airports: the network compares millions of ways. */
const distances = airports.map((one) => airports.map((other) => measure(one, other)));

export const kilometresBetween = (one: Airport, other: Airport): number =>
  distances[one.position]?.[other.position] ?? measure(one, other);
