import { action, compareStructural, computed, observable, observableRef, toJS } from "mobx";
import type { RegulatoryDetailsUpdate } from "#/checkin/forms/calls/regulatory_calls";
import { findKnownPeople } from "#/checkin/forms/find_known_people";
import type { RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import type { RegulatoryDetailsSection } from "#/checkin/forms/records/regulatory_details";
import {
  contentOf,
  type FieldContext,
  flattenSectionValues,
  type NamePart,
} from "#/checkin/forms/rules/field_contents";
import type { KnownPerson } from "#/checkin/forms/rules/known_people";
import { prefillSectionValues } from "#/checkin/forms/rules/prefill";
import {
  buildSectionValues,
  isThere,
  type SectionValues,
  valuesBelow,
} from "#/checkin/forms/rules/section_values";
import { areRequiredFieldsFilled, type ShownField, shownFields } from "#/checkin/forms/rules/shown_fields";
import { findUnusable } from "#/checkin/forms/rules/unusable_fields";
import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { shortNameOf } from "#/core/people_names";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { FormKey } from "#/design/forms/form_key";
import type { PhoneValues } from "#/travel/contacts/dialled_number";
import { pickContent } from "./pick_content";
import { phonesAmong, type SectionPhone } from "./section_phone";

export interface RegulatorySectionOptions {
  readonly config: RegulatoryDetailsConfig;
  readonly section: RegulatoryDetailsSection;
  /** Who has to fill it in. What the app knows of somebody of this name is there already. */
  readonly passenger: Pick<CheckInTraveler, "id" | "name">;
  /** The lists and texts of the fields, the same for all forms of a page. */
  readonly context: FieldContext;
  /** Where the journey begins and ends. */
  readonly countries: readonly string[];
  /** Saves or declines, and tells people when that fails. Answers whether the airline has taken it. */
  readonly submit: (update: RegulatoryDetailsUpdate) => Promise<boolean>;
}

/** How a section stands, with its answers that only the phone knows. */
export interface SectionState {
  readonly isComplete: boolean;
  readonly hasUnsavedEntries: boolean;
}

/** One of the sections that a passenger has to fill in. It holds all values, whether their fields are to be seen or not. */
export class RegulatorySectionCtrl implements SectionState {
  readonly formKey = new FormKey();
  readonly options: RegulatorySectionOptions;
  @observableRef accessor section: RegulatoryDetailsSection;
  @observable accessor values: SectionValues = {};
  /** Counts how often the section was filled in for people: each time its fields begin anew. */
  @observable accessor fillings = 0;
  /** Whether the section stands open, as people have folded it. Until they do, the page decides. */
  @observable accessor isExpanded: boolean | undefined;
  /** Whether people say that the section doesn't concern them. */
  @observable accessor isDeclined = false;
  /** Whether people have tried to save, so that fields tell at once what is wrong. */
  @observable accessor isChecked = false;
  @observable accessor isBusy = false;
  /** Whether nobody knows if the airline has what was sent. Until it has told or is sent anew, nothing here counts as saved. */
  @observable accessor isUnsure = false;
  @observable accessor #knowsDecline = false;
  /** What would have been sent before people entered anything. Nothing until they do. */
  @observableRef accessor #filledBody: SectionValues | undefined;

  constructor(options: RegulatorySectionOptions) {
    this.options = options;
    this.section = options.section;
    const unusable = findUnusable(options.section, options.config);
    if (unusable) reportErrorWithApiHeaders(unusable);
    this.begin();
  }

  get name(): string {
    return this.section.sectionName ?? "";
  }

  /** The name of the passenger: "Ada Marsh". */
  get passengerName(): string {
    return shortNameOf(this.options.passenger.name);
  }

  @computed get isComplete(): boolean {
    return areRequiredFieldsFilled(this.section, this.options.config);
  }

  @computed get fields(): readonly ShownField[] {
    return shownFields(this.section, this.options.config, this.values);
  }

  /** Whether something stands in each field in sight, saved or not. */
  @computed get isFilled(): boolean {
    return this.fields.every((field) => isThere(contentOf(field, this.options.context)));
  }

  /** Whether there is something to be saved. */
  @computed get hasChanged(): boolean {
    if (this.isUnsure || this.isDeclined !== this.#knowsDecline) return true;
    return !this.isDeclined && !compareStructural(this.#body, this.#savedBody);
  }

  /** Whether people have entered something that isn't saved. What the app has filled in by itself doesn't count. */
  @computed get hasUnsavedEntries(): boolean {
    if (this.isUnsure) return true;
    if (!this.isDeclined && !this.#filledBody) return false;
    return this.hasChanged && (this.isDeclined || !compareStructural(this.#body, this.#filledBody));
  }

  @computed get #body(): SectionValues {
    return flattenSectionValues(this.fields, this.options.context);
  }

  @computed get #savedBody(): SectionValues {
    const { config, context } = this.options;
    const saved = buildSectionValues(this.section.requiredDetailsFields);
    return flattenSectionValues(shownFields(this.section, config, saved), context);
  }

  /** What a field in sight holds, such as "nationalityCode". */
  contentOf(fieldName: string): unknown {
    const field = this.fields.find(({ name }) => name === fieldName);
    return field && contentOf(field, this.options.context);
  }

  /** Takes what the airline knows by now. Only other fields than before take the place of what people have entered. */
  @action renew(section: RegulatoryDetailsSection): void {
    const { requiredDetailsFields } = this.section;
    this.section = section;
    this.isUnsure = false;
    if (!compareStructural(section.requiredDetailsFields, requiredDetailsFields)) this.begin();
  }

  /** Fills in what is known of the passenger, the best first. Whatever stands there already stays. */
  @action fillIn(known: readonly KnownPerson[]): void {
    if (this.isComplete) return;
    for (const person of known)
      this.values = prefillSectionValues(this.values, this.section, person, this.options.config);
  }

  @action change({ name, alternatives, values }: ShownField, value: string): void {
    this.#noteEntry();
    const choice = alternatives && valuesBelow(values, name);
    if (choice) choice.selectedChoiceTypeName = value;
    else values[name] = value;
  }

  @action typeName({ name, values }: ShownField, part: NamePart, text: string): void {
    this.#noteEntry();
    values[name] = { ...valuesBelow(values, name), [part]: text };
  }

  #noteEntry(): void {
    this.#filledBody ??= toJS(this.#body);
  }

  /** The phone numbers in sight. */
  @computed get phones(): readonly SectionPhone[] {
    return phonesAmong(this.fields, this.options.context, this.options.countries);
  }

  /** Takes a phone number as it was read. It may have brought its dialling code along. */
  @action changePhone(
    { codeField, numberField, values }: SectionPhone,
    { country, number }: PhoneValues,
  ): void {
    if (country !== values.country) this.change(codeField, country?.dialingCode ?? "");
    if (number !== values.number) this.change(numberField, number);
  }

  async pick(field: ShownField): Promise<undefined> {
    const { context, countries } = this.options;
    const value = await pickContent(field, context, countries);
    if (value !== undefined) this.change(field, value);
  }

  async submit(): Promise<void> {
    if (this.isBusy) return;
    const { isDeclined } = this;
    this.isChecked = true;
    // Asking the fields makes them hand over what was typed last.
    if (!isDeclined && !this.formKey.validate()) return;
    for (const phone of this.phones) this.changePhone(phone, phone.diallingCodes.dialled(phone.values));
    this.isBusy = true;
    try {
      const body = Object.fromEntries(Object.entries(this.#body).map(([name, value]) => [name, toJS(value)]));
      const update = isDeclined ? { detailsToDecline: [this.name] } : { [this.name]: body };
      if (await this.options.submit(update)) this.#knowsDecline = isDeclined;
    } finally {
      this.isBusy = false;
    }
  }

  /** Begins anew with what the airline and the app know. */
  @action begin(): void {
    const known = this.passengerName ? findKnownPeople(this.options.passenger) : [];
    this.values = buildSectionValues(this.section.requiredDetailsFields);
    this.fillIn(known);
    this.#filledBody = undefined;
    this.isExpanded = undefined;
    this.isChecked = false;
    this.fillings++;
  }
}
