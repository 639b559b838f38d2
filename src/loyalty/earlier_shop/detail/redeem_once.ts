import { lacksItems } from "#/core/records";
import {
  getEarlierActiveVouchers,
  getEarlierPastVouchers,
  redeemVoucher,
} from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type { MyActiveVoucherV1Item, MyVoucherV1Item } from "#/loyalty/vouchers/records/earlier_vouchers";
import { spendOnce } from "#/loyalty/vouchers/spend_once";

type PastCodes = readonly (string | undefined)[] | undefined;

/** The codes of the vouchers that are past before another one is redeemed. Nothing when they can't be read. */
export const readPastCodes = (): Promise<PastCodes> =>
  getEarlierPastVouchers().then(
    ({ dataObj }) => dataObj.map(({ voucherCode }) => voucherCode),
    () => undefined,
  );

export const redeemOnce = (
  voucher: MyActiveVoucherV1Item & { readonly voucherCode: string },
  before: Promise<PastCodes> | undefined,
): Promise<MyVoucherV1Item> =>
  spendOnce({
    vouchers: [voucher.voucherCode],
    send: () => redeemVoucher(voucher.voucherCode, voucher.merchantCode),
    find: () => findRedeemed(voucher, before),
  });

/** Whether a voucher that the airline refuses was used before, perhaps on another phone. For the till, it may have another code. */
export async function wasRedeemed({ voucherCode, programName }: MyActiveVoucherV1Item): Promise<boolean> {
  const [{ dataObj: active }, { dataObj: past }] = await Promise.all([
    getEarlierActiveVouchers(undefined),
    getEarlierPastVouchers(),
  ]);
  const isLeft = lacksItems(active) || active.some((voucher) => voucher.voucherCode === voucherCode);
  const isAlike = (voucher: MyVoucherV1Item) => voucher.programName === programName;
  return !isLeft && past.some((voucher) => voucher.voucherStatus === "Redeemed" && isAlike(voucher));
}

async function findRedeemed(
  { voucherCode: code, programName }: MyActiveVoucherV1Item,
  before: Promise<PastCodes> | undefined,
): Promise<MyVoucherV1Item | undefined> {
  const [known, { dataObj }] = await Promise.all([before, getEarlierPastVouchers()]);
  const redeemed = dataObj.filter(({ voucherStatus }) => voucherStatus === "Redeemed");
  // Some vouchers have another code for the till. Then it is the one that has come since.
  const isNew = (past: MyVoucherV1Item) =>
    past.programName === programName && known?.includes(past.voucherCode) === false;
  return redeemed.find(({ voucherCode }) => voucherCode === code) ?? redeemed.find(isNew);
}
