import { randomUUID } from "node:crypto";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { leavesAt } from "../trips/arranged_status";
import { type BookedFlight, type BookedTraveller, type Booking, bookings } from "../trips/bookings";
import { checkIns } from "./check_in_record";

const DAY = 86_400_000;

/** One direction of a booking, under the id that its last retrieval gave it. */
export interface OpenJourney {
  readonly id: string;
  readonly booking: Booking;
  readonly flights: readonly BookedFlight[];
  /** Travellers who have been left out. In the next retrieval they are back. */
  readonly removed: Set<string>;
}

/** Journeys by their ids. Older ids stay readable. */
const openJourneys = slot(() => new Map<string, OpenJourney>());

/**
 * Journeys of a booking that haven't left yet. Whoever is checked in keeps the journey until a day after its last departure.
 */
export function openJourneysOf(call: Call, booking: Booking): readonly OpenJourney[] {
  const { statuses } = call.memory(checkIns).get(booking.reference) ?? {};
  const isIn = (booked: BookedFlight) =>
    booking.isCheckedIn || [...(statuses?.keys() ?? [])].some((id) => id.endsWith(`*${flightId(booked)}`));
  const stays = (last: BookedFlight | undefined) =>
    last && isIn(last) && leavesAt(call, last.flight) > Date.now() - DAY;
  return booking.bounds
    .filter(
      (flights) => (flights[0] && leavesAt(call, flights[0].flight) > Date.now()) || stays(flights.at(-1)),
    )
    .map((flights) => {
      const journey = { id: randomUUID(), booking, flights, removed: new Set<string>() };
      call.memory(openJourneys).set(journey.id, journey);
      return journey;
    });
}

export function openJourney(call: Call, id: string): OpenJourney {
  const journey = call.memory(openJourneys).get(id);
  return journey && call.memory(bookings).has(journey.booking.reference)
    ? journey
    : fail(404, "600010", "There is no such journey");
}

/** Travellers by their ids, without those who have been left out. */
export const travellersIn = ({ booking, removed }: OpenJourney): ReadonlyMap<string, BookedTraveller> =>
  new Map(
    booking.travellers
      .map((traveller, place) => [travelerId(place), traveller] as const)
      .filter(([id]) => !removed.has(id)),
  );

/** A traveller's id as the booking engine has it. */
export const travelerId = (place: number): string => `TRV-${place + 1}`;

/** A flight's id, which begins with the code of whoever flies: by that, the app knows trains and partners. */
export const flightId = ({ flight }: BookedFlight): string =>
  flight.id.replace(/^ZQ/, flight.operating.airlineCode);

export const elementId = (traveler: string, flight: string): string => `${traveler}*${flight}`;
