import { unansweredTexts } from "#/booking/shared/errors/unanswered";
import type { ErrorDetails } from "#/core/report/error_report";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import { mapLabelledBookingError } from "#/travel/failures/error_codes";
import { FARE_SELECTION } from "./fare_tracking";

/** A failure as people read it, with its details for those who may see them. */
export interface FareSelectionError extends BookingErrorInfo {
  readonly details?: ErrorDetails | undefined;
}

interface Options {
  /** Whether the error takes the place of the page and comes with a way to try again. */
  readonly replacesPage?: boolean;
  readonly showsDetails?: boolean;
}

/** Finds the words for a failure, and reports it. Call this once for each, like `classifyBookingError`. */
export function classifyFareSelectionError(
  failure: unknown,
  { replacesPage, showsDetails }: Options = {},
): FareSelectionError {
  const info = classifyBookingError(failure, FARE_SELECTION, {
    mapper: mapLabelledBookingError,
    prefersTextsOfCode: true,
    // This text says what to do, which "No internet" doesn't.
    networkDescription: "booking_retry_error_desc",
    ...unansweredTexts(failure),
    ...(replacesPage && {
      defaultTitle: "booking_general_error_title",
      defaultDescription: "booking_no_retry_error_desc",
    }),
  });
  return showsDetails ? { ...info, details: { time: new Date(), error: failure } } : info;
}
