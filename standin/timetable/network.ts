import {
  type Airport,
  airportOf,
  airports,
  HUB,
  isOwnAirport,
  isSoldBetween,
  kilometresBetween,
} from "./airports";
import { favourites } from "./favourites";

export type Operator = "own" | "partner" | "rail";

/** Two airports with flights in both directions. All further rules go by its numbers. */
export interface Link {
  readonly inner: Airport;
  /** The smaller one of the two airports. */
  readonly outer: Airport;
  readonly operator: Operator;
  /** The first of the link's flight numbers: each flight out is followed by the one back. */
  readonly firstNumber: number;
  /** How many flights a day each way, at most four. */
  readonly daily: number;
  /** When its flights leave: in the morning, or when those from large cities have arrived, to go on with them. */
  readonly leaves?: "early" | "next";
}

/** A link whose flights may still lack their numbers: then they get the next that are free. */
type Route = Omit<Link, "firstNumber"> & { readonly firstNumber?: number };

const NUMBERS_AN_AIRPORT = 8;
/** The last airport in the list whose flights from the hub have numbers by its place. */
const LAST_NUMBERED = 111;

/** How many times as long as the straight way another one may be: nobody buys a longer one. */
const LONGEST_DETOUR = 2;

const HUB_FLIGHTS = { operator: "own", leaves: "early" } as const;
const PARTNER_FLIGHTS = { operator: "partner" } as const;

function hubLink(outer: Airport): Route[] {
  if (outer === HUB || !isOwnAirport(outer)) return [];
  const { position } = outer;
  const link = { inner: HUB, outer, ...HUB_FLIGHTS };
  if (position > LAST_NUMBERED) return [{ ...link, daily: 2 }];
  const firstNumber = position * NUMBERS_AN_AIRPORT + 2;
  return [{ ...link, firstNumber, daily: position <= 109 ? 4 : 1 }];
}

/** Within this distance in kilometres, large cities have nonstop flights to every large airport. */
const NEAR = 1500;
/** Within this distance in kilometres, people take a train. */
const NEAREST = 250;

/** Large cities, from which partners and trains go on. */
const gateways = airports.slice(1, 21);

/** Airports reached by train from the nearest gateway. */
const BY_RAIL = new Set(["QQM", "QKL", "MAN"]);
const isStation = ({ name }: Airport): boolean => name.endsWith("Station");

/**
 * The gateways of an airport, the nearest first. Those near the hub, and second airports of a large city, have flights to the
 * hub, too.
 */
function gatewaysOf(outer: Airport): readonly Airport[] {
  const isSecond = gateways.some(({ city }) => city === outer.city);
  const wayTo = (gateway: Airport) =>
    gateway === HUB ? (isSecond ? 0 : kilometresBetween(outer, HUB) / 2) : kilometresBetween(outer, gateway);
  return [...(isOwnAirport(outer) ? [] : [HUB]), ...gateways]
    .filter(({ city }) => city !== outer.city)
    .sort((one, other) => wayTo(one) - wayTo(other));
}

/** Whether an airport is the second one of a large city that has no other large city near it, such as HND. */
const isFarSecond = (airport: Airport): boolean =>
  !gateways.includes(airport) &&
  gateways.some(({ city }) => city === airport.city) &&
  gateways.every((gateway) => gateway.city === airport.city || kilometresBetween(gateway, airport) > NEAR);

function gatewayLinks(outer: Airport): Route[] {
  if (outer === HUB) return [];
  const { position } = outer;
  const isByRail = BY_RAIL.has(outer.code);
  const isOwn = isOwnAirport(outer);
  const isGateway = gateways.includes(outer);
  return gatewaysOf(outer)
    .slice(0, isGateway ? 1 : isOwn ? 4 : isByRail ? 1 : 2)
    .map((inner, place): Route => {
      const link = { inner, outer, ...(inner === HUB ? HUB_FLIGHTS : PARTNER_FLIGHTS) } as const;
      if (place > 0) return { ...link, daily: 2 };
      return {
        ...link,
        ...(isByRail && { operator: "rail" }),
        firstNumber: 4002 + position * NUMBERS_AN_AIRPORT,
        daily: isByRail || isFarSecond(outer) || (isOwn && !isGateway) ? 4 : 2,
      };
    });
}

/** Two large cities for which the hub lies out of the way. */
const cityLinks = gateways
  .flatMap((outer, place) => gateways.slice(0, place).map((inner) => ({ inner, outer })))
  .map((cities): Route => ({ ...cities, ...PARTNER_FLIGHTS, daily: 4 }))
  .filter(
    ({ inner, outer }) =>
      lengthOf([inner, HUB, outer]) > 1.5 * kilometresBetween(inner, outer) &&
      gatewaysOf(inner)[0] !== outer &&
      gatewaysOf(outer)[0] !== inner,
  );

