import type { FlightPassGroup, PassengerPassItem } from "#/boarding_pass/rules/flight_pass_groups";
import { flightOf, isSameFlight, type PassIdentity } from "#/boarding_pass/stored/pass_identity";
import { endOf, joinPasses, replaces } from "#/boarding_pass/stored/passes_by_check_in";
import type { JourneyNews } from "#/checkin/service/journey_news";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";

/** A journey as check-in has it now. */
export interface FetchedJourney {
  readonly id: string;
  readonly passes: DspBoardingPassResponse;
  /** The passes as the page shows them. */
  readonly groups: readonly FlightPassGroup[];
}

/** A flight of the page. Its journeys are there once it has been brought up to date: people may fly the same way twice. */
export interface ShownFlight extends FlightPassGroup {
  readonly journeys?: readonly FetchedJourney[];
}

/** The journey that a pass has come from, unless it is one that people had before. */
export const journeyOf = (
  { journeys = [] }: ShownFlight,
  passenger: PassengerPassItem,
): FetchedJourney | undefined =>
  journeys.find(({ groups }) => groups.some(({ passengers }) => passengers.includes(passenger)));

/** The journeys that the passes of the page are for. */
export function neededJourneys(
  groups: readonly FlightPassGroup[],
  news: JourneyNews,
): readonly CheckInJourney[] {
  const held = groups.flatMap(({ passengers }) => passengers.map(({ identity }) => identity));
  const needed = new Set(
    groups.flatMap((group) =>
      group.passengers.map(({ identity }) => journeyFor(group, identity, news, held)),
    ),
  );
  return news.journeys.filter((journey) => needed.has(journey));
}

function journeyFor(
  { flightId }: FlightPassGroup,
  pass: PassIdentity,
  news: JourneyNews,
  held: readonly PassIdentity[],
): CheckInJourney | undefined {
  const { journeys } = news;
  const own = journeys.find(({ journeyElements }) =>
    journeyElements.some(
      ({ journeyElementId }) => journeyElementId !== undefined && journeyElementId === pass.id,
    ),
  );
  if (own) return own;
  const flights = journeys.flatMap((journey) =>
    journey.flights.map((flight) => ({ journey, id: flight.id, ...flightOf(flight) })),
  );
  const known =
    flights.find(({ id }) => id !== undefined && id === flightId) ??
    flights.find((flight) => isSameFlight(flight, pass));
  if (known || !pass.leavesAt) return known?.journey;
  if (pass.leavesAt.getTime() < Date.now() && endOf(pass, news, held) !== "moved") return undefined;
  // The flight has been moved, or people have missed it.
  const time = pass.leavesAt.getTime();
  const distance = ({ way, leavesAt }: (typeof flights)[number]) =>
    (way === pass.way ? 0 : YEAR) + Math.abs((leavesAt?.getTime() ?? 0) - time);
  return flights.sort((one, other) => distance(one) - distance(other))[0]?.journey;
}

const YEAR = 365 * 86_400_000;

/** A flight as it is now, with what check-in has said of the booking. Without anything new it stays as it was. */
export function refreshedFlight(
  group: ShownFlight,
  fetched: readonly FetchedJourney[],
  news?: JourneyNews,
): ShownFlight {
  const { flightId, passengers } = group;
  const isHere = (flight: FlightPassGroup) =>
    (flightId !== undefined && flight.flightId === flightId) ||
    (flight.departureCode === group.departureCode &&
      flight.arrivalCode === group.arrivalCode &&
      flight.passengers.some(({ identity }) =>
        passengers.some(
          (held) => isSameFlight(identity, held.identity) || replaces(identity, held.identity, news),
        ),
      ));
  const journeys = fetched.filter(({ groups }) => groups.some(isHere));
  const fresh = journeys
    .flatMap(({ groups }) => groups.filter(isHere))
    .flatMap((flight) => flight.passengers);
  const others = fetched.flatMap(({ groups }) => groups).flatMap((flight) => flight.passengers);
  // Passes of a flight that goes another way now have a place of their own.
  const held = passengers.filter(
    ({ identity }) =>
      fresh.some((pass) => replaces(pass.identity, identity, news)) ||
      !others.some((pass) => replaces(pass.identity, identity, news)),
  );
  const joined = joinPasses(held, fresh, news);
  if (!journeys.length && joined.length === passengers.length) return group;
  // Whoever isn't in the new answer has the pass of an earlier one.
  return { ...group, journeys: [...journeys, ...(group.journeys ?? [])], passengers: joined };
}

/**
 * The flights of a page. Those that have been moved stand there, with the reason, until their travellers have something else instead:
 * `hasMoved` tells whose passes have ended so.
 */
export function shownFlights(
  flights: readonly ShownFlight[],
  fetched: readonly FetchedJourney[],
  hasMoved: (pass: PassengerPassItem) => boolean = () => false,
): readonly ShownFlight[] {
  const left = flights.filter(({ passengers }) => !passengers.every(hasMoved));
  if (left.length === flights.length) return flights;
  const shown = new Set(left.flatMap(({ passengers }) => passengers));
  const instead = fetched.flatMap((journey) =>
    journey.groups
      .filter(({ passengers }) => !passengers.some((passenger) => shown.has(passenger)))
      .map((flight) => ({ ...flight, journeys: [journey] })),
  );
  if (!instead.length) return flights.filter(({ passengers }) => passengers.length);
  return [...left, ...instead].sort((one, other) => leavesAt(one) - leavesAt(other));
}

const leavesAt = ({ passengers: [first] }: FlightPassGroup): number => first?.leavesAt?.getTime() ?? Infinity;

export const isSameShown = (one: ShownFlight, other: ShownFlight): boolean =>
  isSameList(one.journeys, other.journeys) && isSameList(one.passengers, other.passengers);

const isSameList = (one: readonly unknown[] = [], other: readonly unknown[] = []): boolean =>
  one.length === other.length && one.every((entry, place) => entry === other[place]);
