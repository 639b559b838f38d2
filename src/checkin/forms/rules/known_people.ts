import { type CalendarDay, readCalendarDay } from "#/core/dates/calendar_days";
import { type PersonName, shortNameOf } from "#/core/people_names";
import { logDebug } from "#/core/report/app_log";
import type { MemberProfile } from "#/member/session/member_profile";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { nameOnTicket } from "#/travel/contacts/entry_rules";

/** What the app knows of somebody, in the words of the forms. Empty texts are as good as none. */
export interface KnownPerson {
  readonly nationality?: string | null | undefined;
  readonly gender?: "male" | "female" | undefined;
  readonly birthDate?: CalendarDay | undefined;
  readonly passport: {
    readonly number?: string | null | undefined;
    readonly expiryDate?: CalendarDay | undefined;
    readonly issuanceCountryCode?: string | null | undefined;
  };
}

/** Whether a passenger, such as "CLEMENCE VIDAL", has this name, such as "Clémence Vidal". */
export function isCalled(passengerName: string, name: PersonName): boolean {
  const written = shortNameOf(name);
  const isSame = (one: string) => one.toLowerCase() === passengerName.toLowerCase();
  return written !== "" && (isSame(written) || isSame(nameOnTicket(written)));
}

export const memberAsPerson = (member: MemberProfile): KnownPerson => ({
  nationality: member.nationality,
  gender: member.gender === "M" ? "male" : member.gender === "F" ? "female" : undefined,
  birthDate: readDay(member.birthDate, "userProfile dob"),
  passport: {
    number: member.passportNumber,
    expiryDate: readDay(member.passportExpiryDate, "userProfile expiryDate"),
    issuanceCountryCode: member.issuanceCountry,
  },
});

export const travellerAsPerson = (traveller: SavedTraveller, titles: TitleLists): KnownPerson => ({
  nationality: traveller.nationality,
  gender: genderForTitle(traveller.title, titles),
  birthDate: readDay(traveller.dateOfBirth, "travellerProfile dob"),
  passport: {
    number: traveller.passportNumber,
    expiryDate: readDay(traveller.passportExpiry, "travellerProfile expiryDate"),
    issuanceCountryCode: traveller.passportIssuingCountry,
  },
});

export interface TitleLists {
  readonly titleMale: readonly string[];
  readonly titleFemale: readonly string[];
}

/** The gender that a title tells. "Dr" may stand in both lists, and tells nothing. */
function genderForTitle(
  title: string | null | undefined,
  { titleMale, titleFemale }: TitleLists,
): KnownPerson["gender"] {
  const isIn = (titles: readonly string[]) =>
    titles.some((each) => each.toLowerCase() === title?.toLowerCase());
  const [male, female] = [isIn(titleMale), isIn(titleFemale)];
  if (male === female) return undefined;
  return male ? "male" : "female";
}

function readDay(text: string | null | undefined, what: string): CalendarDay | undefined {
  const day = readCalendarDay(text);
  if (text && !day) logDebug(`${what} format is invalid`);
  return day;
}
