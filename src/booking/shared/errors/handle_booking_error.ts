import { currentBookingState } from "#/booking/engine/current_booking";
import { UnsurePayment } from "#/booking/engine/payment_guards";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import {
  type BookingErrorInfo,
  type ClassificationOptions,
  classifyBookingError,
} from "#/travel/failures/classify_error";
import { isNoRetryBookingError, mapLabelledBookingError } from "#/travel/failures/error_codes";
import { withOutcome } from "./after_removal";
import { openExitBookingErrorPage } from "./exit_booking";
import { pointToDoubt } from "./payment_doubt";
import { showOrderGoneDialog, showSessionExpiredDialog } from "./start_again_dialogs";

/** The `endingCodes` of whatever changes an order: extras, seats, cart and trip summary. */
export const EXIT_CODES: readonly string[] = [
  "700172",
  "700157",
  "700181",
  "700043",
  "700029",
  "700272",
  "700041",
  "700097",
];

/** How the engine says that it holds no such order. It drops each that isn't paid in time, and another try can't help. */
const ORDER_GONE = "700120";

interface Options extends ClassificationOptions {
  /** The route of the page that has failed. */
  readonly route: string;
  readonly pageTitle: string;
  /** Codes after which nobody can book these flights, in the web neither. */
  readonly endingCodes?: readonly string[];
}

/**
 * Does what a failure of the booking engine asks for, and answers what the page has to show: nothing, when people have left it.
 * Call this once for each failure. While another page is in front, it leads nowhere.
 */
export function handleBookingError(
  failure: unknown,
  { route, pageTitle, endingCodes = [], ...texts }: Options,
): BookingErrorInfo | undefined {
  const info = classifyBookingError(failure, route, {
    mapper: mapLabelledBookingError,
    // This text says what to do, which "No internet" doesn't.
    networkDescription: "booking_retry_error_desc",
    ...texts,
  });
  if (failure instanceof UnsurePayment && pointToDoubt(route)) return undefined;
  const { code = "" } = info;
  const page = appNavigator.stack.pages.findLast(({ name }) => name === route);
  if (!page?.isInFront) return withOutcome(failure, info);
  const goesOnInWeb = isNoRetryBookingError(code);
  if (goesOnInWeb || endingCodes.includes(code)) {
    openExitBookingErrorPage(info, { pageTitle, offersWeb: goesOnInWeb });
    return undefined;
  }
  if (code.includes("700230")) void showSessionExpiredDialog();
  if (code === ORDER_GONE && currentBookingState().unpaidOrder) {
    void showOrderGoneDialog();
    // A page that couldn't load has nothing else to show to those who stay.
    return { title: translate("booking_order_gone"), description: translate("booking_order_gone_desc") };
  }
  return withOutcome(failure, info);
}
