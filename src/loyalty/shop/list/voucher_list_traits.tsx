import { AnalyticsLinkType, trackLinkClick } from "#/analytics/tracking";
import { loadTabPage } from "#/loyalty/shop/catalogue";
import type { VoucherListTraits } from "#/loyalty/shop/shop_traits";
import { addVoucherToCart, openVoucherDetails, trackVoucherDetails } from "#/loyalty/shop/voucher_actions";
import type { VoucherShop } from "#/loyalty/shop/voucher_shop";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { voucherSortOptions } from "#/loyalty/vouchers/rules/sort_options";
import { VoucherGridCard, VoucherGridCardPlaceholder } from "#/loyalty/vouchers/views/voucher_grid_card";
import { toVoucherCard } from "#/loyalty/vouchers/voucher_card";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";

const LIST = "/zqvoucher_list_page";

export const voucherListTraits = (shop: VoucherShop): VoucherListTraits<VoucherCatalogueItem> => ({
  texts: {
    title: "zq_voucher_revamp_list_title",
    searchHint: "zq_voucher_revamp_search_hint",
    count: "zq_voucher_revamp_filter_label",
    sortTitle: "zq_voucher_revamp_sort_by",
    empty: "zq_voucher_revamp_empty_list_title",
  },
  sortOptions: voucherSortOptions,
  knownTabs: () => shop.tabs,
  loadTabs: (signal) => shop.loadTabs(signal),
  loadPage: (tab, wish, signal) => loadTabPage(tab, wish, shop.market.code, signal),
  drawItem: (item) => (
    <VoucherGridCard
      card={toVoucherCard(item)}
      onOpen={() => {
        trackVoucherDetails(item);
        openVoucherDetails(item, LIST);
      }}
      onAdd={() => addVoucherToCart(item, { route: LIST })}
    />
  ),
  placeholder: <VoucherGridCardPlaceholder />,
  isGrid: true,
  track: {
    tab: (title) =>
      void trackLinkClick(
        "/zqvoucher_my_page",
        `Zq voucher list category ${title} Tab`,
        AnalyticsLinkType.withinApp,
        { subSection: title, siteSection: VOUCHER_SITE_SECTION },
      ),
    search: () => trackVoucherTap("Catalogue list search", LIST),
    clearSearch: () => trackVoucherTap("Clear Search Button", LIST),
    sort: (value) => trackVoucherTap("Voucher Filter", LIST, { section: "", subSection: `filter: ${value}` }),
  },
});
