import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { translate } from "#/toolkit/translations";
import { AppForm } from "./app_form";
import { FormTextField } from "./fields/form_text_field";
import { PickerTextField } from "./fields/picker_text_field";
import { ToggleSwitch } from "./fields/toggle_switch";
import styles from "./forms_gallery.module.css";
import { PassengerFormCtrl } from "./passenger_form_example";

/** A whole form, to be filled in with one thumb, by keyboard alone, or with a screen reader. */
export default observer(function PassengerFormGallery() {
  const [ctrl] = useState(() => new PassengerFormCtrl());
  return (
    <AppForm formKey={ctrl.formKey}>
      <div className={styles.form}>
        <FormTextField
          value={ctrl.name}
          onChanged={(text) => {
            ctrl.name = text;
          }}
          hint="Name as in the passport"
          errorSuffix="needs two letters at least"
          inputPattern="[\p{L}\p{M} '-]"
          minLength={2}
          maxLength={40}
          showCounter
          autoComplete="name"
          enterKeyHint="next"
        />
        <PickerTextField label="Nationality" onPick={() => ctrl.pickCountry()} />
        <PickerTextField
          label={translate("check_in_journey_contact_country_code")}
          onPick={() => ctrl.pickDiallingCode()}
        />
        <FormTextField
          value={ctrl.email}
          onChanged={(text) => {
            ctrl.email = text;
          }}
          hint={translate("check_in_journey_contact_email")}
          validator={(text) =>
            /^\S+@\S+\.\S+$/.test(text) ? undefined : translate("check_in_pax_selection_validation_email")
          }
          inputFilters={[]}
          autoComplete="email"
          inputMode="email"
          enterKeyHint="next"
        />
        <PickerTextField label="Date of birth" onPick={() => ctrl.pickBirthDate()} />
        {/* biome-ignore lint/a11y/noLabelWithoutControl: the switch is one */}
        <label className={styles.row}>
          Needs help at the airport
          <ToggleSwitch
            label="Needs help at the airport"
            initialValue={ctrl.needsHelp}
            onChanged={(value) => {
              ctrl.needsHelp = value;
            }}
          />
        </label>
        <FormTextField
          value={ctrl.notes}
          onChanged={(text) => {
            ctrl.notes = text;
          }}
          hint="Notes"
          multiline
          validate={false}
        />
        <AppButton
          label={translate("check_in_journey_contact_save")}
          width="100%"
          padding="15px"
          onPress={() => ctrl.save()}
        />
        <output className={styles.saved}>{ctrl.saved}</output>
      </div>
    </AppForm>
  );
});
