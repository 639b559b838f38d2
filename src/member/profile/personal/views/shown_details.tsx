import { observer } from "mobx-react-lite";
import { formatFormDate } from "#/core/dates/form_dates";
import { titleText } from "#/core/people_names";
import { genderOf, isHomeNationality } from "#/member/profile/personal/personal_details";
import { PersonalInfoCtrl } from "#/member/profile/personal/personal_info_ctrl";
import { countryName, stateName, statesOf } from "#/member/profile/shared/form_lists";
import { ShownField } from "#/member/profile/shared/shown_field";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { GenderSelector } from "./gender_selector";

/** What the fields of the profile have in common: "my_account_member_" is the beginning of their labels. */
const Shown = observer(function Shown({ label, value }: { label: string; value: string }) {
  return <ShownField label={translate(`my_account_member_${label}`)} value={value} />;
});

export const ShownProfile = observer(function ShownProfile() {
  const { details, lists } = useCtrl(PersonalInfoCtrl);
  const { firstName, lastName, birthDate } = SessionManager.profile;
  return (
    <>
      <Shown label="title" value={titleText(details.title)} />
      <Shown label="first_name" value={firstName ?? ""} />
      <Shown label="last_name" value={lastName ?? ""} />
      <GenderSelector value={genderOf(details, lists)} />
      <Shown label="dob" value={formatFormDate(birthDate, "dd/MM/yyyy")} />
      {isHomeNationality(details) && <Shown label="ic" value={details.nationalId} />}
      <Shown label="nationality" value={countryName(lists, details.nationality)} />
    </>
  );
});

export const ShownTravelDocument = observer(function ShownTravelDocument() {
  const { details, lists } = useCtrl(PersonalInfoCtrl);
  return (
    <>
      <Shown label="passport_num" value={details.passportNumber} />
      <Shown label="passport_expiry" value={formatFormDate(details.passportExpiryDate, "dd/MM/yyyy")} />
      <Shown label="issuance_country" value={countryName(lists, details.issuanceCountry)} />
    </>
  );
});

export const ShownAddress = observer(function ShownAddress() {
  const { details, lists } = useCtrl(PersonalInfoCtrl);
  const { homCountry } = details;
  const state = stateName(lists, homCountry, details.homState);
  return (
    <>
      <Shown label="address_1" value={details.homAddressLine1} />
      <Shown label="address_2" value={details.homAddressLine2} />
      <Shown label="address_3" value={details.homAddressLine3} />
      <Shown label="country" value={countryName(lists, homCountry)} />
      <Shown label="postcode" value={details.homZipCode} />
      <Shown label="city" value={details.homCity} />
      {(state || statesOf(lists, homCountry).length > 0) && <Shown label="state" value={state} />}
    </>
  );
});
