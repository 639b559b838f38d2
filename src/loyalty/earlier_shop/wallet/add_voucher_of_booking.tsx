import { hashOf } from "#/core/hash_of";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { memoryEntry } from "#/core/store/memory_entry";
import { trackEarlierView } from "#/loyalty/earlier_shop/earlier_taps";
import { addVoucher, getEarlierActiveVouchers } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type { AddVoucherRequest } from "#/loyalty/vouchers/records/earlier_vouchers";
import { announceWalletChange, onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { showSheet } from "#/toolkit/panels";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { askByName } from "#/travel/contacts/lookup_names";
import { AddVoucherSheet } from "./add_voucher_sheet";

const ROUTE = "/zqvoucher_my_page";

/** Asks for a booking and brings its voucher into the wallet. Nothing of the booking is kept. */
export async function addVoucherOfBooking(section: string): Promise<void> {
  trackEarlierView(ROUTE, "Add Voucher Dialog Display", section);
  // The vouchers that the member has are read while people fill in the sheet.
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

type Codes = readonly (string | undefined)[];

/** Reads the codes of all vouchers that the member has. */
const readCodes = async (): Promise<Codes> =>
  (await getEarlierActiveVouchers(undefined)).dataObj.map(({ voucherCode }) => voucherCode);

/** The codes of the member's vouchers. Nothing when they couldn't be read. */
const ownedCodes = (): Promise<Codes | undefined> => readCodes().catch(() => undefined);

/**
 * The last addition of which nobody knows how it ended, and what the member had before it. Of the booking, nothing can be read
 * from it.
 */
const unanswered = memoryEntry<{ readonly booking: string; readonly known: Codes | undefined }>(
  "member",
  "unanswered_voucher_addition",
);

/** What has come by an order since doesn't tell how an addition has ended. */
onWalletChange((change) => {
  const addition = unanswered.read();
  if (addition && change === "other") unanswered.write({ ...addition, known: undefined });
});

/**
 * Adds the voucher of a booking, and answers why it hasn't worked, if it hasn't. Only an "errorCode" of 0 is a success, or a
 * voucher that wasn't there `before`, when the answer has got lost, now or at an earlier try.
 */
async function tryToAdd(
  request: AddVoucherRequest,
  before: Promise<Codes | undefined>,
): Promise<string | undefined> {
  const booking = hashOf(JSON.stringify(request));
  const earlier = unanswered.read();
  const isRepeated = earlier?.booking === booking;
  const codes = (isRepeated && earlier.known) || before;
  const hasCome = async () => {
    const [known, owned] = await Promise.all([codes, readCodes()]);
    return known !== undefined && owned.some((code) => !known.includes(code));
  };
  unanswered.remove();
  try {
    if (isRepeated && (await hasCome())) return undefined;
    const { errorCode, errorMessage } = await askByName(
      request.lastName,
      (lastName) => addVoucher({ ...request, lastName }),
      // Refusals don't say why.
      (outcome) => isRefused(outcome) || (isObject(outcome) && (outcome.errorCode ?? 0) !== 0),
    );
    return errorCode === 0 ? undefined : errorMessage || translate("error_try_again");
  } catch (error) {
    logDebug("add voucher failed");
    reportFailure(error);
    if (!isRefused(error)) {
      if (await hasCome().catch(() => false)) return undefined;
      announceWalletChange();
      unanswered.write({ booking, known: await codes });
    }
    return describeFailure(error, { inOwnWords: true }).line;
  }
}
