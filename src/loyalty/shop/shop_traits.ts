import type { ReactNode } from "react";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherSortOption } from "#/loyalty/vouchers/rules/sort_options";
import type { VoucherListAnswer, VoucherListWish } from "#/loyalty/vouchers/voucher_tab_lists";

/** In what the airline's voucher shops differ, for their list. The pages themselves don't know in which shop they are. */
export interface VoucherListTraits<Item> {
  /** The keys of the list's texts. */
  readonly texts: {
    readonly title: string;
    readonly searchHint: string;
    /** The key of the text that says how many there are. It gets the "total". */
    readonly count: string;
    readonly sortTitle: string;
    readonly empty: string;
  };
  readonly sortOptions: readonly VoucherSortOption[];
  loadTabs(signal: AbortSignal): Promise<readonly VoucherCategoryTab[]>;
  /** The tabs, where they have been read already. */
  knownTabs(): readonly VoucherCategoryTab[] | undefined;
  loadPage(
    tab: VoucherCategoryTab,
    wish: VoucherListWish,
    signal: AbortSignal,
  ): Promise<VoucherListAnswer<Item>>;
  drawItem(item: Item): ReactNode;
  readonly placeholder: ReactNode;
  /** Whether vouchers stand side by side, and not one below the other. */
  readonly isGrid: boolean;
  readonly track: {
    tab(title: string): void;
    search(): void;
    clearSearch(): void;
    sort(value: string): void;
  };
}

/** In what the airline's voucher shops differ, for the page on which people type what they look for. */
export interface VoucherSearchTraits {
  /** The keys of the page's texts. */
  readonly texts: { readonly title: string; readonly hint: string; readonly recent: string };
  /** The characters that are let through. */
  readonly inputPattern?: string;
  /** Shows what was found, to those who come from the shop's first page. */
  showResults(keyword: string): void;
  readonly track: {
    chooseRecent(keyword: string): void;
    clear(): void;
  };
}
