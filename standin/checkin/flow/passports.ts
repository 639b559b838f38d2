import { withKnown } from "#/core/records";
import type { MemberProfile } from "#/member/session/member_profile";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import type { PassengerType } from "#/travel/lists/passenger_types";
import { orders } from "../../booking/orders";
import type { Browser } from "../../core/browsers";
import { isoDate, isoOfCompact, yearsFromToday } from "../../member/dates";
import { members } from "../../member/members";
import { type BookedTraveller, bookings, plainName } from "../../trips/bookings";
import { travelerId } from "../open_journeys";

interface Passport {
  readonly number?: string | null | undefined;
  readonly expiryDate?: string | null | undefined;
  readonly nationalityCode?: string | null | undefined;
  readonly gender?: string | null | undefined;
  readonly birthDate?: string | null | undefined;
}

/** The passport that a traveller holds out. It agrees with all that has been typed of them, for this booking or in the member's account. */
export function passportOf(browser: Browser, reference: string, traveler: string): Passport {
  const booking = browser.memory(bookings).get(reference);
  const place = booking?.travellers.findIndex((_, place) => travelerId(place) === traveler) ?? -1;
  const person = booking?.travellers[place];
  if (!booking || !person) return {};
  const typed = browser.memory(orders).get(reference)?.travelers[place];
  const account = browser.memory(members).find(({ id }) => id === booking.member);
  const isThem = (one: Named) => nameOf(one) === nameOf(person);
  const profile = account && isThem(account.profile) ? account.profile : undefined;
  const told: readonly Passport[] = [
    { nationalityCode: typed?.nationalityCode, gender: typed?.gender, birthDate: typed?.dateOfBirth },
    ofMember(profile),
    ofSaved(account?.travellers.find(isThem)),
    ofPrepared(person),
    { nationalityCode: booking.bounds[0]?.[0]?.flight.departure.airport.country },
  ];
  return told.reduce((known, more) => withKnown(known, more));
}

type Named = { readonly firstName?: string | null; readonly lastName?: string | null };

const nameOf = ({ firstName, lastName }: Named): string => plainName(`${firstName} ${lastName}`);

const ofMember = (profile: MemberProfile = {}): Passport => ({
  number: profile.passportNumber,
  expiryDate: isoOfCompact(profile.passportExpiryDate),
  nationalityCode: profile.nationality,
  gender: { F: "female", M: "male" }[profile.gender ?? ""],
  birthDate: isoOfCompact(profile.birthDate),
});

const ofSaved = (saved: Partial<SavedTraveller> = {}): Passport => ({
  number: saved.passportNumber,
  expiryDate: saved.passportExpiry,
  nationalityCode: saved.nationality,
  gender: saved.title && (["MR", "MASTER"].includes(saved.title) ? "male" : "female"),
  birthDate: saved.dateOfBirth,
});

/** The sex of those who come along in the bookings that there are from the start, by first name. */
const prepared: Readonly<Record<string, string>> = {
  Ada: "female",
  Robin: "male",
  Kit: "male",
  Sasha: "female",
  Alex: "male",
  Noor: "female",
  Jules: "male",
  Toni: "female",
  Mika: "male",
};

const ages: Readonly<Partial<Record<PassengerType, number>>> = { CHD: 7, INF: 1 };

/** The passport of somebody who comes along. Of others, it says no more than its number. */
function ofPrepared({ firstName, type, ticket }: BookedTraveller): Passport {
  const [month, day] = [1 + (Number(ticket.slice(-2)) % 12), 1 + (Number(ticket.slice(-4)) % 28)];
  return {
    number: ticket.slice(-9),
    expiryDate: isoDate(yearsFromToday(5, { month, day })),
    ...(prepared[firstName] && {
      gender: prepared[firstName],
      birthDate: isoDate(yearsFromToday(-(ages[type] ?? 30 + day), { month, day })),
    }),
  };
}
