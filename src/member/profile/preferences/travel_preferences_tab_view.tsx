import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppForm } from "#/design/forms/app_form";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { FormButtons } from "#/member/profile/shared/form_buttons";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./member_preferences.module.css";
import { TravelPreferenceKind, TravelPreferencesCtrl } from "./travel_preferences_ctrl";

export const TravelPreferencesTabView = observer(function TravelPreferencesTabView() {
  const preferences = useCtrl(TravelPreferencesCtrl);
  return (
    <div className={styles.tab}>
      <div className={styles.fields}>
        <AppForm isKept>
          <PreferenceField kind={TravelPreferenceKind.preferredSeating} label="seating" />
          <PreferenceField kind={TravelPreferenceKind.dietaryRequirement} label="dietary" />
        </AppForm>
        <OutdatedNotice record={preferences.record} />
        {preferences.isSaving && <InputBlocker />}
      </div>
      <FormButtons isBusy={preferences.isSaving}>
        {preferences.hasCancel && (
          <AppSecondaryButton
            label={translate("cancel")}
            padding="16px"
            onPress={() => preferences.resetTravelPreferenceSelection()}
          />
        )}
        <AppButton
          label={translate("save")}
          labelStyle={{ type: "b1b", color: "neutral1.base" }}
          padding="16px"
          onPress={
            preferences.hasTravelPreferenceChanges ? () => preferences.saveTravelPreferences() : undefined
          }
        />
      </FormButtons>
    </div>
  );
});

const PreferenceField = observer(function PreferenceField(field: {
  kind: TravelPreferenceKind;
  /** The last part of the label's key. */
  label: string;
}) {
  const preferences = useCtrl(TravelPreferencesCtrl);
  const label = translate(`travel_pref_${field.label}`);
  return (
    <PickerTextField
      label={label}
      value={preferences.textOf(field.kind)}
      validator={() => undefined}
      onPick={() => preferences.chooseTravelPreferenceOption(field.kind, label)}
    />
  );
});
