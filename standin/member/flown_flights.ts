import { pointsShareOf } from "../booking/fare_attributes";
import { orders } from "../booking/orders";
import type { Browser } from "../core/browsers";
import { wayNames } from "../timetable/airport_names";
import { type BookedFlight, bookings } from "../trips/bookings";
import { elitePointsBetween, peloraPointsBetween } from "./flight_points";
import type { Member } from "./members";
import { validSince } from "./points";

/** Gives a member points for each direction of their bookings that they have flown since somebody last looked. */
export function creditFlights(browser: Browser, { id, movements }: Member): void {
  const before = movements.length;
  // Elite points are never spent, so they tell which flights have brought theirs.
  const credited = new Set(movements.filter(({ type }) => type === "elite").map(({ flight }) => flight));
  for (const booking of browser.memory(bookings).values()) {
    if (booking.member !== id || booking.heldUntil || booking.isGone) continue;
    for (const [place, flights] of booking.bounds.entries()) {
      const key = `${booking.reference}-${place + 1}`;
      if (credited.has(key) || !isFlown(flights)) continue;
      const [from, to] = [flights[0]?.flight.departure.airport, flights.at(-1)?.flight.arrival];
      if (!from || !to || to.at < validSince().getTime()) continue;
      const title = wayNames(from, to.airport);
      const fare = browser.memory(orders).get(booking.reference)?.offers[place]?.family.code;
      const points = Math.round(peloraPointsBetween(from, to.airport) * (fare ? pointsShareOf(fare) : 1));
      movements.push(
        { title, at: to.at, type: "pelora", points, flight: key },
        { title, at: to.at, type: "elite", points: elitePointsBetween(from, to.airport), flight: key },
      );
    }
  }
  if (movements.length > before) movements.sort((one, other) => other.at - one.at);
}

const isFlown = (flights: readonly BookedFlight[]): boolean =>
  flights.every(({ flight, change }) => flight.arrival.at < Date.now() && !change?.startsWith("cancelled"));
