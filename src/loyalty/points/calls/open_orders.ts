import * as v from "valibot";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { optionalText } from "#/core/records";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";
import type { PointServiceConfirmation } from "#/loyalty/points/records/point_service_orders";
import { getTokenSubject } from "#/member/session/access_token";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { confirmPointServiceOrder } from "./point_service_calls";

/** An order whose payment has begun, with what the airline is told of its end. */
const OpenOrder = v.object({
  ppId: v.string(),
  mopId: optionalText,
  authCode: v.string(),
  invoiceNumber: v.string(),
  orderId: v.string(),
  /** Without a word from the payment page it is "cancelled": what has been paid, the airline knows all the same. */
  orderStatus: v.picklist(["completed", "cancelled"]),
});
export type OpenOrder = v.InferOutput<typeof OpenOrder>;

/** Until the airline has answered. */
const storedOrders = sharedEntry(
  secureEntry("member", "point_orders", "open", v.array(OpenOrder)),
  (orders) => !orders.length,
);

interface OrderOfThisRun {
  /** As the airline knows them. */
  readonly member: string | undefined;
  /** How its payment has ended, or nothing as long as it goes on. */
  readonly ended?: OpenOrder;
}

/** When the airline ends a session, all that is stored goes with it. Members who come back in the same run still get what they paid for. */
const ofThisRun = new Map<string, OrderOfThisRun>();

/** Without an order in its place, it is forgotten. */
const store = (ppId: string, ...order: readonly OpenOrder[]): Promise<void> =>
  storedOrders
    .update((orders = []) => [...orders.filter((other) => other.ppId !== ppId), ...order])
    .catch(reportFailure);

/** Before the payment: the session may be over by its end, and nothing can be stored then. */
export async function keepOpenOrder(order: OpenOrder): Promise<void> {
  ofThisRun.set(order.ppId, { member: getTokenSubject() });
  await store(order.ppId, order);
}

/** Tells the airline how a payment has ended. Unanswered, that is told again once somebody is signed in. */
export async function tellOutcome(order: OpenOrder): Promise<PointServiceConfirmation> {
  const { ppId, ...confirmation } = order;
  const { member = getTokenSubject() } = ofThisRun.get(ppId) ?? {};
  ofThisRun.set(ppId, { member, ended: order });
  void store(ppId, order);
  try {
    const { data } = await confirmPointServiceOrder(ppId, confirmation);
    await forget(ppId);
    return data;
  } catch (error) {
    if (isApiErrorMap(error) && error.tag === "error_response" && isRefused(error)) await forget(ppId);
    throw error;
  }
}

async function forget(ppId: string): Promise<void> {
  ofThisRun.delete(ppId);
  await store(ppId);
}

/** For a member who is there again, after whatever kept the airline from hearing of a payment. */
export async function tellOpenOutcomes(): Promise<void> {
  const ofEarlierRuns = ((await storedOrders.read()) ?? []).filter(({ ppId }) => !ofThisRun.has(ppId));
  const own = [...ofThisRun.values()].filter(({ member }) => member === getTokenSubject());
  const orders = [...ofEarlierRuns, ...own.flatMap(({ ended = [] }) => ended)];
  if (!orders.length) return;
  for (const order of orders) await tellOutcome(order).catch(reportFailure);
  await refreshProfile(getPeloraRemoteDataSource());
}
