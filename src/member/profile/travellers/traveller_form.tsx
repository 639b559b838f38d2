import { observer } from "mobx-react-lite";
import { formatFormDate } from "#/core/dates/form_dates";
import { joinNames, titleText } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField, type FormTextFieldProps } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { FormButtons } from "#/member/profile/shared/form_buttons";
import { countryName } from "#/member/profile/shared/form_lists";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { nameFilters } from "#/travel/contacts/entry_rules";
import { MyTravellersCtrl } from "./my_travellers_ctrl";
import { LONGEST_NAMES, type TravellerEntries } from "./traveller_entries";
import styles from "./traveller_form.module.css";

const textOf = (key: string) => translate(`my_travellers_${key}`);

/** The form that adds somebody to the list, or changes somebody in it. */
export const TravellerForm = observer(function TravellerForm() {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <div className={styles.form} aria-busy={travellers.isSaving} inert={travellers.isSaving}>
      <Heading />
      <NoticeBox type="info" message={textOf("info")} />
      <AppForm formKey={travellers.formKey}>
        <PersonFields />
        <PassportFields />
        <CardFields />
      </AppForm>
      <hr />
      <Buttons />
    </div>
  );
});

/** The heading names whoever is entered. Until then it says what the form is for. */
const Heading = observer(function Heading() {
  const { edited, entries, count } = useCtrl(MyTravellersCtrl);
  const { title = "", firstName = "", lastName = "" } = entries ?? {};
  const hasNewName = firstName !== (edited?.firstName ?? "") || lastName !== (edited?.lastName ?? "");
  const purpose = edited ? textOf("edit_traveller") : translate("my_traveller", { traveller: count + 1 });
  const name = joinNames(titleText(title), firstName, lastName);
  return <h2>{(hasNewName && name) || purpose}</h2>;
});

const PersonFields = observer(function PersonFields() {
  const travellers = useCtrl(MyTravellersCtrl);
  const { title = "", dateOfBirth } = travellers.entries ?? {};
  return (
    <section>
      <h3>{textOf("profile")}</h3>
      <PickerTextField
        label={textOf("title")}
        value={titleText(title)}
        validator={() => travellers.errors.title}
        onPick={() => travellers.pickTitle()}
      />
      <NameField name="firstName" label="first_name" />
      <NameField name="lastName" label="last_name" />
      <PickerTextField
        label={textOf("date_of_birth")}
        value={formatFormDate(dateOfBirth, "dd MMM yyyy")}
        icon="icon_calendar"
        validator={() => travellers.errors.dateOfBirth}
        onPick={() => travellers.pickDateOfBirth()}
      />
    </section>
  );
});

const PassportFields = observer(function PassportFields() {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <section>
      <h3>{textOf("optional")}</h3>
      <TypedField name="passportNumber" label="passport_number" validate={false} />
      <PickerTextField
        label={textOf("expiry_date")}
        value={formatFormDate(travellers.entries?.passportExpiry, "dd MMM yyyy")}
        icon="icon_calendar"
        validator={inOrder}
        onPick={() => travellers.pickPassportExpiry()}
      />
      <CountryField name="passportIssuingCountry" label="passport_issuing_country" />
      <CountryField name="nationality" label="nationality" />
    </section>
  );
});

const CardFields = observer(function CardFields() {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <section>
      <h3>{textOf("frequent_flyer_programme")}</h3>
      <PickerTextField
        label={textOf("airline")}
        value={travellers.entries?.frequentFlyerAirlineCode}
        validator={inOrder}
        onPick={() => travellers.pickAirline()}
      />
      <TypedField
        name="frequentFlyerNumber"
        label="membership_number"
        // Partners have letters in their numbers.
        inputPattern="[a-zA-Z0-9]"
        upperCase
        enterKeyHint="done"
        validate={false}
      />
    </section>
  );
});

/** Finds nothing wrong, whatever was chosen. */
const inOrder = () => undefined;

interface FieldProps<Name extends keyof TravellerEntries = keyof TravellerEntries> {
  name: Name;
  /** The last part of the label's key. */
  label: string;
}

const TypedField = observer(function TypedField(
  field: FieldProps & Omit<Partial<FormTextFieldProps>, "name">,
) {
  const { name, label, ...others } = field;
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <FormTextField
      hint={textOf(label)}
      value={travellers.entries?.[name] ?? ""}
      onChanged={(text) => travellers.change({ [name]: text })}
      autoComplete="off"
      enterKeyHint="next"
      {...others}
    />
  );
});

const NameField = observer(function NameField({ name, label }: FieldProps<"firstName" | "lastName">) {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <TypedField
      name={name}
      label={label}
      hearsLetters
      inputFilters={nameFilters}
      maxLength={LONGEST_NAMES[name]}
      showCounter
      validator={() => travellers.errors[name]}
    />
  );
});

const CountryField = observer(function CountryField({
  name,
  label,
}: FieldProps<"passportIssuingCountry" | "nationality">) {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <PickerTextField
      label={textOf(label)}
      value={countryName(travellers.lists, travellers.entries?.[name] ?? "")}
      validator={inOrder}
      onPick={() => travellers.pickCountry(name)}
    />
  );
});

const Buttons = observer(function Buttons() {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <FormButtons isBusy={travellers.isSaving}>
      <AppSecondaryButton label={textOf("cancel")} padding="16px" onPress={() => travellers.resetForm()} />
      <AppButton
        label={travellers.edited ? textOf("update") : textOf("add")}
        padding="16px"
        onPress={() => travellers.save()}
      />
    </FormButtons>
  );
});
