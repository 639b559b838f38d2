import { cabinOf } from "../booking/cabins";
import { chance } from "../timetable/chance";
import type { BookedFlight, BookedTraveller } from "../trips/bookings";
import type { CheckIn } from "./check_ins";
import { elementId, flightId } from "./open_journeys";

/** Checks travellers in for flights. Staff get on standby, and whoever has chosen a seat keeps it. */
export function accept(
  { statuses, seats }: CheckIn,
  travellers: readonly (readonly [id: string, traveller: BookedTraveller])[],
  flights: readonly BookedFlight[],
): void {
  for (const booked of flights) {
    for (const [place, [id, { type, staffCategory }]] of travellers.entries()) {
      const element = elementId(id, flightId(booked));
      statuses.set(element, staffCategory ? "standBy" : "accepted");
      if (type !== "INF" && !staffCategory && !seats.has(element))
        seats.set(element, freeSeat(booked, place));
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
