import { action, computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { memberFailure } from "#/member/session/member_failure";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import {
  fetchMemberInterests,
  type InterestCategory,
  interestOrder,
  readInterestCategories,
  updateMemberInterests,
} from "./interests_service";

/** Marked for those who have never chosen anything. */
const SUGGESTION = "member_interest_sports_outdoors";

/** What the member is interested in. */
export class InterestsCtrl extends BaseCtrl {
  @observableRef accessor categories: readonly InterestCategory[] = [];
  /** Codes in the order of their choice. Nothing while nobody knows them: what is saved takes their place. */
  @observableRef accessor chosen: readonly string[] | undefined;
  /** From the start: the page is swiped into sight before it begins. */
  @observable accessor isLoading = true;
  @observable accessor isSaving = false;
  /** Codes of categories, the one tapped last at either end. */
  @observableRef accessor order: readonly string[] = interestOrder.read() ?? [];
  /** Nobody has chosen what is marked. */
  @observable accessor isSuggestion = false;
  #hasBegun = false;
  /** An answer to the member before mustn't take the place of this one's. */
  readonly #loads = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.#forget()));
    this.own(onSignedIn(() => this.#hasBegun && void this.loadInterestsPage()));
  }

  @action #forget(): void {
    this.chosen = undefined;
    this.order = [];
    this.isSuggestion = false;
  }

  /** For the first sight of the page. */
  async begin(): Promise<void> {
    if (this.#hasBegun) return;
    this.#hasBegun = true;
    await this.loadInterestsPage();
  }

  async loadInterestsPage(): Promise<void> {
    const signal = this.#loads.start();
    this.isLoading = true;
    const answers = await Promise.allSettled([
      readInterestCategories().then(({ categories = [] }) => {
        this.categories = categories;
      }),
      fetchMemberInterests(signal).then((chosen) => {
        if (!signal.aborted) this.chosen = chosen;
      }),
    ]);
    if (signal.aborted) return;
    this.#suggest();
    this.isLoading = false;
    const failure = answers.find((answer) => answer.status === "rejected");
    if (failure) this.showToaster(memberFailure(failure.reason));
  }

  @action #suggest(): void {
    if (this.chosen?.length !== 0 || !this.categories.some(({ value }) => value === SUGGESTION)) return;
    this.chosen = [SUGGESTION];
    this.isSuggestion = true;
  }

  /** The chosen ones first. */
  @computed get chips(): readonly InterestCategory[] {
    const place = ({ value = "" }: InterestCategory) => this.order.indexOf(value);
    const ordered = [...this.categories].sort((one, other) => place(one) - place(other));
    return [
      ...ordered.filter((category) => this.isChosen(category)),
      ...ordered.filter((category) => !this.isChosen(category)),
    ];
  }

  isChosen({ value }: InterestCategory): boolean {
    return value !== undefined && (this.chosen?.includes(value) ?? false);
  }

  @computed get isMissing(): boolean {
    return !this.isLoading && (!this.categories.length || !this.chosen);
  }

  @computed get canSave(): boolean {
    return this.categories.length > 0 && !this.isSuggestion && Boolean(this.chosen?.length);
  }

  /** A new choice comes last among the chosen ones; what is let go comes first among the others. */
  @action toggle(category: InterestCategory): void {
    const { value: code } = category;
    if (!code || !this.chosen) return;
    const others = this.chips.flatMap(({ value }) => (value && value !== code ? [value] : []));
    const isLetGo = this.isChosen(category);
    this.chosen = isLetGo ? this.chosen.filter((value) => value !== code) : [...this.chosen, code];
    this.order = isLetGo ? [code, ...others] : [...others, code];
    this.isSuggestion = false;
    interestOrder.write(this.order);
  }

  async saveInterests(): Promise<void> {
    trackButtonTap("Update Interest", "/interests");
    this.isSaving = true;
    try {
      if (await updateMemberInterests([...(this.chosen ?? [])]))
        this.showToaster({
          message: translate("account_interest_update_success"),
          type: ToastType.success,
        });
    } catch (error) {
      this.showToaster(memberFailure(error));
    } finally {
      this.isSaving = false;
    }
  }
}
