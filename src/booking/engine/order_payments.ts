import { observable } from "mobx";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { loadOnce } from "#/toolkit/load_once";
import { PaymentNotes } from "#/travel/payments/payment_notes";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import type { BookingStateDataProvider } from "./booking_state";
import {
  isAwaited,
  isOtherTrip,
  isSomebodyElses,
  type KnownOrder,
  type OrderKey,
  type PaymentState,
  StoredOrder,
  tripOf,
} from "./known_order";
import { paidOrders } from "./paid_orders";

/** Of this phone, not of a member: whoever signs out while nobody knows keeps the ticket. Others never hear of it. */
const stored = new PaymentNotes("open_orders", StoredOrder);

/**
 * Knows what has become of the payment of each order. It only notes and tells: it asks nobody, and opens nothing.
 *
 * | State         | Means                                                   | Leads on                                                     |
 * | ------------- | ------------------------------------------------------- | ------------------------------------------------------------ |
 * | `"unpaid"`    | No payment has begun, or the last one was refused       | the payment page opens: `"paying"`; paid elsewhere: `"paid"` |
 * | `"paying"`    | People are on the payment page                          | its last word: `"paid"` or `"unpaid"`;                       |
 * |               |                                                         | it closes without one, or an earlier one did: `"awaited"`    |
 * | `"awaited"`   | Money may still arrive. That nobody has paid so far     | it has arrived: `"paid"`; nobody can pay any more:           |
 * |               | changes nothing                                         | `"unpaid"`; its time is over: forgotten                      |
 * | `"paid"`      | Money has arrived, and the tickets have to be asked for | the airline has answered: `"confirmed"`                      |
 * | `"confirmed"` | Nothing is left to do                                   | people have read so: forgotten by the next run               |
 *
 * What people have left (`isLeft`) goes back to the airline once it says that nobody has paid. Within 15 minutes after the payment page
 * has closed, money may still be on its way, and so long the trips may be silent, too. After a week, it is forgotten in any case.
 * Whoever comes back to pay, in the booking or in "My trips", keeps it.
 *
 * Who asks the airline: `payment_guards.ts` before a call that changes, replaces or deletes an order, `lead_on_if_paid.ts` for pages,
 * `settle_orders.ts` in the background. They all do so by `ask_airline.ts`. How it has ended, people learn from `payment_news.ts`.
 *
 * A booking on hold is `"confirmed"` once its fee has been paid. Then all begins anew for the rest of it, with `isRest`.
 */
