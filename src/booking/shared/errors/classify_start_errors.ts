import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import { mapLabelledBookingError } from "#/travel/failures/error_codes";

const onPage =
  (route: string, defaultDescription = "booking_no_retry_error_desc") =>
  (failure: unknown): BookingErrorInfo =>
    classifyBookingError(failure, route, {
      mapper: mapLabelledBookingError,
      defaultTitle: "booking_general_error_title",
      defaultDescription,
      networkDescription: "booking_retry_error_desc",
    });

// Words for failures that take the place of a whole page.
export const classifyBookingEntryError = onPage("/booking_dsp_entry");
export const classifyCalendarMatrixError = onPage(
  "/booking_calendar_matrix",
  "booking_calendar_matrix_failed",
);
