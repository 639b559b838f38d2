import { observableRef } from "mobx";
import { currentBookingState, hasBooking } from "#/booking/engine/current_booking";
import { openPortalWebView } from "#/booking/web_booking/portal_page";
import { requestRedirectorForRequest } from "#/booking/web_booking/redirector_call";
import type { BookingRedirectorRequest } from "#/booking/web_booking/redirector_request";
import { isAborted } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf } from "#/toolkit/routes";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import { mapLabelledBookingError } from "#/travel/failures/error_codes";

export class ExitBookingErrorCtrl extends BaseCtrl {
  /** Why the booking couldn't go on in the web. */
  @observableRef accessor error: BookingErrorInfo | undefined;
  readonly #page: ArgumentsOf<"/exit_booking_error_page">;

  constructor(page: ArgumentsOf<"/exit_booking_error_page">) {
    super();
    this.#page = page;
  }

  /** Puts the order aside: whoever leaves from this page doesn't want it any more. */
  override onStart(): void {
    const hasBegun = !this.#page.isInitialisationIncomplete && hasBooking();
    if (hasBegun && currentBookingState().unpaidOrder) currentBookingState().putOrderAside();
  }

  async continueInWeb(request: BookingRedirectorRequest): Promise<void> {
    const { ssoToken, entryPage = "/home", siteSection, flightInfo, sessionID } = this.#page;
    // A second failure is to be noticed, too.
    this.error = undefined;
    try {
      const page = await requestRedirectorForRequest(request, ssoToken, this.signal);
      const tracking = { siteSection, flightInfo, sessionID };
      this.leadOn(() => {
        if (page) openPortalWebView(page, { keepRoute: entryPage, skipFirstHistory: true, tracking });
        else void appNavigator.replaceAll("/home");
      });
    } catch (error) {
      if (isAborted(error)) return;
      logDebug("Error occurred: ", error);
      this.error = classifyContinueError(error);
    }
  }

  leave(): void {
    this.closePage();
  }
}

/** The error for a booking that couldn't go on. The reports know these failures under the page of the extras. */
const classifyContinueError = (error: unknown): BookingErrorInfo =>
  classifyBookingError(error, "/booking_extra_services_landing_page", { mapper: mapLabelledBookingError });
