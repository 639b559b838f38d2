import { allFlownTrips } from "../member/first_members";
import type { FlownTrip } from "../member/flown_trips";
import { addDays, dateAt } from "../timetable/airport_time";
import type { Flight } from "../timetable/flights";
import { journeysBetween } from "../timetable/journeys";
import type { Booking } from "./bookings";
import { bookingOf } from "./first_bookings";

const DAY = 86_400_000;

/** What members flew before the airline opened for a browser. Where nobody flies any more, there was no trip. */
export const flownBookings = (): Booking[] =>
  allFlownTrips().flatMap(({ bounds, ...trip }) => {
    const flown = bounds.map(flightsOf).filter((flights) => flights !== undefined);
    const [first] = flown[0] ?? [];
    if (!first || flown.length < bounds.length) return [];
    return {
      ...bookingOf({ ...trip, bounds: [] }),
      bookedAt: first.departure.at - 60 * DAY,
      bounds: flown.map((flights) => flights.map((flight) => ({ flight, cabin: "economy" }))),
    };
  });

/** Flights by their way and day: each browser has hundreds, and they stay as they were. */
const known = new Map<string, readonly Flight[] | undefined>();

/** The shortest journey that begins in daylight, if any does. */
function flightsOf([origin, destination, days]: FlownTrip["bounds"][number]): readonly Flight[] | undefined {
  const date = addDays(dateAt(Date.now(), "UTC"), days);
  const key = `${origin} ${destination} ${date}`;
  if (!known.has(key)) {
    const isEarly = (flights: readonly Flight[]) =>
      Number((flights[0]?.departure.clock.slice(11) ?? "") < "08");
    const [journey] = [...journeysBetween(origin, destination, date)].sort(
      (one, other) => isEarly(one.flights) - isEarly(other.flights) || one.minutes - other.minutes,
    );
    known.set(key, journey?.flights);
  }
  return known.get(key);
}
