import { action, computed, observable, observableRef } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { ask } from "#/design/base/panels/ask";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { memberFailure } from "#/member/session/member_failure";
import { askForSession } from "#/member/session/own_session";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { keepForMember } from "#/member/upkeep/keep_for_member";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import {
  fetchTravelPreferences,
  loadTravelPreferenceCategories,
  preferencesStanding,
  storedPreferences,
  type TravelPreferenceOption,
  type TravelPreferenceOptions,
  type TravelPreferences,
  updateTravelPreferences,
} from "./travel_preferences_service";

/** The kinds of preferences, by the names that the airline has for them. */
export const TravelPreferenceKind = enumeration(
  "TravelPreferenceKind",
  "preferredSeating",
  "dietaryRequirement",
);
export type TravelPreferenceKind = ValueOf<typeof TravelPreferenceKind>;

const NO_PREFERENCE: TravelPreferenceOption = {};

/** Where the member likes to sit, and what they eat. */
export class TravelPreferencesCtrl extends BaseCtrl {
  @observableRef accessor options: TravelPreferenceOptions | undefined;
  /** The preferences as the airline has them, as far as that is known. */
  @observableRef accessor saved: TravelPreferences | undefined;
  /** What people have touched. Everything else goes back as it was saved, even if no list knows it. */
  @observableRef accessor chosen: TravelPreferences = {};
  @observable accessor isLoading = false;
  @observable accessor isSaving = false;
  /** Whether there is something to take back. */
  @observable accessor hasCancel = false;
  readonly record = new MemberRecord(preferencesStanding, (signal) => this.#fetch(signal));
  /** The latest loading: an answer to the member before mustn't take the place of this one's. */
  readonly #loads = this.latestRun();

  override onStart(): void {
    this.own(
      onSignedOut(() => {
        this.saved = undefined;
      }),
    );
    this.own(keepForMember(() => this.#take({})));
    this.own(onSignedIn(() => void this.loadTravelPreferencesPage()));
    void this.loadTravelPreferencesPage();
  }

  /** Keeps people on the page while it saves: nobody knows yet whether the choice is still needed. */
  override onBack(): boolean {
    return this.isSaving;
  }

  async loadTravelPreferencesPage(): Promise<void> {
    const signal = this.#loads.start();
    this.isLoading = true;
    const [options, saved] = await Promise.allSettled([this.#loadOptions(), this.record.read(signal)]);
    if (signal.aborted) return;
    if (saved.status === "rejected") await this.#applyStoredTravelPreferences();
    this.isLoading = false;
    const failure = [options, !this.saved && saved].find((answer) => answer && answer.status === "rejected");
    if (failure) this.showToaster(memberFailure(failure.reason));
  }

  async #loadOptions(): Promise<void> {
    this.options = await loadTravelPreferenceCategories();
  }

  async #fetch(signal?: AbortSignal): Promise<void> {
    // The options may be missing, too, when people ask again.
    if (!this.options) this.#loadOptions().catch(reportFailure);
    const saved = await askForSession(() => fetchTravelPreferences(signal));
    if (saved) this.saved = saved;
  }

  /** What the phone knows, for people to read. Before anything is saved, the airline has to be heard. */
  async #applyStoredTravelPreferences(): Promise<void> {
    const stored = await askForSession(() => storedPreferences.read());
    this.saved ??= stored;
  }

  /** A preference as people read it. Empty while nothing is known, or nobody knows what it means. */
  textOf(kind: TravelPreferenceKind): string {
    const code = this.chosen[kind] ?? this.saved?.[kind];
    if (!this.options || (code === undefined && !this.saved)) return "";
    return labelOf(this.#find(kind, code));
  }

  #find(kind: TravelPreferenceKind, code = ""): TravelPreferenceOption {
    return this.options?.[kind][code] ?? NO_PREFERENCE;
  }

  async chooseTravelPreferenceOption(kind: TravelPreferenceKind, title: string): Promise<undefined> {
    if (!(await this.#canChoose())) return;
    const options = Object.values(this.options?.[kind] ?? {}).flatMap((known) =>
      known?.code ? [known] : [],
    );
    const option = await showOptionSheet({
      title,
      items: [NO_PREFERENCE, ...options],
      optionOf: (item) => ({ id: item.code ?? "", label: labelOf(item) }),
      selected: this.#find(kind, this.chosen[kind] ?? this.saved?.[kind]),
      sheet: { height: 0.85 },
    });
    if (option) this.#take({ ...this.chosen, [kind]: option.code ?? "" });
  }

  /**
   * Whether people can choose. Where the options couldn't be loaded before, they are asked for once more, and people may have
   * gone elsewhere by then.
   */
  async #canChoose(): Promise<boolean> {
    if (this.options) return true;
    await this.#loadOptions().catch((error) => this.showToaster(memberFailure(error)));
    return this.options !== undefined && this.isInFront;
  }

  /** Takes back the choices that weren't saved. */
  resetTravelPreferenceSelection(): void {
    this.#take({});
    void this.record.makeSure();
  }

  @action #take(chosen: TravelPreferences): void {
    this.chosen = chosen;
    this.hasCancel = TravelPreferenceKind.values.some(
      (kind) => (chosen[kind] ?? this.saved?.[kind] ?? "") !== this.saved?.[kind],
    );
  }

  @computed get hasTravelPreferenceChanges(): boolean {
    // While nobody knows what the airline has, every choice is a change.
    const isKnown = this.saved && !preferencesStanding.isUnsure;
    return isKnown ? this.#differs() : Object.keys(this.chosen).length > 0;
  }

  #differs(): boolean {
    return TravelPreferenceKind.values.some(
      (kind) => this.chosen[kind] !== undefined && this.chosen[kind] !== (this.saved?.[kind] ?? ""),
    );
  }

  async saveTravelPreferences(): Promise<void> {
    this.isSaving = true;
    const isSaved = await this.record.change({ isDone: () => !this.#differs(), send: () => this.#send() });
    this.isSaving = false;
    if (!isSaved) return;
    this.chosen = {};
    this.hasCancel = false;
    this.leadOn(() => void tellSuccess());
  }

  /** Sends both preferences together, the one that wasn't touched as the airline has it. */
  async #send(): Promise<void> {
    const changed = {
      preferredSeating: this.chosen.preferredSeating ?? this.saved?.preferredSeating ?? "",
      dietaryRequirement: this.chosen.dietaryRequirement ?? this.saved?.dietaryRequirement ?? "",
    };
    if (!(await updateTravelPreferences(changed, this.saved ?? {}))) return;
    this.saved = changed;
    // Nobody waits for the preferences to be read again: what was saved is in sight.
    this.#fetch(this.signal).catch((error) => logDebug("get user travel preferences failed", error));
  }
}

function labelOf({ key, defaultTitle }: TravelPreferenceOption): string {
  return key ? translateOrFallback(key, defaultTitle) : translate("travel_pref_no_pref");
}

const tellSuccess = () =>
  ask({
    icon: { name: "circle_check", size: 48, color: "semantic1.base", label: ownText`Success Dialog` },
    title: translate("travel_prefs_success_title"),
    message: translate("travel_prefs_success_desc"),
  });
