import {
  getPastVoucherDetail,
  getPastVouchers,
  sendVoucherUse,
} from "#/loyalty/vouchers/calls/voucher_calls";
import type { OwnedVoucher } from "#/loyalty/vouchers/records/owned_vouchers";
import type { UsedVouchers, VoucherUseRequest } from "#/loyalty/vouchers/records/voucher_use";
import { spendOnce } from "#/loyalty/vouchers/spend_once";

export const takeOnce = (request: VoucherUseRequest): Promise<UsedVouchers> =>
  spendOnce({
    vouchers: request.registryId,
    send: async () => (await sendVoucherUse(request)).data,
    find: () => findUsed(request.registryId),
  });

/** The copies that were used before, here or on another phone. */
export async function usedAmong(copies: readonly number[]): Promise<readonly OwnedVoucher[]> {
  const { data } = await getPastVouchers({ page: 1 });
  return data.vouchers.filter(
    ({ registryId = 0, status }) => copies.includes(registryId) && status?.toLowerCase() === "used",
  );
}

/** What was got for the copies. Nothing unless all of them were used. */
async function findUsed(copies: readonly number[]): Promise<UsedVouchers | undefined> {
  const used = await usedAmong(copies);
  if (used.length < copies.length) return undefined;
  const details = await Promise.all(
    used.map(({ id = 0, registryId, status }) => getPastVoucherDetail({ id, registryId, status })),
  );
  // Each answer brings the codes of its own copy.
  const vouchers = details.flatMap(({ data: { vouchers } }) => vouchers);
  const [voucher] = vouchers;
  return (
    voucher && { vouchers: [{ ...voucher, redemptions: vouchers.flatMap((each) => each.redemptions ?? []) }] }
  );
}
