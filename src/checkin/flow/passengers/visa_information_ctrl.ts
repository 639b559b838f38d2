import { action, computed, observable } from "mobx";
import type { RegulatorySectionCtrl, SectionState } from "#/checkin/forms/sections/regulatory_section_ctrl";
import { FormKey } from "#/design/forms/form_key";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** How somebody without a visa gets along. */
export const VisaCondition = enumeration(
  "VisaCondition",
  "show_visa_at_departure",
  "request_visa_on_arrival",
);
export type VisaCondition = ValueOf<typeof VisaCondition>;

/** Whether a passenger has a visa. Its details are a section like the others; that there is none isn't sent. */
export class VisaInformationCtrl implements SectionState {
  readonly form: RegulatorySectionCtrl;
  readonly conditionKey = new FormKey();
  /** The condition as people have chosen it, saved or not. */
  @observable accessor condition: VisaCondition | undefined;
  @observable accessor savedCondition: VisaCondition | undefined;
  @observable accessor #chosenAnswer: boolean | undefined;

  constructor(form: RegulatorySectionCtrl) {
    this.form = form;
  }

  /** Whether the passenger has a visa. Nothing as long as nobody has answered. */
  get hasVisa(): boolean | undefined {
    return this.#chosenAnswer ?? this.#savedAnswer;
  }

  set hasVisa(answer: boolean | undefined) {
    this.#chosenAnswer = answer;
  }

  get isComplete(): boolean {
    return this.savedCondition !== undefined || this.form.isComplete;
  }

  @computed get hasChanged(): boolean {
    const { form, hasVisa } = this;
    if (form.isDeclined || hasVisa === undefined) return form.isDeclined && form.hasChanged;
    if (hasVisa !== this.#savedAnswer) return true;
    return hasVisa ? form.hasChanged : this.condition !== this.savedCondition;
  }

  /** Here an answer is an entry, also before anything stands below it. */
  get hasUnsavedEntries(): boolean {
    return this.hasChanged;
  }

  /** Folds the section, or opens it. An answer below which people have entered nothing was only a look at what it asks for. */
  @action toggle(isExpanded: boolean): void {
    const { form, hasVisa, condition, savedCondition } = this;
    form.isExpanded = isExpanded;
    if (!isExpanded && !(hasVisa ? form.hasUnsavedEntries : condition !== savedCondition))
      this.#chosenAnswer = undefined;
  }

  async submit(): Promise<void> {
    if (this.form.isDeclined || this.hasVisa) return this.form.submit();
    if (!this.conditionKey.validate()) return;
    this.savedCondition = this.condition;
    this.form.isExpanded = undefined;
  }

  /** Forgets the condition: the airline has the details of a visa now, or knows that none is needed. */
  forgetCondition(): void {
    this.savedCondition = undefined;
    this.condition = undefined;
  }

  get #savedAnswer(): boolean | undefined {
    if (this.savedCondition) return false;
    const fields = this.form.section.requiredDetailsFields ?? [];
    return fields.some(({ value }) => value !== undefined && value !== null) || undefined;
  }
}
