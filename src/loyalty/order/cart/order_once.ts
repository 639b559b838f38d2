import * as v from "valibot";
import { reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { optionalNumber } from "#/core/records";
import { secureEntry } from "#/core/store/secure_entry";
import { inTime } from "#/loyalty/in_time";
import { ordersStanding } from "#/loyalty/vouchers/calls/vouchers_standing";
import { spendablePoints } from "#/loyalty/vouchers/rules/voucher_points";
import type { WalletPlace } from "#/loyalty/vouchers/wallet_changes";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { updateProfile } from "#/member/session/profile_refresh";
import type { CartLine } from "./cart_traits";

const OpenOrder = v.object({
  /** The member's points before the order, if they were known for sure. */
  points: optionalNumber,
  /** The price of the order, in points. */
  total: v.number(),
  categories: v.array(v.string()),
});

/** The order that is under way, until the airline has said how it ended. */
const openOrder = secureEntry("member", "voucher_orders", "open", OpenOrder);

/**
 * Rejects unless the airline has taken an order: by its word, or else by what it has taken from the member's points, of which there were
 * so many before.
 */
export async function orderOnce(
  { total, categories }: CartLine,
  points: number | undefined,
  send: () => Promise<unknown>,
): Promise<void> {
  await openOrder.write({ points, total, categories: [...categories] }).catch(reportFailure);
  try {
    await send();
  } catch (error) {
    if (isRefused(error)) await openOrder.remove();
    const noteReading = ordersStanding.beginReading();
    if (isRefused(error) || !(await inTime(hasCome()).catch(() => false))) throw error;
    noteReading();
  }
  await openOrder.remove();
}

/**
 * Finds an earlier order before the next one goes out: one that has come through though nobody had answered it. Rejects when
 * nobody can tell; where it will never be known, once.
 */
export async function findEarlierOrder(): Promise<WalletPlace | undefined> {
  if (!ordersStanding.isUnsure) return undefined;
  const noteReading = ordersStanding.beginReading();
  const order = await openOrder.read();
  const isFound = await inTime(hasCome());
  noteReading();
  await openOrder.remove();
  if (isFound === undefined) throw new Error("The points don't tell of an order");
  return isFound ? order : undefined;
}

/** Whether the order has come through. Nothing when the points don't tell. */
async function hasCome(): Promise<boolean | undefined> {
  const [order, profile] = await Promise.all([openOrder.read(), updateProfile(getPeloraRemoteDataSource())]);
  if (order?.points === undefined || !order.total || !profile) return undefined;
  const left = spendablePoints(profile);
  if (left === order.points) return false;
  return left === order.points - order.total || undefined;
}
