import type { CartContacts, ContactPhone } from "#/booking/model/contacts";
import type { LightLoginTraveler } from "#/booking/model/light_login";
import type { PhoneValues } from "#/travel/contacts/dialled_number";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";

/** The contacts that people have entered, as they stand in the fields. */
export interface ContactFormData {
  readonly phone: PhoneValues;
  readonly email: string;
  readonly emergency: EmergencyContactFormData;
}

export interface EmergencyContactFormData extends PhoneValues {
  readonly name: string;
}

export const NO_EMERGENCY_CONTACT: EmergencyContactFormData = { name: "", country: undefined, number: "" };

export const isBlank = ({ name, country, number }: EmergencyContactFormData): boolean =>
  !name && !country && !number;

export const isEmergencyContactComplete = ({ name, country, number }: EmergencyContactFormData): boolean =>
  Boolean(name && country && number);

/** The contacts that the cart knows; what is missing there comes from the member. A number never gets the code of another. */
export function knownContacts(
  cart: CartContacts | undefined,
  member: LightLoginTraveler["contacts"],
  countryOf: (diallingCode: string | undefined) => BookingCountry | undefined,
): ContactFormData {
  const phoneOf = (phone: ContactPhone | undefined): PhoneValues => ({
    country: countryOf(phone?.countryPhoneExtension),
    number: phone?.number ?? "",
  });
  const phone = cart?.mainContact?.phone;
  const emergency = [cart?.emergencyContact, member?.emergencyContact].find(
    (contact) => contact?.number || contact?.addresseeName || contact?.countryPhoneExtension,
  );
  return {
    phone: phoneOf(phone?.number ? phone : member?.mainContact?.phone),
    email: cart?.mainContact?.email?.address || member?.mainContact?.email?.address || "",
    emergency: { ...phoneOf(emergency), name: emergency?.addresseeName ?? "" },
  };
}
