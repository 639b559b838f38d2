import { observer } from "mobx-react-lite";
import { PassengerFormController } from "#/booking/passengers/forms/passenger_form_ctrl";
import { formatFieldDate } from "#/booking/passengers/forms/rules/passenger_errors";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";

/** The field for the date of birth. It stands with the name; for adults, with what only travel documents tell. */
export const DateOfBirthField = observer(function DateOfBirthField() {
  const form = useCtrl(PassengerFormController);
  return (
    <PickerTextField
      label={translate("booking_pax_info_form_date_of_birth")}
      value={formatFieldDate(form.passenger.dateOfBirth)}
      icon="ci_ic_calendar"
      validator={() => form.errors.dateOfBirth}
      autoValidateMode="on user interaction"
      onPick={() => form.pickDateOfBirth()}
    />
  );
});
