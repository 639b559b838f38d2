import { orders } from "../booking/orders";
import { checkInOf } from "../checkin/check_ins";
import { freeSeatsOn, seatDollars } from "../checkin/extras/cabin_seats";
import { flightId } from "../checkin/open_journeys";
import type { Browser } from "../core/browsers";
import type { Call } from "../core/call";
import { memberOf } from "../member/members";
import { wayNames } from "../timetable/airport_names";
import type { Flight } from "../timetable/flights";
import { journeyOf } from "../timetable/journeys";
import { POINTS, refundOf } from "./booking_terms";
import type { BookedFlight, Booking } from "./bookings";
import { premiumsReturned } from "./returned_insurance";

/**
 * Puts everybody on other flights in one direction, with all that they have bought for those before. They are no longer checked in. Where
 * it `isFree`, the tickets stay as they were sold.
 */
export function fly(
  browser: Browser,
  booking: Booking,
  place: number,
  flights: readonly BookedFlight[],
  isFree: boolean,
): void {
  const former = booking.bounds[place] ?? [];
  booking.bounds = booking.bounds.with(place, flights);
  leaveCheckIn(browser, booking, former);
  const checkIn = checkInOf(browser, booking.reference);
  const order = browser.memory(orders).get(booking.reference);
  const next = (id: string | undefined) => {
    const from = former.find(({ flight }) => flight.id === id)?.flight.departure.airport;
    return from && (flights.find(({ flight }) => flight.departure.airport === from) ?? flights.at(-1));
  };
  const seatOn = seatsOn(browser, booking);
  checkIn.extras = checkIn.extras.map((extra) => {
    const onto = next(extra.flightId);
    const seat = onto && extra.seatNumber ? { seatNumber: seatOn(onto, extra.seatNumber) } : {};
    return onto ? { ...extra, ...seat, flightId: flightId(onto) } : extra;
  });
  if (!order) return;
  const idOf = (id: string) => next(id)?.flight.id ?? id;
  order.services = order.services.map((service) => ({
    ...service,
    flightIds: service.flightIds && [...new Set(service.flightIds.map(idOf))],
    details: service.details?.map((detail) => ({ ...detail, flightId: idOf(detail.flightId ?? "") })),
  }));
  order.seats = order.seats.map((line) => {
    const onto = next(line.flightId);
    if (!onto) return line;
    const seatSelections = line.seatSelections?.map((selection) => ({
      ...selection,
      seatNumber: seatOn(onto, selection.seatNumber ?? ""),
    }));
    return { ...line, flightId: onto.flight.id, seatSelections };
  });
  const journey = journeyOf(flights.map(({ flight }) => flight) as [Flight, ...Flight[]]);
  order.offers = order.offers.map((offer, bound) => {
    if (bound !== place) return offer;
    // The price follows from the journey's id.
    return { ...offer, journey: isFree ? { ...journey, id: offer.journey.id } : journey };
  });
}

/** Finds each of a booking's people the same seat on another flight, or one of its price where somebody else has it. */
function seatsOn(browser: Browser, { reference }: Booking): (booked: BookedFlight, seat: string) => string {
  const taken = new Set<string>();
  return (booked, seat) => {
    const free = freeSeatsOn(browser, checkInOf(browser, reference), reference, booked)
      .flat()
      .filter((other) => !taken.has(flightId(booked) + other));
    const isAlike = (other: string) => seatDollars(booked, other) === seatDollars(booked, seat);
    const found = free.includes(seat) ? seat : (free.find(isAlike) ?? free[0] ?? seat);
    taken.add(flightId(booked) + found);
    return found;
  };
}

/** Cancels all flights for people who want their money back. */
export function cancel(call: Call, booking: Booking): void {
  const refund = refundOf(call, booking);
  if (refund.currency === POINTS && booking.member) {
    const [there = []] = booking.bounds;
    const title = wayNames(there[0]?.flight.departure.airport, there.at(-1)?.flight.arrival.airport);
    memberOf(call.browser, booking.member).movements.unshift({
      title: [`Points returned: ${title[0]}`, `Points rendus : ${title[1]}`],
      at: Date.now(),
      type: "pelora",
      points: refund.amount,
    });
  }
  const order = call.memory(orders).get(booking.reference);
  if (order && premiumsReturned(call, booking)) order.insurances = [];
  booking.refund = refund;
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
