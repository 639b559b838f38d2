import { action, computed, computedStruct, observable, observableRef } from "mobx";
import { addDays, type CalendarDay, readCalendarDay, today } from "#/core/dates/calendar_days";
import { reportFailure } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { ask } from "#/design/base/panels/ask";
import { FormKey } from "#/design/forms/form_key";
import { showDateSheet } from "#/design/forms/wheels/show_date_sheet";
import { FormLists, type Lists } from "#/member/profile/shared/form_lists";
import { memberFailure } from "#/member/session/member_failure";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import {
  addSavedTraveller,
  deleteSavedTraveller,
  keepTravellerChange,
  readSavedTravellers,
  refreshSavedTravellers,
  travellersStanding,
  updateSavedTraveller,
} from "#/member/travellers/travellers_service";
import { keepForMember } from "#/member/upkeep/keep_for_member";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { translate } from "#/toolkit/translations";
import {
  collectEntries,
  fillFormFromTraveller,
  findTravellerErrors,
  hasEntries,
  isSamePerson,
  type TravellerEntries,
  type TravellerErrors,
} from "./traveller_entries";

/** How many travellers a member can keep. */
export const MOST_TRAVELLERS = 8;

/** How long a passport can be valid at most, in days. */
const LONGEST_VALIDITY = 54_750;

export const TravellerFormMode = enumeration("TravellerFormMode", "read", "add", "edit");
export type TravellerFormMode = ValueOf<typeof TravellerFormMode>;

type Change = (known: readonly SavedTraveller[]) => SavedTraveller[];

/** The people that a member travels with, and the form for one of them. */
export class MyTravellersCtrl extends BaseCtrl {
  /** What stands in the form; nothing while people read the list. */
  @observableRef accessor entries: TravellerEntries | undefined;
  /** The traveller whom the form changes; nobody while it adds somebody. */
  @observableRef accessor edited: SavedTraveller | undefined;
  /** The id of whoever is on the way out. */
  @observable accessor removed: string | null = null;
  @observable accessor isLoading = false;
  @observable accessor isSaving = false;
  formKey = new FormKey();
  /** Whether the airline has answered. Whoever is still without a list then has no travellers. */
  @observable accessor #isRead = false;
  readonly record = new MemberRecord(travellersStanding, async () => {
    await readSavedTravellers();
    this.#isRead = true;
  });
  /** The entries with which a form has tried to add somebody. */
  #sent: { readonly entries: TravellerEntries; readonly form: FormKey } | undefined;
  readonly #choices = new FormLists();

  override onStart(): void {
    this.own(
      onSignedOut(() => {
        this.#isRead = false;
      }),
    );
    this.own(keepForMember(() => this.resetForm()));
    this.own(onSignedIn(() => void this.loadTravellers()));
    void this.loadTravellers();
  }

  /** Leads back from the form to the list, but not while it saves: nobody knows yet whether the form is still needed. */
  override onBack(): boolean {
    return this.isSaving || this.formKey.leadBack(() => this.resetForm(), this.hasChanged);
  }

  /** Whether people have entered something. It is still there when their session has ended and they sign in again. */
  get hasChanged(): boolean {
    const before = fillFormFromTraveller(this.edited);
    return Object.entries(this.entries ?? {}).some(
      ([name, text]) => text !== before[name as keyof TravellerEntries],
    );
  }

  get lists(): Lists {
    return this.#choices.lists;
  }

  @computed get mode(): TravellerFormMode {
    if (!this.entries) return "read";
    return this.edited ? "edit" : "add";
  }

  /** The member's travellers; nothing while the list isn't known, which is something else than an empty one. */
  get travellers(): readonly SavedTraveller[] | undefined {
    return SessionManager.savedTravellers.items ?? (this.#isRead ? [] : undefined);
  }

  @computed get count(): number {
    return this.travellers?.length ?? 0;
  }

  /** Whether the first list is still on its way. Later the old one stays in sight. */
  @computed get isWaiting(): boolean {
    return this.isLoading && !this.travellers;
  }

  @computed get canAdd(): boolean {
    return this.mode === "read" && !this.isWaiting && this.count < MOST_TRAVELLERS;
  }

  @computedStruct get errors(): TravellerErrors {
    return this.entries ? findTravellerErrors(this.entries) : {};
  }

  async loadTravellers(): Promise<void> {
    this.isLoading = true;
    try {
      await this.record.read();
    } catch (error) {
      if (!this.travellers) this.showToaster(memberFailure(error));
    } finally {
      this.isLoading = false;
    }
  }

  @action startAdding(): void {
    if (this.canAdd) this.#openForm(undefined);
  }

  @action startEditing(traveller: SavedTraveller): void {
    this.#openForm(traveller);
  }

  #openForm(traveller: SavedTraveller | undefined): void {
    this.formKey = new FormKey();
    this.edited = traveller;
    this.entries = observable(fillFormFromTraveller(traveller));
  }

  /** Leads back to the list, which may be unsure. */
  @action resetForm(): void {
    this.entries = undefined;
    this.edited = undefined;
    void this.record.makeSure();
  }

  @action change(values: Partial<TravellerEntries>): void {
    if (this.entries) Object.assign(this.entries, values);
  }

