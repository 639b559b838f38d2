import { observer } from "mobx-react-lite";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import { TitledFormSection } from "#/booking/shared/cards/titled_form_section";
import { AppForm } from "#/design/forms/app_form";
import { CheckRow } from "#/design/forms/fields/check_row";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { allowFilter } from "#/design/forms/fields/input_filters";
import { translate } from "#/toolkit/translations";
import { PhoneFields } from "#/travel/contacts/phone_fields";
import styles from "./contact_details_section.module.css";
import type { ContactFormState } from "./contact_form_state";
import { EmergencyContactSection } from "./emergency_contact_section";

interface Props {
  form: ContactFormState;
  config: PassengerPageConfig | undefined;
}

/** How the airline reaches the people of a booking, and whom it calls in an emergency. */
export const ContactDetailsSection = observer(function ContactDetailsSection({ form, config }: Props) {
  return (
    <TitledFormSection
      title={translate("booking_pax_info_contact_details_title")}
      description={translate("booking_pax_info_contact_details_desc")}
    >
      <div className={styles.card}>
        <AppForm formKey={form.formKey} isKept isPart>
          <div className={styles.fields}>
            <PhoneFields
              phone={form.phone}
              errors={form.phoneErrors}
              onChanged={(change) => form.changePhone(change)}
              diallingCodes={form.diallingCodes}
              isOwn
              enterKeyHint="next"
            />
            <EmailField
              form={form}
              isEditable={config?.passengerPage?.inputFields?.email?.isEditable ?? false}
            />
          </div>
          <EmergencyContactSection form={form} />
          {config?.otpAuthenticationCheckbox?.shouldDisplay && <TwoFactorConsentRow form={form} />}
        </AppForm>
      </div>
    </TitledFormSection>
  );
});

/** Filters for an address, which may have a hyphen or a plus in it. Without them it would be somebody else's. */
const withoutSpaces = [allowFilter("\\S")];

const EmailField = observer(function EmailField({
  form,
  isEditable,
}: {
  form: ContactFormState;
  isEditable: boolean;
}) {
  return (
    <FormTextField
      hint={translate("booking_pax_info_form_email")}
      value={form.email}
      onChanged={(email) => {
        form.email = email;
      }}
      hearsLetters
      inputFilters={withoutSpaces}
      enabled={isEditable}
      validator={() => form.emailError}
      autoValidateMode="on user interaction"
      inputMode="email"
      autoComplete="email"
      enterKeyHint="done"
    />
  );
});

const TwoFactorConsentRow = observer(function TwoFactorConsentRow({ form }: { form: ContactFormState }) {
  const change = (isOn: boolean) => {
    trackButtonTap(`2FA Checkbox-${isOn ? "on" : "off"}`, "/booking_passengers_info", {
      siteSection: BOOKING_SITE_SECTION,
    });
    form.twoFactorConsent = isOn;
  };
  return (
    <div className={styles.consent}>
      <CheckRow
        label={translate("booking_pax_info_two_fa_consent")}
        value={form.twoFactorConsent}
        onChanged={change}
      />
    </div>
  );
});
