import { isRefused } from "#/core/http/is_refused";
import { inTime } from "#/loyalty/in_time";
import {
  getPastVoucherDetail,
  getPastVouchers,
  sendVoucherUse,
} from "#/loyalty/vouchers/calls/voucher_calls";
import { usesStanding } from "#/loyalty/vouchers/calls/vouchers_standing";
import type { UsedVouchers, VoucherUseRequest } from "#/loyalty/vouchers/records/voucher_use";

/** Uses vouchers. What was got for them is found among the past ones when its answer has got lost, now or at an earlier try. */
export async function takeOnce(request: VoucherUseRequest): Promise<UsedVouchers> {
  const { registryId: copies } = request;
  const earlier = usesStanding.isUnsure ? await inTime(findUsed(copies)) : undefined;
  if (earlier) return earlier;
  try {
    return (await sendVoucherUse(request)).data;
  } catch (error) {
    const used = isRefused(error) ? undefined : await inTime(findUsed(copies)).catch(() => undefined);
    if (!used) throw error;
    return used;
  }
}

/** Nothing unless all of them were used. */
async function findUsed(copies: readonly number[]): Promise<UsedVouchers | undefined> {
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
