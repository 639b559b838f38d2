import { reportFailure } from "#/core/http/api_error";
import { PagedItems } from "#/design/base/page/paged_items";
import { inTime } from "#/loyalty/in_time";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { pointPayments } from "./calls/point_payments";
import { fetchPointsTransactions } from "./calls/point_service_calls";
import type { PointPayment } from "./records/point_payment";
import type { PointServiceTransaction } from "./records/point_service_transactions";
import { noteListed } from "./tell_payments";

/** All that the member has ordered, the newest first. */
export class PointServicesHistoryCtrl extends BaseCtrl {
  readonly orders = new PagedItems<PointServiceTransaction, string>(
    this.latestRun(),
    async (token = "", signal) => {
      // People may be here to see whether what they have paid has arrived.
      if (!token) await inTime(pointPayments.settle()).catch(reportFailure);
      const { data } = await fetchPointsTransactions(token, signal);
      const isShown = ({ orderId, state }: PointPayment) =>
        state === "confirmed" && data.items.some(({ id }) => id === orderId);
      if (!signal.aborted) void noteListed(isShown);
      return { items: data.items, next: data.paginationToken || undefined };
    },
  );

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
  }
}
