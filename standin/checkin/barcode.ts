import type { BookedFlight, BookedTraveller, Booking } from "../trips/bookings";

interface Pass {
  readonly traveller: BookedTraveller;
  readonly booking: Booking;
  readonly booked: BookedFlight;
  readonly seatNumber: string | undefined;
  readonly sequenceNumber: string;
}

const COMPARTMENTS = { economy: "Y", business: "J", first: "F" };

/** What scanners at the gate read: fields of fixed widths, as all airlines have them, with those that may follow. */
export function barcodeOf({ traveller, booking, booked, seatNumber = "", sequenceNumber }: Pass): string {
  const { firstName, lastName, ticket, card } = traveller;
  const { departure, arrival, operating, date } = booked.flight;
  const dayOfYear = (Date.parse(date) - Date.parse(date.slice(0, 4))) / 86_400_000 + 1;
  const name = `${lastName}/${firstName}`
    .normalize("NFD")
    .replace(/[^ -~]/g, "")
    .toUpperCase();
  const more = [
    `${operating.airlineCode.padEnd(3)}${ticket.padEnd(13)}`,
    `${(card?.airlineCode ?? "").padEnd(3)}${(card?.number ?? "").padEnd(16)}`,
    "N",
    "2PC",
  ].join("");
  return [
    "M1",
    name.slice(0, 20).padEnd(20),
    `E${booking.reference.padEnd(7)}`,
    departure.airport.code,
    arrival.airport.code,
    operating.airlineCode.padEnd(3),
    `${operating.flightNumber.padStart(4, "0")} `,
    String(dayOfYear).padStart(3, "0"),
    COMPARTMENTS[booked.cabin],
    seatNumber.padStart(4, "0"),
    `${sequenceNumber.padStart(4, "0")} `,
    "1",
    (more.length + 17).toString(16).toUpperCase(),
    `>60${date.slice(3, 4)}WW${String(dayOfYear).padStart(3, "0")}BZQ              `,
    more,
  ].join("");
}
