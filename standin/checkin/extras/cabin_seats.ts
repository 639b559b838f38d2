import { type Cabin, cabinOf } from "../../booking/cabins";
import { isBooked, isStrangers, seatCodes } from "../../booking/seatmaps";
import { rowOf, seatFee } from "../../booking/seats";
import type { Browser } from "../../core/browsers";
import type { BookedFlight } from "../../trips/bookings";
import { type CheckIn, isSeated } from "../check_in_record";
import { elementId, flightId } from "../open_journeys";

/** The cabin that people have booked on a flight. */
export const bookedCabin = ({ cabin, flight }: BookedFlight): Cabin => cabinOf(cabin, flight.aircraft.code);

/** What a seat costs with the booking. */
export const seatDollars = ({ cabin }: BookedFlight, seatNumber: string): number =>
  seatFee(cabin, rowOf(seatNumber));

export const codesOfSeat = (booked: BookedFlight, seatNumber: string): string[] => [
  ...seatCodes(bookedCabin(booked), seatNumber),
  ...(seatDollars(booked, seatNumber) > 0 ? ["CH"] : []),
];

/** Whether somebody outside of a booking has the seat. */
export const isGone = (
  browser: Browser,
  { soldSeats }: CheckIn,
  reference: string,
  booked: BookedFlight,
  seatNumber: string,
): boolean =>
  soldSeats.has(elementId(seatNumber, flightId(booked))) ||
  isStrangers(booked.flight.id, seatNumber) ||
  isBooked(browser, booked.flight.id, seatNumber, reference) ||
  isSeated(browser, flightId(booked), seatNumber, reference);

/** Where people of a booking can still sit, from the row of the others on, or from the middle. At an exit sits only who has chosen that. */
export function freeSeatsOn(
  browser: Browser,
  checkIn: CheckIn,
  reference: string,
  booked: BookedFlight,
): readonly (readonly string[])[] {
  const { rows, columns } = bookedCabin(booked);
  const numbers = rows.filter((row) => typeof row === "number");
  const own = [...checkIn.seats].flatMap(([element, seat]) =>
    element.endsWith(`*${flightId(booked)}`) ? seat : [],
  );
  const [first = Math.floor(numbers.length / 3)] = own.map((seat) => numbers.indexOf(rowOf(seat)));
  return [...numbers.slice(first), ...numbers.slice(0, first)].map((row) =>
    columns
      .filter(Boolean)
      .map((letter) => `${row}${letter}`)
      .filter((seat) => !own.includes(seat) && !codesOfSeat(booked, seat).includes("E"))
      .filter((seat) => !isGone(browser, checkIn, reference, booked, seat)),
  );
}
