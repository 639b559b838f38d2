import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import type { CabinClass } from "#/travel/lists/cabins";
import type { PassengerCounts, PassengerType } from "#/travel/lists/passenger_types";
import type { PaxAndCabin } from "#/travel/searches/flight_search";
import { PassengersCabinCtrl } from "./passengers_cabin_ctrl";
import { PassengersCabinSheet } from "./passengers_cabin_sheet";

/** Lets people choose who travels and in which cabin. Each type in `counts` gets a row, also with 0, unless `rows` names others. */
export const openPassengersCabin = (
  counts: PassengerCounts,
  cabinClass: CabinClass,
  rows?: readonly PassengerType[],
): Promise<PaxAndCabin | undefined> =>
  showSheet<PaxAndCabin>(
    () => (
      <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
        <PassengersCabinSheet />
      </BottomSheetPanel>
    ),
    {
      height: 0.9,
      draggable: { from: 0.25, to: 0.9 },
      provide: (scope) =>
        scope.provide(PassengersCabinCtrl, () => new PassengersCabinCtrl(counts, cabinClass, rows)),
    },
  );
