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
  /** What the airline has done to it since it was booked. */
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
  /** Of a frequent-flyer programme. */
  readonly card?:
    | { readonly airlineCode: string; readonly number: string; readonly tier?: string }
    | undefined;
  /** For staff, who fly when a seat is left. */
  readonly staffCategory?: string | undefined;
  /** The adult that an infant travels with, by the place among the travellers. */
  readonly adult?: number | undefined;
}

/** Whether a card gives its holder more than others have: from the second tier on. */
export const isElite = (card: BookedTraveller["card"]): boolean => !["", "blue"].includes(card?.tier ?? "");

/** Whether it opens the airline's lounges. */
export const opensLounges = (card: BookedTraveller["card"]): boolean =>
  ["gold", "platinum"].includes(card?.tier ?? "");

export interface Booking {
  /** Six letters and digits. */
  readonly reference: string;
  readonly bookedAt: number;
  /** In whose account it lies; a booking without one is found by reference and last name only. */
  readonly member?: string;
  travellers: readonly BookedTraveller[];
  /** The flights of each direction. */
  bounds: readonly (readonly BookedFlight[])[];
  /** An unpaid booking ends then. */
  heldUntil?: number;
  /** What people get back who have cancelled it themselves, in the currency's smallest unit. */
  refund?: { readonly amount: number; readonly currency: string };
  /** Everybody is checked in from the start. */
  readonly isCheckedIn?: boolean;
  /** The account still lists it, but the airline has no such booking any more. */
  isGone?: boolean;
  /** The trips service never says what kind of trip it is. */
  readonly isHalfKnown?: boolean;
  /** The trips service takes its time. */
  readonly isSlow?: boolean;
  /** The account lists it for longer than others after its last flight. */
  readonly staysListed?: boolean;
  /** What its check-in has to show. */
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

/** Nothing unless one of the travellers has this last name on the ticket. Case and accents don't count, blanks do. */
export function findBooking(browser: Browser, reference: string, lastName: string): Booking | undefined {
  const booking = browser.memory(bookings).get(reference.toUpperCase());
  return booking && !booking.isGone && isOnBooking(booking, lastName) ? booking : undefined;
}

/** By its reference, or by the number of one of its e-tickets. Dashes and blanks don't count. */
export function bookingByLocator(browser: Browser, locator: string): Booking | undefined {
  const wanted = locator.replace(/[\s-]/g, "").toUpperCase();
  return [...browser.memory(bookings).values()].find(
    ({ reference, travellers, isGone }) =>
      !isGone && (reference === wanted || travellers.some(({ ticket }) => ticket === wanted)),
  );
}

export const isOnBooking = ({ travellers }: Booking, lastName: string): boolean =>
  travellers.some((traveller) => plainName(traveller.lastName) === plainName(lastName));

const plainName = (name: string): string => name.normalize("NFD").replace(/\p{M}/gu, "").trim().toLowerCase();
