import { formatParsedDateText } from "#/core/dates/date_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { trackEarlierView } from "#/loyalty/earlier_shop/earlier_taps";
import {
  getEarlierActiveVouchers,
  getEarlierPastVouchers,
  getEarlierTabs,
} from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import { nextPages } from "#/loyalty/vouchers/next_pages";
import type { MyActiveVoucherV1Item, MyVoucherV1Item } from "#/loyalty/vouchers/records/earlier_vouchers";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import { VoucherCompactRow, VoucherCompactRowSkeleton } from "#/loyalty/vouchers/views/voucher_compact_row";
import type { Wallet, WalletTraits } from "#/loyalty/wallet/wallet_traits";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { addVoucherOfBooking } from "./add_voucher_of_booking";

const ROUTE = "/zqvoucher_my_page";

/** The whole list comes at once. */
const whole = { totalPages: 1 };

/** The tabs without the one for all vouchers, which isn't needed here. */
export const withoutAll = (tabs: readonly VoucherCategoryTab[]): readonly VoucherCategoryTab[] =>
  tabs.filter(({ filter }) => filter?.category !== "" || filter.tag !== "");

export const earlierWalletTraits: WalletTraits<MyActiveVoucherV1Item, MyVoucherV1Item> = {
  texts: {
    title: "zq_voucher_my_vouchers_title",
    active: "zq_voucher_active_label",
    past: "zq_voucher_past_label",
    empty: "zq_voucher_empty_title",
  },
  loadTabs: async (signal) => withoutAll((await getEarlierTabs(signal)).data.tabs),
  async loadActive({ filter, title = "" }, _, signal) {
    const { dataObj } = await getEarlierActiveVouchers(filter, signal);
    trackEarlierView(ROUTE, "Active Voucher Category Tab Tapped", `category: ${title}`);
    return { items: dataObj, pagination: whole };
  },
  async loadPast(_, signal) {
    const { dataObj } = await getEarlierPastVouchers(signal);
    return { items: dataObj, pagination: whole };
  },
  drawActive: (voucher, wallet) => (
    <VoucherCompactRow
      name={voucher.programName}
      text={voucher.description}
      picture={voucher.voucherIcon}
      line={expiryText(voucher)}
      onOpen={() => openActive(voucher, wallet)}
    />
  ),
  drawPast: (voucher, wallet) => (
    <VoucherCompactRow
      isPast
      name={voucher.programName}
      text={voucher.description}
      picture={voucher.voucherIcon}
      line={translate(
        voucher.voucherStatus === "Redeemed"
          ? "zq_voucher_voucher_used_label"
          : "zq_voucher_voucher_expired_label",
      )}
      onOpen={() => openPast(voucher, wallet)}
    />
  ),
  placeholder: <VoucherCompactRowSkeleton />,
  fetchNextPages: nextPages("/zqvoucher_detail_page", "/zqvoucher_redeem_page"),
  footer: (wallet) => (
    <AppButton
      label={translate("zq_voucher_add_voucher_title")}
      width="100%"
      onPress={() => addVoucherOfBooking(wallet.currentSectionLabel)}
    />
  ),
  track: {
    section: (isPast, label) =>
      trackEarlierView("/zqvoucher_list_page", isPast ? "Past Voucher Tab" : "Active Voucher Tab", label),
    category: (title) => trackEarlierView(ROUTE, `Active Voucher Category ${title} Tab`, title),
    help: (label) => trackEarlierView(ROUTE, "Voucher Help Button", label),
  },
};

function expiryText({ expiryDate }: MyActiveVoucherV1Item): string {
  const date = formatParsedDateText(expiryDate, "d MMM yyyy");
  return date && translate("zq_voucher_expires_on_label", { date });
}

function openActive(voucher: MyActiveVoucherV1Item, wallet: Wallet): void {
  void appNavigator.open("/zqvoucher_detail_page", { active_voucher: voucher });
  const name = `Voucher Details Button - ${voucher.programName ?? ""}`;
  trackEarlierView(ROUTE, name, wallet.currentSectionLabel);
}

function openPast(voucher: MyVoucherV1Item, wallet: Wallet): void {
  void appNavigator.open("/zqvoucher_redeem_page", { past_voucher: voucher, is_redeem_voucher: false });
  const name = `Voucher Redeem Button - ${voucher.programName ?? ""}`;
  trackEarlierView(ROUTE, name, wallet.currentSectionLabel);
}
