import { type Order, orders } from "../booking/orders";
import { checkInOf } from "../checkin/check_ins";
import { freeSeatsOn, seatPounds } from "../checkin/extras/cabin_seats";
import { flightId } from "../checkin/open_journeys";
import type { Browser } from "../core/browsers";
import type { Call } from "../core/call";
import { addDays, clockAt, zonedClockAt } from "../timetable/airport_time";
import { type Airport, airportOf } from "../timetable/airports";
import type { Flight, Stop } from "../timetable/flights";
import { type Journey, journeyOf, journeysBetween } from "../timetable/journeys";
import { refundOf } from "./booking_terms";
import type { BookedFlight, Booking } from "./bookings";

interface Change {
  readonly journey: Journey;
  /** Only the airline's own changes have one: people see them until they have accepted them. */
  readonly change?: BookedFlight["change"];
  /** Whether the tickets stay as they were sold. */
  readonly isFree: boolean;
}

/**
 * Puts everybody on other flights in one direction, with all that they have bought for those before. They are no longer checked in.
 */
export function fly(
  browser: Browser,
  booking: Booking,
  place: number,
  { journey, change, isFree }: Change,
): void {
  const former = booking.bounds[place] ?? [];
  const cabin = former[0]?.cabin ?? "economy";
  const flights = journey.flights.map(
    (flight): BookedFlight => ({ flight, cabin, ...(change && { change }) }),
  );
  const nextOf = (id: string | undefined) => {
    const from = former.find(({ flight }) => flight.id === id)?.flight;
    return (
      from &&
      (flights.find(({ flight }) => flight.departure.airport === from.departure.airport) ?? flights.at(-1))
    );
  };
  booking.bounds = booking.bounds.with(place, flights);
  leaveCheckIn(browser, booking, former);
  const order = browser.memory(orders).get(booking.reference);
  const checkIn = checkInOf(browser, booking.reference);
  const taken: string[] = [];
  /** The same seat, or another one of its price where somebody else has it. */
  const seatOn = (booked: BookedFlight, seat: string): string => {
    const free = freeSeatsOn(browser, checkIn, booking.reference, booked)
      .flat()
      .filter((other) => !taken.includes(flightId(booked) + other));
    const isAlike = (other: string) => seatPounds(booked, other) === seatPounds(booked, seat);
    const found = free.includes(seat) ? seat : (free.find(isAlike) ?? free[0] ?? seat);
    taken.push(flightId(booked) + found);
    return found;
  };
  checkIn.extras = checkIn.extras.map((extra) => {
    const next = nextOf(extra.flightId);
    return next
      ? {
          ...extra,
          flightId: flightId(next),
          ...(extra.seatNumber && { seatNumber: seatOn(next, extra.seatNumber) }),
        }
      : extra;
  });
  if (order) carryOver(order, place, isFree, journey, nextOf, seatOn);
}

function carryOver(
  order: Order,
  place: number,
  isFree: boolean,
  journey: Journey,
  nextOf: (id: string | undefined) => BookedFlight | undefined,
  seatOn: (booked: BookedFlight, seat: string) => string,
): void {
  const idOf = (id: string) => nextOf(id)?.flight.id ?? id;
  order.offers = order.offers.map((offer, bound) =>
    // The price follows from the journey's id.
    bound === place ? { ...offer, journey: isFree ? { ...journey, id: offer.journey.id } : journey } : offer,
  );
  order.services = order.services.map((service) => ({
    ...service,
    flightIds: service.flightIds && [...new Set(service.flightIds.map(idOf))],
    details: service.details?.map((detail) => ({ ...detail, flightId: idOf(detail.flightId ?? "") })),
  }));
  order.seats = order.seats.map((line) => {
    const next = nextOf(line.flightId);
    return next
      ? {
          ...line,
          flightId: next.flight.id,
          seatSelections: line.seatSelections?.map((selection) => ({
            ...selection,
            seatNumber: seatOn(next, selection.seatNumber ?? ""),
          })),
        }
      : line;
  });
}

