import { isRefused } from "#/core/http/is_refused";
import { memoryEntry } from "#/core/store/memory_entry";
import { inTime } from "#/loyalty/in_time";
import { usesStanding } from "./calls/vouchers_standing";

/**
 * The vouchers that were to be used, without an answer. A list that is read meanwhile tells how it ended, but brings nobody the
 * codes.
 */
const unanswered = memoryEntry<readonly (string | number)[]>("member", "unanswered_voucher_uses");

interface Spending<Got> {
  /** The codes or copies that are used. */
  readonly vouchers: readonly (string | number)[];
  readonly send: () => Promise<Got>;
  /** Looks for the vouchers among the past ones. */
  readonly find: () => Promise<Got | undefined>;
}

/** Uses vouchers. What was got for them is found among the past ones when its answer has got lost, now or at an earlier try. */
export async function spendOnce<Got>({ vouchers, send, find }: Spending<Got>): Promise<Got> {
  const unsure = unanswered.read() ?? [];
  // Without any unanswered vouchers, the doubt is of an earlier run, and can be of each voucher.
  const mayBeUsed = unsure.length
    ? vouchers.some((voucher) => unsure.includes(voucher))
    : usesStanding.isUnsure;
  const earlier = mayBeUsed ? await inTime(find()) : undefined;
  if (earlier) return earlier;
  try {
    return await send();
  } catch (error) {
    if (isRefused(error)) throw error;
    const used = await inTime(find()).catch(() => undefined);
    if (used) return used;
    unanswered.write([...unsure, ...vouchers]);
    throw error;
  }
}
