import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import { PassengerForm } from "./passenger_form";
import { PassengerFormController, type PassengerFormOptions } from "./passenger_form_ctrl";

/** Lets people enter a passenger. Answers true when that has been saved. */
export const openPassengerForm = (options: PassengerFormOptions): Promise<true | undefined> =>
  showSheet<true>(
    () => (
      <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
        <PassengerForm />
      </BottomSheetPanel>
    ),
    {
      height: 0.9,
      draggable: { from: 0.25, to: 0.9 },
      provide: (scope) => scope.provide(PassengerFormController, () => new PassengerFormController(options)),
    },
  );
