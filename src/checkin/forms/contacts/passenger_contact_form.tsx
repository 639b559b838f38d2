import { observer } from "mobx-react-lite";
import { tellingName } from "#/checkin/service/traveller_names";
import { capitalizeWords } from "#/core/capital_letters";
import { withInfant } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { usePhoneEntry } from "#/travel/contacts/phone_fields";
import styles from "./passenger_contact_form.module.css";
import { PassengerContactFormCtrl } from "./passenger_contact_form_ctrl";

const textOf = (key: string) => translate(`check_in_journey_contact_${key}`);

/** The content of the sheet that `showPassengerContactForm` opens. */
export const PassengerContactForm = observer(function PassengerContactForm() {
  const form = useCtrl(PassengerContactFormCtrl);
  return (
    <div className={styles.sheet}>
      <PassengerLine />
      <AppForm formKey={form.formKey}>
        <div className={styles.fields}>
          <h3>{textOf("form_title")}</h3>
          <p>{textOf("form_desc")}</p>
          <div className={styles.phone}>
            {form.showsCountryCode && <CountryCodeField />}
            <PhoneField />
          </div>
          <EmailField />
          <hr />
          {!form.options.hideFrequentFlyer && <FrequentFlyerFields />}
        </div>
      </AppForm>
      <BusyBox isBusy={form.work.current !== undefined}>
        <AppButton label={textOf("save")} width="100%" padding="12px" onPress={() => form.save()} />
      </BusyBox>
      {form.work.current && <InputBlocker />}
    </div>
  );
});

const PassengerLine = observer(function PassengerLine() {
  const { traveller, infant } = useCtrl(PassengerContactFormCtrl).options;
  const [name = "", infantName] = [traveller, infant].map(
    (person) => person && capitalizeWords(tellingName(person)),
  );
  return <h2 id={useTitleId()}>{withInfant(name, infantName)}</h2>;
});

const CountryCodeField = observer(function CountryCodeField() {
  const form = useCtrl(PassengerContactFormCtrl);
  const code = form.values.countryPhoneExtension;
  return (
    <div className={styles.code}>
      <PickerTextField
        label={textOf("country_code")}
        value={code && `+${code.replace("+", "")}`}
        validator={() => form.errors.countryPhoneExtension}
        autoValidateMode="always"
        onPick={() => form.pickCountryCode()}
      />
    </div>
  );
});

const PhoneField = observer(function PhoneField() {
  const form = useCtrl(PassengerContactFormCtrl);
  const { phoneNumber } = form.values;
  const { phoneNumber: error, countryPhoneExtension: codeError } = form.errors;
  const isInOrder = phoneNumber !== "" && !error && !codeError;
  return (
    <div className={styles.number}>
      <FormTextField
        hint={textOf("phone")}
        value={phoneNumber}
        {...usePhoneEntry(form.phone, (phone) => form.changePhone(phone), form.diallingCodes)}
        hearsLetters
        inputPattern="[0-9+]"
        validator={() => error}
        autoValidateMode="always"
        trailing={isInOrder && <CheckMark />}
        inputMode="tel"
        autoComplete="tel-national"
        enterKeyHint="done"
      />
    </div>
  );
});

const EmailField = observer(function EmailField() {
  const form = useCtrl(PassengerContactFormCtrl);
  const { email } = form.values;
  return (
    <FormTextField
      hint={textOf("email")}
      value={email}
      onChanged={(text) => {
        form.values.email = text;
      }}
      hearsLetters
      inputPattern="\S"
      validator={() => form.errors.email}
      autoValidateMode="on user interaction"
      trailing={!form.errors.email && <CheckMark />}
      inputMode="email"
      autoComplete="email"
      enterKeyHint="done"
    />
  );
});

const CheckMark = () => <AppSvgIcon name="ci_ic_check" size={20} color="secondary2.base" />;

/** Where the points of the passenger go: both fields or neither. */
const FrequentFlyerFields = observer(function FrequentFlyerFields() {
  const form = useCtrl(PassengerContactFormCtrl);
  return (
    <>
      <h3>{textOf("freq_title")}</h3>
      <p>{textOf("freq_desc")}</p>
      <PickerTextField
        label={textOf("freq_flyer_program")}
        value={form.airlineName}
        validator={() => form.errors.companyCode}
        autoValidateMode="always"
        onPick={() => form.pickAirline()}
      />
      <FormTextField
        hint={textOf("freq_flyer_id")}
        value={form.values.frequentFlyerId}
        onChanged={(text) => {
          form.values.frequentFlyerId = text;
        }}
        hearsLetters
        // Partners have letters in their numbers.
        inputPattern="[a-zA-Z0-9]"
        upperCase
        maxLength={25}
        validator={() => form.errors.frequentFlyerId}
        autoValidateMode="always"
        autoComplete="off"
        enterKeyHint="done"
      />
      <hr />
    </>
  );
});
