import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { readTrip } from "#/trips/store/trip";
import { CheckInFormCtrl } from "./check_in_form_ctrl";
import { showCheckInHelp } from "./check_in_help_sheet";
import { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";
import { CheckInRetrievalForm } from "./check_in_retrieval_form";
import { showNewCheckInSheet } from "./new_check_in_sheet";

const trips = new Map([["K4TR7M", readTrip({ lastName: "Ashworth" })]]);

/** The form as it stands after a failure. */
function failedWith(errorCode: string, errorMessage: string) {
  const form = new CheckInFormCtrl();
  return { form, retrieval: Object.assign(new CheckInRetrievalCtrl(form), { errorCode, errorMessage }) };
}

/** The form that finds a booking, when names aren't enough or wrong, and with trips to choose from. */
export default observer(function CheckInGallery() {
  const [forms] = useState(() => [
    failedWith("700015", "Several people in this booking have the same last name. Add your first name."),
    failedWith("400012", "Your last name doesn't match this booking."),
  ]);
  const [chosen] = useState(() => failedWith("", ""));
  const choose = async () => chosen.form.fill("K4TR7M", "Ashworth");
  return (
    <>
      {forms.map((failed) => (
        <CheckInRetrievalForm key={failed.retrieval.errorCode} {...failed} onSubmit={() => {}} />
      ))}
      <CheckInRetrievalForm {...chosen} trips={trips} onPickTrip={choose} onSubmit={() => {}} />
      <AppSecondaryButton label="Another booking" onPress={() => showNewCheckInSheet(chosen)} />
      <AppSecondaryButton label="Help" onPress={showCheckInHelp} />
    </>
  );
});
