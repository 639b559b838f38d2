import { DESK } from "../core/addresses";
import { Service } from "../core/service";
import { memberOf } from "../member/members";
import { pastVouchers } from "../vouchers/wallets";
import { bills } from "../web/bills";
import { pointOrders } from "./point_orders";

/** What a member has bought and used, as the airline knows it. */
export interface PurchasesTruth {
  /** Orders of points that were made since the airline opened, the newest first. */
  readonly orders: readonly {
    readonly id: string;
    /** The kind, the number and for whom: whoever orders the same may mean the first order. */
    readonly what: string;
    /** Each time that somebody has paid for it. */
    readonly paidAt: readonly number[];
    /** The points are there. */
    readonly isComplete: boolean;
  }[];
  /** How often points were spent, such as for a voucher. */
  readonly spent: number;
  /** The numbers of used vouchers. */
  readonly used: readonly number[];
}

export const service = new Service();

service.get(`${DESK}/truth/purchases/:member`, ({ env: { browser }, req, json }) => {
  const { id: memberId, movements } = memberOf(browser, req.param("member"));
  const past = browser.memory(pastVouchers).get(memberId) ?? [];
  return json({
    orders: browser
      .memory(pointOrders)
      .filter((order) => order.memberId === memberId)
      .flatMap(({ id, slug, quantity, beneficiaryId, status }) => {
        const bill = browser.memory(bills).get(id);
        const what = [slug, quantity, beneficiaryId].filter(Boolean).join(" ");
        return bill ? { id, what, paidAt: bill.paidAt, isComplete: status === "completed" } : [];
      }),
    spent: movements.filter(({ points }) => points < 0).length,
    used: past.filter(({ status }) => status === "Used").map(({ registryId }) => registryId),
  } satisfies PurchasesTruth);
});
