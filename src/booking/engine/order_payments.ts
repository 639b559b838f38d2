import { observable } from "mobx";
import type { CreatedOrder } from "#/booking/model/order";
import { loadOnce } from "#/toolkit/load_once";
import { PaymentNotes } from "#/travel/payments/payment_notes";
import { type BookingStateDataProvider, paidOrders } from "./booking_state";
import {
  hasReadNews,
  isInDoubt,
  isLetGo,
  isOtherTrip,
  isSameTrip,
  isSomebodyElses,
  type KnownOrder,
  newOrder,
  type OrderKey,
  type People,
  paysTwice,
  StoredOrder,
  storedOrder,
  toStore,
} from "./known_order";
import {
  hasArrived,
  isAwaited,
  isPaid,
  isUnanswered,
  type MoneyEvent,
  type MoneyState,
  moneyAfter,
  NOTHING_PAID,
  type PaidFacts,
} from "./order_money";

/**
 * The orders that the phone has stored. They are its own, not a member's: whoever signs out while nobody knows keeps the
 * ticket. Others never hear of it.
 */
const stored = new PaymentNotes("open_orders", StoredOrder);

/** The answers of the airline. They change nothing about how long ago people have done something for an order. */
const ANSWERS: readonly MoneyEvent[] = ["silence", "not yet", "too late"];

/**
 * Knows each order from the moment in which the airline has made it, until it is paid and people have read so, or the airline doesn't hold it
 * any more. It outlives the app. There are two sides to it, and one way to change each:
 *
 * - the money, as far as the phone has heard of it: `hear`, with the table of its states in `order_money.ts`
 * - what people want, and have read of it: `decide`
 *
 * It asks nobody, and opens nothing. That is for `payment/open_orders`: it asks the airline, in the background and before an order
 * is changed, replaced or deleted, gives back what people have left, and tells them how a payment has ended.
 */
