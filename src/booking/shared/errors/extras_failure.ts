import { addBuiltInTexts } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { EXIT_CODES, handleBookingError } from "./handle_booking_error";
import texts from "./removal_built_in_texts";

/**
 * Does what `handleBookingError` does for extras that couldn't be added or removed: people read what has become of them, and
 * what to do.
 */
export function handleExtrasFailure(
  failure: unknown,
  page: { readonly route: string; readonly pageTitle: string; readonly defaultTitle?: string },
): BookingErrorInfo | undefined {
  addBuiltInTexts(texts);
  return handleBookingError(failure, {
    defaultTitle: "booking_extras_failed",
    ...page,
    endingCodes: EXIT_CODES,
    defaultDescription: "booking_extras_failed_desc",
  });
}
