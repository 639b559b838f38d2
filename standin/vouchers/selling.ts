import { setTimeout as wait } from "node:timers/promises";
import type { VoucherOrderLine } from "../../src/loyalty/vouchers/records/voucher_orders";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import type { Member } from "../member/members";
import { sumOf } from "../member/points";
import { chance } from "../timetable/chance";
import { type Voucher, voucherOf } from "./catalogue";
import { newCopy, type OwnedCopy, pastVouchers, wallets } from "./wallets";

/** Sells a voucher: takes the points, or says why not. */
export async function sell(call: Call, { id, movements }: Member, order: VoucherOrderLine): Promise<object> {
  const voucher = voucherOf(order.id) ?? fail(404, "404", "No such voucher");
  const { refusal, isSilent, after = 0 } = voucher.order ?? {};
  await wait(after);
  if (refusal) fail(409, refusal, "This order can't be taken");
  const points = order.price?.value ?? 0;
  const each = voucher.options?.find((option) => option.id === order.id)?.points ?? voucher.points ?? 0;
  if (points !== each * order.quantity) fail(409, "5002", "The price has changed");
  if (sumOf(movements, "pelora") < points) fail(409, "5012", "There are too few points");
  movements.unshift({ title: voucher.name, at: Date.now(), type: "pelora", points: -points });
  hand(call, id, order);
  return isSilent ? call.connection.breakOff() : { message: "Ordered", data: { orders: [order] } };
}

/** How often a voucher has been redeemed so far: by people elsewhere, and by all who are members here. */
export function redemptionsOf(call: Call, { id }: Voucher): { count: number; limit: number } {
  const copies = [...call.memory(wallets).values(), ...call.memory(pastVouchers).values()].flat();
  const here = copies.filter(({ voucher }) => voucherOf(voucher)?.id === id).length;
  return { count: 10 + Math.floor(chance(`redeemed ${id}`) * 60) + here, limit: 100 };
}

/** Puts copies into a member's wallet. */
export function hand(call: Call, member: string, { id, quantity }: VoucherOrderLine): OwnedCopy[] {
  const copies = Array.from({ length: quantity }, () => newCopy(id));
  const wallet = call.memory(wallets);
  wallet.set(member, [...copies, ...(wallet.get(member) ?? [])]);
  return copies;
}
