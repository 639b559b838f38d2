import { loadBookingTranslations } from "#/booking/config/booking_texts";
import {
  loadBookingStaticData,
  loadFareAttributes,
  loadFrequentFlyerProgrammes,
  loadPassengerTitles,
  readFareAttributes,
} from "#/booking/config/kept_lists";
import { loadRulesetDictionary } from "#/booking/config/rulesets";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { initialiseBookingSessionForEntry, withCorporateCode } from "#/booking/engine/open_session";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { AppInfo } from "#/core/app_info";
import { isProduction } from "#/platform/environment";
import { appNavigator } from "#/toolkit/navigator";
import { fetchAirportNames } from "#/travel/airports/airport_calls";
import { buildEntryAirportIndex } from "#/travel/airports/airports";

/** Whether bookings ask the engine which of its rules have run: only in builds that developers make for themselves. */
const showsRules = import.meta.env.AIRLINE_BOOKING_DEBUG === "true" && !isProduction;

/** Opens a session with the booking engine and brings everything up to date that the pages of a booking read. */
export async function startBooking(
  entryPage: string,
  request: BookingEntryRequest,
  signal: AbortSignal,
): Promise<BookingStateDataProvider> {
  const session = initialiseBookingSessionForEntry(request, signal);
  appNavigator.fetchAhead("/booking_flight_fare_selection");
  const { sessionToken, data } = await session;
  const [airports, rulesetDictionary] = await allCompleted([
    fetchAirportNames(signal),
    loadRulesetDictionary(signal),
    refreshKeptLists(signal),
  ]);
  return new BookingStateDataProvider({
    entryPage,
    appTraceId: AppInfo.installationId,
    trace: showsRules && request.trace !== false,
    sessionToken,
    initialisationData: data,
    entryRequest: withCorporateCode(request, data),
    fareAttributes: readFareAttributes(),
    entryAirports: buildEntryAirportIndex(airports),
    rulesetDictionary,
  });
}

/** Refreshes the lists that the phone keeps. It reads them while the calls that every booking makes are on their way. */
async function refreshKeptLists(signal: AbortSignal): Promise<void> {
  await new Promise((callsAreSent) => setTimeout(callsAreSent));
  await allCompleted([
    loadBookingTranslations(signal),
    loadBookingStaticData(signal),
    loadPassengerTitles(signal),
    loadFrequentFlyerProgrammes(signal),
    loadFareAttributes(signal),
  ]);
}

/** Waits for all loads, so that what has come is kept. Then fails with what failed first. */
async function allCompleted<const Loads extends readonly Promise<unknown>[]>(loads: Loads) {
  const all = Promise.all(loads);
  await Promise.allSettled([all, ...loads]);
  return all;
}
