import type { PassengerType } from "#/travel/lists/passenger_types";
import { addDays, dateAt } from "../timetable/airport_time";
import { HUB } from "../timetable/airports";
import { statusOf } from "../timetable/flight_status";
import { type Flight, flightByNumber } from "../timetable/flights";
import type { BookedFlight, BookedTraveller, Booking } from "./bookings";
import { ticketNumber } from "./ticket_number";

const HOUR = 3_600_000;

/** Bookings whose flights leave or have left at these times, whatever the time of day. They lie in no account. */
export function checkedInBookings(): Booking[] {
  const now = Date.now();
  const flights = ownFlightsAround(now);
  const isLate = (flight: Flight) => statusOf(flight, now).delay > 0;
  const near = (hours: number, fits: (flight: Flight) => boolean) =>
    flights
      .filter(fits)
      .sort((one, other) => wayTo(one, now + hours * HOUR) - wayTo(other, now + hours * HOUR))[0];
  const onTime = (hours: number) => near(hours, (flight) => !isLate(flight));

  const toHub = near(4, (flight) => flight.arrival.airport === HUB && !isLate(flight));
  const ready = (toHub?.arrival.at ?? 0) + HOUR;
  const onwards = flights
    .filter(
      ({ departure, arrival }) => departure.airport === HUB && arrival.airport !== toHub?.departure.airport,
    )
    .find(({ departure }) => departure.at > ready);
  const late = near(3, (flight) => isLate(flight) && flight.departure.at > now);
  return [
    booking("PB4T7M", [toHub, onwards], "business", ["ADT", "ADT", "INF", "ADT"]),
    booking("PB6L2D", [late], "economy", ["ADT"]),
    booking("PB2H9G", [onTime(-2.1)], "economy", ["ADT", "ADT"]),
    booking("PB4H3G", [onTime(-4.2)], "economy", ["ADT"]),
  ];
}

const wayTo = ({ departure }: Flight, instant: number): number => Math.abs(departure.at - instant);

/** The airline's own flights of these days, in order of departure. */
function ownFlightsAround(now: number): readonly Flight[] {
  const today = dateAt(now, "UTC");
  return [-1, 0, 1, 2]
    .flatMap((days) =>
      Array.from({ length: 1000 }, (_, number) => flightByNumber(number, addDays(today, days))),
    )
    .filter((flight) => flight !== undefined)
    .sort((one, other) => one.departure.at - other.departure.at);
}

const NAMES = ["Ada", "Robin", "Kit", "Sasha"];

/** The first traveller is a gold member, the fourth has to wait for a seat. */
function booking(
  reference: string,
  flights: readonly (Flight | undefined)[],
  cabin: BookedFlight["cabin"],
  types: readonly PassengerType[],
): Booking {
  return {
    reference,
    bookedAt: Date.now() - 720 * HOUR,
    isCheckedIn: true,
    travellers: types.map(
      (type, place): BookedTraveller => ({
        firstName: NAMES[place] ?? "",
        lastName: "Marlow",
        type,
        ticket: ticketNumber(reference, place),
        ...(type === "INF" && { adult: 0 }),
        ...(place === 0 && { card: { airlineCode: "ZQ", number: "800214776", tier: "gold" } }),
        ...(place === 3 && { staffCategory: "SA" }),
      }),
    ),
    bounds: [flights.filter((flight) => flight !== undefined).map((flight) => ({ flight, cabin }))],
  };
}
