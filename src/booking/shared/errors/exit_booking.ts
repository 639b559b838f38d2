import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { currentBookingState } from "#/booking/engine/current_booking";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import {
  type BookingAnalyticsContext,
  buildBookingAnalyticsContext,
} from "#/booking/shared/tracking/booking_analytics_context";
import { buildEntryAnalyticsFlightInfo } from "#/booking/shared/tracking/searched_flight_info";
import {
  type BookingRedirectorRequest,
  buildRedirectorRequestFromEntry,
} from "#/booking/web_booking/redirector_request";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/exit_booking_error_page": BookingAnalyticsContext & {
      errorDesc: string;
      errorTitle?: string | undefined;
      correlationId?: string | undefined;
      pageTitle?: string | undefined;
      /** The request with which the booking can go on in the web. Without it, it can't. */
      bookingRefxRedirectorReq?: BookingRedirectorRequest | undefined;
      ssoToken?: string | undefined;
      isInitialisationIncomplete?: boolean | undefined;
      isFromFareSelection?: boolean | undefined;
      entryPage?: string | undefined;
    };
  }
}

interface ExitOptions {
  /** The title of the page which people leave. */
  readonly pageTitle: string;
  /** Whether the fares themselves have failed, so that people aren't sent back to them. */
  readonly isFromFareSelection?: boolean;
  /** Whether people may go on in the web. After a payment they may not: nobody is to book the same trip again there. */
  readonly offersWeb?: boolean;
  /** The facts of a booking that is just beginning, as long as it has no state. */
  readonly beginning?: {
    readonly entryPage: string;
    readonly entryRequest: BookingEntryRequest;
    readonly ssoToken: string | undefined;
  };
}

/** The booking that people are just leaving. */
let left: object | undefined;

/**
 * Opens the way out of a booking that can't go on. Everything above the page on which it began closes, once, even when several
 * calls fail together.
 */
export function openExitBookingErrorPage(
  { title, description, correlationId }: BookingErrorInfo,
  { pageTitle, isFromFareSelection, offersWeb = true, beginning }: ExitOptions,
): void {
  const booking = beginning ?? currentBookingState();
  if (left === booking) return;
  left = booking;
  const { entryPage, entryRequest } = booking;
  const webRequest = beginning
    ? entryRequest
    : { ...entryRequest, lightLogin: undefined, flowInfo: { flowCode: "app" } };
  const page = appNavigator.openAbove(entryPage as RouteName, "/exit_booking_error_page", {
    errorTitle: title,
    errorDesc: description,
    correlationId,
    pageTitle,
    isFromFareSelection,
    isInitialisationIncomplete: beginning && true,
    entryPage,
    bookingRefxRedirectorReq: offersWeb ? buildRedirectorRequestFromEntry(webRequest) : undefined,
    ssoToken: beginning ? beginning.ssoToken : entryRequest.ssoToken,
    ...(beginning
      ? { siteSection: BOOKING_SITE_SECTION, flightInfo: buildEntryAnalyticsFlightInfo(entryRequest) }
      : buildBookingAnalyticsContext(currentBookingState())),
  });
  void page.finally(() => {
    if (left === booking) left = undefined;
  });
}

/** Chooses the flights anew, with the same search. After a session has ended, the fares have to open another. */
export function restartBookingAtFareSelection({ inNewSession = false } = {}): void {
  const state = currentBookingState();
  state.reset();
  if (inNewSession) state.sessionNeedsInit = true;
  void appNavigator.openAbove(state.entryPage as RouteName, "/booking_flight_fare_selection", {
    itineraryIndex: 0,
  });
}
