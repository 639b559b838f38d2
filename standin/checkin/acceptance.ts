import { chance } from "../timetable/chance";
import type { BookedTraveller } from "../trips/bookings";
import type { CheckIn } from "./check_ins";
import { elementId } from "./open_journeys";

/** Checks travellers in for flights. Staff get on standby, and whoever has chosen a seat keeps it. */
export function accept(
  { statuses, seats }: CheckIn,
  travellers: readonly (readonly [id: string, traveller: BookedTraveller])[],
  flights: readonly string[],
): void {
  for (const flight of flights) {
    for (const [place, [id, { type, staffCategory }]] of travellers.entries()) {
      const element = elementId(id, flight);
      statuses.set(element, staffCategory ? "standBy" : "accepted");
      if (type !== "INF" && !staffCategory && !seats.has(element))
        seats.set(element, freeSeat(flight, place));
    }
  }
}

/** Side by side, in a row that differs by flight. */
const freeSeat = (flight: string, place: number): string =>
  `${40 + Math.floor(chance(`row ${flight}`) * 20) + Math.floor(place / 9)}${"ABCDEFGHJ"[place % 9]}`;
