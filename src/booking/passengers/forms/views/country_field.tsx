import { observer } from "mobx-react-lite";
import { currentBookingState } from "#/booking/engine/current_booking";
import { type FieldOfKind, PassengerFormController } from "#/booking/passengers/forms/passenger_form_ctrl";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { countryLabel } from "#/travel/lists/countries_and_airlines";

interface Props {
  name: "nationality" | FieldOfKind<"country">;
  /** The last part of the key of the field's text. */
  label: string;
}

export const CountryField = observer(function CountryField({ name, label }: Props) {
  const form = useCtrl(PassengerFormController);
  const country = form.passenger[name];
  return (
    <PickerTextField
      label={translate(`booking_pax_info_form_${label}`)}
      value={country && countryLabel(country, currentBookingState().entryAirports.countryNames)}
      validator={() => form.errors[name]}
      autoValidateMode="on user interaction"
      onPick={() => form.pickCountry(name, label)}
    />
  );
});
