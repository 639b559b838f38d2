import { observable } from "mobx";
import * as v from "valibot";
import { BookingEntryRequest } from "#/booking/model/entry_request";
import type { CreatedOrder } from "#/booking/model/order";
import { cartBounds, findDictionaryFlight } from "#/booking/model/order_facts";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { optionalText } from "#/core/records";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { loadOnce } from "#/toolkit/load_once";
import { addBuiltInTexts } from "#/toolkit/translations";
import { ExplainedFailure } from "#/travel/failures/explained_failure";
import type { BookingStateDataProvider } from "./booking_state";
import { paidOrders } from "./paid_orders";
import texts from "./payment_built_in_texts";

addBuiltInTexts(texts);

/** What has become of the payment of an order. While it is open, nobody knows whether people have paid. */
export type PaymentStanding = "never begun" | "open" | "made";

type OrderKey = Pick<CreatedOrder, "orderId" | "lastName">;

const StoredOrder = v.object({
  orderId: v.string(),
  lastName: v.string(),
  /** Until then, the airline keeps it for people who haven't paid. */
  expirationDateTime: optionalText,
  /** Opens another session: that of its booking may be over when the airline is asked. */
  entryRequest: BookingEntryRequest,
  standing: v.picklist(["never begun", "open"]),
  /** See `waysOf`. */
  ways: v.array(v.string()),
  /** What is open is the rest of a booking on hold, whose fee has been paid. */
  isRest: v.boolean(),
  /** The membership number of whoever has made it; nothing for guests. */
  member: optionalText,
  /** People have left it: it goes as soon as it is sure that nobody has paid. */
  isLeft: v.boolean(),
});
type StoredOrder = v.InferOutput<typeof StoredOrder>;

/** An order whose payment has begun, or that people have left. */
export interface KnownOrder extends Omit<StoredOrder, "standing"> {
  readonly standing: PaymentStanding;
  /** Nothing after the app or the member's session has ended. */
  readonly booking?: BookingStateDataProvider | undefined;
  /** People are on its payment page. */
  readonly isAtPayment?: boolean;
  /** The airline has been asked how its payment ended, and couldn't tell. */
  readonly isUnanswered?: boolean;
  /** When the airline last said that nobody has paid. People may still be at their bank. */
  readonly foundUnpaidAt?: number | undefined;
  /** People have read that this payment may still go through, and book another trip all the same. */
  readonly isLetGo?: boolean;
}

/** Nobody knows yet whether an order has been paid. */
export class PaymentInDoubt extends ExplainedFailure {
  constructor(cause?: unknown) {
    const label = { titleKey: "booking_payment_unknown", descKey: "booking_payment_unknown_desc" };
    super("Nobody knows yet whether the order has been paid", label, cause);
  }
}

/** So long, an answer of the airline holds for all that follows from one tap. People may pay in the next moment, at their bank. */
const VALIDITY = 2000;

/** Of this phone, not of a member: whoever signs out while nobody knows keeps the ticket. Others never hear of it. */
const stored = sharedEntry(
  secureEntry("phone", "open_orders", "all", v.array(StoredOrder)),
  (orders) => !orders.length,
);

/** Whoever has paid is led to the confirmation, and the answer is true. Rejects when the airline can't tell. */
type Question = (order: KnownOrder) => Promise<boolean>;

/**
 * Knows of each order whether its payment was never begun, is open or has been made, and lets nobody replace, delete, change or pay
 * one before that is known. All calls that do so pass here. What is open outlives the booking and the app.
 */
