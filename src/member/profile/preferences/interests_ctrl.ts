import { action, computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { memberFailure } from "#/member/session/member_failure";
import { askForSession } from "#/member/session/own_session";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { keepForMember } from "#/member/upkeep/keep_for_member";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import {
  fetchMemberInterests,
  type InterestCategory,
  interestOrder,
  interestsStanding,
  loadInterestCategories,
  storedInterests,
  updateMemberInterests,
} from "./interests_service";

/** The interest that is marked for those who have never chosen anything. */
const SUGGESTION = "member_interest_sports_outdoors";

/** What the member is interested in. */
export class InterestsCtrl extends BaseCtrl {
  @observableRef accessor categories: readonly InterestCategory[] = [];
  /** Codes of the chosen interests in the order of their choice, as the airline has them. Nothing while nobody knows them. */
  @observableRef accessor known: readonly string[] | undefined;
  /**
   * The interests that people have tapped and not saved yet, the last one at the end: whether each is chosen now, by its code.
   */
  @observableRef accessor tapped: ReadonlyMap<string, boolean> = new Map();
  /** Whether the interests are being loaded. So it is from the start: the page is swiped into sight before it begins. */
  @observable accessor isLoading = true;
  @observable accessor isSaving = false;
  /** Codes of categories, the one tapped last at either end. */
  @observableRef accessor order: readonly string[] = interestOrder.read() ?? [];
  readonly record = new MemberRecord(interestsStanding, (signal) => this.#fetch(signal));
  #hasBegun = false;
  /** The latest loading: an answer to the member before mustn't take the place of this one's. */
  readonly #loads = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.#forget()));
    this.own(
      keepForMember(() => {
        this.tapped = new Map();
      }),
    );
    this.own(onSignedIn(() => this.#hasBegun && void this.loadInterestsPage()));
  }

  @action #forget(): void {
    this.known = undefined;
    this.order = [];
  }

  /** Loads the interests when people first see the page. */
  async begin(): Promise<void> {
    if (this.#hasBegun) return;
    this.#hasBegun = true;
    await this.loadInterestsPage();
  }

  async loadInterestsPage(): Promise<void> {
    const signal = this.#loads.start();
    this.isLoading = true;
    const [categories, known] = await Promise.allSettled([
      loadInterestCategories().then(({ categories = [] }) => {
        this.categories = categories;
      }),
      this.record.read(signal),
    ]);
    if (signal.aborted) return;
    // The phone's copy is for people to read. Before anything is saved, the airline has to be heard.
    if (known.status === "rejected") this.known ??= storedInterests.read()?.data;
    this.isLoading = false;
    const failure = [categories, !this.known && known].find(
      (answer) => answer && answer.status === "rejected",
    );
    if (failure) this.showToaster(memberFailure(failure.reason));
  }

  async #fetch(signal?: AbortSignal): Promise<void> {
    const known = await askForSession(() => fetchMemberInterests(signal));
    if (known) this.known = known;
  }

  /** Whether nobody has chosen what is marked. */
  @computed get isSuggestion(): boolean {
    const hasNone = this.known?.length === 0 && !this.tapped.size;
    return hasNone && this.categories.some(({ value }) => value === SUGGESTION);
  }

  /** Codes of the chosen interests in the order of their choice. */
  @computed get chosen(): readonly string[] {
    if (this.isSuggestion) return [SUGGESTION];
    const untouched = (this.known ?? []).filter((code) => !this.tapped.has(code));
    return [...untouched, ...[...this.tapped].flatMap(([code, isChosen]) => (isChosen ? [code] : []))];
  }

  /** The categories as they are shown, the chosen ones first. */
  @computed get chips(): readonly InterestCategory[] {
    const place = ({ value = "" }: InterestCategory) => this.order.indexOf(value);
    const ordered = [...this.categories].sort((one, other) => place(one) - place(other));
    return [
      ...ordered.filter((category) => this.isChosen(category)),
      ...ordered.filter((category) => !this.isChosen(category)),
    ];
  }

  isChosen({ value }: InterestCategory): boolean {
    return value !== undefined && this.chosen.includes(value);
  }

  /** Whether there is nothing to choose from. */
  @computed get isMissing(): boolean {
    return !this.isLoading && !this.record.isOutdated && !this.categories.length;
  }

  @computed get canSave(): boolean {
    return this.categories.length > 0 && !this.isSuggestion && this.chosen.length > 0;
  }

  /**
   * Chooses an interest or lets it go. A new choice comes last among the chosen ones; what is let go comes first among the
   * others.
   */
  @action toggle(category: InterestCategory): void {
    const { value: code } = category;
    if (!code || !this.known) return;
    const others = this.chips.flatMap(({ value }) => (value && value !== code ? [value] : []));
    const isLetGo = this.isChosen(category);
    const tapped = new Map(this.isSuggestion ? [[SUGGESTION, true]] : this.tapped);
    tapped.delete(code);
    this.tapped = tapped.set(code, !isLetGo);
    this.order = isLetGo ? [code, ...others] : [...others, code];
    interestOrder.write(this.order);
  }

  async saveInterests(): Promise<void> {
    trackButtonTap("Update Interest", "/interests");
    this.isSaving = true;
    const isSaved = await this.record.change({
      isDone: () => this.#isStored(),
      send: () => this.#send(),
    });
    this.isSaving = false;
    if (!isSaved) return;
    this.tapped = new Map();
    this.showToaster({ message: translate("account_interest_update_success"), type: ToastType.success });
  }

  /** Whether there is something to save. Back as it was, a choice counts as never touched. */
  get hasChanged(): boolean {
    return this.tapped.size > 0 && !this.#isStored();
  }

  /** Whether the airline has what is chosen, perhaps in another order. */
  #isStored(): boolean {
    const { chosen, known = [] } = this;
    return chosen.length === known.length && chosen.every((code) => known.includes(code));
  }

  async #send(): Promise<void> {
    const { chosen } = this;
    if (await updateMemberInterests(chosen)) this.known = chosen;
  }
}
