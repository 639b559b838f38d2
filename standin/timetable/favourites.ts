import { type Airport, airportOf, airports, isOwnAirport, kilometresBetween } from "./airports";

/** Places where it is warm all year, in many parts of the world. */
export const SUNNY = ["LPA", "SSH", "CUN", "HKT", "DPS", "MRU", "NAN"] as const;

/** Where people of large cities want to go first. */
const WANTED: Readonly<Record<string, string>> = {
  LHR: "JFK LAX MIA SFO LIS FAO ATH BCN MAD AGP PMI NCE FCO CDG DUB DXB",
  CDG: "JFK YUL LIS ATH BCN FCO CMN RAK",
  FRA: "JFK LIS BCN PMI",
  ARN: "LHR BCN",
  JFK: "LAX MIA",
  NRT: "LAX ICN SIN BKK",
  SIN: "HKG BKK DPS",
  SYD: "MEL AKL DPS",
  DEL: "BOM DXB",
  KWI: "LHR DXB",
};

/** The largest airport of each country to which the airline flies. */
const homes = airports.filter(
  (airport) =>
    isOwnAirport(airport) && airports.find(({ country }) => country === airport.country) === airport,
);

/** From each home, people fly to the nearest sun abroad. */
const sunnyPairs = homes.flatMap((home) => {
  const [nearest] = placesOf(SUNNY)
    .filter(({ country }) => country !== home.country)
    .sort((one, other) => kilometresBetween(home, one) - kilometresBetween(home, other));
  return nearest ? [[home, nearest] as const] : [];
});

const wantedPairs = Object.entries(WANTED).flatMap(([code, wanted]) =>
  placesOf([code]).flatMap((home) => placesOf(wanted.split(" ")).map((place) => [home, place] as const)),
);

function placesOf(codes: readonly string[]): Airport[] {
  return codes.map(airportOf).filter((airport) => airport !== undefined);
}

/** Pairs of airports between which the airline flies itself, non-stop, without touching its hub. */
export const favourites: readonly (readonly [Airport, Airport])[] = [...wantedPairs, ...sunnyPairs];