export class OrderPayments {
  readonly #orders = observable.map<string, KnownOrder>([], { deep: false });
  /** Answers nothing when it has to be tried again. */
  readonly #restore = loadOnce(async () => {
    const orders = await stored.read();
    for (const order of orders ?? [])
      if (!this.#orders.has(order.orderId)) this.#orders.set(order.orderId, order);
    return orders;
  });

  /** All of them, also those of earlier runs and of other members. */
  async readAll(): Promise<readonly KnownOrder[]> {
    await this.#restore();
    return this.known;
  }

  /** The same without a wait. */
  get known(): readonly KnownOrder[] {
    return [...this.#orders.values()];
  }

  find({ orderId = "" }: OrderKey = {}): KnownOrder | undefined {
    return this.#orders.get(orderId);
  }

  stateOf(order: OrderKey | undefined): PaymentState {
    return this.find(order)?.state ?? "unpaid";
  }

  /** Nothing of the order can be changed any more, as far as the phone knows. That holds for one on hold, too. */
  isPaid(order: OrderKey | undefined): boolean {
    return ["paid", "confirmed"].includes(this.stateOf(order)) || (this.find(order)?.isRest ?? false);
  }

  /** Of whoever has the phone now, those whose money may still arrive. The rest of a booking on hold is in nobody's way. */
  get #awaited(): KnownOrder[] {
    return this.known.filter((order) => isAwaited(order) && !order.isRest && !isSomebodyElses(order));
  }

  /** Whether people may have paid without knowing it: nothing else is to be sold to them by mistake. */
  get mayHavePaid(): boolean {
    return this.#awaited.some(({ foundUnpaidAt }) => foundUnpaidAt === undefined);
  }

  /** Whether people have to read that nobody knows whether they have paid. */
  get hasDoubt(): boolean {
    return this.known.some((order) => isUnsure(order) && !isSomebodyElses(order));
  }

  /** Those that people mustn't pay for once more by the next order of a booking, unless they have decided so. */
  async inTheWayOf(booking: BookingStateDataProvider | undefined): Promise<readonly KnownOrder[]> {
    await this.#restore();
    return this.#awaited.filter(
      (order) =>
        order.isLetGoFor !== "the same trip" &&
        !(order.isLetGoFor === "another trip" && isOtherTrip(order, booking)),
    );
  }

  /** An order whose payment has never begun here. */
  async noteOrder(order: OrderKey, booking: BookingStateDataProvider | undefined): Promise<void> {
    if (!this.find(order)) await this.#note(order, { booking });
  }

  /**
   * Before the payment page opens. Should the app end there, the next run knows that money may arrive. Answers whether the phone has
   * taken a note of it.
   */
  begin(order: OrderKey, booking: BookingStateDataProvider, { isRest = false } = {}): Promise<boolean> {
    const before = this.find(order);
    return this.#note(order, {
      earlierSince: before && isAwaited(before) ? before.since : undefined,
      ...{
        state: "paying",
        since: Date.now(),
        booking,
        ...tripOf(booking),
        isRest,
        isLeft: false,
        isRead: false,
        isToldForGood: false,
      },
      ...{ isUnanswered: false, foundUnpaidAt: undefined, isLetGoFor: undefined, payment: undefined },
    });
  }

  /** The payment page has closed without its last word; or the trips know of a payment, and the phone doesn't. */
  async noteAwaited(order: OrderKey): Promise<void> {
    if (!["paying", "unpaid"].includes(this.stateOf(order))) return;
    const now = { since: Date.now(), foundUnpaidAt: undefined, isUnanswered: false, isWarnedOf: false };
    await this.#note(order, { state: "awaited", ...now });
  }

  /** The payment page has said that nobody has paid there. */
  async noteRefused(order: OrderKey): Promise<void> {
    const since = this.find(order)?.earlierSince;
    if (since === undefined) await this.noteOver(order);
    else if (this.stateOf(order) === "paying") await this.#note(order, { state: "awaited", since });
  }

  /** Nobody can pay for it any more, says the airline. */
  async noteOver(order: OrderKey): Promise<void> {
    if (["paying", "awaited"].includes(this.stateOf(order)))
      await this.#note(order, { state: "unpaid", isUnanswered: false });
  }

  /** The airline doesn't know of a payment so far. */
  async noteNotPaidSoFar(order: OrderKey): Promise<void> {
    await this.#note(order, { foundUnpaidAt: Date.now(), isUnanswered: false });
  }

  async noteUnanswered(order: OrderKey): Promise<void> {
    await this.#note(order, { isUnanswered: true });
  }

  /** Money has arrived. The tickets are still to be asked for, unless `isConfirmed` says that the airline has answered that, too. */
  async notePaid(
    order: OrderKey,
    { payment, booking, isConfirmed = false, isRead = false, isRest }: PaidFacts = {},
  ): Promise<void> {
    const before = this.find(order);
    if (before && before.isRest !== (isRest ?? before.isRest)) return;
    const state = isConfirmed ? "confirmed" : "paid";
    const isKnown = before?.state === state || before?.state === "confirmed";
    if (isKnown) return;
    const news = { state, isRead, isLeft: false, isUnanswered: false } as const;
    await this.#note(order, { ...news, ...(payment && { payment }), ...(booking && { booking }) });
  }

  /** The message that says how it stands has been on the screen. */
  async noteRead(order: OrderKey, { isToldForGood }: Pick<KnownOrder, "isToldForGood"> = {}): Promise<void> {
    if (this.find(order)) await this.#note(order, { isRead: true, isToldForGood });
  }

  /** People don't want the order any more. */
  async noteLeft(order: OrderKey, booking?: BookingStateDataProvider): Promise<void> {
    await this.#note(order, { isLeft: true, ...(booking && { booking }) });
  }

  /** They have come back, and go on to pay for it. */
  async noteWanted(order: OrderKey | undefined): Promise<void> {
    if (order && this.find(order)?.isLeft) await this.#note(order, { isLeft: false });
  }

  /** People have read that its money may still arrive, though the airline knows of none so far. */
  async noteWarned(order: OrderKey): Promise<void> {
    await this.#note(order, { isWarnedOf: true });
  }

  /** People have read that nobody knows whether they have paid, and open its payment page again. */
  async notePaysAgain(order: OrderKey): Promise<void> {
    await this.#note(order, { isLetGoFor: "the same trip", isWarnedOf: true });
  }

  /** The same, but they make another order beside it. Whatever becomes of this one, they only hear of it. */
  async noteLetGo(
    order: OrderKey,
    isLetGoFor: KnownOrder["isLetGoFor"],
    { isLeft }: { readonly isLeft: boolean },
  ): Promise<void> {
    await this.#note(order, { isLetGoFor, isLeft, booking: undefined });
  }

  /** The airline doesn't hold it any more, or leaves it to the trips. */
  async forget({ orderId = "" }: OrderKey): Promise<void> {
    await this.#restore();
    this.#orders.delete(orderId);
    await this.#store();
  }

  /** A booking knows its travellers and their passports. Nobody else may read them. */
  forgetBookings({ but }: { readonly but: BookingStateDataProvider | undefined }): void {
    for (const [id, order] of this.#orders)
      if (order.booking !== but) this.#orders.set(id, { ...order, booking: undefined, payment: undefined });
  }

  /** For tests: as on a phone that has never paid. */
  async forgetAll(): Promise<void> {
    await this.#restore();
    this.#orders.clear();
    await this.#store();
  }

  async #note({ orderId, lastName }: OrderKey, change: Partial<KnownOrder>): Promise<boolean> {
    if (!orderId || !lastName) return false;
    const before = this.#orders.get(orderId);
    const { booking = before?.booking } = change;
    const { search = {}, flowInfo } = booking?.entryRequest ?? {};
    const made = [booking?.createdOrder, booking?.orderPutAside].find((order) => order?.orderId === orderId);
    this.#orders.set(orderId, {
      ...{ orderId, lastName, state: "unpaid", since: Date.now(), entryRequest: { search, flowInfo } },
      ...{ ways: [], flights: [], travellers: [], isRest: false, isLeft: false },
      expirationDateTime: made?.expirationDateTime,
      member: membershipNumber(SessionManager.profile),
      ...before,
      ...change,
    });
    return this.#store();
  }

  async #store(): Promise<boolean> {
    // It would take the place of what nobody could read.
    if (!(await this.#restore())) return false;
    return stored.update(() => this.known.flatMap((order) => storedOf(order) ?? []));
  }
}