  async save(): Promise<void> {
    // Asking the fields makes them hand over what was typed last.
    if (!this.entries || !this.formKey.validate()) return;
    const entries = collectEntries(this.entries, this.edited);
    this.isSaving = true;
    const isSaved = await this.record.change({
      isDone: () => {
        const stored = this.#findStored(entries);
        return stored !== undefined && hasEntries(stored, entries);
      },
      send: () => this.#saveEntries(entries),
    });
    if (isSaved) {
      this.#sent = undefined;
      this.resetForm();
    }
    this.isSaving = false;
  }

  /**
   * The traveller whom the form is about, as the airline has them. Somebody whose "Add" got no answer may be in the list by
   * now.
   */
  #findStored(entries: TravellerEntries): SavedTraveller | undefined {
    const { edited } = this;
    if (edited) return this.travellers?.find(({ id }) => id === edited.id);
    const sent = this.#sentFor(entries);
    return this.travellers?.find(
      (traveller) => hasEntries(traveller, entries) || (sent && hasEntries(traveller, sent)),
    );
  }

  /**
   * The entries that were sent before for the same person. In the same form, anything may have been corrected since. In a later
   * one, people say again whom they mean.
   */
  #sentFor(entries: TravellerEntries): TravellerEntries | undefined {
    if (!this.#sent) return undefined;
    const { entries: sent, form } = this.#sent;
    return form === this.formKey || isSamePerson(sent, entries) ? sent : undefined;
  }

  async #saveEntries(entries: TravellerEntries): Promise<void> {
    const stored = this.edited ?? (this.#sentFor(entries) && this.#findStored(entries));
    if (stored) {
      const changed = { ...entries, id: stored.id };
      await this.#send(async (service) => {
        await updateSavedTraveller(service, changed);
        return (known) => known.map((other) => (other.id === stored.id ? changed : other));
      });
    } else {
      this.#sent = { entries, form: this.formKey };
      await this.#send(async (service) => {
        const added = await addSavedTraveller(service, entries);
        return (known) => [...known, added];
      });
    }
  }

  /** Removes a traveller once people are sure, and answers whether they are. */
  async remove(traveller: SavedTraveller): Promise<boolean> {
    const isSure = await ask({
      title: translate("my_travellers_delete"),
      message: translate("my_travellers_description"),
      yes: translate("my_travellers_delete_yes"),
      no: translate("my_travellers_delete_no"),
    });
    if (isSure) void this.#deleteTraveller(traveller);
    return isSure ?? false;
  }

  async #deleteTraveller(traveller: SavedTraveller): Promise<void> {
    const isOther = ({ id }: SavedTraveller) => id !== traveller.id;
    this.removed = traveller.id;
    await this.record.change({
      isDone: () => this.travellers?.every(isOther) ?? false,
      send: () =>
        this.#send(async (service) => {
          await deleteSavedTraveller(service, traveller);
          return (known) => known.filter(isOther);
        }),
    });
    this.removed = null;
  }

  /** Has the airline make a change, which then answers how it looks in the list. */
  async #send(make: (service: BaseService) => Promise<Change>): Promise<void> {
    const change = await askForSession(() => make(getPeloraRemoteDataSource("my_travellers")));
    if (!change) return;
    await keepTravellerChange(change).catch(reportFailure);
    void refreshSavedTravellers();
  }

  async pickTitle(): Promise<undefined> {
    const sheetTitle = translate("my_travellers_please_select");
    const title = await this.#choices.pickTitle(this.entries?.title ?? "", sheetTitle);
    if (title) this.change({ title });
  }

  async pickCountry(name: "passportIssuingCountry" | "nationality"): Promise<undefined> {
    const hint = translate("my_travellers_hint_country");
    const country = await this.#choices.pickCountry(this.entries?.[name] ?? "", hint);
    if (country) this.change({ [name]: country });
  }

  async pickAirline(): Promise<undefined> {
    const airline = await this.#choices.pickAirline(this.entries?.frequentFlyerAirlineCode ?? "");
    if (airline) this.change({ frequentFlyerAirlineCode: airline });
  }

  async pickDateOfBirth(): Promise<undefined> {
    const dateOfBirth = await this.#pickDay("dateOfBirth", "date_of_birth", "1900-01-01", today());
    if (dateOfBirth) this.change({ dateOfBirth });
  }

  async pickPassportExpiry(): Promise<undefined> {
    const last = addDays(today(), LONGEST_VALIDITY);
    const passportExpiry = await this.#pickDay("passportExpiry", "expiry_date", today(), last);
    if (passportExpiry) this.change({ passportExpiry });
  }

  #pickDay(
    name: "dateOfBirth" | "passportExpiry",
    label: string,
    minimumDate: CalendarDay,
    maximumDate: CalendarDay,
  ): Promise<CalendarDay | undefined> {
    const before = readCalendarDay(this.entries?.[name]);
    return showDateSheet({
      sheetTitle: translate(`my_travellers_${label}`),
      confirmLabel: translate("my_travel_date_wheel_okay"),
      initialDate: before && before >= minimumDate && before <= maximumDate ? before : undefined,
      isBirthday: name === "dateOfBirth",
      minimumDate,
      maximumDate,
    });
  }
}
