import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { isThereAndBack } from "#/booking/shared/flights/bound_route";
import { loadOnce } from "#/toolkit/load_once";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";

/** The forms for changing a search are large, and few people need them. */
export const loadModifySearch = loadOnce(() => import("./open_modify_search"));

/**
 * Whether a page has a way to the forms for changing a search. A tap finds them there. They hold one way or a return: of a
 * journey to several cities, only the first flight would be left.
 */
export function useModifySearch(
  config: FlightSelectionPageConfig | undefined,
  { itineraries = [] }: FlightSearchCriteria,
): boolean {
  const isOffered = Boolean(config?.modifySearchPanel?.isEnabled) && isThereAndBack(itineraries);
  useIdleFetch(isOffered ? loadModifySearch : undefined);
  return isOffered;
}
