import { addDays } from "./airport_time";
import { type Airport, airportOf } from "./airports";
import { type Flight, flightsBetween } from "./flights";
import { waysBetween } from "./network";

/** One way to get there: a flight, or several with changes between them. */
export interface Journey {
  /** The ids of its flights, joined by "+". */
  readonly id: string;
  readonly flights: readonly [Flight, ...Flight[]];
  /** The time from the first departure to the last arrival. */
  readonly minutes: number;
}

export const SHORTEST_CHANGE = 60 * 60_000;
const LONGEST_CHANGE = 24 * SHORTEST_CHANGE;
/** The shortest change when the next flight leaves from another airport of the city. */
const ACROSS_TOWN = 3 * SHORTEST_CHANGE;

/**
 * All journeys that begin on a day: those with the fewest changes first, each kind in order of departure. None where an airport is unknown.
 */
export function journeysBetween(origin: string, destination: string, date: string): readonly Journey[] {
  const [from, to] = [airportOf(origin), airportOf(destination)];
  if (!from || !to) return [];
  const journeys = waysBetween(from, to)
    .flatMap(([first, second, ...others]) => {
      const onThisWay = (first && second ? flightsBetween(first.code, second.code, date) : [])
        .map((flight) => goOn([flight], others))
        .filter((journey) => journey !== undefined);
      // Nobody leaves early to wait for the flight that a later one reaches, too.
      return onThisWay.filter((journey, place) => lastId(journey) !== lastId(onThisWay[place + 1]));
    })
    .sort(
      ({ flights: one }, { flights: other }) =>
        one.length - other.length || one[0].departure.at - other[0].departure.at,
    );
  const worthIt = journeys.filter(isWorthIt);
  return worthIt.length ? worthIt : journeys.sort((one, other) => one.minutes - other.minutes).slice(0, 1);
}

/** Nobody waits for longer than they fly, unless it's a matter of some hours or there is nothing else. */
function isWorthIt({ flights, minutes }: Journey): boolean {
  const flown = flights.reduce((sum, flight) => sum + flight.minutes, 0);
  return minutes - flown <= Math.max(flown, (flights.length - 1) * 5 * 60);
}

const lastId = (journey: Journey | undefined): string | undefined => journey?.flights.at(-1)?.id;

/** Takes the next flight to each of the airports. On their way through a city, people may have to change airports. */
function goOn(flights: [Flight, ...Flight[]], airports: readonly Airport[]): Journey | undefined {
  let here = flights[0].arrival.airport;
  for (const airport of airports) {
    const { arrival } = flights.at(-1) as Flight;
    if (airport.city === here.city && airport !== airports.at(-1)) {
      here = airport;
      continue;
    }
    const ready = arrival.at + (here === arrival.airport ? SHORTEST_CHANGE : ACROSS_TOWN);
    const day = arrival.clock.slice(0, 10);
    const next = [day, addDays(day, 1)]
      .flatMap((date) => flightsBetween(here.code, airport.code, date))
      .find(({ departure }) => departure.at >= ready);
    if (!next || next.departure.at > arrival.at + LONGEST_CHANGE) return undefined;
    flights.push(next);
    here = airport;
  }
  return journeyOf(flights);
}

export const journeyOf = (flights: readonly [Flight, ...Flight[]]): Journey => ({
  id: flights.map(({ id }) => id).join("+"),
  flights,
  minutes: ((flights.at(-1) as Flight).arrival.at - flights[0].departure.at) / 60_000,
});
