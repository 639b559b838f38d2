import { action, computed, observable, observableRef } from "mobx";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { tripCountryCodes } from "#/booking/passengers/forms/booking_countries";
import { FormKey } from "#/design/forms/form_key";
import {
  type FieldErrors,
  findEmailError,
  findPhoneErrors,
  isInOrder,
} from "#/travel/contacts/contact_errors";
import type { PhoneValues } from "#/travel/contacts/dialled_number";
import { DiallingCodes } from "#/travel/contacts/dialling_codes";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import {
  type ContactFormData,
  type EmergencyContactFormData,
  isBlank,
  isEmergencyContactComplete,
  knownContacts,
  NO_EMERGENCY_CONTACT,
} from "./contact_form_data";
import { findEmergencyErrors } from "./emergency_errors";

/**
 * The contacts of a booking as people enter them. They begin with what stood in the form `before`, or else with what the
 * airline knows; carts that come later change nothing here. One for the page.
 */
export class ContactFormState implements ContactFormData {
  readonly formKey = new FormKey();
  readonly diallingCodes: DiallingCodes;
  @observableRef accessor phone: PhoneValues;
  @observable accessor email: string;
  @observableRef accessor emergency: EmergencyContactFormData;
  /** Whether the emergency contact is unfolded. Folded, it isn't checked. */
  @observable accessor isEmergencyOpen: boolean;
  @observable accessor twoFactorConsent: boolean;
  /** Whether people want no emergency contact, and haven't begun another. */
  @observable accessor #isEmergencyCleared = false;
  #isEmergencyChanged = false;

  constructor(
    booking: Pick<
      BookingStateDataProvider,
      "cart" | "checkInFlow2faConsent" | "entryAirports" | "entryRequest"
    >,
    config: PassengerPageConfig | undefined,
    countries: readonly BookingCountry[],
    before?: ContactFormState,
  ) {
    const { countryNames } = booking.entryAirports;
    this.diallingCodes = new DiallingCodes(countries, tripCountryCodes(booking.cart), countryNames);
    this.twoFactorConsent = before?.twoFactorConsent ?? booking.checkInFlow2faConsent ?? false;
    if (before) {
      this.phone = before.phone;
      this.email = before.email;
      this.emergency = before.emergency;
      this.isEmergencyOpen = before.isEmergencyOpen;
      this.#isEmergencyCleared = before.#isEmergencyCleared;
      this.#isEmergencyChanged = before.#isEmergencyChanged;
      return;
    }
    const member = booking.entryRequest.lightLogin?.find(({ isPrimaryTraveler }) => isPrimaryTraveler);
    const known = knownContacts(booking.cart?.data.contacts, member?.contacts, this.diallingCodes.countryOf);
    this.phone = known.phone;
    this.email = known.email;
    this.emergency = known.emergency;
    this.isEmergencyOpen =
      config?.emergencyContactForm?.shouldExpand || isEmergencyContactComplete(known.emergency);
  }

  @computed get phoneErrors() {
    return findPhoneErrors(this.phone);
  }

  @computed get emailError() {
    return findEmailError(this.email);
  }

  @computed get emergencyErrors(): FieldErrors<EmergencyContactFormData> {
    return this.#isEmergencyCleared ? {} : findEmergencyErrors(this);
  }

  @computed get isValid(): boolean {
    const isEmergencyInOrder = !this.isEmergencyOpen || isInOrder(this.emergencyErrors);
    return isInOrder(this.phoneErrors) && !this.emailError && isEmergencyInOrder;
  }

  /** Whether people have removed the emergency contact, rather than never seen one. */
  get isEmergencyEmptied(): boolean {
    return this.#isEmergencyChanged && isBlank(this.emergency);
  }

  changePhone(change: Partial<PhoneValues>): void {
    this.phone = { ...this.phone, ...change };
  }

  @action changeEmergency(change: Partial<EmergencyContactFormData>): void {
    this.#isEmergencyChanged = true;
    this.#isEmergencyCleared = false;
    this.emergency = { ...this.emergency, ...change };
  }

  @action clearEmergency(): void {
    this.changeEmergency(NO_EMERGENCY_CONTACT);
    this.#isEmergencyCleared = true;
  }
}
