import {
  getPastVoucherDetail,
  getPastVouchers,
  sendVoucherUse,
} from "#/loyalty/vouchers/calls/voucher_calls";
import type { UsedVouchers, VoucherUseRequest } from "#/loyalty/vouchers/records/voucher_use";
import { spendOnce } from "#/loyalty/vouchers/spend_once";

export const takeOnce = (request: VoucherUseRequest): Promise<UsedVouchers> =>
  spendOnce({
    vouchers: request.registryId,
    send: async () => (await sendVoucherUse(request)).data,
    find: () => findUsed(request.registryId),
  });

/** Nothing unless all of them were used. */
export async function findUsed(copies: readonly number[]): Promise<UsedVouchers | undefined> {
  const { data } = await getPastVouchers({ page: 1 });
  const used = data.vouchers.filter(
    ({ registryId = 0, status }) => copies.includes(registryId) && status?.toLowerCase() === "used",
  );
  if (used.length < copies.length) return undefined;
  const details = await Promise.all(
    used.map(({ id = 0, registryId, status }) => getPastVoucherDetail({ id, registryId, status })),
  );
  // Each brings the codes of its own copy.
  const vouchers = details.flatMap(({ data: { vouchers } }) => vouchers);
  const [voucher] = vouchers;
  return (
    voucher && { vouchers: [{ ...voucher, redemptions: vouchers.flatMap((each) => each.redemptions ?? []) }] }
  );
}
