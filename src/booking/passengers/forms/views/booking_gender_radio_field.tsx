import { observer } from "mobx-react-lite";
import { BookingPaxGender } from "#/booking/passengers/forms/records/passenger_form_values";
import { RadioField } from "#/design/forms/fields/radio_field";
import { translate } from "#/toolkit/translations";

interface Props {
  value: BookingPaxGender | undefined;
  onSelected: (gender: BookingPaxGender) => void;
  validator: () => string | undefined;
}

/** The choice of one of two genders, as the passport has it. */
export const BookingGenderRadioField = observer(function BookingGenderRadioField(field: Props) {
  return (
    <RadioField
      {...field}
      label={translate("booking_pax_info_form_gender_title")}
      options={BookingPaxGender.values.map((value) => ({
        value,
        label: translate(`booking_pax_info_form_gender_${value}`),
      }))}
      autoValidateMode="on user interaction"
    />
  );
});
