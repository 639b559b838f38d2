import type { CheckInFrequentFlyer, CheckInTravelerContacts } from "#/checkin/service/records/journeys";
import { type Browser, slot } from "../core/browsers";
import { bookings } from "../trips/bookings";
import { firstCheckIn } from "./first_check_in";
import type { SavedSections } from "./forms/questions";
import { beginCase } from "./journeys/begin_case";

/** A seat or a service that somebody has chosen while checking in, for one flight. */
export interface ChosenExtra {
  readonly id: string;
  /** "SEAT", or the code of a service such as "LOUG". */
  readonly type: string;
  readonly travelerId: string;
  readonly flightId: string;
  readonly seatNumber?: string;
  readonly quantity: number;
  /** In pounds, for each. */
  readonly price: number;
  isPaid: boolean;
}

/** What check-in has changed in a booking, by the ids that its journeys use for travellers, flights and elements. */
export interface CheckIn {
  /** Elements: one traveller on one flight. */
  readonly statuses: Map<string, "accepted" | "standBy">;
  readonly seats: Map<string, string>;
  readonly contacts: Map<string, CheckInTravelerContacts>;
  readonly cards: Map<string, CheckInFrequentFlyer>;
  /** By traveller: what the authorities have been told. */
  readonly forms: Map<string, SavedSections>;
  extras: readonly ChosenExtra[];
  /** Seats that somebody else has taken since, as elements with a number in the place of a traveller. */
  readonly soldSeats: Set<string>;
  /** What has failed once, for last names that ask for it. */
  readonly failures: Set<string>;
}

const checkIns = slot(() => new Map<string, CheckIn>());

/** The one place in which all features of check-in change something. It outlives the ids of journeys. */
export function checkInOf(browser: Browser, reference: string): CheckIn {
  const all = browser.memory(checkIns);
  const known = all.get(reference);
  if (known) return known;
  const made: CheckIn = {
    statuses: new Map(),
    seats: new Map(),
    contacts: new Map(),
    cards: new Map(),
    forms: new Map(),
    extras: [],
    soldSeats: new Set(),
    failures: new Set(),
  };
  const booking = browser.memory(bookings).get(reference);
  if (booking?.isCheckedIn) firstCheckIn(made, booking);
  all.set(reference, made);
  if (booking?.checkInCase) beginCase(made, booking, booking.checkInCase);
  return made;
}
