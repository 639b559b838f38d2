import { observer } from "mobx-react-lite";
import { formatFormDate } from "#/core/dates/form_dates";
import { titleText } from "#/core/people_names";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField, type FormTextFieldProps } from "#/design/forms/fields/form_text_field";
import { type InputFilter, lengthFilter } from "#/design/forms/fields/input_filters";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import {
  genderOf,
  isGenderOpen,
  isHomeNationality,
  type PersonalField,
} from "#/member/profile/personal/personal_details";
import { PersonalInfoCtrl } from "#/member/profile/personal/personal_info_ctrl";
import { countryName, stateName, statesOf } from "#/member/profile/shared/form_lists";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { GenderSelector } from "./gender_selector";

const labelOf = (label: string) => translate(`my_account_member_${label}`);

export const ProfileFields = observer(function ProfileFields() {
  const personal = useCtrl(PersonalInfoCtrl);
  const { details, lists } = personal;
  const { firstName, lastName, birthDate } = SessionManager.profile;
  return (
    <>
      <PickerTextField
        label={labelOf("title")}
        value={titleText(details.title)}
        validator={() => personal.errors.profile.title}
        autoValidateMode="always"
        onPick={() => personal.pickTitle()}
      />
      <LockedField label="first_name" name="firstName" value={firstName ?? ""} />
      <LockedField label="last_name" name="lastName" value={lastName ?? ""} />
      <GenderSelector
        value={genderOf(details, lists)}
        isLocked={!isGenderOpen(details.title, lists)}
        onChanged={(gender) => {
          personal.track(gender === "M" ? "Male Button" : "Female Date");
          personal.change({ gender });
        }}
      />
      <LockedField label="dob" name="birthDate" value={formatFormDate(birthDate, "dd/MM/yyyy")} />
      {isHomeNationality(details) && (
        <TypedField
          label="ic"
          name="nationalId"
          error={() => personal.errors.profile.nationalId}
          inputPattern="[0-9]"
          inputMode="numeric"
        />
      )}
      <CountryField
        label="nationality"
        name="nationality"
        error={() => personal.errors.profile.nationality}
      />
    </>
  );
});

export const TravelDocumentFields = observer(function TravelDocumentFields() {
  const personal = useCtrl(PersonalInfoCtrl);
  const { passportNumber, passportExpiryDate } = personal.details;
  return (
    <>
      <TypedField
        label="passport_num"
        name="passportNumber"
        error={() => undefined}
        onChanged={(number) => personal.typePassportNumber(number)}
      />
      <PickerTextField
        label={labelOf("passport_expiry")}
        value={formatFormDate(passportExpiryDate, "dd/MM/yyyy")}
        icon="ci_ic_calendar"
        enabled={passportNumber !== ""}
        validator={() => personal.errors.travelDocument.passportExpiryDate}
        autoValidateMode="always"
        onPick={() => personal.pickPassportExpiry()}
      />
      <CountryField
        label="issuance_country"
        name="issuanceCountry"
        enabled={passportNumber !== ""}
        error={() => personal.errors.travelDocument.issuanceCountry}
      />
    </>
  );
});

/** The filters of an address line. Long ones wrap, but each is one line for the airline. */
const ADDRESS_LINE: readonly InputFilter[] = [(text) => text.replace(/\s*\n\s*/g, " "), lengthFilter(120)];

export const AddressFields = observer(function AddressFields() {
  const personal = useCtrl(PersonalInfoCtrl);
  const { homCountry, homState } = personal.details;
  const hasStates = statesOf(personal.lists, homCountry).length > 0;
  return (
    <>
      {(["homAddressLine1", "homAddressLine2", "homAddressLine3"] as const).map((name, place) => (
        <TypedField
          key={name}
          label={`address_${place + 1}`}
          name={name}
          error={() => personal.errors.address[name]}
          inputFilters={ADDRESS_LINE}
          autoComplete={`address-line${place + 1}`}
          multiline
        />
      ))}
      <CountryField label="country" name="homCountry" error={() => personal.errors.address.homCountry} />
      {/* Many countries have letters in theirs. */}
      <TypedField
        label="postcode"
        name="homZipCode"
        error={() => personal.errors.address.homZipCode}
        maxLength={20}
        autoComplete="postal-code"
      />
      <TypedField
        label="city"
        name="homCity"
        error={() => personal.errors.address.homCity}
        maxLength={100}
        autoComplete="address-level2"
      />
      {hasStates && (
        <PickerTextField
          label={labelOf("state")}
          value={stateName(personal.lists, homCountry, homState)}
          validator={() => personal.errors.address.homState}
          autoValidateMode="always"
          onPick={() => personal.pickState()}
        />
      )}
    </>
  );
});

interface FieldProps {
  /** The last part of the label's key. */
  label: string;
  name: PersonalField;
  error: () => string | undefined;
}

const TypedField = observer(function TypedField(
  field: FieldProps & Omit<Partial<FormTextFieldProps>, "name">,
) {
  const { label, name, error, ...others } = field;
  const personal = useCtrl(PersonalInfoCtrl);
  return (
    <FormTextField
      hint={labelOf(label)}
      value={personal.details[name]}
      onChanged={(text) => personal.change({ [name]: text })}
      hearsLetters
      validator={error}
      autoValidateMode="always"
      autoComplete="off"
      enterKeyHint="next"
      {...others}
    />
  );
});

const CountryField = observer(function CountryField(
  field: FieldProps & { name: "nationality" | "issuanceCountry" | "homCountry"; enabled?: boolean },
) {
  const { label, name, error, enabled } = field;
  const personal = useCtrl(PersonalInfoCtrl);
  return (
    <PickerTextField
      label={labelOf(label)}
      value={countryName(personal.lists, personal.details[name])}
      enabled={enabled}
      validator={error}
      autoValidateMode="always"
      onPick={() => personal.pickCountry(name)}
    />
  );
});

/** A detail that only the airline can change. People can reach it all the same, since something may be wrong with it. */
const LockedField = observer(function LockedField(field: {
  label: string;
  name: "firstName" | "lastName" | "birthDate";
  value: string;
}) {
  const personal = useCtrl(PersonalInfoCtrl);
  return (
    <FormTextField
      hint={labelOf(field.label)}
      value={field.value}
      readOnly
      textStyle={{ type: "b1", color: "neutral2.dark" }}
      suffixIcon={<AppSvgIcon name="acc_lock" size={20} color="neutral2.dark" />}
      alwaysShowSuffix
      validator={() => personal.errors.profile[field.name]}
      autoValidateMode="always"
    />
  );
});
