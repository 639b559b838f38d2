import { trackPageView } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { ask } from "#/design/base/panels/ask";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { inTime } from "#/loyalty/in_time";
import type { ActiveVoucherDetail, VoucherMerchantLocation } from "#/loyalty/vouchers/records/owned_vouchers";
import type { UsedVouchers, VoucherUseRequest } from "#/loyalty/vouchers/records/voucher_use";
import { leadToWallet, tellOpenOutcome } from "#/loyalty/vouchers/spending";
import { trackVoucherError, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { announceWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf, RouteName } from "#/toolkit/routes";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { takeOnce, usedAmong } from "./take_once";

export interface VouchersToTake {
  /** The copies to be used. */
  readonly registryIds: readonly number[];
  readonly type?: string | undefined;
  /** The outlets, where the code of one has to be scanned first. */
  readonly locations?: readonly VoucherMerchantLocation[];
}

/** Asks members whether they want to use vouchers now, and does so. Then their codes are on the screen. */
export async function takeVouchers({ registryIds, type, locations = [] }: VouchersToTake): Promise<void> {
  // The airline hasn't told which copies there are.
  if (!registryIds.length) {
    showToaster({ message: describeFailure(undefined).line, type: ToastType.error });
    return;
  }
  const isSure = await ask({
    title: translate("zq_voucher_revamp_use_now_title"),
    message: translate("zq_voucher_revamp_use_now_desc"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });
  if (!isSure) return;
  if (locations.length) {
    void appNavigator.open("/zqvoucher_qr_scan_page", { reqIds: registryIds, type, location: locations });
    return;
  }
  const used = await redeem({ registryId: registryIds, type });
  if (!used) return;
  showCodes({ past_vouchers: used, voucher_status: "" });
  trackPageView("Active voucher:redeemed", {
    subSection: used.vouchers[0]?.name ?? "",
    siteSection: VOUCHER_SITE_SECTION,
  });
}

/** Asks members whether they want to use a voucher of the wallet now, and does so. Of several copies, people choose first. */
export async function takeOwnedVoucher(voucher: ActiveVoucherDetail): Promise<void> {
  if (voucher.isStack) void appNavigator.open("/zq_voucher_bundle_page", { selected_voucher: voucher });
  else
    await takeVouchers(
      vouchersOf(
        voucher,
        voucher.registry.map(({ id }) => id),
      ),
    );
}

export const vouchersOf = (
  { type, isQRValidation, locations }: ActiveVoucherDetail,
  registryIds: readonly number[],
): VouchersToTake => ({ registryIds, type, locations: isQRValidation ? locations : [] });

/** Sends the use, and tells people when it has failed. Answers with what was got for the vouchers. */
export async function redeem(request: VoucherUseRequest): Promise<UsedVouchers | undefined> {
  try {
    const used = await showLoadingDuring(takeOnce(request));
    announceWalletChange("used");
    return used;
  } catch (error) {
    await tellFailure(error, request.registryId);
    return undefined;
  }
}

async function tellFailure(error: unknown, copies: readonly number[]): Promise<void> {
  reportFailure(error);
  if (await checkLogoutNeeded(error)) return;
  if (!isRefused(error)) {
    await tellOpenOutcome({ moveToPast: true });
    return;
  }
  // The vouchers may have been used on another phone. People at the till want the code.
  const used = await showLoadingDuring(inTime(usedAmong(copies))).catch(() => []);
  if (used.length) {
    announceWalletChange("used", { moveToPast: true });
    await leadToWallet("voucher_used_before", { moveToPast: true });
    return;
  }
  const message = describeFailure(error, { inOwnWords: true }).line;
  showToaster({ message, type: ToastType.error });
  trackVoucherError(message);
}

/** The pages that lead to a use. They have served when the codes come. */
const waysToUse = new Set<string>([
  "/zqvoucher_details_page",
  "/zq_voucher_bundle_page",
  "/zqvoucher_qr_scan_page",
]);

/** Shows the codes on what lay below the pages that led to them. */
export function showCodes(codes: ArgumentsOf<"/zqvoucher_redeem_page_new">): void {
  const below = appNavigator.stack.pages.findLast(({ name }) => !waysToUse.has(name));
  void appNavigator.openAbove((below?.name ?? "/home") as RouteName, "/zqvoucher_redeem_page_new", codes);
}
