import { trackButtonTap } from "#/analytics/tracking";
import { trackEarlierTap, trackEarlierView } from "#/loyalty/earlier_shop/earlier_taps";
import type { VoucherListTraits, VoucherSearchTraits } from "#/loyalty/shop/shop_traits";
import { getEarlierItems, getEarlierTabs } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type { VoucherCatalogueItemV1 } from "#/loyalty/vouchers/records/earlier_vouchers";
import { earlierSortOptions } from "#/loyalty/vouchers/rules/sort_options";
import { VoucherCompactRow, VoucherCompactRowSkeleton } from "#/loyalty/vouchers/views/voucher_compact_row";
import { VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { appNavigator } from "#/toolkit/navigator";

const LIST = "/zqvoucher_list_page";
const SEARCH = "/zqvoucher_search_page";

export const earlierListTraits: VoucherListTraits<VoucherCatalogueItemV1> = {
  texts: {
    title: "zq_voucher_title",
    searchHint: "zq_voucher_search_hint",
    count: "zq_voucher_filter_label",
    sortTitle: "transaction_hub_filter_title",
    empty: "zq_voucher_empty_title",
  },
  sortOptions: earlierSortOptions,
  knownTabs: () => undefined,
  loadTabs: async (signal) => (await getEarlierTabs(signal)).data.tabs,
  async loadPage({ filter }, { page, keyword, sort }, signal) {
    const { data } = await getEarlierItems({ filter, limit: 10, page, search: keyword, sort }, signal);
    return { items: data.catalogueItems, pagination: data.pagination };
  },
  drawItem: (item) => (
    <VoucherCompactRow
      name={item.title}
      text={item.description}
      picture={item.thumbnailImageURL}
      line={item.price?.fullDisplay ?? ""}
      onOpen={() => openItem(item)}
    />
  ),
  placeholder: <VoucherCompactRowSkeleton />,
  isGrid: false,
  track: {
    tab: (title) => trackButtonTap(`Category ${title} Tab`, LIST, { siteSection: VOUCHER_SITE_SECTION }),
    search: () => trackEarlierTap("Voucher Search Button", LIST),
    clearSearch: () => trackEarlierTap("Clear Search Button", LIST),
    sort: (value) => trackEarlierView(LIST, "Voucher Filter", `filter: ${value}`),
  },
};

function openItem({ sku = "", title = "", category }: VoucherCatalogueItemV1): void {
  void appNavigator.open("/zqvoucher_detail_page", { sku });
  trackEarlierView(LIST, `Voucher Details Button - ${title}`, category);
}

export const earlierSearchTraits: VoucherSearchTraits = {
  texts: {
    title: "zq_voucher_title",
    hint: "zq_voucher_search_hint",
    recent: "zq_voucher_recent_search_label",
  },
  inputPattern: "[a-zA-Z0-9 ]",
  showResults(keyword) {
    void appNavigator.replace("/zqvoucher_list_old_page", { search_keyword: keyword });
    trackEarlierTap(`Return to listing and search ${keyword}`, SEARCH);
  },
  track: {
    chooseRecent: (keyword) => trackEarlierTap(`Return to listing and search ${keyword}`, LIST),
    clear: () => trackEarlierTap("Clear Search Button", SEARCH),
  },
};
