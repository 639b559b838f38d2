import { action, computed, computedStruct, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { readCalendarDay, today } from "#/core/dates/calendar_days";
import { ask } from "#/design/base/panels/ask";
import { FormKey } from "#/design/forms/form_key";
import { showDateSheet } from "#/design/forms/wheels/show_date_sheet";
import { FormLists, type Lists } from "#/member/profile/shared/form_lists";
import { openMemberCheck } from "#/member/session/member_check";
import { memberFailure } from "#/member/session/member_failure";
import type { MemberProfile } from "#/member/session/member_profile";
import { getPeloraRemoteDataSource, profileStanding } from "#/member/session/member_services";
import { emailAddress } from "#/member/session/profile_readers";
import { refreshProfile, updateProfile } from "#/member/session/profile_refresh";
import { SessionManager } from "#/member/session/session_manager";
import { keepForMember } from "#/member/upkeep/keep_for_member";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import {
  findMissingData,
  haveSameDetails,
  type PersonalDetails,
  type PersonalField,
  populateFromProfile,
  withPersonalDetails,
} from "./personal_details";
import { findPersonalErrors, isComplete, type PersonalErrors } from "./personal_errors";
import { updateMembership } from "./update_membership";

const PERSONAL_INFORMATION = "/personal_information";

/** The member's personal details, and their changes once the member has proved who they are. */
export class PersonalInfoCtrl extends BaseCtrl {
  readonly formKey = new FormKey();
  /** What people have entered; nothing while they only read. */
  @observableRef accessor draft: PersonalDetails | undefined;
  /** Whether people wait for the airline. */
  @observable accessor isBusy = false;
  readonly record = new MemberRecord(profileStanding, () =>
    updateProfile(getPeloraRemoteDataSource("personal_info")),
  );
  readonly #initialEdit: boolean;
  readonly #choices = new FormLists();
  /** What the entries began with. */
  #before: Partial<PersonalDetails> = {};
  #reportedTab = 0;
  #isSaving = false;

  constructor(initialEdit = false) {
    super();
    this.#initialEdit = initialEdit;
  }

  override onStart(): void {
    this.own(keepForMember(() => this.cancelEdit()));
    void this.record.makeSure();
  }

  override onReady(): void {
    if (this.#initialEdit) void this.verifyBeforeEdit();
  }

  /** Keeps people on the page while it saves: nobody knows yet whether the entries are still needed. */
  override onBack(): boolean {
    return this.#isSaving;
  }

  get lists(): Lists {
    return this.#choices.lists;
  }

  @computed get isEditing(): boolean {
    return this.draft !== undefined;
  }

  /** Whether people have entered something. It is still there when their session has ended and they sign in again. */
  get hasChanged(): boolean {
    return this.isEditing && this.#touched.length > 0;
  }

  @computedStruct get stored(): PersonalDetails {
    return populateFromProfile(SessionManager.profile);
  }

  get details(): PersonalDetails {
    return this.draft ?? this.stored;
  }

  @computedStruct get errors(): PersonalErrors {
    return findPersonalErrors(SessionManager.profile, this.details, this.lists);
  }

  /** The way into editing. A copy from before the check could undo what was changed elsewhere, so the profile comes anew. */
  async verifyBeforeEdit(): Promise<void> {
    if (findMissingData(SessionManager.profile).length) return tellMissingData();
    const isProven = await openMemberCheck(translate("my_account_title"), (isPreparing) => {
      this.isBusy = isPreparing;
    });
    if (!isProven) return;
    this.isBusy = true;
    try {
      if (!(await this.record.read())) return;
      // Members sign in with their address. Without it, this is half a profile, and the rest may come with the next answer.
      if (!emailAddress(SessionManager.profile) && !(await this.record.read())) return;
      // Half a profile may have come, and nobody knows the rest.
      if (!findMissingData(SessionManager.profile).length) this.#beginEdit();
      else void tellMissingData();
    } catch (error) {
      this.showToaster(memberFailure(error));
    } finally {
      this.isBusy = false;
    }
  }

  #beginEdit(): void {
    this.#before = { ...this.stored };
    this.draft = observable({ ...this.stored });
  }

  /** Leads back to the profile, which may be unsure. */
  cancelEdit(): void {
    this.draft = undefined;
    void this.record.makeSure();
  }

  async saveProfile(): Promise<void> {
    // Asking the fields makes them hand over what was typed last.
    if (!this.formKey.validate() || !Object.values(this.errors).every(isComplete)) return;
    this.isBusy = this.#isSaving = true;
    const isSaved = await this.record.change({
      isDone: () => haveSameDetails(this.#edited(), SessionManager.profile),
      send: () => this.#send(),
    });
    if (isSaved) this.draft = undefined;
    this.isBusy = this.#isSaving = false;
  }

  /** The profile may have come anew meanwhile, with changes from elsewhere. What people left alone stays as it is there. */
  #edited(): MemberProfile {
    const details = { ...this.stored, ...Object.fromEntries(this.#touched) };
    return withPersonalDetails(SessionManager.profile, details, this.lists);
  }

  get #touched(): readonly (readonly [string, string])[] {
    return Object.entries(this.details).filter(
      ([name, text]) => text !== this.#before[name as PersonalField],
    );
  }

  async #send(): Promise<void> {
    const service = getPeloraRemoteDataSource("personal_info");
    const profile = this.#edited();
    // If this change goes unanswered, a detail's value from before is as much of a change.
    for (const [name] of this.#touched) delete this.#before[name as PersonalField];
    // Nobody waits for the rest of the profile: what was saved is in sight.
    if (await updateMembership(service, profile)) void refreshProfile(service);
  }

  @action change(values: Partial<PersonalDetails>): void {
    if (this.draft) Object.assign(this.draft, values);
  }

  /** Takes the passport's number. When it is deleted, all that belongs to the passport goes with it. */
  typePassportNumber(passportNumber: string): void {
    this.change({ passportNumber, ...(!passportNumber && { passportExpiryDate: "", issuanceCountry: "" }) });
  }

  async pickTitle(): Promise<undefined> {
    const title = await this.#choices.pickTitle(this.details.title, translate("option_please_select"));
    if (title) this.change({ title });
  }

  async pickCountry(name: "nationality" | "issuanceCountry" | "homCountry"): Promise<undefined> {
    const before = this.details[name];
    const country = await this.#choices.pickCountry(before, translate("my_account_bottom_sheet_country"));
    if (!country) return;
    // A state goes with its country.
    const isMove = name === "homCountry" && country !== before;
    this.change({ [name]: country, ...(isMove && { homState: "" }) });
  }

  async pickState(): Promise<undefined> {
    const { homCountry, homState } = this.details;
    const state = await this.#choices.pickState(homCountry, homState);
    if (state) this.change({ homState: state });
  }

  async pickPassportExpiry(): Promise<undefined> {
    trackButtonTap("Select Date", PERSONAL_INFORMATION);
    const before = readCalendarDay(this.details.passportExpiryDate) ?? today();
    const day = await showDateSheet({
      sheetTitle: translate("my_account_bottom_sheet_calendar"),
      confirmLabel: "OK",
      initialDate: before > today() ? before : undefined,
      minimumDate: today(),
    });
    if (day) this.change({ passportExpiryDate: day });
  }

  /** Reports the tab that people see, once for each new one, and not while they edit. */
  noteTab(label: string, place: number): void {
    if (this.isEditing || place === this.#reportedTab) return;
    this.#reportedTab = place;
    trackButtonTap(label, PERSONAL_INFORMATION, { subSection: label });
  }

  track(label: string): void {
    trackButtonTap(label, PERSONAL_INFORMATION);
  }
}

/** Tells people what their profile lacks, and that only the airline can add it. */
async function tellMissingData(): Promise<void> {
  const labels = findMissingData(SessionManager.profile).map((label) =>
    translate(`my_account_member_${label}`),
  );
  const missing = translate("personal_info_missing", { fields: labels.join(", ") });
  await ask({
    title: translate("personal_info"),
    message: `${translate("personal_info_missing_mandatory_desc")} ${missing}`,
    yes: translate("personal_info_missing_mandatory_got_it"),
  });
}
