import { AppInfo } from "../../core/app_info";
import { loadBookingTranslations } from "../config/booking_texts";
import {
  loadBookingStaticData,
  loadFareAttributes,
  loadFrequentFlyerProgrammes,
  loadPassengerTitles,
  readFareAttributes,
} from "../config/kept_lists";
import { loadRulesetDictionary } from "../config/rulesets";
import { fetchOndAirports } from "../engine/airport_calls";
import { BookingStateDataProvider } from "../engine/booking_state";
import { initialiseBookingSessionForEntry, withCorporateCode } from "../engine/open_session";
import { buildEntryAirportIndex } from "../model/airports";
import type { BookingEntryRequest } from "../model/entry_request";

/** Opens a session with the booking engine and brings everything up to date that the pages of a booking read. */
export async function startBooking(
  entryPage: string,
  request: BookingEntryRequest,
  signal: AbortSignal,
): Promise<BookingStateDataProvider> {
  // The code of the next page comes along meanwhile. Should that fail, its route tries again.
  import("../fare/fare_selection_page").catch(() => {});
  const { sessionToken, data } = await initialiseBookingSessionForEntry(request, signal);
  const [airports, rulesetDictionary] = await allCompleted([
    fetchOndAirports({}, signal),
    loadRulesetDictionary(signal),
    loadBookingTranslations(signal),
    loadBookingStaticData(signal),
    loadPassengerTitles(signal),
    loadFrequentFlyerProgrammes(signal),
    loadFareAttributes(signal),
  ]);
  return new BookingStateDataProvider({
    entryPage,
    appTraceId: AppInfo.installationId,
    trace: false,
    sessionToken,
    initialisationData: data,
    entryRequest: withCorporateCode(request, data),
    fareAttributes: readFareAttributes(),
    entryAirports: buildEntryAirportIndex(airports),
    rulesetDictionary,
  });
}

/** Waits for all, so that what has loaded is kept. Then fails with what failed first. */
async function allCompleted<const Loads extends readonly Promise<unknown>[]>(loads: Loads) {
  const all = Promise.all(loads);
  await Promise.allSettled([all, ...loads]);
  return all;
}
