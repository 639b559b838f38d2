import { translate } from "#/toolkit/translations";
import { dialledNumber, type PhoneValues } from "./dialled_number";
import { missing, tooLong } from "./entry_rules";

const EMAIL =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/;

export const isValidEmail = (email: string | undefined): boolean => EMAIL.test(email ?? "");

/** The messages below fields where something is wrong. */
export type FieldErrors<Values> = Partial<Readonly<Record<keyof Values, string | undefined>>>;

export function findPhoneErrors(phone: PhoneValues): FieldErrors<PhoneValues> {
  const number = dialledNumber(phone);
  return {
    country: missing(phone.country),
    number:
      missing(number) ??
      tooLong(number, "booking_pax_info_form_phone_number", 15) ??
      // No country has the code that such a number begins with.
      (number.startsWith("+") ? translate("booking_pax_info_form_invalid") : undefined),
  };
}

export const findEmailError = (email: string): string | undefined =>
  missing(email) ??
  tooLong(email, "booking_pax_info_form_email", 90) ??
  (isValidEmail(email) ? undefined : translate("booking_pax_info_form_invalid"));

export const isInOrder = (errors: FieldErrors<object>): boolean => !Object.values(errors).some(Boolean);
