import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { logDebug } from "#/core/report/app_log";
import { trackEarlierView } from "#/loyalty/earlier_shop/earlier_taps";
import { addVoucher } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type { AddVoucherRequest } from "#/loyalty/vouchers/records/earlier_vouchers";
import { announceWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { showSheet } from "#/toolkit/panels";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { AddVoucherSheet } from "./add_voucher_sheet";

const ROUTE = "/zqvoucher_my_page";

/** Asks for a booking and brings its voucher into the wallet. Nothing of the booking is kept. */
export async function addVoucherOfBooking(section: string): Promise<void> {
  trackEarlierView(ROUTE, "Add Voucher Dialog Display", section);
  const booking = await showSheet<AddVoucherRequest>((close) => <AddVoucherSheet onSubmit={close} />);
  if (!booking) return;
  trackEarlierView(ROUTE, "Add Voucher Tapped", section);
  const failure = await tryToAdd(booking);
  if (failure === undefined) {
    showToaster({ message: translate("zq_voucher_add_voucher_successful_title"), type: ToastType.success });
    announceWalletChange();
  } else showToaster({ message: failure, type: ToastType.error });
}

/** Answers why it hasn't worked. Only an "errorCode" of 0 is a success. */
async function tryToAdd(booking: AddVoucherRequest): Promise<string | undefined> {
  try {
    const { errorCode, errorMessage } = await addVoucher(booking);
    return errorCode === 0 ? undefined : errorMessage || translate("error_try_again");
  } catch (error) {
    logDebug("add voucher failed");
    reportFailure(error);
    // It may have been added all the same. Then it stands there, and nobody wonders why a second try is refused.
    if (!isRefused(error)) announceWalletChange();
    return describeFailure(error, { inOwnWords: true }).line;
  }
}
