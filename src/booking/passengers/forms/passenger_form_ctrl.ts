import { action, computed, computedStruct, observable, observableRef } from "mobx";
import {
  apisMode,
  type PassengerFormDateRange,
  type PassengerPageConfig,
} from "#/booking/config/passenger_page_config";
import { currentBookingState } from "#/booking/engine/current_booking";
import { type NamedPassportField, passportFieldList } from "#/booking/model/passport_fields";
import type { FrequentFlyerProgramOption } from "#/booking/model/titles_and_programmes";
import { type CalendarDay, type DayRange, today } from "#/core/dates/calendar_days";
import { namesOf, titleTexts } from "#/core/people_names";
import { ask } from "#/design/base/panels/ask";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { FormKey } from "#/design/forms/form_key";
import { showLetterListSheet } from "#/design/forms/lists/show_letter_list_sheet";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { showDateSheet } from "#/design/forms/wheels/show_date_sheet";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { nameOnTicket, SEARCH_PATTERN } from "#/travel/contacts/entry_rules";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import { countryLabel } from "#/travel/lists/countries_and_airlines";
import { tripCountryCodes } from "./booking_countries";
import texts from "./passenger_form_built_in_texts";
import { hasDocumentValues, type PassengerFormValues } from "./records/passenger_form_values";
import { type PassengerLists, readPassengerLists } from "./records/passenger_lists";
import { formatPassengerLabel, genderFromTitle } from "./records/passenger_names";
import { collectPassengerFormValues } from "./rules/collect_passenger_form_values";
import { mayBeSomebodyElse } from "./rules/other_person";
import {
  findPassengerErrors,
  isInOrder,
  type PassengerErrors,
  type ShownParts,
} from "./rules/passenger_errors";
import { passportExpiryRange } from "./rules/passport_dates";

addBuiltInTexts(texts);

export interface PassengerFormOptions {
  /** The passenger as the cart has it, with the saved traveller chosen for it earlier. */
  readonly passenger: PassengerFormValues;
  /** The name of a passenger who has none yet: "Adult 1". */
  readonly emptyLabel: string;
  /** Whether this is the first passenger, as a rule the member. */
  readonly isFirst: boolean;
  readonly config: PassengerPageConfig | undefined;
  /** The travellers whose details can be taken over. */
  readonly savedTravellers: readonly PassengerFormValues[];
  /** The day beyond which the passport has to be valid. */
  readonly passportValidityDate: CalendarDay | undefined;
  /** Asks whether people want what a change entails. */
  readonly askBefore: () => Promise<boolean | undefined>;
  /** Saves the passenger. Ends with what went wrong, or nothing. */
  readonly save: (passenger: PassengerFormValues) => Promise<BookingErrorInfo | undefined>;
}

/** The details that a saved traveller brings along. */
const DETAILS = [
  "savedTravellerIndex",
  "title",
  "firstName",
  "middleName",
  "lastName",
  "dateOfBirth",
  "gender",
  "nationality",
  ...passportFieldList.map(({ name }) => name),
  "programme",
  "frequentFlyerNumber",
] as const;

export type FieldOfKind<Kind> = Extract<NamedPassportField, { readonly kind: Kind }>["name"];

const NAMES = ["firstName", "middleName", "lastName"] as const;
export type NamePart = (typeof NAMES)[number];

type Entries = { -readonly [Name in keyof PassengerFormValues]: PassengerFormValues[Name] };

/** The form of one passenger. It holds all values, whether their fields are to be seen or not. */
export class PassengerFormController extends BaseCtrl {
  readonly formKey = new FormKey();
  readonly options: PassengerFormOptions;
  readonly mode;
  readonly expiryRange: DayRange;
  readonly passenger: Entries;
  /** How often the form was filled in for people: each time its fields begin anew. */
  @observable accessor fillings = 0;
  @observable accessor wantsDocuments: boolean;
  @observable accessor isTravelDocumentOpen = true;
  @observable accessor isSaving = false;
  @observableRef accessor error: BookingErrorInfo | undefined;
  /** The person for whom the form was filled in last: the cart's passenger, or a saved traveller. */
  #source: PassengerFormValues;
  /** The name of which people have said that it is still the same person. */
  #confirmedName = "";
  #lists: PassengerLists | undefined;

