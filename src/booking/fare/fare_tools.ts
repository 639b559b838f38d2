import type {
  FlightSelectionPageConfig,
  ModifySearchPanelConfig,
} from "#/booking/config/flight_selection_page_config";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import type { FareBoundListCtrl } from "./fare_bound_list_ctrl";
import type { FareFilterSelection } from "./records/fare_filter_selection";
import type { SelectedAirBound } from "./records/selected_air_bound";

/**
 * What people can do on the page beyond choosing a fare. Each tool is the default export of a file of its own in the
 * booking, such as `edit_search_fare_tool.ts`, and is loaded when it is needed. One that is missing has no button.
 */
export interface FareTools {
  /** Answers with another search, or nothing when people keep theirs. */
  editSearch?: Tool<
    (
      search: FlightSearchCriteria,
      panel: ModifySearchPanelConfig | undefined,
    ) => Promise<FlightSearchCriteria | undefined>
  >;
  /** Answers with a new choice, or nothing when people leave the old one. */
  sortAndFilter?: Tool<(list: FareBoundListCtrl) => Promise<FareFilterSelection | undefined>>;
  compareFares?: Tool<(list: FareBoundListCtrl) => Promise<void>>;
  /** Answers with the fare to go on with: the chosen one or a better one. Nothing when people don't want to go on yet. */
  offerUpgrade?: Tool<
    (
      selection: SelectedAirBound,
      list: FareBoundListCtrl,
      config: FlightSelectionPageConfig | undefined,
    ) => Promise<SelectedAirBound | undefined>
  >;
}

type Tool<Use> = (() => Promise<Use>) | undefined;

const files = import.meta.glob("/src/booking/**/*_fare_tool.ts", { import: "default" });

function found<Name extends keyof FareTools>(name: string): FareTools[Name] {
  const path = Object.keys(files).find((file) => file.endsWith(`/${name}_fare_tool.ts`));
  return path === undefined ? undefined : (files[path] as FareTools[Name]);
}

export const fareTools: FareTools = {
  editSearch: found<"editSearch">("edit_search"),
  sortAndFilter: found<"sortAndFilter">("sort_and_filter"),
  compareFares: found<"compareFares">("compare_fares"),
  offerUpgrade: found<"offerUpgrade">("offer_upgrade"),
};
