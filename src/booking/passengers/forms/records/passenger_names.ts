import type { PassengerTitle } from "#/booking/model/titles_and_programmes";
import { fullNameOf } from "#/core/people_names";
import type { BookingPaxGender, PassengerFormValues } from "./passenger_form_values";

/** The gender that a title implies. Most do. */
export function genderFromTitle({ gender }: PassengerTitle): BookingPaxGender | undefined {
  if (gender === "M") return "male";
  return gender === "F" ? "female" : undefined;
}

/** A passenger's name with the title, as in "Ms Ada Jane Marsh". */
export const formatPassengerLabel = (passenger: PassengerFormValues): string =>
  fullNameOf({ ...passenger, title: passenger.title?.code });
