import { orders } from "../../booking/orders";
import type { Browser } from "../../core/browsers";
import { isoOfCompact } from "../../member/dates";
import { members } from "../../member/members";
import { addDays, dateAt } from "../../timetable/airport_time";
import { bookings } from "../../trips/bookings";
import { travelerId } from "../open_journeys";

interface Passport {
  readonly number: string;
  readonly expiryDate: string;
  readonly nationalityCode: string;
  /** Only when somebody has told the airline. */
  readonly gender?: string;
  readonly birthDate?: string;
}

/** The passport that a traveller holds out: that of their profile, or of those whom a member has saved. */
export function passportOf(browser: Browser, reference: string, traveler: string): Passport {
  const booking = browser.memory(bookings).get(reference);
  const place = booking?.travellers.findIndex((_, place) => travelerId(place) === traveler) ?? -1;
  const { firstName = "", lastName = "", ticket = "" } = booking?.travellers[place] ?? {};
  const typed = browser.memory(orders).get(reference)?.travelers[place];
  const isThem = (one: { firstName?: string | null; lastName?: string | null }) =>
    `${one.firstName} ${one.lastName}`.toLowerCase() === `${firstName} ${lastName}`.toLowerCase();
  const account = browser.memory(members).find(({ id }) => id === booking?.member);
  const own = account && isThem(account.profile) ? account.profile : undefined;
  const saved = account?.travellers.find(isThem);
  const gender = typed?.gender ?? (own?.gender && { F: "female", M: "male" }[own.gender]);
  const birthDate = typed?.dateOfBirth ?? isoOfCompact(own?.birthDate) ?? saved?.dateOfBirth;
  return {
    number: own?.passportNumber ?? saved?.passportNumber ?? ticket.slice(-9),
    expiryDate:
      isoOfCompact(own?.passportExpiryDate) ??
      saved?.passportExpiry ??
      addDays(dateAt(Date.now(), "UTC"), 2000),
    nationalityCode:
      typed?.nationalityCode ??
      own?.nationality ??
      saved?.nationality ??
      booking?.bounds[0]?.[0]?.flight.departure.airport.country ??
      "",
    ...(gender && { gender }),
    ...(birthDate && { birthDate }),
  };
}
