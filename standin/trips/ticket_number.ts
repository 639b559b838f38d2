import { chance } from "../timetable/chance";

/** The number of a traveller's ticket. Those of a booking follow one another. */
export function ticketNumber(reference: string, place: number): string {
  const digits = String(Math.floor(chance(`ticket ${reference}`) * 1e8)).padStart(8, "0");
  return `700${digits}${String(place + 1).padStart(2, "0")}`;
}