/** Cancels all flights for people who want their money back. */
export function cancel(call: Call, booking: Booking): void {
  booking.refund = refundOf(call, booking);
  delete booking.heldUntil;
  for (const booked of booking.bounds.flat()) booked.change = "cancelled";
  leaveCheckIn(call.browser, booking, booking.bounds.flat());
}

function leaveCheckIn(browser: Browser, { reference }: Booking, flights: readonly BookedFlight[]): void {
  const { statuses, seats, formerSeats } = checkInOf(browser, reference);
  const ids = flights.map(flightId);
  for (const entries of [statuses, seats, formerSeats])
    for (const element of entries.keys())
      if (ids.some((id) => element.endsWith(`*${id}`))) entries.delete(element);
}

/** Puts the first direction on the next day on which somebody flies there. */
export function moveFirstFlight(browser: Browser, booking: Booking): void {
  const [first = []] = booking.bounds;
  const from = first[0]?.flight;
  const to = first.at(-1)?.flight.arrival.airport.code;
  if (!from || !to) return;
  const [journey] = [1, 2, 3].flatMap((days) =>
    journeysBetween(from.departure.airport.code, to, addDays(from.date, days)),
  );
  if (journey) fly(browser, booking, 0, { journey, change: "rescheduled", isFree: true });
}

/** Flies people there without a change, as airlines do when a connection won't be caught. */
export const flyDirectly = (browser: Browser, booking: Booking): void => sendBy(browser, booking, []);

/** The same by way of a city where they wouldn't have changed. */
export function flyByElsewhere(browser: Browser, booking: Booking): void {
  const known = booking.bounds[0]?.map(({ flight }) => flight.arrival.airport.code) ?? [];
  const city = ["DEL", "KUL"].find((code) => !known.includes(code));
  sendBy(
    browser,
    booking,
    [airportOf(city ?? "")].filter((airport) => airport !== undefined),
  );
}

/** People get new tickets. */
function sendBy(browser: Browser, booking: Booking, changes: readonly Airport[]): void {
  const [first = []] = booking.bounds;
  const [from, to] = [first[0]?.flight, first.at(-1)?.flight.arrival];
  if (!from || !to) return;
  const airports = [from.departure.airport, ...changes, to.airport];
  const part = (to.at - from.departure.at) / (airports.length - 1);
  const flights = airports.slice(1).map((airport, place) => {
    const leavesAt = from.departure.at + place * part + HOUR;
    const way = {
      from: airports[place] ?? airport,
      to: airport,
      leavesAt,
      arrivesAt: leavesAt + part - 2 * HOUR,
    };
    return extraFlight(from, EXTRA_NUMBERS + place + 2 * changes.length, way);
  });
  fly(browser, booking, 0, { journey: journeyOf(flights as [Flight, ...Flight[]]), isFree: true });
  booking.travellers = booking.travellers.map((traveller) => ({
    ...traveller,
    ticket: traveller.ticket.replace(/^700/, "701"),
  }));
}

const HOUR = 3_600_000;
/** No flight of the timetable has them. */
const EXTRA_NUMBERS = 9001;

interface Way {
  readonly from: Airport;
  readonly to: Airport;
  readonly leavesAt: number;
  readonly arrivesAt: number;
}

function extraFlight(like: Flight, number: number, { from, to, leavesAt, arrivesAt }: Way): Flight {
  const designator = { ...like.marketing, flightNumber: String(number) };
  return {
    ...like,
    id: `ZQ${number}-${like.date}`,
    number,
    marketing: designator,
    operating: designator,
    departure: stopAt(from, leavesAt),
    arrival: stopAt(to, arrivesAt),
    minutes: (arrivesAt - leavesAt) / 60_000,
  };
}

const stopAt = (airport: Airport, at: number): Stop => ({
  airport,
  terminal: "1",
  at,
  clock: clockAt(at, airport.zone),
  zonedClock: zonedClockAt(at, airport.zone),
});
