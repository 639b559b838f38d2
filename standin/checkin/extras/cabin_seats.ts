import { type Cabin, cabinOf } from "../../booking/cabins";
import { isBooked, isStrangers, seatCodes } from "../../booking/seatmaps";
import { rowOf, seatFee } from "../../booking/seats";
import type { Call } from "../../core/call";
import type { BookedFlight } from "../../trips/bookings";
import type { CheckIn } from "../check_ins";
import { elementId, flightId } from "../open_journeys";

/** The cabin that people have booked on a flight. */
export const bookedCabin = ({ cabin, flight }: BookedFlight): Cabin => cabinOf(cabin, flight.aircraft.code);

/** In pounds. */
export const seatPounds = ({ cabin }: BookedFlight, seatNumber: string): number =>
  seatFee(cabin, rowOf(seatNumber));

export const codesOfSeat = (booked: BookedFlight, seatNumber: string): string[] => [
  ...seatCodes(bookedCabin(booked), seatNumber),
  ...(seatPounds(booked, seatNumber) > 0 ? ["CH"] : []),
];

/** Whether somebody outside of a booking has the seat. */
export const isGone = (
  call: Call,
  { soldSeats }: CheckIn,
  reference: string,
  booked: BookedFlight,
  seatNumber: string,
): boolean =>
  soldSeats.has(elementId(seatNumber, flightId(booked))) ||
  isStrangers(booked.flight.id, seatNumber) ||
  isBooked(call, booked.flight.id, seatNumber, reference);
