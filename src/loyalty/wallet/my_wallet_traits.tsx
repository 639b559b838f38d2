import {
  AnalyticsLinkType,
  trackLinkClick,
  trackPageView,
  trackPageViewAndLinkClick,
} from "#/analytics/tracking";
import {
  getActiveVouchers,
  getCategoryTabs,
  getPastVoucherDetail,
  getPastVouchers,
} from "#/loyalty/vouchers/calls/voucher_calls";
import { nextPages } from "#/loyalty/vouchers/next_pages";
import type { ActiveVoucherDetail, OwnedVoucher } from "#/loyalty/vouchers/records/owned_vouchers";
import {
  OwnedVoucherListItem,
  OwnedVoucherListItemSkeleton,
  ticketOf,
} from "#/loyalty/vouchers/views/owned_voucher_list_item";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { PastStatus } from "./past_status";
import { VoucherUseNowTile } from "./use/use_now_tile";
import type { Wallet, WalletTraits } from "./wallet_traits";

const ROUTE = "/zqvoucher_my_page";
const place = { siteSection: VOUCHER_SITE_SECTION };

export const myWalletTraits: WalletTraits<ActiveVoucherDetail, OwnedVoucher> = {
  texts: {
    title: "zq_voucher_revamp_my_vouchers_title",
    active: "zq_voucher_revamp_active_label",
    past: "zq_voucher_revamp_past_label",
    empty: "zq_voucher_revamp_empty_title",
    searchHint: "zq_voucher_revamp_search_hint",
  },
  loadTabs: async (signal) => (await getCategoryTabs(signal)).data.tabs,
  async loadActive({ filter, title = "" }, { page, keyword }, signal) {
    const wish = { limit: 10, page, search: keyword || undefined };
    const { data } = await getActiveVouchers(
      { ...wish, category: filter?.category, type: filter?.tag },
      signal,
    );
    const subSection = `category: ${title}`;
    trackPageViewAndLinkClick(ROUTE, "Active Voucher Category Tab Tapped", { subSection, ...place });
    return { items: data.vouchers, pagination: data.pagination };
  },
  async loadPast({ page, keyword }, signal) {
    const { data } = await getPastVouchers({ page, search: keyword || undefined }, signal);
    return { items: data.vouchers, pagination: data.pagination };
  },
  drawActive: (voucher, wallet) => (
    <OwnedVoucherListItem {...ticketOf(voucher)} onOpen={() => openActiveVoucher(voucher, wallet)}>
      <VoucherUseNowTile voucher={voucher} route={ROUTE} />
    </OwnedVoucherListItem>
  ),
  drawPast: (voucher, wallet) => (
    <OwnedVoucherListItem
      name={voucher.name}
      text={voucher.description}
      picture={voucher.images?.[0]?.imageLocation}
      isPast
      onOpen={() => openPastVoucher(voucher, wallet)}
    >
      <PastStatus text={voucher.status} />
    </OwnedVoucherListItem>
  ),
  placeholder: <OwnedVoucherListItemSkeleton />,
  fetchNextPages: nextPages("/zqvoucher_details_page", "/zqvoucher_redeem_page_new"),
  track: {
    section(isPast) {
      const name = isPast ? "Past voucher" : "Active voucher";
      trackPageViewAndLinkClick(ROUTE, name, { subSection: name, ...place });
    },
    category: (title) =>
      void trackLinkClick(ROUTE, `Active Voucher Category ${title} Tab`, AnalyticsLinkType.withinApp, {
        subSection: title,
        ...place,
      }),
    help: (subSection) =>
      void trackPageViewAndLinkClick(ROUTE, "Voucher Help Button", { subSection, ...place }),
  },
};

function openActiveVoucher(voucher: ActiveVoucherDetail, wallet: Wallet): void {
  const { name = "" } = voucher;
  void appNavigator.open("/zqvoucher_details_page", { active_voucher: voucher });
  trackPageViewAndLinkClick("/zqvoucher", `Voucher details ${name}`, place);
  trackVoucherTap(`Active voucher card - ${name}`, ROUTE, { subSection: wallet.currentSectionLabel });
}

async function openPastVoucher(voucher: OwnedVoucher, wallet: Wallet): Promise<void> {
  const { id = 0, registryId, status, images = [], name = "" } = voucher;
  const subSection = wallet.currentSectionLabel;
  trackPageViewAndLinkClick(ROUTE, `Voucher Redeem Button - ${name}`, { subSection, ...place });
  const hasCome = await wallet.openFetched(
    (signal) =>
      wallet.told("failed to get past voucher detail", signal, () =>
        getPastVoucherDetail({ id, registryId, status }, signal),
      ),
    ({ data: used }) => {
      const [first] = used.vouchers;
      void appNavigator.open("/zqvoucher_redeem_page_new", {
        past_vouchers: used,
        voucher_status: status,
        isLocation: Boolean(first?.location),
        iconUrl: images[0]?.imageLocation,
      });
      trackPageView("Past voucher", { subSection: first?.name ?? "", ...place });
    },
  );
  if (!hasCome)
    showToaster({ message: translate("zq_voucher_revamp_something_went_wrong"), type: ToastType.error });
}
