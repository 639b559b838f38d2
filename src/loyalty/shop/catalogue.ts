import { getCatalogueItems } from "#/loyalty/vouchers/calls/voucher_calls";
import type { VoucherCatalogueItem, VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherListAnswer, VoucherListWish } from "#/loyalty/vouchers/voucher_tab_lists";
import { tierCode } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";

const PAGE_SIZE = 10;

/** A page of the vouchers that a tab has for this member in this market. */
export async function loadTabPage(
  { filter }: VoucherCategoryTab,
  { keyword, ...wish }: VoucherListWish,
  market: string | undefined,
  signal: AbortSignal,
): Promise<VoucherListAnswer<VoucherCatalogueItem>> {
  const { data } = await getCatalogueItems(
    {
      ...wish,
      search: keyword,
      limit: PAGE_SIZE,
      categories: filter?.category,
      tag: filter?.tag,
      type: filter?.type,
      tier: tierCode(SessionManager.profile),
      market,
    },
    signal,
  );
  return { items: data.catalogueItems, pagination: data.pagination };
}
