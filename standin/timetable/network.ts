import { type Airport, airportOf, airports, HUB, isOwnAirport, kilometresBetween } from "./airports";

export type Operator = "own" | "partner" | "rail";

/** Two airports with flights in both directions. All further rules go by its numbers. */
export interface Link {
  readonly inner: Airport;
  /** The one farther away from the hub. */
  readonly outer: Airport;
  readonly operator: Operator;
  /** Its eight flight numbers begin here: four flights out, each followed by the one back. */
  readonly firstNumber: number;
  /** How many flights a day each way, at most four. */
  readonly daily: number;
}

const PARTNER_NUMBERS = 4000;
const NUMBERS_A_LINK = 8;

/** Large cities, from which partners and trains go on. */
const gateways = airports.slice(1, 21);

/** Reached by train from the nearest gateway. */
const BY_RAIL = new Set(["QQM", "QKL", "MAN"]);

function hubLink(outer: Airport): Link | undefined {
  if (outer === HUB || !isOwnAirport(outer)) return undefined;
  const { position } = outer;
  return {
    inner: HUB,
    outer,
    operator: "own",
    firstNumber: position * NUMBERS_A_LINK + 2,
    daily: position <= 20 ? 4 : position <= 60 ? 2 : 1,
  };
}

function gatewayLink(outer: Airport): Link | undefined {
  const [inner] = gateways
    .filter((gateway) => gateway !== outer)
    .sort((one, other) => kilometresBetween(one, outer) - kilometresBetween(other, outer));
  if (outer === HUB || !inner) return undefined;
  return {
    inner,
    outer,
    operator: BY_RAIL.has(outer.code) ? "rail" : "partner",
    firstNumber: PARTNER_NUMBERS + outer.position * NUMBERS_A_LINK + 2,
    daily: BY_RAIL.has(outer.code) ? 4 : 2,
  };
}

const gatewayLinks = new Map(airports.map((airport) => [airport, gatewayLink(airport)]));

/** The last one is also reached from the second, another airport in the city of the first. */
const acrossTown = ["LHR", "LGW", "ABZ"].map(airportOf) as [Airport, Airport, Airport];

const townLink: Link = {
  inner: acrossTown[1],
  outer: acrossTown[2],
  operator: "partner",
  firstNumber: 7002,
  daily: 2,
};

const links: readonly Link[] = [...airports.map(hubLink), ...gatewayLinks.values(), townLink].filter(
  (link) => link !== undefined,
);

const byFirstNumber = new Map(links.map((link) => [link.firstNumber, link]));

/** Of two cities that are gateways for each other, both links. */
export const linksBetween = (one: Airport, other: Airport): readonly Link[] =>
  [one, other]
    .flatMap((airport) => [hubLink(airport), gatewayLinks.get(airport)])
    .concat(townLink)
    .filter((link) => link !== undefined)
    .filter(({ inner, outer }) => (inner === one && outer === other) || (inner === other && outer === one));

/** The link that a flight number belongs to, and which of its eight numbers it is. */
export function linkOfNumber(number: number): { readonly link: Link; readonly place: number } | undefined {
  const place = (number - 2) % NUMBERS_A_LINK;
  const link = byFirstNumber.get(number - place);
  return link && place >= 0 && place < link.daily * 2 ? { link, place } : undefined;
}

/**
 * The ways to go, each from the first airport to the last. Only from and to the hub there are longer ones, through a
 * gateway, beside the shortest.
 */
export function waysBetween(origin: Airport, destination: Airport): readonly (readonly Airport[])[] {
  const ways = new Map<string, readonly Airport[]>();
  for (const there of waysFromHub(origin))
    for (const onward of waysFromHub(destination)) {
      const way = withoutLoops([...there.toReversed(), ...onward.slice(1)]);
      ways.set(way.map(({ code }) => code).join("-"), way);
    }
  const across = [HUB, ...acrossTown];
  for (const way of [across, across.toReversed()])
    if (way[0] === origin && way.at(-1) === destination) ways.set("across town", way);
  const shortest = Math.min(...[...ways.values()].map(({ length }) => length));
  const longest = origin === HUB || destination === HUB ? shortest + 1 : shortest;
  return [...ways.values()].filter(({ length }) => length > 1 && length <= longest);
}

function waysFromHub(airport: Airport): readonly (readonly Airport[])[] {
  if (airport === HUB) return [[HUB]];
  const gateway = gatewayLinks.get(airport)?.inner;
  return [...(isOwnAirport(airport) ? [[HUB, airport]] : []), ...(gateway ? [[HUB, gateway, airport]] : [])];
}

function withoutLoops(way: readonly Airport[]): readonly Airport[] {
  const straight: Airport[] = [];
  for (const airport of way) {
    const before = straight.indexOf(airport);
    if (before >= 0) straight.length = before;
    straight.push(airport);
  }
  return straight;
}