/**
 * The links of such a second airport, the same as those of the main one: nobody who leaves from HND is sent round the world, or to NRT for a
 * flight to Osaka.
 */
const secondLinks = airports
  .filter(isFarSecond)
  .flatMap((outer) => [
    ...cityLinks.flatMap(({ inner, outer: other }) => {
      if (inner.city === outer.city) return { inner: other, outer };
      return other.city === outer.city ? { inner, outer } : [];
    }),
    ...airports
      .flatMap(gatewayLinks)
      .flatMap(({ inner, outer: other }) => (inner.city === outer.city ? { inner: other, outer } : [])),
  ])
  .map((cities): Route => ({ ...cities, ...PARTNER_FLIGHTS, daily: 2 }));

/** Three airports: the last one is also reached from the second, another airport in the city of the first. */
const acrossTown = ["LHR", "LGW", "ABZ"].map(airportOf) as [Airport, Airport, Airport];

const townLink: Route = { inner: acrossTown[1], outer: acrossTown[2], ...PARTNER_FLIGHTS, daily: 2 };

const farLinks: readonly Route[] = [
  ...airports.flatMap(hubLink),
  ...airports.flatMap(gatewayLinks),
  ...cityLinks,
  ...secondLinks,
  townLink,
];

/** Two large airports between which any change would lie out of the way, such as Milan and Rome, or that a large city has near it. */
const nearLinks = airports
  .slice(0, 60)
  .flatMap((outer, place) => airports.slice(0, place).map((inner) => ({ inner, outer })))
  .filter(({ inner, outer }) => {
    const distance = kilometresBetween(inner, outer);
    return (
      distance > NEAREST &&
      !farLinks.some((link) => link.inner === inner && link.outer === outer) &&
      ((gateways.includes(inner) && distance < NEAR) ||
        gateways.every((gateway) => lengthOf([inner, gateway, outer]) > LONGEST_DETOUR * distance))
    );
  })
  .map((cities): Route => ({ ...cities, ...PARTNER_FLIGHTS, daily: 2 }));

/** Links by both of their airports. Of two cities that are nearest to each other, both links. */
const linksFrom = new Map(airports.map((airport) => [airport, new Map<Airport, Link[]>()]));
const neighboursOf = (airport: Airport): readonly Airport[] => [...(linksFrom.get(airport)?.keys() ?? [])];

const byNumber = new Map<number, { readonly link: Link; readonly place: number }>();

/** A number that people can look up to see what happens when there is no such flight. */
const NOBODYS = 3999;

/** The first of so many numbers in a row that no flight has. Those above 9000 belong to flights that fit the case of a booking. */
function freeNumbers(count: number): number {
  const isFree = (first: number) =>
    Array.from({ length: count }, (_, place) => first + place).every(
      (number) => !byNumber.has(number) && number !== NOBODYS,
    );
  let first = 1002;
  while (!isFree(first)) first += 2;
  if (first + count > 9000) throw new Error("There are no flight numbers left");
  return first;
}

function join(route: Route): void {
  const link = { ...route, firstNumber: route.firstNumber ?? freeNumbers(route.daily * 2) };
  for (const [from, to] of [
    [link.inner, link.outer],
    [link.outer, link.inner],
  ] as const) {
    const onwards = linksFrom.get(from);
    onwards?.set(to, [...(onwards.get(to) ?? []), link]);
  }
  for (let place = 0; place < link.daily * 2; place += 1)
    byNumber.set(link.firstNumber + place, { link, place });
}

const isFavourite = ({ inner, outer }: Pick<Link, "inner" | "outer">): boolean =>
  favourites.some((pair) => pair.includes(inner) && pair.includes(outer));

const plannedLinks = [...farLinks, ...nearLinks].map((link) =>
  isFavourite(link) ? { ...link, operator: "own" as const } : link,
);
const isPlanned = (one: Airport, other: Airport): boolean =>
  plannedLinks.some(({ inner, outer }) => [inner, outer].includes(one) && [inner, outer].includes(other));

/** What the airline flies itself, and nobody else would. */
const favouriteLinks = favourites
  .filter(([one, other]) => !isPlanned(one, other))
  .map(([inner, outer]): Route => ({ inner, outer, ...HUB_FLIGHTS, daily: 2 }));

// Numbers that go by an airport's place come first, and the others of the airline's own flights next: from 3000 on, check-in takes them
// for another airline's.
const orderOf = ({ firstNumber, operator }: Route) => (firstNumber ? 0 : operator === "own" ? 1 : 2);
[...plannedLinks, ...favouriteLinks].sort((one, other) => orderOf(one) - orderOf(other)).forEach(join);

/** The distance in kilometres below which own cities have nonstop flights, such as Stockholm and Berlin. */
const SHORT_TRIP = 870;

/**
 * Whether people get there without being sent out of their way. On a short trip, they change once at most, and go at most half as far
 * again as the straight way.
 */
