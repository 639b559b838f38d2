import { computed, observable, observableRef, runInAction, when } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { PagedItems } from "#/design/base/page/paged_items";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import { nextPage, VoucherTabLists } from "#/loyalty/vouchers/voucher_tab_lists";
import { trackVoucherError, trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { onWalletChange, type WalletPlace } from "#/loyalty/vouchers/wallet_changes";
import { onSignedOut } from "#/member/session/session_events";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { onNetworkChange } from "#/platform/network";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { WalletTraits } from "./wallet_traits";

const PAST = 1;

interface Beginning extends WalletPlace {
  /** The categories, where they have been read already. */
  readonly tabs?: readonly VoucherCategoryTab[] | undefined;
}

/** The member's own vouchers: those to be used by category, and the past ones. Both follow the same keyword. */
export class MyVouchersCtrl<Active = unknown, Past = unknown> extends BaseCtrl {
  readonly traits: WalletTraits<Active, Past>;
  /** The section in sight: 0 for the vouchers to be used, 1 for the past ones. */
  @observable accessor section: number;
  @observable accessor isLoading = false;
  /** Whether a voucher is being fetched, to be opened. */
  @observable accessor isOpening = false;
  @observableRef accessor failure: FailureTexts | undefined;

  /** The category that comes into sight without a tap, until people choose one themselves. */
  @observable accessor ledTo: number | undefined;

  readonly active: VoucherTabLists<Active>;
  readonly past: PagedItems<Past>;
  readonly #tabs: readonly VoucherCategoryTab[];
  /** Where people want to begin. */
  readonly #place: WalletPlace;
  /** Whether people were led to the past vouchers after a use, and haven't chosen them. */
  #isLedToPast: boolean;

  constructor(traits: WalletTraits<Active, Past>, { tabs = [], ...place }: Beginning = {}) {
    super();
    this.traits = traits;
    this.#tabs = tabs;
    this.#place = place;
    this.#isLedToPast = place.moveToPast ?? false;
    this.section = this.#isLedToPast ? PAST : 0;
    this.active = new VoucherTabLists<Active>(
      () => this.latestRun(),
      (tab, wish, signal) =>
        this.told("failed to get active voucher", signal, () => traits.loadActive(tab, wish, signal)),
    );
    this.past = new PagedItems<Past>(this.latestRun(), async (page = 1, signal) => {
      const wish = { page, keyword: this.active.keyword, sort: "" };
      const call = () => traits.loadPast(wish, signal);
      const { items, pagination } = await this.told("failed to get past voucher", signal, call);
      return { items, next: nextPage(page, pagination) };
    });
  }

  override onStart(): void {
    void this.#begin();
    this.own(onSignedOut(() => this.closePage()));
    this.own(
      onWalletChange((change, place) => {
        if (change === "used" || place.moveToPast) {
          this.#isLedToPast ||= this.section !== PAST;
          this.section = PAST;
        }
        this.#showCategory(place);
        this.restart();
      }),
    );
    this.own(onNetworkChange((isUp) => isUp && this.#tryAgain()));
  }

  /**
   * Reads again what has failed. People may be here to see whether an order or a use has come through before the connection
   * broke off.
   */
  #tryAgain(): void {
    if (this.failure) void this.load();
    for (const list of [...this.active.lists, this.past]) if (list.failure) void list.loadMore();
  }

  /** Begins with the vouchers, or with a sign-in: a link can lead guests here, too. */
  async #begin(): Promise<void> {
    if (!isMember()) {
      this.isLoading = true;
      if (!(await requestSignIn("/zqvoucher_my_page"))) return this.closePage();
      this.past.restart();
    }
    await this.load();
  }

  load = async (): Promise<void> => {
    this.isLoading = true;
    try {
      const tabs = this.#tabs.length ? this.#tabs : await this.traits.loadTabs(this.signal);
      if (this.signal.aborted) return;
      // People would read that they have no vouchers.
      if (!tabs.length) throw new Error("There are no categories of vouchers");
      runInAction(() => {
        this.failure = undefined;
        this.active.show(tabs);
        this.#showCategory(this.#place);
      });
    } catch (error) {
      if (this.signal.aborted) return;
      logDebug("failed to get tabs");
      reportFailure(error);
      this.failure = describeFailure(error);
    }
    this.isLoading = false;
  };

  #showCategory({ categories = [] }: WalletPlace): void {
    const place = this.active.tabs.findIndex(
      ({ filter }) => filter?.category && categories.includes(filter.category),
    );
    if (place >= 0) this.#leadTo(place);
  }

  #leadTo(place: number): void {
    runInAction(() => {
      this.ledTo = place;
      this.active.selected = place;
    });
  }

  /** Tells analytics when a call fails that people wait for. */
  async told<Answer>(text: string, signal: AbortSignal, run: () => Promise<Answer>): Promise<Answer> {
    try {
      return await run();
    } catch (error) {
      if (!signal.aborted) {
        logDebug(text);
        trackVoucherError(text);
      }
      throw error;
    }
  }

  restart(): void {
    runInAction(() => {
      this.active.restart();
      this.past.restart();
    });
  }

  selectSection(section: number): void {
    if (section !== this.section) this.#isLedToPast = false;
    this.section = section;
    this.traits.track.section(section === PAST, this.currentSectionLabel);
  }

  selectCategory(category: number): void {
    this.ledTo = undefined;
    this.active.selected = category;
    this.traits.track.category(this.active.tabs[category]?.title ?? "");
  }

  /** How reports call what people see. */
  @computed get currentSectionLabel(): string {
    if (this.section === PAST) return "Past Voucher";
    return `Active Voucher - ${this.active.tabs[this.active.selected]?.title ?? ""}`;
  }

  /** Clears the keyword. Without one, people type one. */
  async onSearchTap(): Promise<void> {
    const route = "/zqvoucher_my_page";
    if (this.active.keyword) {
      this.#search("");
      trackVoucherTap("Clear Search Button", route);
      return;
    }
    trackVoucherTap("Voucher Search Button", route);
    const keyword = await appNavigator.open("/zqvoucher_search_page", { from_main_page: false });
    if (keyword !== undefined) this.#search(keyword);
  }

  #search(keyword: string): void {
    this.active.search(keyword);
    this.past.restart();
    if (!keyword) return;
    if (this.#isLedToPast) this.section = 0;
    this.#isLedToPast = false;
    this.#showFirstHit(keyword).catch(() => {});
  }

  /**
   * Shows the first place where the keyword finds something: of what people see first, then of the others. Unless they choose a
   * place themselves meanwhile.
   */
  async #showFirstHit(keyword: string): Promise<void> {
    const { section, past } = this;
    const active = this.active.lists.map((list, place) => ({ list, found: 0, place }));
    const places = [...active, { list: past, found: PAST, place: undefined }];
    if (section === PAST) places.unshift(...places.splice(-1));
    for (const { list, found, place } of places) {
      await list.loadMore();
      await when(() => !list.isLoading, { signal: this.signal });
      const hasChosen = this.active.selected > 0 || this.section !== section;
      if (hasChosen || this.active.keyword !== keyword) return;
      if (!list.items.length) continue;
      if (place !== undefined) this.#leadTo(place);
      this.section = found;
      return;
    }
  }

  openHelp(): void {
    void appNavigator.open("/zq_voucher_help_centre_page");
    this.traits.track.help(this.currentSectionLabel);
  }

  /** Fetches what `open` then shows, unless people have gone elsewhere. Answers whether it has come. */
  async openFetched<Answer>(
    fetch: (signal: AbortSignal) => Promise<Answer>,
    open: (answer: Answer) => void,
  ): Promise<boolean> {
    this.isOpening = true;
    try {
      const answer = await fetch(this.signal);
      this.leadOn(() => open(answer));
      return true;
    } catch (error) {
      if (!this.signal.aborted) reportFailure(error);
      return this.signal.aborted;
    } finally {
      this.isOpening = false;
    }
  }
}
