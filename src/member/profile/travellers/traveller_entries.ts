import { readFormDate } from "#/core/dates/form_dates";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { translate } from "#/toolkit/translations";

/** What stands in the form of a traveller. Countries and airlines are codes, dates are days. */
export type TravellerEntries = Record<Exclude<keyof SavedTraveller, "id">, string>;

export const fillFormFromTraveller = (traveller: Partial<SavedTraveller> = {}): TravellerEntries => ({
  title: traveller.title ?? "",
  firstName: traveller.firstName ?? "",
  lastName: traveller.lastName ?? "",
  dateOfBirth: readFormDate(traveller.dateOfBirth),
  passportNumber: traveller.passportNumber ?? "",
  passportExpiry: readFormDate(traveller.passportExpiry),
  passportIssuingCountry: traveller.passportIssuingCountry ?? "",
  nationality: traveller.nationality ?? "",
  frequentFlyerAirlineCode: traveller.frequentFlyerAirlineCode ?? "",
  frequentFlyerNumber: traveller.frequentFlyerNumber ?? "",
});

const trimEntries = (entries: TravellerEntries): TravellerEntries =>
  Object.fromEntries(Object.entries(entries).map(([name, text]) => [name, text.trim()])) as TravellerEntries;

/** What is saved of a form. Whoever has deleted the number of a passport has deleted the passport. */
export function collectEntries(
  entries: TravellerEntries,
  edited: SavedTraveller | undefined,
): TravellerEntries {
  const saved = trimEntries(entries);
  const hasLostPassport = edited?.passportNumber && !saved.passportNumber;
  return hasLostPassport ? { ...saved, passportExpiry: "", passportIssuingCountry: "" } : saved;
}

/** Whether a traveller has all that stands in a form. The airline may write it in capitals. */
export function hasEntries(traveller: SavedTraveller, entries: TravellerEntries): boolean {
  const stored = trimEntries(fillFormFromTraveller(traveller));
  return Object.entries(entries).every(
    ([name, text]) => stored[name as keyof TravellerEntries].toLowerCase() === text.toLowerCase(),
  );
}

export const isSamePerson = (one: TravellerEntries, other: TravellerEntries): boolean =>
  (["firstName", "lastName", "dateOfBirth"] as const).every(
    (name) => one[name].toLowerCase() === other[name].toLowerCase(),
  );

/** How long names can be in a booking. */
export const LONGEST_NAMES = { firstName: 25, lastName: 40 };

export type TravellerErrors = Partial<Record<keyof TravellerEntries, string | undefined>>;

/** What is wrong, by the name of the entry. Everything else is up to people. */
export function findTravellerErrors({
  title,
  firstName,
  lastName,
  dateOfBirth,
}: TravellerEntries): TravellerErrors {
  return {
    title: missing(title, "title"),
    firstName:
      missing(firstName, "first_name") ?? findForeignLetter(firstName) ?? tooLong("firstName", firstName),
    lastName:
      missing(lastName, "last_name") ??
      findForeignLetter(lastName) ??
      (lastName.trim().length < 2 ? translate("my_travellers_lastname_length_error") : undefined) ??
      tooLong("lastName", lastName),
    dateOfBirth: missing(dateOfBirth, "dob"),
  };
}

/** `field` is the last part of the message's key. */
const missing = (text: string, field: string) =>
  text.trim() ? undefined : translate(`my_travellers_error_message_${field}`);

function tooLong(name: keyof typeof LONGEST_NAMES, text: string): string | undefined {
  const length = LONGEST_NAMES[name];
  return text.trim().length > length ? translate("form_field_full", { length }) : undefined;
}

/** Says what is wrong with a name that has other letters than tickets do. */
const findForeignLetter = (name: string) =>
  /^[A-Za-z ]+$/.test(name) ? undefined : translate("my_travellers_form_format_error");
