import * as v from "valibot";
import { heldOfficeId } from "#/checkin/service/office_id";
import { getCheckInPaymentStatus } from "#/checkin/service/payment_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInPaymentResult } from "#/checkin/service/records/payments";
import type { CheckInUnpaidSummary } from "#/checkin/service/records/unpaid_items";
import { hashOf } from "#/core/hash_of";
import { isRefused } from "#/core/http/is_refused";
import { optionalText, optionalTexts } from "#/core/records";
import { loadOnce } from "#/toolkit/load_once";
import { isOld, isOwn, KeptPayments, keptPaymentFields, newPayment } from "#/travel/payments/kept_payments";
import { PaymentNotes } from "#/travel/payments/payment_notes";

/**
 * A payment for seats and services of a check-in. It is kept from the opening of its page until people have read how it has
 * ended: "not paid" is only what the airline knows at that moment.
 */
const CheckInPayment = v.object({
  ...keptPaymentFields,
  /** The journey's id as it was then. The next retrieval has another name for it. */
  journeyId: v.string(),
  /** A number for the journey, whatever it is called. */
  journey: v.string(),
  /** A number for what the payment is for. */
  bill: v.string(),
  /** A number for each item that is paid for. */
  items: optionalTexts,
  officeId: optionalText,
});
export type CheckInPayment = v.InferOutput<typeof CheckInPayment>;

/** How a payment has ended. It is "awaited" as long as nobody has paid. */
export type PaymentEnd = CheckInPaymentResult | "refused" | "awaited";

/** An item of a journey, and since when the airline knows of the money for it. */
const PaidItem = v.tuple([v.string(), v.number()]);
type PaidItem = v.InferOutput<typeof PaidItem>;

/** How long after a payment the airline may still have on its bill what was paid, in milliseconds. */
const BILL_DELAY = 600_000;
const isJustPaid = ([, since]: PaidItem): boolean => since + BILL_DELAY > Date.now();

