import type {
  BoardingPassCard,
  BoardingPassGroup,
  PassEnd,
} from "#/boarding_pass/stored/boarding_pass_records";
import { numbersOf, numbersOnPass } from "#/boarding_pass/stored/pass_identity";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { statusOfFlight } from "#/trips/store/flight_statuses";
import { segmentsOf, type Trip, type TripSegment } from "#/trips/store/trip";
import { clockOf, type FlightNow, flightNow } from "./flight_now";

// Which passes fit the flights of a stored trip, as it stands now. That their travellers are still checked in, only check-in can say:
// `boarding_pass/stored/passes_by_check_in.ts`, by which passes end.

/**
 * The passes that hold for a flight: a flight that was moved or taken instead has another number, day or time than theirs. Where
 * several groups have some, the last one counts.
 */
export function boardingPassesFor(
  groups: readonly BoardingPassGroup[],
  reference: string,
  flight: TripSegment,
): BoardingPassGroup | undefined {
  const { isMoved, planned } = flightNow(flight);
  const isNew = (pass: BoardingPassCard) =>
    !isMoved || clockOf(departureOf(pass))?.getTime() === clockOf(planned.departure)?.getTime();
  return passesOfFlights(groups, reference, [flight], isNew).at(-1);
}

/** The passes for all flights of a trip. */
export const passesOfTrip = (
  groups: readonly BoardingPassGroup[],
  reference: string,
  trip: Trip,
): readonly BoardingPassGroup[] => passesOfFlights(groups, reference, segmentsOf(trip));

/**
 * Why these passes lead nobody to the airport any more, if the airline has cancelled their flight or put another one in its place. Of a
 * booking that the phone doesn't know, and of one without such changes, nobody can tell.
 */
export function endByTrip(group: BoardingPassGroup, trips: ReadonlyMap<string, Trip>): PassEnd | undefined {
  const reference =
    group.boardingPasses?.find(({ bodyAdditional }) => bodyAdditional?.recloc)?.bodyAdditional?.recloc ?? "";
  const states = segmentsOf(trips.get(reference)).map((flight) => ({ flight, ...flightNow(flight) }));
  const hasPassesFor = (isWanted: (state: FlightNow) => boolean) =>
    passesOfFlights(
      [group],
      reference,
      states.filter(isWanted).map(({ flight }) => flight),
    ).length > 0;
  if (hasPassesFor(({ isCancelled }) => !isCancelled)) return undefined;
  if (hasPassesFor(({ isCancelled }) => isCancelled)) return "flight_cancelled";
  return states.some(({ isMoved }) => isMoved) ? "moved" : undefined;
}

/**
 * What the clock at the airport shows when the flight of a pass leaves, if the airline has told. Passes hear of a delay only when they are
 * opened.
 */
export function newestDepartureOf(
  pass: BoardingPassCard,
  trips: ReadonlyMap<string, Trip>,
): string | undefined {
  const flight = flightOfPass(pass, trips);
  if (!flight || !statusOfFlight(flight)) return undefined;
  const { planned, newest } = flightNow(flight);
  // A status may lack the time. That of the booking has an offset, and its day elsewhere may be another one.
  return newest.departure === planned.departure ? undefined : newest.departure;
}

/** Whether one of these flights is so late that its passes are still needed. */
export const isStillToLeave = (
  { boardingPasses = [] }: BoardingPassGroup,
  trips: ReadonlyMap<string, Trip>,
): boolean =>
  boardingPasses.some((pass) => {
    const flight = flightOfPass(pass, trips);
    return flight !== undefined && statusOfFlight(flight) !== undefined && !flightNow(flight).hasLeft;
  });

const flightOfPass = (pass: BoardingPassCard, trips: ReadonlyMap<string, Trip>): TripSegment | undefined =>
  segmentsOf(trips.get(pass.bodyAdditional?.recloc ?? "")).find((flight) => isFor(pass, flight));

function passesOfFlights(
  groups: readonly BoardingPassGroup[],
  reference: string,
  flights: readonly TripSegment[],
  isWanted: (pass: BoardingPassCard) => boolean = () => true,
): BoardingPassGroup[] {
  const holds = (pass: BoardingPassCard) =>
    pass.bodyAdditional?.recloc === reference &&
    flights.some((flight) => isFor(pass, flight)) &&
    isWanted(pass);
  return groups.flatMap((group) => {
    const boardingPasses = group.boardingPasses?.filter(holds);
    return boardingPasses?.length ? [{ ...group, boardingPasses }] : [];
  });
}

/** The planned departure of a pass. The other times are those that the airline expected when it issued the pass. */
function departureOf({ body, bodyAdditional }: BoardingPassCard): string | undefined {
  const leg = bodyAdditional?.legs?.[0]?.departure;
  return leg?.dateTime ?? leg?.dateTimeConsideringTimezone ?? body?.departureDateTime;
}

/** What a pass doesn't say speaks for no other flight. */
function isFor(pass: BoardingPassCard, flight: TripSegment): boolean {
  const { header } = pass;
  const { departure, arrival, flightDesignator } = flight;
  const day = readCalendarDay(departureOf(pass));
  const numbers = numbersOnPass(pass);
  return (
    header?.departureAirportCode === departure?.airportCode &&
    header?.arrivalAirportCode === arrival?.airportCode &&
    (!day || day === readCalendarDay(departure?.dateTime)) &&
    (!numbers.length || numbersOf(flightDesignator).some((own) => numbers.includes(own)))
  );
}

/** How many people of a booking have one of these passes. */
export const countPeople = ({ boardingPasses = [] }: BoardingPassGroup): number =>
  new Set(
    boardingPasses.map(({ id, footer }) => {
      const { id: person, names } = footer?.passenger ?? {};
      return person ?? (names ? JSON.stringify(names) : id);
    }),
  ).size;