export class OrderPayments {
  readonly #orders = observable.map<string, KnownOrder>([], { deep: false });
  /** Reads what earlier runs have stored. Answers nothing when it has to be tried again. */
  readonly #restore = loadOnce(async () => {
    const orders = await stored.read();
    for (const order of orders ?? [])
      if (!this.#orders.has(order.orderId)) this.#orders.set(order.orderId, storedOrder(order));
    return orders;
  });

  /** All orders, also those of earlier runs and of other members. */
  async readAll(): Promise<readonly KnownOrder[]> {
    await this.#restore();
    return this.known;
  }

  /** All orders as far as they have been read, without a wait. */
  get known(): readonly KnownOrder[] {
    return [...this.#orders.values()];
  }

  find({ orderId = "" }: OrderKey = {}): KnownOrder | undefined {
    return this.#orders.get(orderId);
  }

  stateOf(order: OrderKey | undefined): MoneyState {
    return this.find(order)?.money.state ?? "unpaid";
  }

  /** Whether an order is paid, as far as the phone knows: nothing of it can be changed any more. */
  isPaid(key: OrderKey | undefined): boolean {
    const order = this.find(key);
    return order !== undefined && isPaid(order.money);
  }

  /** Whether people have to read that nobody knows whether they have paid. */
  get hasDoubt(): boolean {
    return this.known.some((order) => isInDoubt(order) && !isSomebodyElses(order));
  }

  /**
   * The orders that people mustn't pay for once more by the next order of a booking: whose money may still arrive, unless they
   * have decided so, and what has been paid while they were booking the same again. The rest of a booking on hold is in
   * nobody's way.
   */
  async inTheWayOf(booking: BookingStateDataProvider | undefined): Promise<readonly KnownOrder[]> {
    await this.#restore();
    const beganAt = booking?.startedAt.getTime() ?? Date.now();
    return this.known.filter((order) => {
      const { money, people, since } = order;
      if (money.isRest || isSomebodyElses(order) || paysTwice(order)) return false;
      if (!isAwaited(money)) return isPaid(money) && since > beganAt && isSameTrip(order, booking);
      return !(people.hasRead === "they may pay for both" && isOtherTrip(order, booking));
    });
  }

  /** Notes an order that the airline has made. */
  async add(
    order: OrderKey & Pick<CreatedOrder, "expirationDateTime">,
    booking: BookingStateDataProvider | undefined,
  ): Promise<void> {
    await this.#note({ ...newOrder(order, booking), money: NOTHING_PAID });
  }

  /** Notes that something has happened to the money for an order. Answers whether the phone has stored it. */
  async hear(
    key: OrderKey,
    event: MoneyEvent,
    { booking, ...facts }: PaidFacts & { readonly booking?: BookingStateDataProvider | undefined } = {},
  ): Promise<boolean> {
    // A late answer about an order that has gone since.
    if (!this.find(key) && ANSWERS.includes(event)) return false;
    const before = this.find(key) ?? { ...newOrder(key, booking), money: NOTHING_PAID };
    const money = moneyAfter(before.money, event, facts);
    if (money === before.money && event !== "opened") return this.#store();
    const isOld = ANSWERS.includes(event) || before.money.state === "paid";
    const since = isOld ? before.since : Date.now();
    const people = peopleAfter(before, event);
    return this.#note({ ...before, ...(booking && { booking }), money, people, since });
  }

  /**
   * Notes that people have read something of an order, want it, or don't any more. Nobody can leave what is paid, or have read of
   * money that is still to come: whoever pays the rest of a hold has read only of its fee.
   */
  async decide(key: OrderKey | undefined, change: Partial<People>): Promise<void> {
    const order = this.find(key);
    if (!order || (change.isLeft && isPaid(order.money))) return;
    if (change.hasRead === "it is paid" && !hasArrived(order.money)) return;
    const hasGoneOn = change.isLeft === false && !isPaid(order.money);
    const since = hasGoneOn ? Date.now() : order.since;
    await this.#note({ ...order, since, people: { ...order.people, ...change } });
  }

  /** Forgets an order that the airline doesn't hold any more, or leaves to the trips. */
  async forget({ orderId = "" }: OrderKey): Promise<void> {
    await this.#restore();
    this.#orders.delete(orderId);
    await this.#store();
  }

  /** Forgets all bookings but one. They know their travellers and their passports, which nobody else may read. */
  forgetBookings({ but }: { readonly but: BookingStateDataProvider | undefined }): void {
    for (const [id, order] of this.#orders)
      if (order.booking !== but)
        this.#orders.set(id, {
          ...order,
          booking: undefined,
          money: { ...order.money, payment: undefined },
          people: { ...order.people, isLeft: !isPaid(order.money) && !order.people.isWanted },
        });
  }

  /** Forgets everything, for tests: as on a phone that has never paid. */
  async forgetAll(): Promise<void> {
    await this.#restore();
    this.#orders.clear();
    await this.#store();
  }

  async #note(order: KnownOrder): Promise<boolean> {
    if (!order.orderId || !order.lastName) return false;
    this.#orders.set(order.orderId, order);
    return this.#store();
  }

  async #store(): Promise<boolean> {
    // The list would take the place of what nobody could read.
    if (!(await this.#restore())) return false;
    return stored.update(() => this.known.flatMap((order) => toStore(order) ?? []));
  }
}

export const orderPayments = new OrderPayments();
paidOrders.has = (order) => orderPayments.isPaid(order);

/**
 * What people want and have read after an event. Whoever pays wants the order. Money that arrives is news, and so are the
 * tickets for those who have read that they are late.
 */
function peopleAfter(order: KnownOrder, event: MoneyEvent): People {
  const { isLeft, hasRead } = order.people;
  switch (event) {
    case "silence":
      return isAwaited(order.money) && !isLetGo(order)
        ? { ...order.people, hasRead: "nobody knows" }
        : order.people;
    // Whoever comes back from the payment page without having paid there is asked anew, but not told anew.
    case "opened":
      return { isLeft: false, hasRead: hasRead && "it may arrive" };
    // Other money may arrive, of which they haven't read.
    case "unclear":
    case "rest":
      return { isLeft };
    case "paid":
    case "confirmed": {
      const knowsAll = hasRead === "all" || !isUnanswered(order.money);
      return { isLeft: false, hasRead: hasReadNews(order.people) && !knowsAll ? undefined : hasRead };
    }
    default:
      return order.people;
  }
}
