import type { Browser } from "../core/browsers";
import { bookings } from "../trips/bookings";
import { type CheckIn, checkIns } from "./check_in_record";
import { firstCheckIn } from "./first_check_in";
import { beginCase } from "./journeys/begin_case";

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
    formerSeats: new Map(),
    soldSeats: new Set(),
    failures: new Set(),
  };
  const booking = browser.memory(bookings).get(reference);
  if (booking?.isCheckedIn) firstCheckIn(browser, made, booking);
  all.set(reference, made);
  if (booking?.checkInCase) beginCase(made, booking, booking.checkInCase);
  return made;
}
