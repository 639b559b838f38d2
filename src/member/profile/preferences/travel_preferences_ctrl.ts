import { action, computed, observable, observableRef } from "mobx";
import { ask } from "#/design/base/panels/ask";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { memberFailure } from "#/member/session/member_failure";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { translate } from "#/toolkit/translations";
import {
  fetchTravelPreferences,
  readTravelPreferenceOptions,
  type TravelPreferenceOption,
  type TravelPreferenceOptions,
  type TravelPreferences,
  updateTravelPreferences,
} from "./travel_preferences_service";

/** By the names that the airline has for them. */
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
  /** As the airline has them; nothing while that isn't known. */
  @observableRef accessor saved: TravelPreferences | undefined;
  /** What people have touched. Everything else goes back as it was saved, even if no list knows it. */
  @observableRef accessor chosen: TravelPreferences = {};
  @observable accessor isLoading = false;
  @observable accessor isSaving = false;
  /** There is something to take back. */
  @observable accessor hasCancel = false;
  /** An answer to the member before mustn't take the place of this one's. */
  readonly #loads = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.#forget()));
    this.own(onSignedIn(() => void this.loadTravelPreferencesPage()));
    void this.loadTravelPreferencesPage();
  }

  @action #forget(): void {
    this.saved = undefined;
    this.chosen = {};
    this.hasCancel = false;
  }

  /** While it saves, nobody knows yet whether the choice is still needed. */
  override onBack(): boolean {
    return this.isSaving;
  }

  async loadTravelPreferencesPage(): Promise<void> {
    const signal = this.#loads.start();
    this.isLoading = true;
    const answers = await Promise.allSettled([
      readTravelPreferenceOptions().then((options) => {
        this.options = options;
      }),
      fetchTravelPreferences(signal).then((saved) => {
        if (!signal.aborted) this.saved = saved;
      }),
    ]);
    if (signal.aborted) return;
    this.isLoading = false;
    const failure = answers.find((answer) => answer.status === "rejected");
    if (failure) this.showToaster(memberFailure(failure.reason));
  }

  async #readSaved(): Promise<void> {
    this.saved = await fetchTravelPreferences(this.signal);
  }

  /** As people read it. Empty while nothing is known. */
  textOf(kind: TravelPreferenceKind): string {
    const code = this.chosen[kind] ?? this.saved?.[kind];
    if (code === undefined && !this.saved) return "";
    return labelOf(this.#find(kind, code));
  }

  #find(kind: TravelPreferenceKind, code = ""): TravelPreferenceOption {
    return this.options?.[kind][code] ?? NO_PREFERENCE;
  }

  async chooseTravelPreferenceOption(kind: TravelPreferenceKind, title: string): Promise<undefined> {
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

  /** Takes back what wasn't saved. */
  resetTravelPreferenceSelection(): void {
    this.#take({});
  }

  @action #take(chosen: TravelPreferences): void {
    this.chosen = chosen;
    this.hasCancel = TravelPreferenceKind.values.some(
      (kind) => (chosen[kind] ?? this.saved?.[kind] ?? "") !== this.saved?.[kind],
    );
  }

  @computed get hasTravelPreferenceChanges(): boolean {
    return TravelPreferenceKind.values.some((kind) => {
      const code = this.chosen[kind];
      // As long as nobody knows what was saved, every choice is a change.
      return code !== undefined && (!this.saved || code !== (this.saved[kind] ?? ""));
    });
  }

  async saveTravelPreferences(): Promise<void> {
    this.isSaving = true;
    try {
      // Both go out together, so the one that wasn't touched has to be known.
      if (!this.saved) await this.#readSaved();
      const { saved } = this;
      if (!saved) return;
      const changed = {
        preferredSeating: this.chosen.preferredSeating ?? saved.preferredSeating ?? "",
        dietaryRequirement: this.chosen.dietaryRequirement ?? saved.dietaryRequirement ?? "",
      };
      if (!(await updateTravelPreferences(changed))) return;
      this.#keep(changed);
      await this.#readSaved();
    } catch (error) {
      return this.showToaster(memberFailure(error));
    } finally {
      this.isSaving = false;
    }
    this.leadOn(() => void tellSuccess());
  }

  @action #keep(saved: TravelPreferences): void {
    this.saved = saved;
    this.chosen = {};
    this.hasCancel = false;
  }

  /** The way back of the page. The phone's own leaves without a question. */
  async leave(): Promise<void> {
    if (this.isSaving) return;
    if (this.hasTravelPreferenceChanges) {
      const isSure = await ask({
        message: translate("alert_prompt_exit_without_saving"),
        yes: translate("alert_positive"),
        no: translate("alert_negative"),
      });
      if (!isSure) return;
    }
    this.closePage();
  }
}

function labelOf({ key, defaultTitle }: TravelPreferenceOption): string {
  return key ? translateOrFallback(key, defaultTitle) : translate("travel_pref_no_pref");
}

const tellSuccess = () =>
  ask({
    icon: { name: "circle_check", size: 48, color: "semantic1.base", label: "Success Dialog" },
    title: translate("travel_prefs_success_title"),
    message: translate("travel_prefs_success_desc"),
  });
