import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { nameFilters } from "#/travel/contacts/entry_rules";
import { PhoneFields } from "#/travel/contacts/phone_fields";
import styles from "./contact_details_section.module.css";
import { isEmergencyContactComplete } from "./contact_form_data";
import type { ContactFormState } from "./contact_form_state";

interface Props {
  form: ContactFormState;
}

/** The contact in an emergency: somebody at home. Once it is complete, it can't be folded away. */
export const EmergencyContactSection = observer(function EmergencyContactSection({ form }: Props) {
  return (
    <ExpandablePanel
      titleBuilder={(isExpanded) => <EmergencyContactSectionHeader isExpanded={isExpanded} />}
      headerPadding="12px 0"
      initiallyExpanded={form.isEmergencyOpen}
      staysOpen={isEmergencyContactComplete(form.emergency)}
      onExpansionChanged={(isExpanded) => {
        form.isEmergencyOpen = isExpanded;
      }}
    >
      <EmergencyFields form={form} />
    </ExpandablePanel>
  );
});

const EmergencyContactSectionHeader = observer(function EmergencyContactSectionHeader({
  isExpanded,
}: {
  isExpanded: boolean;
}) {
  return (
    <span className={styles.emergencyTitle}>
      <span className={styles.spoken}>{isExpanded ? ownText`Collapse` : ownText`Expand`} </span>
      {translate("booking_pax_info_form_emergency_contact_section_title")}
    </span>
  );
});

const EmergencyFields = observer(function EmergencyFields({ form }: Props) {
  const { emergency, emergencyErrors } = form;
  return (
    <fieldset
      className={styles.fields}
      aria-label={translate("booking_pax_info_form_emergency_contact_section_title")}
    >
      <div className={styles.clear}>
        <TapArea label={ownText`Clear Emergency Contact`} onTap={() => form.clearEmergency()}>
          <span className={styles.link}>
            {translate("booking_pax_info_form_emergency_contact_section_clear")}
          </span>
        </TapArea>
      </div>
      <FormTextField
        hint={translate("booking_pax_info_form_emergency_contact_name")}
        value={emergency.name}
        onChanged={(name) => form.changeEmergency({ name })}
        hearsLetters
        inputFilters={nameFilters}
        validator={() => emergencyErrors.name}
        autoValidateMode="on user interaction"
        autoComplete="off"
        enterKeyHint="next"
      />
      <PhoneFields
        phone={emergency}
        errors={emergencyErrors}
        onChanged={(change) => form.changeEmergency(change)}
        diallingCodes={form.diallingCodes}
        enterKeyHint="done"
      />
    </fieldset>
  );
});