  constructor(options: PassengerFormOptions) {
    super();
    const { passenger, savedTravellers, isFirst } = options;
    this.options = options;
    this.#source = passenger;
    this.mode = apisMode(options.config);
    this.expiryRange = passportExpiryRange(options.passportValidityDate);
    this.passenger = observable({ ...passenger }, {}, { deep: false });
    this.wantsDocuments = hasDocumentValues(passenger);
    const member = savedTravellers.find(({ isMember }) => isMember);
    if (isFirst && member && !passenger.firstName && !passenger.lastName) this.#fillIn(member);
  }

  get inputFields() {
    return this.options.config?.passengerPage?.inputFields;
  }

  get isAdult(): boolean {
    return this.passenger.passengerType === "ADT";
  }

  get isInfant(): boolean {
    return this.passenger.passengerType === "INF";
  }

  @computedStruct get shown(): ShownParts {
    const documents = this.mode === "mandatory" || (this.mode === "optional" && this.wantsDocuments);
    return { mode: this.mode, documents, travelDocument: this.isTravelDocumentOpen };
  }

  @computedStruct get errors(): PassengerErrors {
    return findPassengerErrors(this.passenger, this.shown, this.expiryRange);
  }

  @computed get isValid(): boolean {
    return isInOrder(this.errors);
  }

  @computed get savedTraveller(): PassengerFormValues | undefined {
    const { savedTravellerIndex: chosen } = this.passenger;
    if (chosen === undefined) return undefined;
    return this.options.savedTravellers.find(({ savedTravellerIndex }) => savedTravellerIndex === chosen);
  }

  /** Takes a part of the name. Whoever changes the first or last name means somebody else than the saved traveller. */
  @action typeName(name: NamePart, text: string): void {
    this.passenger[name] = text;
    if (name !== "middleName") this.passenger.savedTravellerIndex = undefined;
    // Where one field is for first and middle names, it has all of them from now on.
    if (name === "firstName" && this.mode !== "mandatory") this.passenger.middleName = undefined;
  }

  async pickSavedTraveller(): Promise<void> {
    const traveller = await showOptionSheet({
      title: translate("booking_pax_info_form_select_pax_label"),
      items: this.options.savedTravellers,
      optionOf: (item) => ({ id: item.savedTravellerIndex, label: formatPassengerLabel(item) }),
      selected: this.savedTraveller,
    });
    if (traveller) this.#fillIn(traveller);
  }

  @action clearSavedTraveller(): void {
    this.#fillIn(this.options.passenger);
    this.passenger.savedTravellerIndex = undefined;
  }

  async pickTitle(): Promise<undefined> {
    const { titles } = this.#readLists();
    const names = titleTexts(
      titles.flatMap(({ code }) => code ?? []),
      this.passenger.title?.code,
    );
    const title = await showOptionSheet({
      title: translate("booking_pax_info_form_title"),
      items: titles.filter(({ code = "" }) => names.has(code)),
      optionOf: ({ code = "" }) => ({ id: code, label: names.get(code) ?? "" }),
      selected: this.passenger.title,
    });
    if (!title) return;
    this.#change({ title, gender: genderFromTitle(title) ?? this.#source.gender });
  }

  async pickDateOfBirth(): Promise<undefined> {
    const { passengerType, dateOfBirth } = this.passenger;
    const range = passengerType && this.inputFields?.dob?.[passengerType];
    const limits = { from: range?.from, to: range?.to ?? today() };
    const day = await this.#pickDate("date_of_birth", dateOfBirth, limits);
    if (day) this.#change({ dateOfBirth: day });
  }

  /** Asks for the last day of a document. `label` is the last part of the key of the field's text. */
  async pickExpiry(name: FieldOfKind<"expiry">, label: string): Promise<undefined> {
    const day = await this.#pickDate(label, this.passenger[name], this.expiryRange);
    if (day) this.#change({ [name]: day });
  }

  async pickCountry(name: "nationality" | FieldOfKind<"country">, label: string): Promise<undefined> {
    const { cart, entryAirports } = currentBookingState();
    const current = this.passenger[name];
    const country = await showLetterListSheet<BookingCountry>({
      items: this.#readLists().countries,
      searchLabel: translate(`booking_pax_info_form_${label}_search_hint`),
      searchPattern: SEARCH_PATTERN,
      labelOf: (item) => countryLabel(item, entryAirports.countryNames),
      codeOf: ({ alpha2Code }) => alpha2Code,
      pinned: tripCountryCodes(cart),
      matchesCodes: true,
      isCurrent: ({ alpha2Code }) => alpha2Code === current?.alpha2Code,
    });
    if (country) this.#change({ [name]: country });
  }

