import { cabinOf } from "../booking/cabins";
import { chance } from "../timetable/chance";
import type { BookedFlight, BookedTraveller } from "../trips/bookings";
import type { CheckIn } from "./check_ins";
import { elementId, flightId } from "./open_journeys";

/**
 * Checks travellers in for flights. Staff get on standby, and whoever has chosen a seat keeps it: while checking in, or before with the
 * booking, which `bookedSeat` tells.
 */
export function accept(
  { statuses, seats }: CheckIn,
  travellers: readonly (readonly [id: string, traveller: BookedTraveller])[],
  flights: readonly BookedFlight[],
  bookedSeat: (traveler: string, flight: BookedFlight) => string | undefined = () => undefined,
): void {
  // Infants have no seat of their own, and staff none yet.
  const seated = travellers.filter(([, { type, staffCategory }]) => type !== "INF" && !staffCategory);
  for (const booked of flights) {
    for (const [id, { staffCategory }] of travellers)
      statuses.set(elementId(id, flightId(booked)), staffCategory ? "standBy" : "accepted");
    for (const [place, [id]] of seated.entries()) {
      const element = elementId(id, flightId(booked));
      seats.set(element, seats.get(element) ?? bookedSeat(id, booked) ?? freeSeat(booked, place));
    }
  }
}

/** Side by side, in the middle of their cabin, where the row differs by flight. */
function freeSeat({ cabin, flight }: BookedFlight, place: number): string {
  const { rows, columns } = cabinOf(cabin, flight.aircraft.code);
  const numbers = rows.filter((row) => typeof row === "number");
  const letters = columns.filter(Boolean);
  const third = numbers.length / 3;
  const first = Math.floor(third + chance(`row ${flight.id}`) * third);
  const row = numbers[(first + Math.floor(place / letters.length)) % numbers.length];
  return `${row}${letters[place % letters.length]}`;
}
