import type { ReactNode } from "react";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherListAnswer, VoucherListWish } from "#/loyalty/vouchers/voucher_tab_lists";
import type { MyVouchersCtrl } from "./my_vouchers_ctrl";

/** In what the airline's voucher shops differ, for the member's own vouchers. The page doesn't know in which shop it is. */
export interface WalletTraits<Active, Past> {
  /** Keys of texts. */
  readonly texts: {
    readonly title: string;
    readonly active: string;
    readonly past: string;
    readonly empty: string;
    /** Without it, people can't search here. */
    readonly searchHint?: string;
  };
  loadTabs(signal: AbortSignal): Promise<readonly VoucherCategoryTab[]>;
  loadActive(
    tab: VoucherCategoryTab,
    wish: VoucherListWish,
    signal: AbortSignal,
  ): Promise<VoucherListAnswer<Active>>;
  loadPast(wish: VoucherListWish, signal: AbortSignal): Promise<VoucherListAnswer<Past>>;
  drawActive(voucher: Active, wallet: MyVouchersCtrl<Active, Past>): ReactNode;
  drawPast(voucher: Past, wallet: MyVouchersCtrl<Active, Past>): ReactNode;
  readonly placeholder: ReactNode;
  /** Stays at the bottom of the page. */
  footer?(wallet: MyVouchersCtrl<Active, Past>): ReactNode;
  /** Fetches the code of the pages to which a voucher leads. */
  fetchNextPages(): Promise<unknown>;
  readonly track: {
    /** `label` says which of the vouchers people see. */
    section(isPast: boolean, label: string): void;
    category(title: string): void;
    help(label: string): void;
  };
}