interface PaidFacts {
  readonly payment?: PaymentResult | undefined;
  readonly booking?: BookingStateDataProvider | undefined;
  readonly isConfirmed?: boolean;
  /** People have read so before. */
  readonly isRead?: boolean | undefined;
  /** What the airline was asked about. Of a booking on hold, people may be paying the rest before it has answered about the fee. */
  readonly isRest?: boolean | undefined;
}

export const orderPayments = new OrderPayments();
paidOrders.has = (order) => orderPayments.isPaid(order);

/** Nobody knows whether people have paid, and they haven't decided what to do. */
const isUnsure = (order: KnownOrder): boolean =>
  isAwaited(order) && order.isUnanswered === true && !order.isLetGoFor;

/** What the next run has to go on with. */
function storedOf(order: KnownOrder): StoredOrder | undefined {
  if (order.state === "unpaid" && !order.isLeft) return undefined;
  if (order.state === "confirmed" && order.isRead) return undefined;
  const { orderId, lastName, expirationDateTime, since, entryRequest, ways, flights, travellers } = order;
  const { isRest, member, isLeft } = order;
  // The next run finds nobody on the payment page.
  const state = order.state === "paying" ? "awaited" : order.state;
  return {
    ...{ orderId, lastName, state, expirationDateTime, since, entryRequest, ways, flights, travellers },
    ...{ isRest, member, isLeft },
  };
}
