import { loadModifySearch } from "#/booking/faretools/search_change/load_modify_search";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import type { FareSelectionCtrl } from "./fare_selection_ctrl";
import { fareSelectionBoundActionName } from "./fare_tracking";
import type { FareFilterSelection } from "./records/fare_filter_selection";
import type { SelectedAirBound } from "./records/selected_air_bound";

/**
 * What people can do on the page beyond choosing a fare. The code of each comes with its first use, such as
 * `(fares) => import("…").then(({ editSearch }) => editSearch(fares))`. One that is missing has no button.
 */
export const fareTools: {
  /** Answers with another search, or nothing when people keep theirs. */
  readonly editSearch?: Tool<FlightSearchCriteria | undefined>;
  /** Answers with a new choice, or nothing when people leave the old one. */
  readonly sortAndFilter?: Tool<FareFilterSelection | undefined>;
  readonly compareFares?: Tool<void>;
  /** Answers with the fare to go on with: the chosen one or a better one. Nothing when people don't want to go on yet. */
  readonly offerUpgrade?: Tool<SelectedAirBound | undefined>;
} = {
  editSearch: async (fares) => {
    const { openModifySearch } = await loadModifySearch();
    const actionName = fareSelectionBoundActionName(fares.itineraryIndex);
    return openModifySearch(fares.search, fares.pageConfig, actionName);
  },
};

type Tool<Answer> = (fares: FareSelectionCtrl) => Promise<Answer>;