/** Knows of payments whose end people haven't read, and asks the airline about them. */
export class CheckInPayments {
  readonly #kept = new KeptPayments("check_in_payments", CheckInPayment);
  /** The payments on whose pages people are. A card that is refused there isn't the end: they may try another one. */
  readonly #underWay = new Set<string>();
  readonly #paidSince = new Map<string, number>();
  readonly #paidNotes = new PaymentNotes("check_in_paid_items", PaidItem);
  /** Reads which items an earlier run knows to be paid. */
  readonly #restorePaidItems = loadOnce(async () => {
    const noted = await this.#paidNotes.read();
    for (const [name, since] of noted ?? []) this.#paidSince.set(name, since);
    void this.#paidNotes.update((items) => items.filter(isJustPaid));
    return noted;
  });

  /** Notes a payment before its page opens. Answers nothing if people would rather not pay now. */
  async begin(
    ppId: string,
    journeyId: string,
    journey: CheckInJourney | undefined,
    unpaidItems: CheckInUnpaidSummary,
  ): Promise<CheckInPayment | undefined> {
    const payment: CheckInPayment = {
      ...newPayment(ppId),
      journeyId,
      journey: numberOf(journey),
      officeId: heldOfficeId(),
      bill: billOf(unpaidItems),
      items: itemNamesOf(unpaidItems),
    };
    this.#underWay.add(ppId);
    return (await this.#kept.begin(payment)) ? payment : undefined;
  }

  noteClosed({ ppId }: CheckInPayment): void {
    this.#underWay.delete(ppId);
  }

  /** The payments for a journey: it may be paid for only once. */
  async of(journey: CheckInJourney | undefined): Promise<readonly CheckInPayment[]> {
    return (await this.#kept.all()).filter((payment) => isFor(payment, journey));
  }

  /** Asks the airline how a payment has ended. Rejects when it can't tell. */
  async ask(payment: CheckInPayment, email = "", signal?: AbortSignal): Promise<PaymentEnd> {
    const { ppId: paymentId, journeyId, officeId } = payment;
    try {
      const result = await getCheckInPaymentStatus({ paymentId, journeyId, email, officeId }, signal);
      if (result.status === "OK") {
        await this.#notePaidItems(payment);
        await this.#noteTwins(payment);
        return result;
      }
      if (result.status === "REFUSED") return "refused";
      if (isOld(payment)) await this.forget(payment);
      return "awaited";
    } catch (error) {
      if (isOld(payment) && isRefused(error)) await this.forget(payment);
      throw error;
    }
  }

  /** Notes that other payments for the same may still arrive: people have paid twice then, and read so. */
  async #noteTwins({ ppId, journey, bill }: CheckInPayment): Promise<void> {
    for (const other of await this.#kept.all())
      if (other.ppId !== ppId && other.journey === journey && other.bill === bill) await this.noteRead(other);
  }

  async #notePaidItems({ journey, items = [] }: CheckInPayment): Promise<void> {
    await this.#restorePaidItems();
    const names = items.map((item) => `${journey}/${item}`).filter((name) => !this.#paidSince.has(name));
    for (const name of names) this.#paidSince.set(name, Date.now());
    await this.#paidNotes.update(() => [...this.#paidSince].filter(isJustPaid));
  }

  /** What is due of the airline's bill: nothing, where it lists only what has just been paid. */
  async dueOf(
    bill: CheckInUnpaidSummary,
    journey: CheckInJourney | undefined,
  ): Promise<CheckInUnpaidSummary> {
    await this.#restorePaidItems();
    const justPaid = new Map([...this.#paidSince].filter(isJustPaid));
    const items = itemNamesOf(bill);
    return items.length && items.every((item) => justPaid.has(`${numberOf(journey)}/${item}`)) ? {} : bill;
  }

  /**
   * Notes that people know that a payment may still arrive, and pay all the same; or that another one has paid for the same.
   */
  async noteRead(payment: CheckInPayment): Promise<void> {
    const latest = this.#kept.latest(payment);
    if (latest && !latest.isRead) await this.#kept.keep({ ...latest, isRead: true });
  }

  /** Whether a payment isn't the only one for the same, as far as people know. */
  isRead(payment: CheckInPayment): boolean {
    return this.#kept.latest(payment)?.isRead ?? payment.isRead;
  }

  /** Whether whoever has the phone now hasn't read yet how a payment has ended. */
  isNews(payment: CheckInPayment): boolean {
    return this.#kept.concerns(payment);
  }

  /** Forgets a payment when people have read how it has ended. */
  forget(payment: CheckInPayment): Promise<void> {
    return this.#kept.forget(payment);
  }

  /** The payments of whoever has the phone now. */
  async own(): Promise<readonly CheckInPayment[]> {
    return (await this.#kept.all()).filter(isOwn);
  }

  /** The payments of which the airline may have news, since nobody is on their pages. */
  async closed(): Promise<readonly CheckInPayment[]> {
    return (await this.own()).filter(({ ppId }) => !this.#underWay.has(ppId));
  }

  /** Forgets all payments for tests, as on a phone that has never paid. */
  async forgetAll(): Promise<void> {
    this.#underWay.clear();
    this.#paidSince.clear();
    await this.#paidNotes.update(() => []);
    await this.#kept.forgetAll();
  }
}

export const checkInPayments = new CheckInPayments();

/** A number for a journey, since each retrieval calls it something else. */
function numberOf(journey: CheckInJourney | undefined): string {
  const { flights = [], journeyElements = [] } = journey ?? {};
  return hashOf(JSON.stringify([journeyElements[0]?.orderId, flights.map(({ id }) => id)]));
}

/** A number for a bill, by what it is for: the ids of its items may be others next time. */
const billOf = (bill: CheckInUnpaidSummary): string =>
  hashOf(
    itemsIn(bill)
      .map(({ facts }) => facts)
      .sort()
      .join("\n"),
  );

/** Numbers for the items of a bill. An id alone doesn't say for whom something is, or which seat. */
const itemNamesOf = (bill: CheckInUnpaidSummary): string[] =>
  itemsIn(bill).map(({ itemId, facts }) => hashOf(`${itemId},${facts}`));

const itemsIn = ({ seats, services }: CheckInUnpaidSummary) =>
  [seats, services].flatMap((group) =>
    (group?.flights ?? []).flatMap(({ flightId, items }) =>
      items.map(({ itemId, traveler, itemType, seatNumber, quantity }) => ({
        itemId,
        facts: [flightId, traveler?.id, itemType, seatNumber, quantity].join(),
      })),
    ),
  );

/** Whether a payment is for just these items. */
export const paysFor = ({ bill }: CheckInPayment, unpaidItems: CheckInUnpaidSummary): boolean =>
  bill === billOf(unpaidItems);

export const isFor = (payment: CheckInPayment, journey: CheckInJourney | undefined): boolean =>
  payment.journey === numberOf(journey);
