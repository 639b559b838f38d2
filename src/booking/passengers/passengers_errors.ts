import { handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { unansweredTexts } from "#/booking/shared/errors/unanswered";
import { translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import {
  type BookingErrorMapping,
  mapLabelledBookingError,
  readCorrelationId,
  readErrorCode,
} from "#/travel/failures/error_codes";

const route = "/booking_passengers_info";

/** Codes for a cart that can't be booked any more. */
const INVALIDATED = ["700315", "700316"];

function mapPassengersPageErrorLabel(failure: unknown): BookingErrorMapping | undefined {
  const errorCode = readErrorCode(failure);
  if (!errorCode || !INVALIDATED.includes(errorCode)) return mapLabelledBookingError(failure);
  const label = { titleKey: "booking_general_error_title", descKey: "booking_invalidated_cart_error_desc" };
  return { label, errorCode, correlationId: readCorrelationId(failure) };
}

const common = () => ({
  route,
  pageTitle: translate("booking_pax_info_title"),
  mapper: mapPassengersPageErrorLabel,
  defaultTitle: "booking_general_error_title",
});

/** Explains why a passenger, the contacts or the order couldn't be saved. Answers nothing when the booking has been left. */
export const handlePassengersSaveError = (failure: unknown): BookingErrorInfo | undefined =>
  handleBookingError(failure, {
    ...common(),
    endingCodes: INVALIDATED,
    defaultDescription: "error_try_again",
    ...unansweredTexts(failure),
  });

/** Explains why the page couldn't be loaded. People may try that again, whatever the cart is like. */
export const handlePassengersLoadError = (failure: unknown): BookingErrorInfo | undefined =>
  handleBookingError(failure, {
    ...common(),
    defaultDescription: "booking_no_retry_error_desc",
  });
