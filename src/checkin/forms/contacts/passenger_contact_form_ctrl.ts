import { action, compareStructural, computedStruct, observable, observableRef } from "mobx";
import { findByName } from "#/checkin/forms/find_known_people";
import { journeyCountries } from "#/checkin/forms/rules/journey_countries";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import {
  contactUpdateFromTraveler,
  getJourneyDetails,
  getStaticConfig,
  updateContacts,
  updateFrequentFlyer,
} from "#/checkin/service/journey_calls";
import { JourneyChangedError } from "#/checkin/service/journey_changed_error";
import type { CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import { isUnknown, settleChange } from "#/checkin/service/settle_change";
import { withoutUnsaid } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { FormKey } from "#/design/forms/form_key";
import { showLetterListSheet } from "#/design/forms/lists/show_letter_list_sheet";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import type { PhoneValues } from "#/travel/contacts/dialled_number";
import { bringsCode, DiallingCodes } from "#/travel/contacts/dialling_codes";
import { SEARCH_PATTERN } from "#/travel/contacts/entry_rules";
import {
  type BookingAirline,
  loadMissingStaticLists,
  readBookingAirlines,
  readBookingCountries,
} from "#/travel/lists/countries_and_airlines";
import {
  findPassengerContactErrors,
  goesWithoutCode,
  hasFrequentFlyerChanged,
  haveContactsChanged,
  initialContactValues,
  type PassengerContactErrors,
  type PassengerContactValues,
  showsCountryCode,
} from "./contact_rules";

export interface PassengerContactOptions {
  readonly traveller: CheckInTraveler;
  /** The infant on the traveller's lap. */
  readonly infant?: CheckInTraveler | undefined;
  readonly journey: Pick<CheckInJourney, "id" | "flights">;
  /** Finds the journey for pages that load it anew meanwhile: then it has another id. */
  readonly findCurrent?: () => Promise<CheckInJourney>;
  readonly hideFrequentFlyer?: boolean;
  /** Whether the form sends the contacts itself. Otherwise whoever opens it sends them later, with those of the others. */
  readonly updateContactsNow?: boolean;
}

/** How the airline reaches a passenger, and where the points go. */
export class PassengerContactFormCtrl extends BaseCtrl {
  readonly formKey = new FormKey();
  readonly options: PassengerContactOptions;
  readonly values: { -readonly [Name in keyof PassengerContactValues]: PassengerContactValues[Name] };
  readonly work = this.oneAtATime<"saving">((failure) => {
    const { description } = mapCheckInError(failure, appNavigator.currentRouteName);
    this.showToaster({ message: description, type: "error" });
    // The journeys below are as they are now.
    if (failure instanceof JourneyChangedError) this.closePage();
  });
  /** The traveller with all that has been saved so far. */
  @observableRef accessor traveller: CheckInTraveler;
  @observableRef accessor diallingCodes!: DiallingCodes;
  @observableRef accessor #airlines: readonly BookingAirline[] = [];
  readonly #initial: PassengerContactValues;
  /** Whether nobody knows if the airline has what was sent. Then it is sent again, whatever stands in the fields by then. */
  #isUnsure = false;

  constructor(options: PassengerContactOptions) {
    super();
    const { traveller, hideFrequentFlyer } = options;
    this.options = options;
    this.traveller = traveller;
    this.#readLists();
    const known = findByName(traveller);
    const values = initialContactValues(traveller, known.member, known.traveller);
    this.#initial = hideFrequentFlyer ? { ...values, companyCode: "", frequentFlyerId: "" } : values;
    this.values = observable({ ...this.#initial });
  }

  /** Without its list, nobody could choose a code. Should the page below have failed to load that, this tries again. */
  override onStart(): void {
    if (this.#airlines.length) return;
    loadMissingStaticLists(() => getStaticConfig(this.signal)).then(
      () => this.#readLists(),
      (failure) => logDebug("Airlines and countries couldn't be loaded", failure),
    );
  }

  @action #readLists(): void {
    this.diallingCodes = new DiallingCodes(readBookingCountries(), journeyCountries(this.options.journey));
    this.#airlines = readBookingAirlines();
  }

  @computedStruct get errors(): PassengerContactErrors {
    return findPassengerContactErrors(this.values, this.options.traveller);
  }

  /** The name of the airline. One that the list doesn't have is known by its code. */
  get airlineName(): string {
    const { companyCode } = this.values;
    return this.#airlines.find(({ code }) => code === companyCode)?.name ?? companyCode;
  }

  /** Whether there is a field for the dialling code. Another number than the airline's needs one. */
  get showsCountryCode(): boolean {
    const { phoneNumber, countryPhoneExtension } = this.values;
    const { traveller } = this.options;
    return (
      showsCountryCode(traveller) ||
      Boolean(countryPhoneExtension) ||
      !goesWithoutCode(phoneNumber, traveller)
    );
  }

  get phone(): PhoneValues {
    const { countryPhoneExtension: code, phoneNumber: number } = this.values;
    return { country: code ? this.diallingCodes.countryOf(code) : undefined, number };
  }

  /** Takes a number as it was read. It may have brought its dialling code along. */
  @action changePhone({ country, number }: PhoneValues): void {
    if (country !== this.phone.country) this.values.countryPhoneExtension = country?.dialingCode;
    this.values.phoneNumber = number;
  }

  async pickCountryCode(): Promise<undefined> {
    const { countryPhoneExtension: code } = this.values;
    const country = await this.diallingCodes.pick(code ? this.diallingCodes.countryOf(code) : undefined, {
      title: translate("check_in_pax_selection_country_code_picker_title"),
      searchLabel: translate("check_in_pax_info_country_search"),
    });
    if (country) this.values.countryPhoneExtension = country.dialingCode;
  }

  async pickAirline(): Promise<undefined> {
    const airline = await showLetterListSheet<BookingAirline>({
      items: this.#airlines,
      searchLabel: translate("check_in_pax_selection_airlines_picker_search"),
      searchPattern: SEARCH_PATTERN,
      labelOf: ({ name }) => name,
      codeOf: ({ code }) => code,
      headings: false,
      matchesCodes: true,
      isCurrent: ({ code }) => code === this.values.companyCode,
    });
    if (airline?.code) this.values.companyCode = airline.code;
  }

  /**
   * Saves contacts and membership. What one call has saved stays saved when the next one fails, so another try sends only the
   * rest.
   */
  async save(): Promise<void> {
    if (this.work.current) return;
    // Asking the fields makes them hand over what was typed last. Contacts that look wrong are saved, too, but nobody can be called
    // without the code of their country.
    this.formKey.validate();
    if (this.showsCountryCode) this.changePhone(this.diallingCodes.dialled(this.phone));
    // The list lacks its country, and another one's code would lead elsewhere.
    if (bringsCode(this.values.phoneNumber)) this.values.countryPhoneExtension = undefined;
    if (this.#lacksAirline || this.errors.countryPhoneExtension) return;
    await this.work.run("saving", async () => {
      const { journey, findCurrent } = this.options;
      const { id = "" } = findCurrent ? await findCurrent() : journey;
      await this.#saveFrequentFlyer(id);
      await this.#saveContacts(id);
      this.closePage();
    });
  }

  override onBack(): boolean {
    return this.work.current !== undefined;
  }

  /** Whether people have typed a number of no programme. It would get lost without a word. */
  get #lacksAirline(): boolean {
    const { companyCode, frequentFlyerId } = this.values;
    return !companyCode && Boolean(frequentFlyerId) && frequentFlyerId !== this.#initial.frequentFlyerId;
  }

  async #saveFrequentFlyer(journeyId: string): Promise<void> {
    const { companyCode, frequentFlyerId } = this.values;
    const isAsked = this.#isUnsure && companyCode && frequentFlyerId;
    if (!isAsked && !hasFrequentFlyerChanged(this.values, this.traveller)) return;
    const { id: travelerId = "" } = this.options.traveller;
    const frequentFlyer = { companyCode, frequentFlyerId };
    await this.#send(
      "frequentFlyer",
      journeyId,
      () => updateFrequentFlyer(journeyId, { ...frequentFlyer, travelerId }),
      (traveller) => !hasFrequentFlyerChanged(this.values, traveller),
    );
    this.traveller = { ...this.traveller, frequentFlyer };
  }

  async #saveContacts(journeyId: string): Promise<void> {
    if (!this.#isUnsure && !haveContactsChanged(this.values, this.traveller)) return;
    const { email, phoneNumber, countryPhoneExtension } = this.values;
    const { traveller, updateContactsNow } = this.options;
    // What wasn't there before, nobody has emptied.
    const contacts = withoutUnsaid({ email, phoneNumber, countryPhoneExtension }, this.traveller.contacts);
    if (updateContactsNow)
      await this.#send(
        "contacts",
        journeyId,
        () => updateContacts(journeyId, [contactUpdateFromTraveler({ ...traveller, contacts })]),
        (told) => !haveContactsChanged(this.values, told),
      );
    this.traveller = { ...this.traveller, contacts };
  }

  /** Sends one part. `isDone` tells from the traveller as the airline has them how it has ended when the answer gets lost. */
  async #send(
    part: "contacts" | "frequentFlyer",
    journeyId: string,
    send: () => Promise<void>,
    isDone: (told: CheckInTraveler) => boolean,
  ): Promise<void> {
    try {
      await settleChange(
        () => send().then(() => true),
        async () => {
          const { data } = await getJourneyDetails(journeyId);
          const told = data.travelers.find(({ id }) => id === this.options.traveller.id);
          if (!told) throw new Error("Nothing is told of the traveller");
          if (isDone(told)) return true;
          // What the airline has may be neither the old nor the new.
          if (!compareStructural(told[part], this.traveller[part]))
            this.traveller = { ...this.traveller, [part]: told[part] };
          return undefined;
        },
      );
    } catch (failure) {
      this.#isUnsure ||= isUnknown(failure);
      throw failure;
    }
  }
}
