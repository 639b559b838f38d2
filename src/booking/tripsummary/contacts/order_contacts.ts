import { phoneText } from "#/booking/confirmation/rules/passenger_texts";
import type { OrderContacts } from "#/booking/model/contacts";
import { translate } from "#/toolkit/translations";

export interface ContactLines {
  readonly title: string;
  readonly name?: string | undefined;
  readonly phone: string;
  readonly emails?: readonly string[];
}

/**
 * The contacts of an order as people read them: whom the airline reaches, at all addresses that it has, and whom it calls when
 * something happens.
 */
export function describeOrderContacts({
  mainContact,
  alternateContact,
  emergencyContact,
}: Partial<OrderContacts> = {}): readonly ContactLines[] {
  const main = mainContact && {
    title: translate("booking_primary_contact_cart"),
    phone: phoneText(mainContact.phone),
    emails: [mainContact, alternateContact].flatMap((contact) => contact?.email?.address || []),
  };
  const emergency = emergencyContact && {
    title: translate("booking_emergency_contact_cart"),
    name: emergencyContact.addresseeName,
    phone: phoneText(emergencyContact),
  };
  return [main ?? [], emergency ?? []].flat();
}
