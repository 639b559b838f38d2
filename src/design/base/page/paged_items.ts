import { observable, observableRef, runInAction } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { isLeftOut } from "#/core/records";
import type { LatestRun } from "#/toolkit/latest_run";

export interface ItemsPage<Item, Key> {
  readonly items: readonly Item[];
  /** What the next page is asked for with. The last page has none. */
  readonly next?: Key | undefined;
}

/** What a `PagedList` needs of its items, wherever they come from. */
export interface ShownItems<Item> {
  readonly items: readonly Item[];
  readonly failure: FailureTexts | undefined;
  readonly isLoading: boolean;
  readonly isComplete: boolean;
  /** A number that changes each time that `items` have grown. */
  readonly changes: number;
  loadMore(): Promise<void>;
}

/** The first page is asked for without a key. */
type LoadPage<Item, Key> = (key: Key | undefined, signal: AbortSignal) => Promise<ItemsPage<Item, Key>>;

/**
 * What a service hands out page by page, as far as it has been fetched. A `PagedList` shows it and asks for more.
 *
 *     readonly orders = new PagedItems(this.latestRun(), async (page = 1, signal) => {
 *       const { orders, totalPages } = await fetchOrders(page, this.year, signal);
 *       return { items: orders, next: page < totalPages ? page + 1 : undefined };
 *     });
 */
export class PagedItems<Item, Key = number> implements ShownItems<Item> {
  /** The items fetched so far. Whoever changes or removes one puts a new list here. */
  @observableRef accessor items: readonly Item[] = [];
  /** Why the last page asked for hasn't come. */
  @observableRef accessor failure: FailureTexts | undefined;
  @observable accessor isLoading = false;
  @observable accessor isComplete = false;
  /** Grows with each page, and with each new beginning. */
  @observable accessor changes = 0;
  readonly #run: LatestRun;
  readonly #load: LoadPage<Item, Key>;
  #next: Key | undefined;

  constructor(run: LatestRun, load: LoadPage<Item, Key>) {
    this.#run = run;
    this.#load = load;
  }

  /** Fetches the next page, or tries again the one that failed. */
  async loadMore(): Promise<void> {
    if (this.isLoading || this.isComplete) return;
    await this.#fetch(this.#next).catch(() => {});
  }

  /** Fetches the first page anew. Until that has come, what there is stays. Rejects when it doesn't come. */
  refresh = (): Promise<void> => this.#fetch(undefined);

  /** Begins anew for another filter: all that was fetched goes, and what is still on its way, too. */
  restart(): void {
    this.#run.end();
    this.#next = undefined;
    runInAction(() => {
      this.items = [];
      this.failure = undefined;
      this.isLoading = false;
      this.isComplete = false;
      this.changes++;
    });
  }

  async #fetch(key: Key | undefined): Promise<void> {
    const signal = this.#run.start();
    this.isLoading = true;
    try {
      const { items, next } = await this.#load(key, signal);
      if (signal.aborted) return;
      // An answer without its list doesn't say that what is in sight has gone.
      if (key === undefined && this.items.length && isLeftOut(items)) {
        this.isLoading = false;
        return;
      }
      this.#next = next;
      runInAction(() => {
        this.items = key === undefined ? items : [...this.items, ...items];
        this.failure = undefined;
        // Page numbers never end, so an empty page is the end of the list. Any other key is the service's word that there is
        // more.
        this.isComplete = next === undefined || next === key || (typeof next === "number" && !items.length);
        this.isLoading = false;
        this.changes++;
      });
    } catch (error) {
      if (signal.aborted) return;
      runInAction(() => {
        this.isLoading = false;
        if (key !== undefined || !this.items.length) this.failure = describeFailure(error);
      });
      reportFailure(error);
      throw error;
    }
  }
}
