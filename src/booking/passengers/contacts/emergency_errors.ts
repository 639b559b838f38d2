import { findNameError } from "#/booking/passengers/forms/rules/passenger_errors";
import { translate } from "#/toolkit/translations";
import { type FieldErrors, findPhoneErrors } from "#/travel/contacts/contact_errors";
import { dialledNumber, type PhoneValues } from "#/travel/contacts/dialled_number";
import type { ContactFormData, EmergencyContactFormData } from "./contact_form_data";

/** Finds what is wrong with an emergency contact. The airline needs another number than that of the travellers. */
export function findEmergencyErrors({
  phone,
  emergency,
}: Pick<ContactFormData, "phone" | "emergency">): FieldErrors<EmergencyContactFormData> {
  const errors = findPhoneErrors(emergency);
  const isSame = wholeNumber(phone) !== "" && wholeNumber(phone) === wholeNumber(emergency);
  return {
    ...errors,
    name: findNameError(emergency.name, "emergency_contact_name"),
    number: errors.number ?? (isSame ? translate("booking_pax_info_form_duplicate") : undefined),
  };
}

const wholeNumber = (phone: PhoneValues) => `${phone.country?.dialingCode ?? ""}${dialledNumber(phone)}`;
