import { addBuiltInTexts } from "#/toolkit/translations";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import texts from "./confirmation_built_in_texts";

addBuiltInTexts(texts);

/** Whatever the engine says: people have paid, and shall neither pay again nor look for another way to book. */
export const classifyConfirmationError = (failure: unknown): BookingErrorInfo =>
  classifyBookingError(failure, "/booking_confirmation_page", {
    defaultDescription: "booking_not_confirmed_paid_desc",
    networkDescription: "booking_not_confirmed_connection_desc",
  });
