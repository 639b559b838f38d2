import { getEarlierPastVouchers, redeemVoucher } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type { MyVoucherV1Item } from "#/loyalty/vouchers/records/earlier_vouchers";
import { spendOnce } from "#/loyalty/vouchers/spend_once";

export const redeemOnce = (code: string, merchantCode: number | undefined): Promise<MyVoucherV1Item> =>
  spendOnce({
    vouchers: [code],
    send: () => redeemVoucher(code, merchantCode),
    find: () => findRedeemed(code),
  });

async function findRedeemed(code: string): Promise<MyVoucherV1Item | undefined> {
  const { dataObj } = await getEarlierPastVouchers();
  return dataObj.find(
    ({ voucherCode, voucherStatus }) => voucherCode === code && voucherStatus === "Redeemed",
  );
}
