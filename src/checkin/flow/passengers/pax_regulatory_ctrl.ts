import { action, compareStructural, computed, observable, observableRef } from "mobx";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import {
  getRegulatoryDetails,
  getRegulatoryDetailsConfig,
  type RegulatoryDetailsUpdate,
  updateRegulatoryDetails,
} from "#/checkin/forms/calls/regulatory_calls";
import type { RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import type { RegulatoryDetails, RegulatoryDetailsSection } from "#/checkin/forms/records/regulatory_details";
import type { FieldContext } from "#/checkin/forms/rules/field_contents";
import type { SectionValues } from "#/checkin/forms/rules/section_values";
import { hasOtherNationality } from "#/checkin/forms/sections/other_nationality";
import { RegulatorySectionCtrl, type SectionState } from "#/checkin/forms/sections/regulatory_section_ctrl";
import type { CheckInErrorInfo } from "#/checkin/service/check_in_errors";
import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { isUnknown, settleChange } from "#/checkin/service/settle_change";
import { tellingName } from "#/checkin/service/traveller_names";
import { isObject } from "#/core/records";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { checkSavedSection, validateDetails } from "./validate_details";
import { VisaInformationCtrl } from "./visa_information_ctrl";

export const TravelReadyPassportStatusEnum = enumeration(
  "TravelReadyPassportStatusEnum",
  "notStarted",
  "enterManually",
  "passportVerified",
);
export type TravelReadyPassportStatusEnum = ValueOf<typeof TravelReadyPassportStatusEnum>;

export type TravelDocument = "passport" | "visa";

const SECTIONS: Readonly<Record<TravelDocument, string>> = {
  passport: "travelDocument",
  visa: "visaInformation",
};

/** What passengers need for their forms. */
export interface PassengerHelp {
  readonly journeyId: string;
  /** Where the journey begins and ends. */
  readonly countries: readonly string[];
  /** The signal for the requests, which end with the flow. */
  readonly requests: AbortSignal;
  /** The airline's lists, and the words for them. */
  loadFieldContext(): Promise<FieldContext>;
  /** Has the words for what failed. Where the forms can't help any more, it leads on to a page that says so. */
  describe(failure: unknown): CheckInErrorInfo;
  /** Tells people of a failure in passing, unless there is something that stays: that is answered. */
  tell(failure: unknown): CheckInErrorInfo | undefined;
  canCheckOnline(traveller: CheckInTraveler): boolean;
}

/** All that one passenger has to tell. It lives as long as the flow, so whoever comes back finds everything as it was. */
export class PaxRegulatoryCtrl {
  readonly traveller: CheckInTraveler;
  readonly #help: PassengerHelp;
  @observableRef accessor sections: readonly RegulatorySectionCtrl[] | undefined;
  @observableRef accessor visa: VisaInformationCtrl | undefined;
  /** Why there are no forms. */
  @observableRef accessor initError: CheckInErrorInfo | undefined;
  /** Why something couldn't be saved. It stands above the forms. */
  @observableRef accessor saveError: CheckInErrorInfo | undefined;
  @observable accessor saving = false;
  /** Whether a document has been checked, and what the airline knows by now is on its way. */
  @observable accessor isReloading = false;
  @observableRef accessor #config: RegulatoryDetailsConfig | undefined;
  /** The nationality that the passport's section was last given. */
  #toldNationality: string | undefined;
  @observable accessor #statusCleared = false;
  @observable accessor #entersManually = false;
  #context: FieldContext | undefined;
  #isLoading = false;

  constructor(traveller: CheckInTraveler, help: PassengerHelp) {
    this.traveller = traveller;
    this.#help = help;
  }

  get name(): string {
    return tellingName(this.traveller);
  }

  get isAskedForNothing(): boolean {
    return this.sections?.every(({ section }) => !section.requiredDetailsFields?.length) === true;
  }

  /** Asks what the passenger has to tell, once, however often people come by. */
  async initialise(): Promise<void> {
    if (this.sections || this.#isLoading) return;
    this.initError = undefined;
    this.#isLoading = true;
    try {
      await this.#read();
    } catch (failure) {
      if (!this.#help.requests.aborted) this.initError = this.#help.describe(failure);
    } finally {
      this.#isLoading = false;
    }
  }

  /** Asks again after an online check. Should that fail, everything stays as it was. */
  async reloadAfterTravelReady(): Promise<void> {
    this.isReloading = true;
    try {
      await this.#read();
      this.saveError = undefined;
    } catch (failure) {
      if (!this.#help.requests.aborted) this.saveError = this.#help.tell(failure);
    } finally {
      this.isReloading = false;
    }
  }

  /** How a section stands. That of a visa knows answers of which the airline doesn't hear. */
  #stateOf(section: RegulatorySectionCtrl): SectionState {
    return (section === this.visa?.form && this.visa) || section;
  }

  /** The section that people have to fill in next. As long as their passport may be checked online, none. */
  @computed get currentSection(): RegulatorySectionCtrl | undefined {
    const waits = this.offersPassportCheck && this.passportState === "notStarted";
    return waits ? undefined : this.sections?.find((section) => !this.#stateOf(section).isComplete);
  }

  @computed get hasUnsavedEntries(): boolean {
    return this.sections?.some((section) => this.#stateOf(section).hasUnsavedEntries) === true;
  }

  /**
   * The thing that people still have to do before they can go on; nothing once all is told and saved. Should something else stand in the
   * way, only the airline can say what: it does when they check in.
   */
  @computed get missing(): string | undefined {
    const find = (is: (state: SectionState) => boolean) =>
      this.sections?.find((section) => is(this.#stateOf(section)));
    const unsaved = find(({ hasUnsavedEntries }) => hasUnsavedEntries);
    const section = unsaved ?? (this.#statusCleared ? undefined : find(({ isComplete }) => !isComplete));
    if (!section) return undefined;
    const title = section.options.context.texts.sectionTitle(section.name);
    // A section that the app has filled in by itself isn't missing, either.
    const isThere = unsaved !== undefined || (section.hasChanged && section.isFilled);
    return isThere
      ? translate("check_in_pax_info_still_unsaved", { section: title })
      : translate("form_still_missing", { field: title });
  }

  get nationalityChanged(): boolean {
    return hasOtherNationality(this.sections ?? []);
  }

  canCheckOnline(document: TravelDocument): boolean {
    const enabled = this.#config?.sectionConfig?.trhEnabledSections ?? [];
    return enabled.includes(SECTIONS[document]) && this.#help.canCheckOnline(this.traveller);
  }

  get offersPassportCheck(): boolean {
    return this.canCheckOnline("passport");
  }

  @computed get passportState(): TravelReadyPassportStatusEnum {
    const [first] = this.sections ?? [];
    if (!first || !this.#stateOf(first).isComplete)
      return this.#entersManually ? "enterManually" : "notStarted";
    const document = this.#sectionOf("passport");
    return document?.isComplete && isScanned(document.section) ? "passportVerified" : "enterManually";
  }

  enterPassportManually(): void {
    this.#entersManually = true;
  }

  /** Shows what is still missing of a document. Its fields unfold for that. */
  markMissing(document: TravelDocument): void {
    const section = this.#sectionOf(document);
    if (!section || this.#stateOf(section).isComplete) return;
    if (document === "passport") this.enterPassportManually();
    section.isExpanded = true;
    section.isChecked = true;
    afterPicture(() => section.formKey.validate());
  }

  #sectionOf(document: TravelDocument): RegulatorySectionCtrl | undefined {
    return this.sections?.find(({ name }) => name === SECTIONS[document]);
  }

  async #read(): Promise<void> {
    const { journeyId, requests } = this.#help;
    const { id = "" } = this.traveller;
    const [context, config, { body, headers }] = await Promise.all([
      this.#help.loadFieldContext(),
      getRegulatoryDetailsConfig(journeyId, id, requests),
      getRegulatoryDetails(journeyId, id, requests),
    ]);
    validateDetails(body.data, config, context.lists, headers["correlation-id"]);
    this.#take(body.data, config, context);
  }

  @action #take(details: RegulatoryDetails, config: RegulatoryDetailsConfig, context: FieldContext): void {
    const isSameForm = compareStructural(config, this.#config);
    if (!isSameForm) this.#config = config;
    this.#context = context;
    this.#statusCleared = details.statusCleared === true;
    const known = isSameForm ? this.sections : [];
    this.sections =
      details.sections?.map((section) => {
        const form = known?.find(({ name }) => name === section.sectionName);
        form?.renew(section);
        return form ?? this.#createForm(section, config, context);
      }) ?? [];
    // Nobody is asked twice for what they have just told.
    const nationality = this.sections.find(({ name }) => name === "nationalityInformation");
    const code = nationality?.contentOf("nationalityCode");
    const passport = this.#sectionOf("passport");
    if (typeof code === "string" && passport) {
      const isCorrected = this.#toldNationality !== undefined && this.#toldNationality !== code;
      if (isCorrected && !passport.isComplete && !passport.hasUnsavedEntries) passport.begin();
      passport.fillIn([{ nationality: code, passport: {} }]);
      this.#toldNationality = code;
    }
    const visaForm = this.#sectionOf("visa");
    if (visaForm !== this.visa?.form) this.visa = visaForm && new VisaInformationCtrl(visaForm);
  }

  #createForm(
    section: RegulatoryDetailsSection,
    config: RegulatoryDetailsConfig,
    context: FieldContext,
  ): RegulatorySectionCtrl {
    return new RegulatorySectionCtrl({
      config,
      section,
      passenger: this.traveller,
      context,
      countries: this.#help.countries,
      submit: (update) => this.#saveSection(section.sectionName ?? "", update),
    });
  }

  async #saveSection(sectionName: string, update: RegulatoryDetailsUpdate): Promise<boolean> {
    const [config, context] = [this.#config, this.#context];
    if (!config || !context || this.saving) return false;
    trackPassengerTap(`save ${sectionName}`);
    this.saving = true;
    try {
      const { journeyId, requests } = this.#help;
      const { id = "" } = this.traveller;
      const sent = (update as Readonly<Record<string, SectionValues>>)[sectionName];
      const sectionIn = ({ sections }: RegulatoryDetails) =>
        sections?.find((each) => each.sectionName === sectionName);
      const { body, headers } = await settleChange(
        () => updateRegulatoryDetails(journeyId, id, update),
        async () => {
          const told = await getRegulatoryDetails(journeyId, id, requests);
          const section = sectionIn(told.body.data);
          const isSaved = sent ? !checkSavedSection(sent, section, config, context) : !section;
          if (isSaved) return told;
          // Whatever the airline has instead, people have to see it: it goes into their check-in.
          this.#take(told.body.data, config, context);
          return undefined;
        },
      );
      if (sent) {
        const inconsistency = checkSavedSection(sent, sectionIn(body.data), config, context);
        if (inconsistency) reportErrorWithApiHeaders(inconsistency, ["errorCode: 600052"]);
        validateDetails(body.data, config, context.lists, headers["correlation-id"]);
      }
      this.#take(body.data, config, context);
      if (sectionName === SECTIONS.visa) this.visa?.forgetCondition();
      this.saveError = undefined;
      return true;
    } catch (failure) {
      const form = this.sections?.find(({ name }) => name === sectionName);
      if (form) form.isUnsure ||= isUnknown(failure);
      this.saveError = this.#help.tell(failure);
      return false;
    } finally {
      this.saving = false;
    }
  }
}

/** Tells reports what people do in this step. */
export const trackPassengerTap = (label: string): void =>
  trackButtonTap(label, "/check_in_flow", {
    subSection: CheckInFlowStep.pax_information,
    siteSection: CHECK_IN_SITE_SECTION,
  });

/** Whether a passport wasn't typed, but read by the online check. */
function isScanned({ requiredDetailsFields = [] }: RegulatoryDetailsSection): boolean {
  const passport = requiredDetailsFields
    .find(({ fieldName }) => fieldName === "documentTypeDropdown")
    ?.fieldChoices?.find(({ typeName }) => typeName?.toLowerCase() === "passport");
  const source = passport?.requiredDetailsFields?.find(({ fieldName }) => fieldName === "inputSource")?.value;
  return isObject(source) && source.entryMethod === "SWIPED";
}
