import type { JourneyNews } from "#/checkin/service/journey_news";
import type { CheckInFlight, CheckInJourney } from "#/checkin/service/records/journeys";
import { flightOf, isSameBooking, isSameFlight, type PassIdentity, wayOf } from "./pass_identity";

export const hasFlight = (news: JourneyNews, pass: PassIdentity): boolean =>
  news.journeys.some(({ flights }) => flights.some((flight) => isSameFlight(flightOf(flight), pass)));

/**
 * Whether the booking brings people by other flights to where a pass of a flight leads that it doesn't have any more: there itself, or to
 * the end of the connection that the flight was a part of. `held` are the passes that people have.
 */
export const isLedThere = (
  pass: PassIdentity,
  news: JourneyNews,
  held: readonly PassIdentity[],
  now: number,
): boolean =>
  [pass.way, pass.journeyWay, ...connectionsWith(pass, news, held)].some((way) =>
    news.journeys.some(leads(way, (flight) => isInstead(flight, pass, now))),
  );

/** How soon whoever has missed a flight gets another one, in milliseconds: by the end of the next day. */
const A_DAY_AND_A_HALF = 36 * 3_600_000;

/**
 * Whether people go by this flight instead of the one on their pass. Once that should have left, they may just have taken it.
 * Whoever has missed it goes by a later one, soon.
 */
function isInstead(flight: CheckInFlight, pass: PassIdentity, now: number): boolean {
  if (leavesAt(pass) > now) return true;
  const later = (flightOf(flight).leavesAt?.getTime() ?? 0) - leavesAt(pass);
  return later > 0 && later < A_DAY_AND_A_HALF;
}

/** Whether a journey leads this way, on one flight or on several. */
const leads =
  (way: string | undefined, isWanted: (flight: CheckInFlight) => boolean) =>
  ({ flights }: CheckInJourney): boolean =>
    flights.some(
      (flight, first) =>
        isWanted(flight) &&
        flights
          .slice(first)
          .some(({ arrival }) => way === wayOf(flight.departure?.airportCode, arrival?.airportCode)),
    );

/** The ways that people would have gone with a pass and those before and after it, all of them for flights that the booking has lost. */
function connectionsWith(
  pass: PassIdentity,
  news: JourneyNews,
  held: readonly PassIdentity[],
): readonly string[] {
  const lost = held
    .filter((other) => isSameBooking(other.booking, pass.booking) && !hasFlight(news, other))
    .filter((other, place, all) => all.findIndex((one) => isSameFlight(one, other)) === place)
    .sort((one, other) => leavesAt(one) - leavesAt(other))
    .map((flight) => ({ flight, ends: flight.way.split(" - ") }));
  const own = lost.findIndex(({ flight }) => isSameFlight(flight, pass));
  if (own < 0) return [];
  const isJoined = (place: number) => lost[place - 1]?.ends[1] === lost[place]?.ends[0];
  let [first, last] = [own, own];
  while (first > 0 && isJoined(first)) first -= 1;
  while (last < lost.length - 1 && isJoined(last + 1)) last += 1;
  const stops = [lost[first]?.ends[0], ...lost.slice(first, last + 1).map(({ ends }) => ends[1])];
  const begins = own - first;
  return stops.slice(0, begins + 1).flatMap((from, start) =>
    stops.slice(begins + 1).flatMap((to, more) => {
      // Whoever comes through an airport again is on the way back.
      const passed = stops.slice(start, begins + more + 2);
      return new Set(passed).size === passed.length ? [wayOf(from, to)] : [];
    }),
  );
}

const leavesAt = (pass: PassIdentity): number => pass.leavesAt?.getTime() ?? 0;
