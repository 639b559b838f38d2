import type { BookingCart } from "#/booking/model/cart";
import type { CartContacts, ContactPhone } from "#/booking/model/contacts";
import { sortTravellersByPaxType } from "#/booking/passengers/forms/records/known_passengers";
import { isInOrder } from "#/travel/contacts/contact_errors";
import { dialledNumber, type PhoneValues } from "#/travel/contacts/dialled_number";
import type { ContactFormData } from "./contact_form_data";
import { findEmergencyErrors } from "./emergency_errors";

/** The changes to ask the airline for, so that the cart holds what people have entered. */
export interface ContactChanges {
  readonly removedIds: readonly string[];
  /** Contacts that the cart doesn't have yet. */
  readonly created: CartContacts | undefined;
  readonly updated: CartContacts | undefined;
}

/**
 * Plans the changes of a cart's contacts. What isn't named stays there: an alternate address, which no field shows, and an
 * emergency contact that isn't in order here. One is removed only when people have emptied it. All belong to the first adult.
 */
export function planContactChanges(
  values: ContactFormData,
  { contacts: known, travelers = [] }: Pick<BookingCart, "contacts" | "travelers">,
  isEmergencyEmptied: boolean,
): ContactChanges {
  const { phone, email, emergency } = values;
  const emergencyId = known?.emergencyContact?.contactId;
  const adult = sortTravellersByPaxType(travelers).find((one) => one.passengerTypeCode === "ADT");
  const contacts: CartContacts = {
    travelerId: adult?.id,
    mainContact: {
      phone: phone.country && phone.number ? toPhone(phone, known?.mainContact?.phone?.contactId) : undefined,
      email: email ? { contactId: known?.mainContact?.email?.contactId, address: email } : undefined,
    },
    emergencyContact: isInOrder(findEmergencyErrors(values))
      ? { ...toPhone(emergency, emergencyId), addresseeName: emergency.name.trim() }
      : undefined,
  };
  return {
    removedIds: isEmergencyEmptied && emergencyId ? [emergencyId] : [],
    created: only(contacts, (id) => !id),
    updated: only(contacts, Boolean),
  };
}

const toPhone = (phone: PhoneValues, contactId: string | undefined): ContactPhone => ({
  contactId,
  countryPhoneExtension: phone.country?.dialingCode,
  number: dialledNumber(phone),
});

/** The contacts whose ids pass; nothing when none does. */
function only(
  { travelerId, mainContact, emergencyContact }: CartContacts,
  passes: (id: string | undefined) => boolean,
): CartContacts | undefined {
  const pick = <Contact extends { contactId?: string | undefined }>(contact: Contact | undefined) =>
    contact && passes(contact.contactId) ? contact : undefined;
  const [phone, email] = [pick(mainContact?.phone), pick(mainContact?.email)];
  const emergency = pick(emergencyContact);
  if (!phone && !email && !emergency) return undefined;
  return {
    travelerId,
    mainContact: phone || email ? { phone, email } : undefined,
    emergencyContact: emergency,
  };
}
