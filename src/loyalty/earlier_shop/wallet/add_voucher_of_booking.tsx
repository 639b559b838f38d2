import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { logDebug } from "#/core/report/app_log";
import { trackEarlierView } from "#/loyalty/earlier_shop/earlier_taps";
import { addVoucher, getEarlierActiveVouchers } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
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
  // While people fill in the sheet.
  const before = ownedCodes();
  const booking = await showSheet<AddVoucherRequest>((close) => <AddVoucherSheet onSubmit={close} />);
  if (!booking) return;
  trackEarlierView(ROUTE, "Add Voucher Tapped", section);
  const failure = await tryToAdd(booking, before);
  if (failure === undefined) {
    showToaster({ message: translate("zq_voucher_add_voucher_successful_title"), type: ToastType.success });
    announceWalletChange();
  } else showToaster({ message: failure, type: ToastType.error });
}

/** By the codes of all that the member has. Nothing when they couldn't be read. */
const ownedCodes = (): Promise<readonly (string | undefined)[] | undefined> =>
  getEarlierActiveVouchers(undefined).then(
    ({ dataObj }) => dataObj.map(({ voucherCode }) => voucherCode),
    () => undefined,
  );

/**
 * Answers why it hasn't worked. Only an "errorCode" of 0 is a success, or a voucher that wasn't there `before`, when the answer has got
 * lost.
 */
async function tryToAdd(
  booking: AddVoucherRequest,
  before: ReturnType<typeof ownedCodes>,
): Promise<string | undefined> {
  try {
    const { errorCode, errorMessage } = await addVoucher(booking);
    return errorCode === 0 ? undefined : errorMessage || translate("error_try_again");
  } catch (error) {
    logDebug("add voucher failed");
    reportFailure(error);
    if (!isRefused(error)) {
      const [known, owned] = await Promise.all([before, ownedCodes()]);
      if (known && owned?.some((code) => !known.includes(code))) return undefined;
      announceWalletChange();
    }
    return describeFailure(error, { inOwnWords: true }).line;
  }
}