export class OrderPayments {
  readonly #orders = observable.map<string, KnownOrder>([], { deep: false });
  #isPaid: Question | undefined;
  readonly #restore = loadOnce(async () => {
    for (const order of (await stored.read()) ?? [])
      if (!this.#orders.has(order.orderId)) this.#orders.set(order.orderId, order);
    return true;
  });

  /** The payment hands it down. */
  askWith(question: Question): void {
    this.#isPaid = question;
  }

  find({ orderId = "" }: OrderKey = {}): KnownOrder | undefined {
    return this.#orders.get(orderId);
  }

  standingOf(order: OrderKey | undefined): PaymentStanding {
    return this.find(order)?.standing ?? "never begun";
  }

  /** The order, if its payment has begun before and the airline hasn't just said that nobody has paid. */
  toAskAbout(order: OrderKey): KnownOrder | undefined {
    const known = this.find(order);
    return known && known.standing !== "made" && !isFoundUnpaid(known) ? known : undefined;
  }

  /** Whether people may have paid without knowing it: nothing else is to be sold to them by mistake. */
  get hasOpen(): boolean {
    return this.#theirs.some(
      ({ standing, foundUnpaidAt }) => standing === "open" && foundUnpaidAt === undefined,
    );
  }

  /** Of whoever has the phone now. */
  get #theirs(): KnownOrder[] {
    return [...this.#orders.values()].filter((order) => !isSomebodyElses(order));
  }

  /** Whether people have to read that nobody knows whether they have paid. */
  get hasDoubt(): boolean {
    return this.#theirs.some(
      ({ standing, isUnanswered, isLetGo }) => standing !== "made" && isUnanswered && !isLetGo,
    );
  }

  /** Those whose payment nobody knows of, and those to be given back, also from an earlier run. */
  async unsettled(): Promise<readonly KnownOrder[]> {
    await this.#restore();
    return [...this.#orders.values()].filter(
      ({ standing, isLeft, isAtPayment, foundUnpaidAt }) =>
        standing !== "made" && !isAtPayment && (isLeft || foundUnpaidAt === undefined),
    );
  }

  /** Before the payment page opens. */
  begin(order: OrderKey, booking: BookingStateDataProvider, { isRest = false } = {}): Promise<void> {
    return this.#note(order, {
      ...{ booking, ways: waysOf(booking), isRest, standing: "open", isLeft: false },
      ...{ isAtPayment: true, isUnanswered: false, foundUnpaidAt: undefined },
    });
  }

  /** The payment page has closed. */
  noteClosed(order: OrderKey): Promise<void> {
    return this.#note(order, { isAtPayment: false });
  }

  /** The payment page has said that nobody has paid. Before people pay again, the airline is asked all the same. */
  noteRefused(order: OrderKey): Promise<void> {
    return this.#note(order, this.find(order)?.isRest ? { foundUnpaidAt: 0 } : { standing: "never begun" });
  }

  /** The airline doesn't know of a payment, so far. */
  noteUnpaid(order: OrderKey): Promise<void> {
    // A booking on hold can't be deleted all the same.
    if (this.find(order)?.isRest) return this.#note(order, { standing: "made", isRest: false });
    return this.#note(order, { foundUnpaidAt: Date.now(), isUnanswered: false });
  }

  /** The airline can't tell. Pages say so until it can. */
  noteUnanswered(order: OrderKey): Promise<void> {
    return this.#note(order, { isUnanswered: true });
  }

  /** Answers whether that is news. */
  noteMade(order: OrderKey, booking?: BookingStateDataProvider): boolean {
    const isNews = this.standingOf(order) !== "made";
    void this.#note(order, { standing: "made", isRest: false, isLeft: false, ...(booking && { booking }) });
    return isNews;
  }

  /** People don't want the order any more. */
  noteLeft(order: OrderKey, booking: BookingStateDataProvider): Promise<void> {
    return this.#note(order, { booking, isLeft: true });
  }

  /** Another trip can be booked beside it. Whatever becomes of it, people only hear of it. */
  noteLetGo(order: KnownOrder, { isLeft }: { readonly isLeft: boolean }): Promise<void> {
    return this.#note(order, { isLetGo: true, isLeft, booking: undefined });
  }

  /** The airline doesn't hold it any more, or leaves it to the trips. */
  async forget({ orderId = "" }: OrderKey): Promise<void> {
    this.#orders.delete(orderId);
    await this.#store();
  }

  /** A booking knows its travellers and their passports. Nobody else may read them. */
  forgetBookings({ but }: { readonly but: BookingStateDataProvider | undefined }): void {
    for (const [id, order] of this.#orders)
      if (order.booking !== but) this.#orders.set(id, { ...order, booking: undefined });
  }

  /** Asks the airline about an order if that has to be. Rejects when it can't tell, with words for people. */
  async isPaid(order: OrderKey): Promise<boolean> {
    await this.#restore();
    const known = this.find(order);
    if (!known) return false;
    if (known.isRest) throw paidAlready();
    if (isFoundUnpaid(known) && known.standing !== "made") return false;
    if (this.#isPaid) return this.#isPaid(known);
    if (known.standing !== "never begun") throw new PaymentInDoubt();
    return false;
  }

  /** For the calls that change an order. */
  async requireUnpaid(order: OrderKey): Promise<void> {
    if (await this.isPaid(order)) throw paidAlready();
  }

  /** The same before an order goes: what has never been at the payment here may have been paid on another phone, or in the web. */
  async isPaidAnywhere(order: OrderKey, booking: BookingStateDataProvider | undefined): Promise<boolean> {
    if (!this.find(order)) await this.#note(order, { booking });
    return this.isPaid(order);
  }

  /** Those that people may have paid for, and that nobody may pay for once more by the next order of a booking. */
  async inTheWayOf(booking: BookingStateDataProvider | undefined): Promise<readonly KnownOrder[]> {
    await this.#restore();
    return this.#theirs.filter(
      (order) =>
        order.standing === "open" && !order.isRest && !(order.isLetGo && isOtherTrip(order, booking)),
    );
  }

  /** Before another order is made: people who have paid for a booking, or may have, mustn't pay for the next by mistake. */
  async requireNoneOpen(booking: BookingStateDataProvider | undefined): Promise<void> {
    for (const order of await this.inTheWayOf(booking)) await this.requireUnpaid(order);
    if (booking?.isPaid) throw paidAlready();
  }

  async #note({ orderId, lastName }: OrderKey, change: Partial<KnownOrder>): Promise<void> {
    if (!orderId || !lastName) return;
    const before = this.#orders.get(orderId);
    const { booking = before?.booking } = change;
    const { search = {}, flowInfo } = booking?.entryRequest ?? {};
    const made = [booking?.createdOrder, booking?.orderPutAside].find((order) => order?.orderId === orderId);
    this.#orders.set(orderId, {
      ...{ orderId, lastName, entryRequest: { search, flowInfo }, standing: "never begun" },
      ...{ ways: [], isRest: false, isLeft: false },
      expirationDateTime: made?.expirationDateTime,
      member: membershipNumber(SessionManager.profile),
      ...before,
      ...change,
    });
    await this.#store();
  }

  async #store(): Promise<void> {
    await this.#restore();
    const orders = () => [...this.#orders.values()].flatMap((order) => storedOf(order) ?? []);
    // Nobody is kept from paying by a full phone.
    await stored.update(orders).catch(reportFailure);
  }
}

