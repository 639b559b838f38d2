import { observer } from "mobx-react-lite";
import styles from "#/booking/passengers/forms/passenger_form.module.css";
import { PassengerFormController } from "#/booking/passengers/forms/passenger_form_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { BookingGenderRadioField } from "./booking_gender_radio_field";
import { CountryField } from "./country_field";
import { DateOfBirthField } from "./date_of_birth_field";

/** The fields for what only travel documents tell of a person. */
export const PassengerAdditionalInfoBlock = observer(function PassengerAdditionalInfoBlock() {
  const form = useCtrl(PassengerFormController);
  return (
    <section className={styles.block}>
      <BookingGenderRadioField
        value={form.passenger.gender}
        validator={() => form.errors.gender}
        onSelected={(gender) => {
          form.passenger.gender = gender;
        }}
      />
      {form.isAdult && <DateOfBirthField />}
      <CountryField name="nationality" label="nationality" />
    </section>
  );
});
