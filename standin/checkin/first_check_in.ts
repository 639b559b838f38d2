import { randomUUID } from "node:crypto";
import type { Browser } from "../core/browsers";
import type { Booking } from "../trips/bookings";
import { accept } from "./acceptance";
import type { CheckIn } from "./check_in_record";
import { elementId, flightId, travelerId } from "./open_journeys";

/**
 * Fills in the check-in of a booking that is checked in from the start. The first traveller has a lounge, the second no seat on
 * the last flight.
 */
export function firstCheckIn(browser: Browser, checkIn: CheckIn, booking: Booking): void {
  const { bounds, travellers } = booking;
  const ids = travellers.map((traveller, place) => [travelerId(place), traveller] as const);
  const flights = bounds.flat().map(flightId);
  accept(browser, checkIn, booking.reference, ids, bounds.flat());
  checkIn.extras = flights.map((flight) => ({
    id: randomUUID(),
    type: "LOUG",
    travelerId: travelerId(0),
    flightId: flight,
    quantity: 1,
    price: 0,
    isPaid: true,
  }));
  checkIn.seats.delete(elementId(travelerId(1), flights.at(-1) ?? ""));
}
