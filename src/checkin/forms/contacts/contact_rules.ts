import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import type { MemberProfile } from "#/member/session/member_profile";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { translate } from "#/toolkit/translations";
import { isValidEmail } from "#/travel/contacts/contact_errors";

/** What stands in the fields. */
export interface PassengerContactValues {
  readonly email: string;
  readonly phoneNumber: string;
  /** The dialling code: "44". */
  readonly countryPhoneExtension: string | undefined;
  /** The code of the airline whose frequent-flyer programme it is. */
  readonly companyCode: string;
  readonly frequentFlyerId: string;
}

const LONGEST_EMAIL = 90;

const isEmailInOrder = (email: string | undefined): boolean =>
  isValidEmail(email) && (email ?? "").length <= LONGEST_EMAIL;

/** Whether the airline can reach a traveller. */
export const hasCompleteContact = ({ contacts }: CheckInTraveler): boolean =>
  isEmailInOrder(contacts?.email) && Boolean(contacts?.phoneNumber);

/**
 * What the journey knows of a traveller. What is missing there comes from the member or saved traveller of the same name,
 * but never half of a phone number or of a membership.
 */
export function initialContactValues(
  { contacts, frequentFlyer }: CheckInTraveler,
  member: MemberProfile = {},
  traveller: Partial<SavedTraveller> = {},
): PassengerContactValues {
  const phones = [
    { number: contacts?.phoneNumber, code: contacts?.countryPhoneExtension },
    { number: member.cellPhoneNumber, code: member.cellPhoneIntCode },
  ];
  const cards = [
    { number: frequentFlyer?.frequentFlyerId, airline: frequentFlyer?.companyCode },
    { number: member.USER_ID, airline: member.PREF_AIR_FREQ_AIRLINE_1_1 },
    { number: traveller.frequentFlyerNumber, airline: traveller.frequentFlyerAirlineCode },
  ];
  const phone = phones.find(({ number }) => number) ?? phones.find(({ code }) => code);
  const card = cards.find(({ number }) => number);
  return {
    email: contacts?.email || member.perEmailAddress || "",
    phoneNumber: phone?.number ?? "",
    countryPhoneExtension: phone?.code ?? undefined,
    companyCode: card?.airline ?? "",
    frequentFlyerId: card?.number ?? "",
  };
}

/** Whether there is a field for the dialling code. A number that came without one may have it in itself. */
export const showsCountryCode = ({ contacts }: CheckInTraveler): boolean =>
  !contacts?.phoneNumber || Boolean(contacts.countryPhoneExtension);

/**
 * Whether a number does without a dialling code: it has one in itself. The airline's own may, too, also once people have corrected
 * its end.
 */
export function goesWithoutCode(number: string, { contacts }: CheckInTraveler): boolean {
  const known = contacts?.countryPhoneExtension ? "" : (contacts?.phoneNumber ?? "");
  const isCorrected = known.length > 10 && number.startsWith(known.slice(0, 3));
  return number === known || isCorrected || number.startsWith("+");
}

/**
 * Whether people have changed the contacts. Fields that were empty and still are haven't changed: nobody's contacts are emptied
 * by a new membership.
 */
export const haveContactsChanged = (
  { email, phoneNumber, countryPhoneExtension }: PassengerContactValues,
  { contacts }: CheckInTraveler,
): boolean =>
  email !== (contacts?.email ?? "") ||
  phoneNumber !== (contacts?.phoneNumber ?? "") ||
  (countryPhoneExtension ?? "") !== (contacts?.countryPhoneExtension ?? "");

/** Whether people have entered another membership. Half a one is none. */
export const hasFrequentFlyerChanged = (
  { companyCode, frequentFlyerId }: PassengerContactValues,
  { frequentFlyer }: CheckInTraveler,
): boolean =>
  Boolean(companyCode && frequentFlyerId) &&
  (companyCode !== frequentFlyer?.companyCode || frequentFlyerId !== frequentFlyer.frequentFlyerId);

export type PassengerContactErrors = Partial<
  Readonly<Record<keyof PassengerContactValues, string | undefined>>
>;

/** What people read below the fields of `traveller`. */
export function findPassengerContactErrors(
  { email, phoneNumber, countryPhoneExtension, companyCode, frequentFlyerId }: PassengerContactValues,
  traveller: CheckInTraveler,
): PassengerContactErrors {
  const tooLong = (text: string, max: number) =>
    text.length > max ? translate("check_in_pax_info_validation_input_length_max", { max }) : undefined;
  const isHalf = Boolean(companyCode) !== Boolean(frequentFlyerId);
  const half = isHalf ? translate("check_in_journey_contact_validation_field_required") : undefined;
  return {
    email:
      tooLong(email, LONGEST_EMAIL) ??
      (isValidEmail(email) ? undefined : translate("check_in_pax_selection_validation_email")),
    countryPhoneExtension:
      countryPhoneExtension || goesWithoutCode(phoneNumber, traveller)
        ? undefined
        : translate("form_field_empty"),
    phoneNumber: tooLong(phoneNumber, traveller.contacts?.countryPhoneExtension ? 15 : 18),
    companyCode: companyCode ? undefined : half,
    frequentFlyerId: frequentFlyerId ? undefined : half,
  };
}
