import { translate } from "#/toolkit/translations";

/** The name of the cabin that a booking class belongs to. */
export function cabinLabelForBookingClass(bookingClass: string): string {
  const letter = bookingClass.trim().toUpperCase();
  if (["J", "C", "D", "Z"].includes(letter)) return translate("seat_business");
  if (["F", "A", "P"].includes(letter)) return translate("seat_business_suite");
  return translate("seat_economy");
}
