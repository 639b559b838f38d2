import type { ApisMode } from "#/booking/config/passenger_page_config";
import { passportFieldList } from "#/booking/model/passport_fields";
import type { BookingFrequentFlyerInputType } from "#/booking/model/titles_and_programmes";
import texts from "#/booking/passengers/forms/passenger_form_built_in_texts";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import type { CalendarDay, DayRange } from "#/core/dates/calendar_days";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { missing, tooLong } from "#/travel/contacts/entry_rules";

addBuiltInTexts(texts);

/** The parts of a passenger that people see. Nothing else is checked. */
export interface ShownParts {
  readonly mode: ApisMode;
  /** Whether gender, nationality and travel document are shown, for adults the date of birth, too. */
  readonly documents: boolean;
  /** Whether the travel document is unfolded. */
  readonly travelDocument: boolean;
}

/** The errors of a passenger, by the name of the value. */
export type PassengerErrors = Partial<Record<keyof PassengerFormValues, string>>;

export function findPassengerErrors(
  passenger: PassengerFormValues,
  shown: ShownParts,
  expiryRange: DayRange,
): PassengerErrors {
  const isAdult = passenger.passengerType === "ADT";
  const isInfant = passenger.passengerType === "INF";
  return {
    ...(!isInfant && { title: missing(passenger.title), ...findCardErrors(passenger) }),
    firstName: findNameError(
      passenger.firstName,
      shown.mode === "mandatory" ? "first_name" : "first_and_middle_name",
    ),
    ...(shown.mode === "mandatory" && {
      middleName: passenger.middleName ? findNameError(passenger.middleName, "middle_name") : undefined,
    }),
    lastName: findNameError(passenger.lastName, "last_name", { minLength: 2, maxLength: 40 }),
    ...((shown.documents || !isAdult) && { dateOfBirth: missing(passenger.dateOfBirth) }),
    ...(shown.documents && {
      gender: missing(passenger.gender),
      nationality: missing(passenger.nationality),
      ...(shown.travelDocument && findTravelDocumentErrors(passenger, expiryRange)),
    }),
  };
}

export const isInOrder = (errors: PassengerErrors): boolean => !Object.values(errors).some(Boolean);

export const findTravelDocumentErrors = (
  passenger: PassengerFormValues,
  expiryRange: DayRange,
): PassengerErrors =>
  Object.fromEntries(
    passportFieldList.map(({ name, kind }) => [
      name,
      kind === "expiry" ? validatePassportExpiry(passenger[name], expiryRange) : missing(passenger[name]),
    ]),
  );

/**
 * Whether somebody who was entered for other flights is missing something for these: a passport that lasts until then, or what only travel
 * documents tell, where nobody can leave that out.
 */
export function lacksDetails(passenger: PassengerFormValues, mode: ApisMode, expiryRange: DayRange): boolean {
  if (!passenger.lastName) return true;
  if (mode === "hidden") return false;
  const { gender, dateOfBirth, nationality } = passenger;
  return (
    (mode === "mandatory" && !(gender && dateOfBirth && nationality)) || hasEnded(passenger, expiryRange)
  );
}

/** Whether there is a passport, but not one for these days. */
export const hasEnded = (passenger: PassengerFormValues, expiryRange: DayRange): boolean =>
  passportFieldList.some(
    ({ name, kind }) =>
      kind === "expiry" && passenger[name] && validatePassportExpiry(passenger[name], expiryRange),
  );

function validatePassportExpiry(day: CalendarDay | undefined, { from, to }: DayRange) {
  const message = (end: "min" | "max", date: string) =>
    translate(`booking_pax_info_form_invalid_${end}_passport_expiry_date`, { date: formatFieldDate(date) });
  if (!day) return missing(day);
  if (day < from) return message("min", from);
  return day > to ? message("max", to) : undefined;
}

export function findNameError(
  text = "",
  field: string,
  { minLength = 1, maxLength = 25 } = {},
): string | undefined {
  const name = text.trim();
  const label = `booking_pax_info_form_${field}`;
  if (!name) return missing(name);
  if (!/^[a-zA-Z ]+$/.test(name))
    return translate("booking_pax_info_form_non_alphabet_input", { field: translate(label) });
  if (name.length < minLength)
    return translate("booking_pax_info_short_name", {
      error: translate("pax_minimum_text_error_message", { field: translate(label), length: minLength }),
    });
  return tooLong(name, label, maxLength);
}

/** Finds what is wrong with a membership. It has a programme and a number, or neither. */
const findCardErrors = ({
  programme,
  frequentFlyerNumber: number = "",
}: PassengerFormValues): PassengerErrors => ({
  programme: number ? missing(programme) : undefined,
  frequentFlyerNumber: programme && (missing(number) ?? findNumberError(number, programme.inputType)),
});

const findNumberError = (number: string, type: BookingFrequentFlyerInputType | undefined) =>
  new RegExp(`^[${numberCharacters(type)}]+$`).test(number)
    ? undefined
    : translate("booking_pax_info_form_invalid_frequent_flyer_number");

/** The characters of a membership number, for a class of characters. */
export const numberCharacters = (type: BookingFrequentFlyerInputType | undefined): string =>
  ({ alphabet: "a-zA-Z", number: "0-9", alphanumeric: "a-zA-Z0-9" })[type ?? "alphanumeric"];

export const formatFieldDate = (date: string | undefined): string => formatParsedDateText(date, "dd/MM/yyyy");
