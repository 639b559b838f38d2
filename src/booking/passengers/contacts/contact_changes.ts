import type { CartContacts, ContactPhone } from "#/booking/model/contacts";
import { findEmergencyErrors, isInOrder } from "./contact_errors";
import type { ContactFormData, PhoneValues } from "./contact_form_data";

/** What to ask the airline for, so that the cart holds what people have entered. */
export interface ContactChanges {
  readonly removedIds: readonly string[];
  /** Contacts that the cart doesn't have yet. */
  readonly created: CartContacts | undefined;
  readonly updated: CartContacts | undefined;
}

/**
 * What isn't named stays in the cart: an alternate address, which no field shows, and an emergency contact that isn't in
 * order here. One is removed only when people have emptied it.
 */
export function planContactChanges(
  values: ContactFormData,
  cart: CartContacts | undefined,
  isEmergencyEmptied: boolean,
): ContactChanges {
  const { phone, email, emergency } = values;
  const emergencyId = cart?.emergencyContact?.contactId;
  const contacts: CartContacts = {
    mainContact: {
      phone: phone.country && phone.number ? toPhone(phone, cart?.mainContact?.phone?.contactId) : undefined,
      email: email ? { contactId: cart?.mainContact?.email?.contactId, address: email } : undefined,
    },
    emergencyContact: isInOrder(findEmergencyErrors(values))
      ? { ...toPhone(emergency, emergencyId), addresseeName: emergency.name }
      : undefined,
  };
  return {
    removedIds: isEmergencyEmptied && emergencyId ? [emergencyId] : [],
    created: only(contacts, (id) => !id),
    updated: only(contacts, Boolean),
  };
}

const toPhone = ({ country, number }: PhoneValues, contactId: string | undefined): ContactPhone => ({
  contactId,
  countryPhoneExtension: country?.dialingCode,
  number,
});

/** The contacts whose ids pass; nothing when none does. */
function only(
  { mainContact, emergencyContact }: CartContacts,
  passes: (id: string | undefined) => boolean,
): CartContacts | undefined {
  const pick = <Contact extends { contactId?: string | undefined }>(contact: Contact | undefined) =>
    contact && passes(contact.contactId) ? contact : undefined;
  const [phone, email] = [pick(mainContact?.phone), pick(mainContact?.email)];
  const emergency = pick(emergencyContact);
  if (!phone && !email && !emergency) return undefined;
  return { mainContact: phone || email ? { phone, email } : undefined, emergencyContact: emergency };
}
