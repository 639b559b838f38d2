import { observer } from "mobx-react-lite";
import { useState } from "react";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { ContactDetailsSection } from "./contact_details_section";
import { ContactFormState } from "./contact_form_state";

const countries = [
  { name: "France", alpha2Code: "FR", dialingCode: "33" },
  { name: "Saint Vincent and the Grenadines", alpha2Code: "VC", dialingCode: "1784" },
  { name: "United Kingdom", alpha2Code: "GB", dialingCode: "44" },
];

const contacts = {
  mainContact: { phone: { countryPhoneExtension: "1784", number: "4571234" } },
  emergencyContact: { addresseeName: "Grace Marsh", countryPhoneExtension: "44", number: "2079460000" },
};

const config = {
  passengerPage: { inputFields: { email: { isEditable: true } } },
  otpAuthenticationCheckbox: { shouldDisplay: true },
};

/** The contacts of a booking that has some already. */
export default observer(function ContactsGallery() {
  const [form] = useState(() => {
    const entryAirports = buildEntryAirportIndex(undefined);
    const cart = { data: { contacts } };
    const booking = { cart, checkInFlow2faConsent: undefined, entryAirports, entryRequest: { search: {} } };
    return new ContactFormState(booking, config, countries);
  });
  return <ContactDetailsSection form={form} config={config} />;
});
