import {
  type BookingErrorMapping,
  mapLabelledBookingError,
  readCorrelationId,
  readErrorCode,
} from "#/booking/shared/errors/booking_error_codes";
import type { BookingErrorInfo } from "#/booking/shared/errors/classify_booking_error";
import { handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { translate } from "#/toolkit/translations";
import { PASSENGER_STEP } from "./passenger_step_tracking";

/** The cart can't be booked any more. */
const INVALIDATED_CART = ["700315", "700316"];

function mapPassengersPageErrorLabel(failure: unknown): BookingErrorMapping | undefined {
  const errorCode = readErrorCode(failure);
  if (!errorCode || !INVALIDATED_CART.includes(errorCode)) return mapLabelledBookingError(failure);
  const label = {
    titleKey: "booking_general_error_title",
    descKey: "booking_invalidated_cart_error_desc",
  };
  return { label, errorCode, correlationId: readCorrelationId(failure) };
}

const about = () => ({
  route: PASSENGER_STEP,
  pageTitle: translate("booking_pax_info_title"),
  mapper: mapPassengersPageErrorLabel,
});

/** Instead of the page, people read why it can't be shown, and may try again. */
export const handleLoadError = (failure: unknown): BookingErrorInfo | undefined =>
  handleBookingError(failure, {
    ...about(),
    defaultTitle: "booking_general_error_title",
    defaultDescription: "booking_no_retry_error_desc",
    networkDescription: "booking_retry_error_desc",
  });

/** A passenger, the contacts or the order couldn't be saved. Nothing, when people have been led out of the booking. */
export const handleSaveError = (failure: unknown): BookingErrorInfo | undefined =>
  handleBookingError(failure, { ...about(), endingCodes: INVALIDATED_CART });
