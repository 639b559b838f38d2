import { observableRef } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { bookingEntryPage } from "#/booking/engine/booking_pages";
import { currentBookingState, hasBooking } from "#/booking/engine/current_booking";
import { orderPayments } from "#/booking/engine/order_payments";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { classifyBookingEntryError } from "#/booking/shared/errors/classify_start_errors";
import { openExitBookingErrorPage } from "#/booking/shared/errors/exit_booking";
import { buildEntryAnalyticsFlightInfo } from "#/booking/shared/tracking/searched_flight_info";
import { portalBookingOfEntry } from "#/booking/web_booking/portal_bookings";
import { openPortalWebView, type PortalPage } from "#/booking/web_booking/portal_page";
import { requestPortalRedirect } from "#/booking/web_booking/portal_redirect";
import { requestBookingRedirector } from "#/booking/web_booking/redirector_call";
import { refreshMemberTokenIfExpiring } from "#/core/config/token_expiry";
import { isApiErrorMap } from "#/core/http/api_error";
import { memberTokens } from "#/core/http/member_tokens";
import { isAborted } from "#/core/report/app_errors";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { isNoRetryBookingError } from "#/travel/failures/error_codes";
import { type EntrySource, prepareEntryRequest } from "./prepare_entry_request";
import { startBooking } from "./start_booking";

/** Brings a search to the flights, or to wherever else it can be booked. Each step is taken until it has succeeded. */
export class BookingDspEntryCtrl extends BaseCtrl {
  /** Why the way has ended. Nothing while it goes on. */
  @observableRef accessor error: BookingErrorInfo | undefined;

  readonly #source: EntrySource;
  readonly #entryPage: string;
  #request: BookingEntryRequest | undefined;
  #belongsHere = false;

  constructor(source: EntrySource) {
    super();
    this.#source = source;
    this.#entryPage = bookingEntryPage(source.entryPage);
  }

  override onStart(): void {
    void this.runEntry();
  }

  async retry(): Promise<void> {
    this.error = undefined;
    await this.runEntry();
  }

  async runEntry(): Promise<void> {
    try {
      this.#request ??= await prepareEntryRequest(this.#source, this.signal);
      if (!this.#belongsHere) {
        const page = await this.#checkWebRedirect(this.#request);
        if (page) return this.#openWebBooking(page, this.#request);
        this.#belongsHere = true;
      }
      const state = await startBooking(this.#entryPage, this.#request, this.signal);
      this.#leave(() => {
        void appNavigator.openAbove(this.#entryPage as RouteName, "/booking_flight_fare_selection", {
          bookingStateDataProvider: state,
          itineraryIndex: 0,
        });
      });
    } catch (error) {
      if (!isAborted(error)) this.#handleEntryError(error);
    }
  }

  #openWebBooking(page: PortalPage, request: BookingEntryRequest): void {
    const tracking = {
      siteSection: BOOKING_SITE_SECTION,
      flightInfo: buildEntryAnalyticsFlightInfo(request),
    };
    this.#leave(() => openPortalWebView(page, { keepRoute: this.#entryPage, tracking }));
  }

  /** The page of the web booking, if this booking belongs there. When nobody can say, the portal takes any search. */
  async #checkWebRedirect(request: BookingEntryRequest): Promise<PortalPage | undefined> {
    // The call to the redirector takes the token as it is, and nobody renews it on the way.
    await refreshMemberTokenIfExpiring();
    const token = this.#resolveRedirectorToken();
    try {
      return await requestBookingRedirector(request, token, this.signal);
    } catch (error) {
      if (isAborted(error) || !isNoRetryBookingError(isApiErrorMap(error) ? error.code : undefined))
        throw error;
      classifyBookingEntryError(error);
      return requestPortalRedirect(portalBookingOfEntry(request, token), this.signal);
    }
  }

  /** The member's token for the redirector. A prepared search that stands for somebody else never gets it. */
  #resolveRedirectorToken(): string | undefined {
    const { ssoToken, cacheKey } = this.#request ?? {};
    return ssoToken ?? (cacheKey ? undefined : (memberTokens.auth?.access_token ?? undefined));
  }

  #handleEntryError(error: unknown): void {
    const info = classifyBookingEntryError(error);
    const request = this.#request;
    if (!request || !isNoRetryBookingError(info.code)) {
      this.error = info;
      return;
    }
    const beginning = {
      entryPage: this.#entryPage,
      entryRequest: request,
      ssoToken: this.#resolveRedirectorToken(),
    };
    this.#leave(() =>
      openExitBookingErrorPage(info, { pageTitle: translate("book_flight_title"), beginning }),
    );
  }

  /**
   * Leaves for the next page. A booking goes on from the page in front. Elsewhere, it waits for people to come back. One that
   * was still open is left as a whole.
   */
  #leave(wayOn: () => void): void {
    const leave = () => {
      const before = hasBooking() ? currentBookingState() : undefined;
      void orderPayments.follow(before?.unpaidOrder, "left");
      wayOn();
    };
    this.leadOn(leave, { orLater: true });
  }
}
