import { observable, observableRef, runInAction } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import type { VoucherListTraits } from "#/loyalty/shop/shop_traits";
import { chooseVoucherOrder } from "#/loyalty/vouchers/choose_voucher_order";
import { VoucherTabLists } from "#/loyalty/vouchers/voucher_tab_lists";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { until } from "#/toolkit/until";

interface Beginning {
  readonly keyword?: string | undefined;
  /** The number of the tab, from 1 on. One that there isn't means the first. */
  readonly index?: number | undefined;
}

/** The catalogue by category, with a keyword and an order. */
export class VoucherListCtrl<Item = unknown> extends BaseCtrl {
  readonly traits: VoucherListTraits<Item>;
  readonly lists: VoucherTabLists<Item>;
  @observable accessor isLoading = false;
  @observableRef accessor failure: FailureTexts | undefined;
  /** The tab to begin with, for each keyword. */
  @observable accessor firstTab = 0;
  readonly #beginning: Beginning;
  readonly #finding = this.latestRun();

  constructor(traits: VoucherListTraits<Item>, beginning: Beginning = {}) {
    super();
    this.traits = traits;
    this.#beginning = beginning;
    this.lists = new VoucherTabLists<Item>(
      () => this.latestRun(),
      (tab, wish, signal) => traits.loadPage(tab, wish, signal),
    );
    this.lists.keyword = beginning.keyword ?? "";
  }

  override onStart(): void {
    void this.load();
    // Not everybody is offered the same.
    this.watch(
      () => membershipNumber(SessionManager.profile),
      () => runInAction(() => this.lists.restart()),
    );
  }

  load = async (): Promise<void> => {
    this.isLoading = true;
    try {
      const tabs = this.traits.knownTabs() ?? (await this.traits.loadTabs(this.signal));
      if (this.signal.aborted) return;
      runInAction(() => {
        this.failure = undefined;
        const { index = 1 } = this.#beginning;
        this.lists.selected = tabs[index - 1] ? index - 1 : 0;
        this.firstTab = this.lists.selected;
        this.lists.show(tabs);
        this.isLoading = false;
      });
      void this.#showFound();
    } catch (error) {
      if (this.signal.aborted) return;
      reportFailure(error);
      this.failure = describeFailure(error);
      this.isLoading = false;
    }
  };

  #search(keyword: string): void {
    runInAction(() => {
      this.firstTab = 0;
      this.lists.search(keyword);
    });
    void this.#showFound();
  }

  /** Begins with the first tab that has any of what a keyword finds, unless people choose one themselves. */
  async #showFound(): Promise<void> {
    const signal = this.#finding.start();
    if (!this.lists.keyword) return;
    for (const [place, list] of this.lists.lists.entries()) {
      void list.loadMore();
      await until(() => list.items.length > 0 || list.isComplete || Boolean(list.failure), signal);
      if (!list.items.length && !list.failure) continue;
      runInAction(() => {
        this.firstTab = place;
        this.lists.selected = place;
      });
      return;
    }
  }

  selectTab(place: number): void {
    this.#finding.end();
    this.lists.selected = place;
    this.traits.track.tab(this.lists.tabs[place]?.title ?? "");
  }

  /** Clears the keyword. Without one, people type one. */
  async onSearchTap(): Promise<void> {
    if (this.lists.keyword) {
      this.#search("");
      this.traits.track.clearSearch();
      return;
    }
    this.traits.track.search();
    const keyword = await appNavigator.open("/zqvoucher_search_page", { from_main_page: false });
    if (keyword !== undefined) this.#search(keyword);
  }

  async chooseOrder(): Promise<void> {
    const { sortOptions, texts, track } = this.traits;
    const title = translate(texts.sortTitle);
    const sort = await chooseVoucherOrder({ options: sortOptions, selected: this.lists.sort, title });
    if (sort === undefined) return;
    this.lists.sortBy(sort);
    track.sort(sort);
  }
}
