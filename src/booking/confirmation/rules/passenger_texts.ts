import type { ContactPhone } from "#/booking/model/contacts";
import {
  isIssuedTicket,
  type ShownOrder,
  type ShownTraveler,
} from "#/booking/payment/open_orders/shown_order";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { fullNameOf, initialsOf, namesOf } from "#/core/people_names";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import type { TravellerDetail } from "#/travel/travellers/traveller_row";

export interface PassengerTexts {
  readonly id: string;
  readonly name: string;
  readonly initials: string;
  readonly companion: string | undefined;
  readonly type: string;
  /** The number of the e-ticket, once there is one. */
  readonly ticket: string | undefined;
  readonly frequentFlyerCard: string;
  readonly details: readonly TravellerDetail[];
}

/** Everybody who flies, adults first. */
export function describePassengers(
  { data }: ShownOrder,
  countries: readonly BookingCountry[],
): readonly PassengerTexts[] {
  const { travelers = [], travelDocuments = [] } = data ?? {};
  const namesakes = numbersOfNamesakes(travelers);
  const tickets = travelDocuments.filter(isIssuedTicket);
  const typeOf = ({ passengerTypeCode = "" }: ShownTraveler) => passengerTypeCode;
  return [...travelers]
    .sort((one, other) => (typeOf(one) < typeOf(other) ? -1 : Number(typeOf(one) > typeOf(other))))
    .map((traveler, place) => {
      const { id = `${place}`, frequentFlyerCard: card } = traveler;
      const adult = travelers.find((other) => other.id && other.id === traveler.accompanyingTravelerId);
      return {
        id,
        name: numbered(fullNameOf(traveler.name), namesakes.get(traveler.id)),
        initials: initialsOf(traveler.name),
        companion: companionText(adult ? numbered(namesOf(adult.name), namesakes.get(adult.id)) : ""),
        type: typeText(typeOf(traveler)),
        ticket: tickets.find(({ travelerIds }) => travelerIds.includes(id))?.id,
        // Infants collect no points, whatever the airline knows of them.
        frequentFlyerCard:
          card?.cardNumber && typeOf(traveler) !== "INF" ? `${card.companyCode ?? ""}${card.cardNumber}` : "",
        details: detailsOf(traveler, countries),
      };
    });
}

/** Says with whom an infant travels, such as "travelling with Ada Marsh". */
export const companionText = (parent: string): string | undefined =>
  parent ? translate("booking_accompanying_traveller_name", { parent }).trim() : undefined;

const typeKeys: Readonly<Record<string, string>> = {
  ADT: "booking_adult",
  CHD: "booking_child",
  C15: "booking_pax_info_pax_type_C15",
  INF: "booking_pax_info_pax_type_INF",
};

/** The type of a passenger as people read it, such as "Adult". */
export const typeText = (type: string): string => {
  const key = typeKeys[type];
  return key ? translate(key) : "";
};

function detailsOf(
  { gender = "", dateOfBirth, passport = {} }: ShownTraveler,
  countries: readonly BookingCountry[],
): TravellerDetail[] {
  const { documentNumber, expiry, expiryDate, nationalityCode, issuanceCountryCode } = passport;
  const countryOf = (code: string | undefined) =>
    countries.find(({ alpha2Code, alpha3Code }) => code && [alpha2Code, alpha3Code].includes(code))?.name ??
    code;
  const details = {
    gender: gender && genderText(gender),
    date_of_birth: dayText(dateOfBirth),
    nationality: countryOf(nationalityCode),
    passport_number: documentNumber,
    passport_expiry: dayText(expiry ?? expiryDate),
    issuing_country: countryOf(issuanceCountryCode),
  };
  return Object.entries(details).flatMap(([name, value]) =>
    value ? [{ label: translate(`booking_confirmation_${name}`), value }] : [],
  );
}

/** "FEMALE" as the passenger's form names it. */
const genderText = (gender: string): string =>
  translateOrFallback(
    `booking_pax_info_form_gender_${gender.toLowerCase()}`,
    `${gender.slice(0, 1).toUpperCase()}${gender.slice(1).toLowerCase()}`,
  );

const dayText = (text: string | undefined): string =>
  formatDateWithPattern(parseApiDateTime(text, { stripZone: true }), "dd/MM/yyyy");

/** The contacts of an order: whom the airline reaches, and whom it calls when something happens. */
export function describeContacts({ data }: ShownOrder) {
  const { mainContact, emergencyContact } = data?.contacts ?? {};
  const email = mainContact?.email?.address?.toLowerCase();
  const phone = phoneText(mainContact?.phone);
  return [
    ...(phone || email
      ? [{ title: translate("booking_primary_contact_cart"), phone, emails: email ? [email] : [] }]
      : []),
    ...(emergencyContact?.number
      ? [
          {
            title: translate("booking_emergency_contact_cart"),
            name: emergencyContact.addresseeName,
            phone: phoneText(emergencyContact),
          },
        ]
      : []),
  ];
}

/** A phone number as people read it, such as "+447700900123". Without its code, it has no plus. */
export function phoneText({ countryPhoneExtension: code = "", number = "" }: ContactPhone = {}): string {
  if (!number) return "";
  return code ? `+${code.replace(/^\+/, "")}${number}` : number;
}
