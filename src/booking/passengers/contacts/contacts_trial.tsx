import { observer } from "mobx-react-lite";
import { useState } from "react";
import { readBookingCountries } from "#/booking/config/kept_lists";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { describeFailure } from "#/core/http/describe_failure";
import { AppButton } from "#/design/base/buttons/app_button";
import { showToaster } from "#/toolkit/toaster";
import { ContactDetailsSection } from "./contact_details_section";
import { ContactFormState } from "./contact_form_state";
import { saveContacts } from "./save_contacts";

interface Props {
  booking: BookingStateDataProvider;
  config: PassengerPageConfig | undefined;
}

/** For the gallery: the contacts of a booking, to be saved in its cart. */
export const ContactsTrial = observer(function ContactsTrial({ booking, config }: Props) {
  const [form] = useState(() => new ContactFormState(booking, config, readBookingCountries()));
  const save = async () => {
    if (!form.formKey.validate()) return;
    try {
      await saveContacts(booking, form);
      showToaster({ message: "The cart has these contacts now", type: "success" });
    } catch (error) {
      showToaster({ message: describeFailure(error).line, type: "error" });
    }
  };
  return (
    <>
      <ContactDetailsSection form={form} config={config} />
      <AppButton label="Save the contacts" width="100%" padding="12px" onPress={save} />
    </>
  );
});
