import { DESK } from "../core/addresses";
import { Service } from "../core/service";
import { amountDue, forgottenOrders, isOnHold, type Order, orders, type Payment } from "./orders";

/** An order as the airline knows it, whatever the app has heard of it. */
export interface OrderTruth {
  readonly id: string;
  readonly flights: readonly string[];
  readonly travellers: readonly string[];
  /** Where the tickets go. */
  readonly email: string | undefined;
  /** Seats, services and insurances by their names and for whom they are. */
  readonly extras: readonly string[];
  readonly payments: readonly Payment[];
  /** What is still to be paid, in the smallest unit of the order's currency. */
  readonly due: number;
  readonly isOnHold: boolean;
  /** How often the latest payment has been confirmed: that has the tickets issued. */
  readonly confirmations: number;
  /** Whether nobody has read the order: the answer that told of it may have got lost. */
  readonly isUnread: boolean;
  /** When the order was deleted or replaced. */
  readonly goneAt?: number;
}

export const service = new Service();

service.get(`${DESK}/truth/orders`, ({ env: { browser }, json }) =>
  json([
    ...browser.memory(forgottenOrders).map(({ order, at }) => ({ ...truthOf(order), goneAt: at })),
    ...[...browser.memory(orders).values()].map(truthOf),
  ]),
);

const truthOf = (order: Order): OrderTruth => ({
  id: order.id,
  flights: order.offers.flatMap(({ journey }) => journey.flights.map(({ id }) => id)),
  travellers: order.travelers.map(({ name }) => `${name?.firstName} ${name?.lastName}`),
  email: order.contacts?.mainContact?.email?.address ?? undefined,
  extras: [...order.seats, ...order.services, ...order.insurances].map((line) => JSON.stringify(line)),
  payments: order.payments,
  due: amountDue(order),
  isOnHold: isOnHold(order),
  confirmations: order.confirmations,
  isUnread: order.reads === 0,
});
