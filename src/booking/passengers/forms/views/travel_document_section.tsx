import { observer } from "mobx-react-lite";
import { type NamedPassportField, passportFieldList } from "#/booking/model/passport_fields";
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
        {passportFieldList.map((field) => (
          <PassportField key={field.name} {...field} />
        ))}
      </div>
    </ExpandablePanel>
  );
});

const PassportField = observer(function PassportField(field: NamedPassportField) {
  const form = useCtrl(PassengerFormController);
  const { name, kind, label, maxLength } = field;
  if (kind === "country") return <CountryField name={name} label={label} />;
  const shared = {
    validator: () => form.errors[name],
    autoValidateMode: "on user interaction",
  } as const;
  const title = translate(`booking_pax_info_form_${label}`);
  if (kind === "expiry")
    return (
      <PickerTextField
        {...shared}
        label={title}
        value={formatFieldDate(form.passenger[name])}
        icon="ci_ic_calendar"
        onPick={() => form.pickExpiry(name, label)}
      />
    );
  return (
    <FormTextField
      {...shared}
      hint={title}
      value={form.passenger[name] ?? ""}
      onChanged={(text) => {
        form.passenger[name] = text;
      }}
      hearsLetters
      maxLength={maxLength}
      autoComplete="off"
      enterKeyHint="done"
    />
  );
});
