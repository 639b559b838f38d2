import * as v from "valibot";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { optionalText } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";
import { memoryEntry } from "#/core/store/memory_entry";
import { isClosedOff } from "#/core/store/owner";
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
  /** Tells this order from others. */
  what: optionalText,
  /** Without a word from the payment page it is "cancelled": what has been paid, the airline knows all the same. */
  orderStatus: v.picklist(["completed", "cancelled"]),
});
export type OpenOrder = v.InferOutput<typeof OpenOrder>;

/** Until the airline has answered. */
const storedOrders = sharedEntry(
  secureEntry("member", "point_orders", "open", v.array(OpenOrder)),
  (orders) => !orders.length,
);

/** The ppIds of those that were paid while nobody could get at the member's entries. */
const paidMeanwhile = localEntry("phone", "paid_point_orders", v.array(v.string()));

interface OrderOfThisRun {
  /** As the airline knows them. */
  readonly member: string | undefined;
  /** How its payment has ended, or nothing as long as it goes on. */
  readonly ended?: OpenOrder;
}

/** When the airline ends a session, all that is stored goes with it. Members who come back in the same run still get what they paid for. */
const ofThisRun = new Map<string, OrderOfThisRun>();

interface ArrivedPayment extends Pick<OpenOrder, "ppId" | "what"> {
  readonly confirmation: PointServiceConfirmation;
  /** People have read of it. */
  readonly isKnown: boolean;
}

/** What has arrived though the payment page hadn't said so. It may come out while nobody looks, and people would pay again. */
const arrivedPayments = memoryEntry<readonly ArrivedPayment[]>("member", "arrived_point_payments");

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
  const { ppId, what, ...confirmation } = order;
  const { member = getTokenSubject() } = ofThisRun.get(ppId) ?? {};
  ofThisRun.set(ppId, { member, ended: order });
  void store(ppId, order);
  if (order.orderStatus === "completed" && isClosedOff())
    await paidMeanwhile.write([...(paidMeanwhile.read() ?? []), ppId]);
  try {
    const { data } = await confirmPointServiceOrder(ppId, confirmation);
    if (order.orderStatus === "cancelled" && isPaid(data)) keepArrived({ ppId, what, confirmation: data });
    await forget(ppId);
    return data;
  } catch (error) {
    if (hasAnswered(error)) await forget(ppId);
    throw error;
  }
}

/** Whether the airline has refused a confirmation. Telling it again changes nothing. */
export const hasAnswered = (error: unknown): boolean =>
  isApiErrorMap(error) && error.tag === "error_response" && isRefused(error);

async function forget(ppId: string): Promise<void> {
  ofThisRun.delete(ppId);
  await store(ppId);
  const paid = paidMeanwhile.read();
  if (paid?.includes(ppId)) await paidMeanwhile.write(paid.filter((other) => other !== ppId));
}

/** Those of this member whose payment has ended without the airline's answer. */
async function openOrders(): Promise<readonly OpenOrder[]> {
  const paid = paidMeanwhile.read() ?? [];
  const ofEarlierRuns = ((await storedOrders.read()) ?? [])
    .filter(({ ppId }) => !ofThisRun.has(ppId))
    .map((order): OpenOrder => (paid.includes(order.ppId) ? { ...order, orderStatus: "completed" } : order));
  const own = [...ofThisRun.values()].filter(({ member }) => member === getTokenSubject());
  return [...ofEarlierRuns, ...own.flatMap(({ ended = [] }) => ended)];
}

/**
 * Before the next payment: one that ended without a word may have arrived. Answers with it if people don't know yet, and rejects when the
 * airline doesn't say.
 */
export async function findEarlierPayment(): Promise<ArrivedPayment | undefined> {
  for (const order of await openOrders()) {
    if (unknownPayment()) break;
    if (order.orderStatus === "completed") continue;
    await tellOutcome(order).catch((error) => {
      if (!hasAnswered(error)) throw error;
    });
  }
  return unknownPayment();
}

function keepArrived(payment: Omit<ArrivedPayment, "isKnown">): void {
  const others = arrivedPayments.read() ?? [];
  if (others.some(({ ppId }) => ppId === payment.ppId)) return;
  arrivedPayments.write([...others, { ...payment, isKnown: false }]);
}

const unknownPayment = () => arrivedPayments.read()?.find(({ isKnown }) => !isKnown);

/** People read of this payment, or of all that have arrived. */
export function notePaymentRead(ppId?: string): void {
  const payments = arrivedPayments.read() ?? [];
  arrivedPayments.write(
    payments.map((each) => (ppId === undefined || each.ppId === ppId ? { ...each, isKnown: true } : each)),
  );
}

/** Whatever the app has told the airline of a payment, it knows whether the money has arrived. */
export const isPaid = ({ transactionStatus, paymentRefID }: PointServiceConfirmation): boolean =>
  transactionStatus === "completed" && Boolean(paymentRefID);

/** For a member who is there again, after whatever kept the airline from hearing of a payment. */
export async function tellOpenOutcomes(): Promise<void> {
  const orders = await openOrders();
  if (!orders.length) return;
  for (const order of orders) await tellOutcome(order).catch(reportFailure);
  await refreshProfile(getPeloraRemoteDataSource());
}