export const orderPayments = new OrderPayments();
paidOrders.has = (order) => orderPayments.standingOf(order) === "made";

/** A member has signed out since. Their ticket is made sure of all the same, and lies in their account. */
export const isSomebodyElses = ({ member, booking }: KnownOrder): boolean =>
  member !== undefined && !booking && member !== membershipNumber(SessionManager.profile);

const isFoundUnpaid = ({ foundUnpaidAt = 0 }: KnownOrder): boolean => Date.now() - foundUnpaidAt < VALIDITY;

/** From where to where people fly, and on which day. Their search may have moved on since. */
const waysOf = ({ cart }: BookingStateDataProvider): string[] =>
  cartBounds(cart?.data).map(({ flights = [] }) => {
    const [first, last] = [flights[0], flights.at(-1)].map((flight) =>
      findDictionaryFlight(cart ?? {}, flight?.id ?? ""),
    );
    const { locationCode, dateTime = "" } = first?.departure ?? {};
    return [locationCode, last?.arrival?.locationCode, dateTime.slice(0, 10)].join();
  });

/** They have no way in common. */
export function isOtherTrip({ ways }: KnownOrder, booking: BookingStateDataProvider | undefined): boolean {
  const next = booking ? waysOf(booking) : [];
  return ways.length > 0 && next.length > 0 && !next.some((way) => ways.includes(way));
}

function storedOf({ standing, isLeft, ...order }: KnownOrder): StoredOrder | undefined {
  if (standing === "made" || (standing === "never begun" && !isLeft)) return undefined;
  const { orderId, lastName, expirationDateTime, entryRequest, ways, isRest, member } = order;
  return { orderId, lastName, expirationDateTime, entryRequest, ways, standing, isRest, member, isLeft };
}

/** The airline has dropped what nobody has paid. */
export const isExpired = ({ expirationDateTime }: KnownOrder): boolean =>
  (parseApiDateTime(expirationDateTime)?.getTime() ?? Number.POSITIVE_INFINITY) < Date.now();

export const paidAlready = (): ExplainedFailure =>
  new ExplainedFailure("The order has been paid", {
    titleKey: "booking_already_paid",
    descKey: "booking_already_paid_desc",
  });