function isReached(origin: Airport, destination: Airport): boolean {
  const distance = kilometresBetween(origin, destination);
  const isShort = distance < SHORT_TRIP;
  const longest = distance * (isShort ? 1.5 : LONGEST_DETOUR);
  const [onwards, before] = [neighboursOf(origin), neighboursOf(destination)];
  if (onwards.includes(destination)) return true;
  if (isShort && isOwnAirport(origin) && isOwnAirport(destination)) return false;
  return onwards.some((change) => {
    const left = longest - kilometresBetween(origin, change);
    return before.some(
      (last) =>
        kilometresBetween(change, last) + kilometresBetween(last, destination) <= left &&
        (last === change || (!isShort && linksFrom.get(change)?.has(last))),
    );
  });
}

/** The airports between which people can look for flights. Nobody flies from a railway station. */
const soldPairs = airports.flatMap((outer, place) =>
  airports
    .slice(0, place)
    .map((inner) => ({ inner, outer, distance: kilometresBetween(inner, outer) }))
    .filter(
      ({ inner, distance }) =>
        isSoldBetween(inner, outer) &&
        distance > NEAREST &&
        !isStation(inner) &&
        !isStation(outer) &&
        // Long flights leave from the main airport of a city.
        (distance < NEAR || isOwnAirport(inner) || isOwnAirport(outer)),
    ),
);

/**
 * Where people would still be sent out of their way, somebody flies non-stop, such as from Stockholm to Riga. The nearest places come first:
 * such a flight brings others on their way, too.
 */
for (const { inner, outer } of soldPairs.sort((one, other) => one.distance - other.distance))
  if (!isReached(inner, outer)) join({ inner, outer, ...PARTNER_FLIGHTS, leaves: "next", daily: 2 });

/** The link that a flight number belongs to, and which of its numbers it is. */
export const linkOfNumber = (number: number): { readonly link: Link; readonly place: number } | undefined =>
  byNumber.get(number);

export const linksBetween = (one: Airport, other: Airport): readonly Link[] =>
  linksFrom.get(one)?.get(other) ?? [];

const MOST_FLIGHTS = 3;
const MOST_WAYS = 3;
/** How many times as long as the shortest way the others may be: nobody goes from Sydney to London by way of Chicago. */
const MORE_THAN_SHORTEST = 1.15;

/** Ways by the codes of both airports: a calendar asks for the same ones on each day of a year. */
const knownWays = new Map<string, readonly (readonly Airport[])[]>();

/**
 * The ways to go, each from the first airport to the last: the shortest of those with the fewest changes. Only from and to the hub
 * there are others beside them, through a gateway.
 */
export function waysBetween(origin: Airport, destination: Airport): readonly (readonly Airport[])[] {
  const key = `${origin.code}-${destination.code}`;
  const ways = knownWays.get(key) ?? findWays(origin, destination);
  knownWays.set(key, ways);
  return ways;
}

function findWays(origin: Airport, destination: Airport): readonly (readonly Airport[])[] {
  if (origin.city === destination.city) return [];
  const longest = LONGEST_DETOUR * kilometresBetween(origin, destination);
  const isSold = (way: readonly Airport[]) => lengthOf([...way, destination]) <= longest;
  let ways = [[origin]];
  for (let flights = 1; flights <= MOST_FLIGHTS; flights += 1) {
    const arriving = ways
      .filter((way) => linksFrom.get(way.at(-1) as Airport)?.has(destination))
      .map((way) => [...way, destination])
      .sort((one, other) => lengthOf(one) - lengthOf(other));
    const [shortest] = arriving;
    if (shortest) {
      const isNear = (way: readonly Airport[]) => lengthOf(way) <= MORE_THAN_SHORTEST * lengthOf(shortest);
      return [
        ...arriving.filter(isNear).slice(0, MOST_WAYS),
        ...longerWays(origin, destination).filter(isSold),
      ];
    }
    ways = ways.flatMap(onwardsFrom).filter(isSold);
  }
  return [];
}

const onwardsFrom = (way: readonly Airport[]): Airport[][] =>
  neighboursOf(way.at(-1) as Airport)
    .filter((airport) => !way.includes(airport))
    .map((airport) => [...way, airport]);

function longerWays(origin: Airport, destination: Airport): readonly (readonly Airport[])[] {
  const outer = origin === HUB ? destination : destination === HUB ? origin : undefined;
  const [gateway] = outer ? gatewaysOf(outer) : [];
  if (!outer || !gateway) return [];
  const ways = [
    ...(isOwnAirport(outer) ? [[HUB, gateway, outer]] : []),
    ...(outer === acrossTown[2] ? [[HUB, ...acrossTown]] : []),
  ];
  return outer === destination ? ways : ways.map((way) => way.toReversed());
}

function lengthOf(way: readonly Airport[]): number {
  return way
    .slice(1)
    .reduce((sum, airport, place) => sum + kilometresBetween(way[place] ?? airport, airport), 0);
}
