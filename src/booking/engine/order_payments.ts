import { observable } from "mobx";
import type { CreatedOrder } from "#/booking/model/order";
import { loadOnce } from "#/toolkit/load_once";
import { PaymentNotes } from "#/travel/payments/payment_notes";
import { type BookingStateDataProvider, paidOrders } from "./booking_state";
import {
  isInDoubt,
  isSameTrip,
  isSomebodyElses,
  type KnownOrder,
  newOrder,
  type OrderKey,
  paysAllTheSame,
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
  type PaidFacts,
} from "./order_money";
import { type People, peopleAfter } from "./order_people";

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
 * - where people have it, and what they have read: `decide`, with the table of `order_people.ts`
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
    return this.known.some(
      (order) => isInDoubt(order) && isAwaited(order.money) && isUnanswered(order.money),
    );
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
      const { money, since } = order;
      if (money.isRest || isSomebodyElses(order) || paysAllTheSame(order, booking)) return false;
      return isAwaited(money) || (isPaid(money) && since > beganAt && isSameTrip(order, booking));
    });
  }

  /** Notes an order that the airline has made. */
  async add(
    order: OrderKey & Pick<CreatedOrder, "expirationDateTime">,
    booking: BookingStateDataProvider | undefined,
  ): Promise<void> {
    await this.#note(newOrder(order, booking));
  }

  /** Notes that something has happened to the money for an order. Answers whether the phone has stored it. */
  async hear(
    key: OrderKey,
    event: MoneyEvent,
    { booking, ...facts }: PaidFacts & { readonly booking?: BookingStateDataProvider | undefined } = {},
  ): Promise<boolean> {
    // A late answer about an order that has gone since.
    if (!this.find(key) && ANSWERS.includes(event)) return false;
    const before = this.find(key) ?? newOrder(key, booking);
    const money = moneyAfter(before.money, event, facts);
    if (money === before.money && event !== "opened") return this.#store();
    const isOld = ANSWERS.includes(event) || before.money.state === "paid";
    const since = isOld ? before.since : Date.now();
    const people = peopleAfter(before.people, event, before.money);
    return this.#note({ ...before, ...(booking && { booking }), money, people, since });
  }

  /**
   * Notes where people have an order now, or what they have read of it. Nobody can have read of money that is still to come: whoever
   * pays the rest of a hold has read only of its fee.
   */
  async decide(key: OrderKey | undefined, change: Partial<People>): Promise<void> {
    const order = this.find(key);
    if (!order || (change.hasRead === "it is paid" && !hasArrived(order.money))) return;
    const hasGoneOn = change.place && change.place !== "left" && !isPaid(order.money);
    const since = hasGoneOn ? Date.now() : order.since;
    await this.#note({ ...order, since, people: { ...order.people, ...change } });
  }

  /**
   * Notes that people have left the booking of an order, or come back to it. What they have gone to pay for in "My trips" stays there, also
   * when they look for other flights.
   */
  async follow(key: OrderKey | undefined, place: "booking" | "left"): Promise<void> {
    if (this.find(key)?.people.place !== "trips") await this.decide(key, { place });
  }

  /** Forgets an order that the airline doesn't hold any more, or leaves to the trips. */
  async forget({ orderId = "" }: OrderKey): Promise<void> {
    await this.#restore();
    this.#orders.delete(orderId);
    await this.#store();
  }

  /** Forgets all bookings but one. They know their travellers and their passports, which nobody else may read. */
  forgetBookings({ but }: { readonly but: BookingStateDataProvider | undefined }): void {
    for (const order of this.known) {
      if (!order.booking || order.booking === but) continue;
      const left = toStore(order);
      if (left) this.#orders.set(order.orderId, storedOrder(left));
      else this.#orders.delete(order.orderId);
    }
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
