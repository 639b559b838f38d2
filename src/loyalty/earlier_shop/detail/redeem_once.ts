import { isRefused } from "#/core/http/is_refused";
import { inTime } from "#/loyalty/in_time";
import { getEarlierPastVouchers, redeemVoucher } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import { usesStanding } from "#/loyalty/vouchers/calls/vouchers_standing";
import type { MyVoucherV1Item } from "#/loyalty/vouchers/records/earlier_vouchers";

/** Redeems a voucher. What was got for it is found among the past ones when its answer has got lost, now or at an earlier try. */
export async function redeemOnce(code: string, merchantCode: number | undefined): Promise<MyVoucherV1Item> {
  const earlier = usesStanding.isUnsure ? await findRedeemed(code) : undefined;
  if (earlier) return earlier;
  try {
    return await redeemVoucher(code, merchantCode);
  } catch (error) {
    const redeemed = isRefused(error) ? undefined : await findRedeemed(code).catch(() => undefined);
    if (!redeemed) throw error;
    return redeemed;
  }
}

async function findRedeemed(code: string): Promise<MyVoucherV1Item | undefined> {
  const { dataObj } = await inTime(getEarlierPastVouchers());
  return dataObj.find(
    ({ voucherCode, voucherStatus }) => voucherCode === code && voucherStatus === "Redeemed",
  );
}
