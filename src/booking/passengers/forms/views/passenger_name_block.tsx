import { observer } from "mobx-react-lite";
import { openBookingGuidePage } from "#/booking/passengers/forms/booking_guide";
import styles from "#/booking/passengers/forms/passenger_form.module.css";
import { type NamePart, PassengerFormController } from "#/booking/passengers/forms/passenger_form_ctrl";
import { titleText } from "#/core/people_names";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { nameFilters } from "#/travel/contacts/entry_rules";
import { DateOfBirthField } from "./date_of_birth_field";

/** The name of a passenger, as the passport has it. */
export const PassengerNameBlock = observer(function PassengerNameBlock() {
  const form = useCtrl(PassengerFormController);
  const hasMiddleName = form.mode === "mandatory";
  return (
    <section className={styles.block}>
      <h3>{translate("booking_pax_info_form_personal_info_section_title")}</h3>
      <button type="button" className={styles.guide} onClick={openBookingGuidePage}>
        {translate("booking_pax_info_form_personal_info_section_desc")}{" "}
        <span>{translate("booking_pax_info_form_personal_info_section_desc_more")}</span>{" "}
        <AppSvgIcon name="hyperlink_blue" size={14} color="primary1.base" />
      </button>
      {!form.isInfant && <TitleField />}
      <NameField name="firstName" label={hasMiddleName ? "first_name" : "first_and_middle_name"} />
      {hasMiddleName && <NameField name="middleName" label="middle_name" />}
      <NameField name="lastName" label="last_name" />
      {!form.isAdult && <DateOfBirthField />}
    </section>
  );
});

const TitleField = observer(function TitleField() {
  const form = useCtrl(PassengerFormController);
  const { title } = form.passenger;
  return (
    <PickerTextField
      label={translate("booking_pax_info_form_title")}
      value={title && titleText(title.code)}
      enabled={form.inputFields?.title?.isEditable ?? false}
      validator={() => form.errors.title}
      autoValidateMode="on user interaction"
      onPick={() => form.pickTitle()}
    />
  );
});

interface NameFieldProps {
  name: NamePart;
  /** The last part of the key of the field's text. */
  label: string;
}

const NameField = observer(function NameField({ name, label }: NameFieldProps) {
  const form = useCtrl(PassengerFormController);
  const value = form.passenger[name] ?? "";
  return (
    <FormTextField
      hint={translate(`booking_pax_info_form_${label}`)}
      value={value}
      onChanged={(text) => form.typeName(name, text)}
      hearsLetters
      inputFilters={nameFilters}
      enabled={form.inputFields?.[name]?.isEditable ?? false}
      validator={() => form.errors[name]}
      autoValidateMode="on user interaction"
      autoComplete="off"
      enterKeyHint="done"
    />
  );
});
