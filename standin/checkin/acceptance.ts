import { bookedSeat } from "../booking/seatmaps";
import type { Browser } from "../core/browsers";
import type { BookedFlight, BookedTraveller } from "../trips/bookings";
import type { CheckIn } from "./check_in_record";
import { freeSeatsOn } from "./extras/cabin_seats";
import { elementId, flightId } from "./open_journeys";

/**
 * Checks travellers in for flights. Staff get on standby, and whoever has chosen a seat keeps it: while checking in, or before with the
 * booking. All others sit side by side, where nobody else does.
 */
export function accept(
  browser: Browser,
  checkIn: CheckIn,
  reference: string,
  travellers: readonly (readonly [id: string, traveller: BookedTraveller])[],
  flights: readonly BookedFlight[],
): void {
  const { statuses, seats, extras } = checkIn;
  // Infants have no seat of their own, and staff none yet.
  const seated = travellers.filter(([, { type, staffCategory }]) => type !== "INF" && !staffCategory);
  for (const booked of flights) {
    const flight = flightId(booked);
    for (const [id, { staffCategory }] of travellers)
      statuses.set(elementId(id, flight), staffCategory ? "standBy" : "accepted");
    const paidSeat = (id: string) =>
      extras.findLast(
        ({ type, travelerId, flightId, isPaid }) =>
          type === "SEAT" && isPaid && travelerId === id && flightId === flight,
      )?.seatNumber;
    for (const [id] of seated) {
      const seat =
        seats.get(elementId(id, flight)) ?? paidSeat(id) ?? bookedSeat(browser, reference, id, booked.flight);
      if (seat) seats.set(elementId(id, flight), seat);
    }
    const standing = seated.filter(([id]) => !seats.has(elementId(id, flight)));
    const rows = freeSeatsOn(browser, checkIn, reference, booked);
    const free = rows.find((row) => row.length >= standing.length) ?? rows.flat();
    for (const [place, [id]] of standing.entries()) {
      const seat = free[place];
      if (seat) seats.set(elementId(id, flight), seat);
    }
  }
}
