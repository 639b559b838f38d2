import type { ReactNode } from "react";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherListAnswer, VoucherListWish } from "#/loyalty/vouchers/voucher_tab_lists";

/** The page of the vouchers, for what is drawn on it. */
export interface Wallet {
  /** Which of the vouchers people see. */
  readonly currentSectionLabel: string;
  /** Tells analytics when a call fails that people wait for. */
  told<Answer>(text: string, signal: AbortSignal, run: () => Promise<Answer>): Promise<Answer>;
  /** Fetches what `open` then shows, unless people have gone elsewhere. Answers whether it has come. */
  openFetched<Answer>(
    fetch: (signal: AbortSignal) => Promise<Answer>,
    open: (answer: Answer) => void,
  ): Promise<boolean>;
}

/** In what the airline's voucher shops differ, for the member's own vouchers. The page doesn't know in which shop it is. */
export interface WalletTraits<Active, Past> {
  /** The keys of the wallet's texts. */
  readonly texts: {
    readonly title: string;
    readonly active: string;
    readonly past: string;
    readonly empty: string;
    /** The key of the hint in the search box. Without it, people can't search here. */
    readonly searchHint?: string;
  };
  loadTabs(signal: AbortSignal): Promise<readonly VoucherCategoryTab[]>;
  loadActive(
    tab: VoucherCategoryTab,
    wish: VoucherListWish,
    signal: AbortSignal,
  ): Promise<VoucherListAnswer<Active>>;
  loadPast(wish: VoucherListWish, signal: AbortSignal): Promise<VoucherListAnswer<Past>>;
  drawActive(voucher: Active, wallet: Wallet): ReactNode;
  drawPast(voucher: Past, wallet: Wallet): ReactNode;
  readonly placeholder: ReactNode;
  /** What stays at the bottom of the page. */
  footer?(wallet: Wallet): ReactNode;
  /** Fetches the code of the pages to which a voucher leads. */
  fetchNextPages(): Promise<unknown>;
  readonly track: {
    /** `label` says which of the vouchers people see. */
    section(isPast: boolean, label: string): void;
    category(title: string): void;
    help(label: string): void;
  };
}