  async pickProgramme(): Promise<undefined> {
    const { programme: current } = this.passenger;
    const programme = await showLetterListSheet<FrequentFlyerProgramOption>({
      items: this.#readLists().programmes,
      searchLabel: translate("booking_pax_info_form_frequent_flyer_section_program_search_hint"),
      searchPattern: SEARCH_PATTERN,
      labelOf: programmeText,
      codeOf: ({ airlineCode }) => airlineCode,
      headings: false,
      match: "start of a word",
      matchesCodes: true,
      isCurrent: ({ airlineCode }) => airlineCode === current?.airlineCode,
    });
    if (programme) this.#change({ programme });
  }

  clearCard(): void {
    this.#change({ programme: undefined, frequentFlyerNumber: undefined });
  }

  async save(): Promise<void> {
    // Asking the fields makes them hand over what was typed last.
    if (!this.formKey.validate() || !this.isValid) return;
    const { passenger: stored, save, askBefore } = this.options;
    const passenger = collectPassengerFormValues(this.passenger, stored, {
      shown: this.shown,
      expiryRange: this.expiryRange,
      isSomebodyElse: this.#source !== stored,
    });
    if (!(await this.#ownsDetails(passenger)) || !(await askBefore())) return;
    this.error = undefined;
    this.isSaving = true;
    try {
      this.error = await save(passenger);
      if (!this.error) this.closePage(true);
    } finally {
      this.isSaving = false;
    }
  }

  cancel(): void {
    this.closePage();
  }

  /**
   * Asks whether the details are those of the person named, if they may be somebody else's. Without those, people stay in the
   * form: there may be others to enter.
   */
  async #ownsDetails(passenger: PassengerFormValues): Promise<boolean> {
    const [name, before] = [namesOf(passenger), namesOf(this.#source)];
    if (name === this.#confirmedName || !mayBeSomebodyElse(passenger, this.#source)) return true;
    const isSomebodyElse = await ask({
      title: translate("booking_pax_info_other_person_title", { name }),
      message: translate("booking_pax_info_other_person_desc", { before }),
      yes: translate("booking_pax_info_other_person_yes"),
      no: translate("booking_pax_info_other_person_no"),
    });
    if (isSomebodyElse) {
      const { title, firstName, middleName, lastName } = this.passenger;
      this.isTravelDocumentOpen = true;
      this.#fillIn({ title, firstName, middleName, lastName, gender: title && genderFromTitle(title) });
    } else if (isSomebodyElse === false) this.#confirmedName = name;
    return isSomebodyElse === false;
  }

  /** Keeps the form open while it saves: until then, nobody knows whether it is still needed. */
  override onBack(): boolean {
    return this.isSaving;
  }

  @action #change(values: PassengerFormValues): void {
    Object.assign(this.passenger, values);
  }

  /** Fills in the details of somebody. Empty ones take the place of others, too, so that those of two people never mix. */
  @action #fillIn(source: PassengerFormValues): void {
    this.#source = source;
    this.#change(Object.fromEntries(DETAILS.map((name) => [name, source[name]])));
    for (const name of NAMES) this.passenger[name] = nameOnTicket(source[name]) || undefined;
    this.fillings++;
  }

  #pickDate(field: string, current: CalendarDay | undefined, { from, to }: PassengerFormDateRange) {
    return showDateSheet({
      sheetTitle: translate(`booking_pax_info_form_${field}`),
      confirmLabel: translate("booking_pax_info_form_date_picker_cta"),
      initialDate: current,
      isBirthday: field === "date_of_birth",
      minimumDate: from,
      maximumDate: to,
    });
  }

  /** Reads the lists to choose from, but only when people choose: that of the countries is long. */
  #readLists(): PassengerLists {
    this.#lists ??= readPassengerLists();
    return this.#lists;
  }
}

export const programmeText = ({ localizationKey = "", name }: FrequentFlyerProgramOption): string =>
  translateOrFallback(localizationKey, name);
