import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import { currentBookingState } from "#/booking/engine/current_booking";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import { ModifySearchCtrl } from "./modify_search_ctrl";
import { ModifySearchSheet } from "./modify_search_sheet";
import {
  criteriaFromModifySearch,
  isModifiedSearch,
  type ModifySearchInput,
  modifySearchInputFromCriteria,
} from "./search_input";

/** Lets people change the search of their booking. Answers with the new one, or nothing when they keep theirs. */
export async function openModifySearch(
  search: FlightSearchCriteria,
  config: FlightSelectionPageConfig | undefined,
  /** The name under which taps are tracked. */
  actionName: string,
): Promise<FlightSearchCriteria | undefined> {
  const before = modifySearchInputFromCriteria(search, currentBookingState().entryAirports.airportsByCode);
  const after = await showSheet<ModifySearchInput>(
    () => (
      <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
        <ModifySearchSheet />
      </BottomSheetPanel>
    ),
    {
      height: 0.8,
      draggable: { from: 0.25, to: 0.8 },
      provide: (scope) =>
        scope.provide(ModifySearchCtrl, () => new ModifySearchCtrl(before, config, actionName)),
    },
  );
  return after && isModifiedSearch(before, after) ? criteriaFromModifySearch(search, after) : undefined;
}
