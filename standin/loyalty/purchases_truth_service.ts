import { DESK } from "../core/addresses";
import { atOwnPort } from "../core/own_port";
import { Service } from "../core/service";
import { memberOf } from "../member/members";
import { sumOf } from "../member/points";
import { voucherOf } from "../vouchers/catalogue";
import { codesOf, gifts, pastVouchers, wallets } from "../vouchers/wallets";
import { bills } from "../web/bills";
import { pointOrders } from "./point_orders";

/** What a member has bought and used, as the airline knows it. */
export interface PurchasesTruth {
  /** Orders of points that were made since the airline opened, the newest first. */
  readonly orders: readonly {
    readonly id: string;
    /** The kind, the number and for whom: whoever orders the same may mean the first order. */
    readonly what: string;
    /** Each time that somebody has paid for the order. */
    readonly paidAt: readonly number[];
    /** Whether the points are there. */
    readonly isComplete: boolean;
  }[];
  /** The balance. */
  readonly points: number;
  /** How often points were spent, such as for a voucher. */
  readonly spent: number;
  /** Used vouchers, the last one first, by their English names. */
  readonly used: readonly { readonly name: string; readonly codes: readonly string[] }[];
  /** The names of all copies that can be used. */
  readonly owned: readonly string[];
  /** What the airline has given, and nobody has claimed yet. */
  readonly gifts: readonly string[];
}

export const service = new Service();

const nameOf = (voucher: string): string => voucherOf(voucher)?.name[0] ?? "";

service.get(`${DESK}/truth/purchases/:member`, (context) => {
  const { browser } = context.env;
  const { id: memberId, movements } = memberOf(browser, context.req.param("member"));
  const past = browser.memory(pastVouchers).get(memberId) ?? [];
  return context.json({
    orders: browser
      .memory(pointOrders)
      .filter((order) => order.memberId === memberId)
      .flatMap(({ id, slug, quantity, beneficiaryId, status }) => {
        const bill = browser.memory(bills).get(id);
        const what = [slug, quantity, beneficiaryId].filter(Boolean).join(" ");
        return bill ? { id, what, paidAt: bill.paidAt, isComplete: status === "completed" } : [];
      }),
    points: sumOf(movements, "pelora"),
    spent: movements.filter(({ points }) => points < 0).length,
    used: past
      .filter(({ status }) => status === "Used")
      .map((copy) => ({
        name: nameOf(copy.voucher),
        codes: Object.values(atOwnPort({ context }, codesOf(copy))),
      })),
    owned: (browser.memory(wallets).get(memberId) ?? []).map(({ voucher }) => nameOf(voucher)),
    gifts: (browser.memory(gifts).get(memberId) ?? []).map(({ voucher }) => nameOf(voucher)),
  } satisfies PurchasesTruth);
});
