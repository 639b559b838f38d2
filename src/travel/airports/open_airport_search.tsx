import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { type AirportSearchArgs, AirportSearchCtrl, type AirportSearchResult } from "./airport_search_ctrl";
import { AirportSearchSheet } from "./airport_search_sheet";

/** Lets people choose an airport, or a whole search that they made before. */
export const openAirportSearch = (args: AirportSearchArgs): Promise<AirportSearchResult | undefined> =>
  showSheet<AirportSearchResult>(
    () => (
      <BottomSheetPanel
        header={
          <SheetHandle label={args.showsRecentSearches ? undefined : ownText`Airport List Bottom Sheet`} />
        }
        contentPadding={0}
      >
        <AirportSearchSheet />
      </BottomSheetPanel>
    ),
    {
      height: 0.9,
      draggable: { from: 0.25, to: 0.9 },
      provide: (scope) => scope.provide(AirportSearchCtrl, () => new AirportSearchCtrl(args)),
    },
  );
