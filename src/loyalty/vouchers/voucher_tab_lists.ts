import { computed, observable, observableRef, runInAction } from "mobx";
import { PagedItems } from "#/design/base/page/paged_items";
import type { LatestRun } from "#/toolkit/latest_run";
import type { VoucherCategoryTab, VoucherPagination } from "./records/voucher_catalogue";

/** What a list is asked for, besides its tab. */
export interface VoucherListWish {
  /** The number of the page, from 1 on. */
  readonly page: number;
  readonly keyword: string;
  readonly sort: string;
}

export interface VoucherListAnswer<Item> {
  readonly items: readonly Item[];
  readonly pagination: VoucherPagination | undefined;
}

type LoadPage<Item> = (
  tab: VoucherCategoryTab,
  wish: VoucherListWish,
  signal: AbortSignal,
) => Promise<VoucherListAnswer<Item>>;

/** Vouchers by category: a list for each tab, all with the same keyword and order. A list loads when people first see it. */
export class VoucherTabLists<Item> {
  @observableRef accessor tabs: readonly VoucherCategoryTab[] = [];
  @observable accessor selected = 0;
  @observable accessor keyword = "";
  @observable accessor sort = "";
  @observableRef accessor #counts: readonly (number | undefined)[] = [];
  readonly #lists: PagedItems<Item>[] = [];
  readonly #newRun: () => LatestRun;
  readonly #load: LoadPage<Item>;

  /** `newRun` gives each list a `latestRun` of the controller. */
  constructor(newRun: () => LatestRun, load: LoadPage<Item>) {
    this.#newRun = newRun;
    this.#load = load;
  }

  /** The lists, one for each tab. */
  @computed get lists(): readonly PagedItems<Item>[] {
    return this.tabs.map((_, place) => this.#listAt(place));
  }

  /** How many vouchers the tab in sight has, once that is known. */
  @computed get count(): number {
    return this.#counts[this.selected] ?? 0;
  }

  /** Shows these tabs. Where they have changed, their lists begin again. */
  show(tabs: readonly VoucherCategoryTab[]): void {
    if (JSON.stringify(tabs) === JSON.stringify(this.tabs)) return;
    runInAction(() => {
      this.tabs = tabs;
      if (this.selected >= tabs.length) this.selected = 0;
      this.restart();
    });
  }

  search(keyword: string): void {
    runInAction(() => {
      if (keyword !== this.keyword) this.selected = 0;
      this.keyword = keyword;
      this.restart();
    });
  }

  sortBy(sort: string): void {
    runInAction(() => {
      this.sort = sort;
      this.restart();
    });
  }

  /** Reads all anew. What is in sight stays until the new is there. */
  async refresh(): Promise<void> {
    const shown = this.lists[this.selected];
    runInAction(() => {
      this.#counts = this.#counts.map((count, place) => (place === this.selected ? count : undefined));
      for (const list of this.#lists) if (list !== shown) list.restart();
    });
    await shown?.refresh();
  }

  restart(): void {
    this.#counts = [];
    for (const list of this.#lists) list.restart();
  }

  #listAt(place: number): PagedItems<Item> {
    const known = this.#lists[place];
    if (known) return known;
    const list = new PagedItems<Item>(this.#newRun(), async (page = 1, signal) => {
      const { items, pagination } = await this.#load(this.#tabAt(place), this.#wishFor(page), signal);
      if (!signal.aborted) this.#count(place, pagination?.count);
      return { items, next: nextPage(page, pagination) };
    });
    this.#lists[place] = list;
    return list;
  }

  #tabAt = (place: number): VoucherCategoryTab => this.tabs[place] ?? {};

  #wishFor = (page: number): VoucherListWish => ({ page, keyword: this.keyword, sort: this.sort });

  #count(place: number, count = 0): void {
    const counts = [...this.#counts];
    counts[place] = count;
    this.#counts = counts;
  }
}

/**
 * The number of the next page, if there is one. Without a last page that could be reached, a list ends with its first empty
 * one.
 */
export const nextPage = (page: number, pagination: VoucherPagination | undefined): number | undefined =>
  page >= (pagination?.totalPages ?? Number.POSITIVE_INFINITY) ? undefined : page + 1;
