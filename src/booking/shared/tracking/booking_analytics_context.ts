import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import type { AnalyticsFlightInfo, XdmProductListItem } from "#/analytics/xdm_event";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState, hasBooking } from "#/booking/engine/current_booking";
import { decodeSessionTokenPayload, type SessionTokenPayload } from "#/booking/engine/session_token";
import { currentOrder } from "#/booking/model/trip_cost";
import { logDebug } from "#/core/report/app_log";
import { buildBookedFlightInfo } from "./booked_flight_info";
import { buildBookingAnalyticsProductItems } from "./product_items";
import { buildEntryAnalyticsFlightInfo } from "./searched_flight_info";

/** The facts that the reports learn of a booking. */
export interface BookingAnalyticsContext {
  readonly siteSection?: string;
  readonly flightInfo?: AnalyticsFlightInfo;
  readonly productListItems?: readonly XdmProductListItem[];
  readonly sessionID?: string | undefined;
}

/** The facts for each view of a booking's pages. Some of them can be looked at without any booking, as in the gallery. */
export const currentBookingFacts = (): BookingAnalyticsContext =>
  hasBooking({ orPaid: true }) ? buildBookingAnalyticsContext(currentBookingState()) : {};

/**
 * Collects the facts of a booking. Do so anew each time: the booking has gone on. This only reads, and whatever is missing is
 * left out.
 */
export function buildBookingAnalyticsContext(state: BookingStateDataProvider): BookingAnalyticsContext {
  const session = sessionOf(state);
  return {
    siteSection: BOOKING_SITE_SECTION,
    flightInfo: { ...buildBookingAnalyticsFlightInfo(state), officeID: session?.officeId },
    productListItems: buildBookingAnalyticsProductItems(state),
    sessionID: session?.sessionId,
  };
}

/** The facts about the flights. The order knows most, then the cart, then the search. */
function buildBookingAnalyticsFlightInfo(state: BookingStateDataProvider): AnalyticsFlightInfo {
  const isPriced = currentOrder(state) || state.cart?.data.airOffers?.length;
  return isPriced ? buildBookedFlightInfo(state) : buildEntryAnalyticsFlightInfo(state.entryRequest);
}

function sessionOf({ sessionToken }: BookingStateDataProvider): SessionTokenPayload | undefined {
  try {
    return sessionToken ? decodeSessionTokenPayload(sessionToken) : undefined;
  } catch (error) {
    logDebug("The session token can't be read", error);
    return undefined;
  }
}
