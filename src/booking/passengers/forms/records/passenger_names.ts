import type { PassengerTitle } from "#/booking/model/titles_and_programmes";
import { translate } from "#/toolkit/translations";
import type { BookingPaxGender, PassengerFormValues } from "./passenger_form_values";

export const titleText = ({ code }: PassengerTitle): string =>
  code ? translate(`title_${code.toLowerCase()}`) : "";

/** Of most titles. */
export function genderFromTitle({ gender }: PassengerTitle): BookingPaxGender | undefined {
  if (gender === "M") return "male";
  return gender === "F" ? "female" : undefined;
}

export const formatPassengerFullName = ({ firstName, middleName, lastName }: PassengerFormValues): string =>
  [firstName, middleName, lastName].filter(Boolean).join(" ");

/** "Ms Ada Marsh" */
export const formatPassengerLabel = (passenger: PassengerFormValues): string =>
  [passenger.title && titleText(passenger.title), formatPassengerFullName(passenger)]
    .filter(Boolean)
    .join(" ");

/** "AM" */
export const passengerInitials = ({ firstName = "", lastName = "" }: PassengerFormValues): string =>
  firstName.slice(0, 1) + lastName.slice(0, 1);
