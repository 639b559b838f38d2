import type { FlightPassGroup } from "#/boarding_pass/details/rules/flight_pass_groups";
import { departureMoment } from "#/boarding_pass/stored/departure_times";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import {
  CheckInAcceptanceStatus,
  type CheckInJourney,
  type CheckInJourneyElement,
} from "#/checkin/service/records/journeys";

/** A journey as check-in has it now. */
export interface FetchedJourney {
  readonly id: string;
  readonly elements: readonly CheckInJourneyElement[];
  readonly passes: DspBoardingPassResponse;
  /** The passes as the page shows them. */
  readonly groups: readonly FlightPassGroup[];
}

/** A flight of the page. Its journey is there once it has been brought up to date. */
export interface ShownFlight extends FlightPassGroup {
  readonly journey?: FetchedJourney;
}

interface Flight {
  readonly flightId?: string | undefined;
  readonly departureCode: string;
  readonly arrivalCode: string;
  readonly leavesAt: Date | undefined;
}

/** After a missed flight, the pass for the next one comes last. */
const flightOf = (group: FlightPassGroup): Flight => ({
  ...group,
  leavesAt: group.passengers.at(-1)?.leavesAt,
});

/** A late flight has other times than the stored pass, so those only decide between several flights on the same way. */
function findFlight<Entry>(
  group: FlightPassGroup,
  entries: readonly Entry[],
  read: (entry: Entry) => Flight,
): Entry | undefined {
  const wanted = flightOf(group);
  const known = entries.map((entry) => ({ entry, flight: read(entry) }));
  const same = known.find(({ flight }) => flight.flightId && flight.flightId === wanted.flightId);
  if (same) return same.entry;
  const distance = ({ leavesAt }: Flight) =>
    Math.abs((leavesAt?.getTime() ?? 0) - (wanted.leavesAt?.getTime() ?? 0));
  return known
    .filter(
      ({ flight }) =>
        flight.departureCode === wanted.departureCode && flight.arrivalCode === wanted.arrivalCode,
    )
    .sort((one, other) => distance(one.flight) - distance(other.flight))[0]?.entry;
}

/** Those of the journeys that have a flight of the page. */
export function neededJourneys(
  groups: readonly FlightPassGroup[],
  journeys: readonly CheckInJourney[],
): readonly CheckInJourney[] {
  const flights = journeys.flatMap((journey) => journey.flights.map((flight) => ({ journey, flight })));
  const needed = groups.map((group) =>
    findFlight(group, flights, ({ flight: { id, departure, arrival } }) => ({
      flightId: id,
      departureCode: departure?.airportCode ?? "",
      arrivalCode: arrival?.airportCode ?? "",
      leavesAt: departureMoment(departure?.dateTime),
    })),
  );
  return journeys.filter((journey) => needed.some((found) => found?.journey === journey));
}

/** A flight with its fresh passes. Without any it stays as it was. */
export function refreshedFlight(group: FlightPassGroup, journeys: readonly FetchedJourney[]): ShownFlight {
  const fresh = journeys.flatMap((journey) => journey.groups.map((flight) => ({ journey, flight })));
  const found = findFlight(group, fresh, ({ flight }) => flightOf(flight));
  if (!found) return group;
  const { journey, flight } = found;
  return { ...group, journey, passengers: joinPassengers(group, flight, journey) };
}

export const isSameFlight = (one: ShownFlight, other: ShownFlight): boolean =>
  one.journey === other.journey &&
  one.passengers.length === other.passengers.length &&
  one.passengers.every((passenger, place) => passenger === other.passengers[place]);

/**
 * Everybody keeps their place. A pass that the answer lacks stays, unless check-in says that its traveller isn't checked
 * in any more.
 */
function joinPassengers(
  { passengers: given }: FlightPassGroup,
  { passengers: fresh }: FlightPassGroup,
  { elements }: FetchedJourney,
): FlightPassGroup["passengers"] {
  const left = new Map(fresh.map((passenger) => [passenger.journeyElementId, passenger]));
  const hasLeft = (id: string) =>
    elements.find(({ journeyElementId }) => journeyElementId === id)?.checkInStatus ===
    CheckInAcceptanceStatus.notAccepted;
  const kept = given.flatMap((passenger) => {
    const { journeyElementId } = passenger;
    const newer = left.get(journeyElementId);
    left.delete(journeyElementId);
    return newer ?? (hasLeft(journeyElementId) ? [] : passenger);
  });
  return [...kept, ...left.values()];
}
