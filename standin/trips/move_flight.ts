import { addDays } from "../timetable/airport_time";
import { journeysBetween } from "../timetable/journeys";
import type { Booking } from "./bookings";

/** Puts the first direction on the next day on which somebody flies there. */
export function moveFirstFlight(booking: Booking): void {
  const [first = [], ...others] = booking.bounds;
  const from = first[0]?.flight;
  const to = first.at(-1)?.flight.arrival.airport.code;
  if (!from || !to) return;
  const { cabin } = first[0] ?? { cabin: "economy" };
  const [journey] = [1, 2, 3].flatMap((days) =>
    journeysBetween(from.departure.airport.code, to, addDays(from.date, days)),
  );
  if (!journey) return;
  booking.bounds = [journey.flights.map((flight) => ({ flight, cabin, change: "rescheduled" })), ...others];
}
