import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import { PassengerContactForm } from "./passenger_contact_form";
import { PassengerContactFormCtrl, type PassengerContactOptions } from "./passenger_contact_form_ctrl";

/** Lets people correct how a passenger is reached. Answers the passenger as saved, or nothing when all is as before. */
export async function showPassengerContactForm(
  options: PassengerContactOptions,
): Promise<CheckInTraveler | undefined> {
  const form = new PassengerContactFormCtrl(options);
  await showSheet(
    () => (
      <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
        <PassengerContactForm />
      </BottomSheetPanel>
    ),
    {
      height: 0.9,
      draggable: { from: 0.25, to: 0.9 },
      provide: (scope) => scope.provide(PassengerContactFormCtrl, () => form),
    },
  );
  return form.traveller === options.traveller ? undefined : form.traveller;
}
