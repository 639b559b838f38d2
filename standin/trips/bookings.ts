import { plainLetter } from "#/design/forms/fields/plain_letter";
import type { PassengerType } from "#/travel/lists/passenger_types";
import { type CheckInCase, caseBookings } from "../checkin/journeys/case_bookings";
import { type Browser, slot } from "../core/browsers";
import type { Flight } from "../timetable/flights";
import { checkedInBookings } from "./checked_in_bookings";
import { firstBookings } from "./first_bookings";
import { flownBookings } from "./flown_bookings";
import { frequentFlyerBookings } from "./frequent_flyer_bookings";

export interface BookedFlight {
  readonly flight: Flight;
  readonly cabin: "economy" | "business" | "first";
  /** What the airline has done to the flight since it was booked. */
  change?: "cancelled" | "cancelledWithReplacement" | "rescheduled";
}

export interface BookedTraveller {
  readonly firstName: string;
  readonly lastName: string;
  readonly type: PassengerType;
  /** The number of the e-ticket. */
  readonly ticket: string;
  readonly email?: string | undefined;
  readonly phone?: { readonly countryCode: string; readonly number: string } | undefined;
  /** The card of a frequent-flyer programme. */
  readonly card?:
    | { readonly airlineCode: string; readonly number: string; readonly tier?: string }
    | undefined;
  /** The category of staff, who fly when a seat is left. */
  readonly staffCategory?: string | undefined;
  /** The adult that an infant travels with, by the place among the travellers. */
  readonly adult?: number | undefined;
}

/** Whether a card gives its holder more than others have: from the second tier on. */
export const isElite = (card: { readonly tier?: string } | undefined): boolean =>
  !["", "blue"].includes(card?.tier ?? "");

/** Whether a card opens the airline's lounges. */
export const opensLounges = (card: { readonly tier?: string } | undefined): boolean =>
  ["gold", "platinum"].includes(card?.tier ?? "");

export interface Booking {
  /** The booking's reference: six letters and digits. */
  readonly reference: string;
  readonly bookedAt: number;
  /** The member in whose account the booking lies; one without is found by reference and last name only. */
  readonly member?: string;
  travellers: readonly BookedTraveller[];
  /** The flights of each direction. */
  bounds: readonly (readonly BookedFlight[])[];
  /** When an unpaid booking ends. */
  heldUntil?: number;
  /** What people get back who have cancelled the booking themselves, in the currency's smallest unit. */
  refund?: { readonly amount: number; readonly currency: string };
  /** Whether everybody is checked in from the start. */
  readonly isCheckedIn?: boolean;
  /** Whether the account still lists the booking, but the airline has no such one any more. */
  isGone?: boolean;
  /** Whether the trips service takes its time. */
  readonly isSlow?: boolean;
  /** Whether the account lists the booking for longer than others after its last flight. */
  readonly staysListed?: boolean;
  /** What the booking's check-in has to show. */
  readonly checkInCase?: CheckInCase;
}

/** All bookings of a browser, by reference: the one place that booking, check-in and trips share. */
export const bookings = slot(
  () =>
    new Map<string, Booking>(
      [
        ...firstBookings(),
        ...flownBookings(),
        ...frequentFlyerBookings(),
        ...checkedInBookings(),
        ...caseBookings(),
      ].map((booking) => [booking.reference, booking]),
    ),
);

/** Finds a booking if one of the travellers has this last name on the ticket. Case and accents don't count, blanks do. */
export function findBooking(browser: Browser, reference: string, lastName: string): Booking | undefined {
  const booking = browser.memory(bookings).get(reference.toUpperCase());
  return booking && !booking.isGone && isOnBooking(booking, lastName) ? booking : undefined;
}

/** Finds a booking by its reference, or by the number of one of its e-tickets. Dashes and blanks don't count. */
export function bookingByLocator(browser: Browser, locator: string): Booking | undefined {
  const wanted = locator.replace(/[\s-]/g, "").toUpperCase();
  return [...browser.memory(bookings).values()].find(
    ({ reference, travellers, isGone }) =>
      !isGone && (reference === wanted || travellers.some(({ ticket }) => ticket === wanted)),
  );
}

/** Whether somebody with this last name flies. Of a sign in it, such as that of "O'Brien", tickets make a blank or nothing. */
export function isOnBooking({ travellers }: Booking, lastName: string): boolean {
  const names = [lastName, lastName.replace(/[^\p{L}\p{M}\s]/gu, "")].map(plainName);
  return travellers.some((traveller) => names.includes(plainName(traveller.lastName)));
}

/** A name as tickets have it: in plain letters, with a blank in the place of any sign. */
export const nameOnTicket = (name = ""): string =>
  name
    .replace(/\p{L}\p{M}*/gu, plainLetter)
    .replace(/(?:\p{Lm}|\P{L})+/gu, " ")
    .trim();

/** A name as people compare it: case and accents don't count. */
export const plainName = (name: string): string => nameOnTicket(name).toLowerCase();
