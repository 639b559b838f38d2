import { type TextParameters, translate } from "#/toolkit/translations";
import type alerts from "#standin/texts/alerts.en_GB.json";
import type bookingBaggage from "#standin/texts/booking_baggage.en_GB.json";
import type bookingBundles from "#standin/texts/booking_bundles.en_GB.json";
import type bookingCart from "#standin/texts/booking_cart.en_GB.json";
import type bookingConfirmation from "#standin/texts/booking_confirmation.en_GB.json";
import type bookingGeneral from "#standin/texts/booking_general.en_GB.json";
import type bookingInsurance from "#standin/texts/booking_insurance.en_GB.json";
import type bookingMeals from "#standin/texts/booking_meals.en_GB.json";
import type bookingPassengers from "#standin/texts/booking_passengers.en_GB.json";
import type bookingPayment from "#standin/texts/booking_payment.en_GB.json";
import type bookingSeats from "#standin/texts/booking_seats.en_GB.json";
import type bookingServices from "#standin/texts/booking_services.en_GB.json";
import type bookingSession from "#standin/texts/booking_session.en_GB.json";
import type cabins from "#standin/texts/cabins.en_GB.json";
import type checkInCancel from "#standin/texts/check_in_cancel.en_GB.json";
import type checkInConfirmation from "#standin/texts/check_in_confirmation.en_GB.json";
import type checkInContacts from "#standin/texts/check_in_contacts.en_GB.json";
import type checkInJourney from "#standin/texts/check_in_journey.en_GB.json";
import type checkInLounge from "#standin/texts/check_in_lounge.en_GB.json";
import type checkInPayment from "#standin/texts/check_in_payment.en_GB.json";
import type checkInSeats from "#standin/texts/check_in_seats.en_GB.json";

/** The texts of the booking and check-in pages. The English ones of the stand-in airline are their list. */
export type AppTextKey = keyof (typeof alerts &
  typeof bookingBaggage &
  typeof bookingBundles &
  typeof bookingCart &
  typeof bookingConfirmation &
  typeof bookingGeneral &
  typeof bookingInsurance &
  typeof bookingMeals &
  typeof bookingPassengers &
  typeof bookingPayment &
  typeof bookingSeats &
  typeof bookingServices &
  typeof bookingSession &
  typeof cabins &
  typeof checkInCancel &
  typeof checkInConfirmation &
  typeof checkInContacts &
  typeof checkInJourney &
  typeof checkInLounge &
  typeof checkInPayment &
  typeof checkInSeats);

/**
 * `translate` for the booking and check-in pages: a key that has no text doesn't compile. Texts are looked up
 * each time, so open pages follow a change of language.
 */
export function AppTexts(key: AppTextKey, params?: TextParameters): string {
  const text = translate(key, params);
  // This one text comes with its line breaks written out.
  return key === "no_information_error_page" ? text.replaceAll("\\n", "\n") : text;
}
