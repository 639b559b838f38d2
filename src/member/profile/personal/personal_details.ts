import { type CalendarDay, readCalendarDay } from "#/core/dates/calendar_days";
import { readFormDate } from "#/core/dates/form_dates";
import { settings } from "#/core/settings";
import type { Lists } from "#/member/profile/shared/form_lists";
import type { MemberProfile } from "#/member/session/member_profile";

/** What members can change of their profile, by the names that it has there. */
const CHANGEABLE = [
  "title",
  "gender",
  "nationality",
  "nationalId",
  "passportNumber",
  "passportExpiryDate",
  "issuanceCountry",
  "homAddressLine1",
  "homAddressLine2",
  "homAddressLine3",
  "homCountry",
  "homZipCode",
  "homCity",
  "homState",
] as const;

/** Countries and states are codes, the gender "M" or "F", the passport's expiry a day. Empty is what nobody has entered. */
export type PersonalDetails = Record<(typeof CHANGEABLE)[number], string>;
export type PersonalField = keyof PersonalDetails;

export function populateFromProfile(profile: MemberProfile): PersonalDetails {
  const details = Object.fromEntries(
    CHANGEABLE.map((name) => [name, profile[name] ?? ""]),
  ) as PersonalDetails;
  return {
    ...details,
    gender: details.gender.toUpperCase(),
    passportExpiryDate: readFormDate(details.passportExpiryDate),
  };
}

/** Whether somebody is a citizen of the airline's home country, and so has a number there. */
export const isHomeNationality = ({ nationality }: Pick<PersonalDetails, "nationality">): boolean =>
  nationality.toUpperCase() === settings.homeNationality.toUpperCase();

/** Whether people choose the gender themselves, as with a title for everybody. */
export const isGenderOpen = (title: string, lists: Lists): boolean =>
  Boolean(lists?.titleMale.includes(title) && lists.titleFemale.includes(title));

/** The gender as the title says, or else as it was chosen. */
export function genderOf({ title, gender }: PersonalDetails, lists: Lists): string {
  if (isGenderOpen(title, lists)) return gender;
  if (lists?.titleMale.includes(title)) return "M";
  return lists?.titleFemale.includes(title) ? "F" : gender;
}

/**
 * The profile with what people have entered. All that they left alone stays as it is written there; when nothing differs, it is
 * the same profile.
 */
export function withPersonalDetails(
  profile: MemberProfile,
  details: PersonalDetails,
  lists: Lists,
): MemberProfile {
  const before = populateFromProfile(profile);
  // A passport's number that was never there may only have been left out by the airline, so nothing else of the passport goes.
  const hasLostPassport = before.passportNumber && !details.passportNumber;
  const after: PersonalDetails = {
    ...details,
    gender: genderOf(details, lists),
    nationalId: nationalIdOf(details, before),
    ...(hasLostPassport && { passportExpiryDate: "", issuanceCountry: "" }),
  };
  const changes = CHANGEABLE.filter((name) => after[name] !== before[name]).map((name) => [
    name,
    name === "passportExpiryDate" ? writeProfileDay(after[name]) : after[name],
  ]);
  return changes.length ? { ...profile, ...Object.fromEntries(changes) } : profile;
}

/** Nobody sees a number that other nationalities have none of. It stays as it is, unless it goes with the nationality. */
function nationalIdOf(details: PersonalDetails, before: PersonalDetails): string {
  if (isHomeNationality(details)) return details.nationalId;
  return isHomeNationality(before) ? "" : before.nationalId;
}

/** Whether both have the same of what members can change. The airline may write it in capitals. */
export const haveSameDetails = (one: MemberProfile, other: MemberProfile): boolean =>
  CHANGEABLE.every((name) => plain(one[name]) === plain(other[name]));

const plain = (text: string | null | undefined): string => (text ?? "").trim().toLowerCase();

/** Writes a day as profiles do, with the time behind it. */
const writeProfileDay = (day: CalendarDay) => day && `${day.replaceAll("-", "")}0000`;

/**
 * Finds what a profile lacks of the details without which nobody can change anything: the last parts of their labels' keys. All others
 * can be mended while editing.
 */
export function findMissingData(profile: MemberProfile): readonly string[] {
  const details = populateFromProfile(profile);
  const needed = {
    title: details.title,
    first_name: profile.firstName,
    last_name: profile.lastName,
    dob: readCalendarDay(profile.birthDate),
    address_1: details.homAddressLine1,
    postcode: details.homZipCode,
    city: details.homCity,
  };
  return Object.entries(needed).flatMap(([label, text]) => (text ? [] : [label]));
}
