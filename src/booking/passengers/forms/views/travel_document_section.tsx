import { observer } from "mobx-react-lite";
import styles from "#/booking/passengers/forms/passenger_form.module.css";
import { PassengerFormController } from "#/booking/passengers/forms/passenger_form_ctrl";
import { formatFieldDate } from "#/booking/passengers/forms/rules/passenger_errors";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { CountryField } from "./country_field";

/** The passport. Folded away, it isn't checked. */
export const TravelDocumentSection = observer(function TravelDocumentSection() {
  const form = useCtrl(PassengerFormController);
  return (
    <ExpandablePanel
      initiallyExpanded={form.isTravelDocumentOpen}
      onExpansionChanged={(isExpanded) => {
        form.isTravelDocumentOpen = isExpanded;
      }}
      titleBuilder={() => (
        <span className={styles.title}>
          {translate("booking_pax_info_form_document_details_section_title")}
        </span>
      )}
    >
      <div className={styles.unfolded}>
        <FormTextField
          hint={translate("booking_pax_info_form_document_type")}
          value={translate("booking_pax_info_form_document_type_passport")}
          validate={false}
          readOnly
        />
        <DocumentNumberField />
        <DocumentExpiryField />
        <CountryField name="documentCountry" label="document_issuance_country" />
      </div>
    </ExpandablePanel>
  );
});

const DocumentNumberField = observer(function DocumentNumberField() {
  const form = useCtrl(PassengerFormController);
  return (
    <FormTextField
      hint={translate("booking_pax_info_form_document_number")}
      value={form.passenger.documentNumber ?? ""}
      onChanged={(text) => {
        form.passenger.documentNumber = text;
      }}
      hearsLetters
      maxLength={15}
      validator={() => form.errors.documentNumber}
      autoValidateMode="on user interaction"
      autoComplete="off"
      enterKeyHint="done"
    />
  );
});

const DocumentExpiryField = observer(function DocumentExpiryField() {
  const form = useCtrl(PassengerFormController);
  return (
    <PickerTextField
      label={translate("booking_pax_info_form_expiry_date")}
      value={formatFieldDate(form.passenger.documentExpiry)}
      icon="ci_ic_calendar"
      validator={() => form.errors.documentExpiry}
      autoValidateMode="on user interaction"
      onPick={() => form.pickDocumentExpiry()}
    />
  );
});
