import * as v from "valibot";
import { hashOf } from "#/core/hash_of";
import { type AuthToken, subjectOf } from "#/core/http/auth_token";
import { memberTokens } from "#/core/http/member_tokens";
import { PaymentNotes } from "./payment_notes";
import { paysUnnoted } from "./unnoted_payment";

/** What all payments have that the airline may have to be asked about again. */
export const keptPaymentFields = {
  /** The airline's name for the payment. */
  ppId: v.string(),
  /** A number for whoever has paid. Nobody else hears of the payment. */
  payer: v.string(),
  begunAt: v.number(),
  /** Whether people have read how the payment stands. */
  isRead: v.boolean(),
};
const KeptPayment = v.object(keptPaymentFields);
export type KeptPayment = v.InferOutput<typeof KeptPayment>;

/** A number for a member. */
const payerOf = (auth: AuthToken = {}): string => hashOf(subjectOf(auth) ?? "");
const GUEST = payerOf();

/** What each new payment begins with. */
export const newPayment = (ppId: string): KeptPayment => ({
  ppId,
  payer: payerOf(memberTokens.auth),
  begunAt: Date.now(),
  isRead: false,
});

/** Whether whoever has the phone now has made the payment. Guests may have signed in since. */
export const isOwn = ({ payer }: KeptPayment): boolean => [GUEST, payerOf(memberTokens.auth)].includes(payer);

const WEEK = 7 * 86_400_000;

/** Whether nothing is to be expected of a payment any more. */
export const isOld = ({ begunAt }: KeptPayment): boolean => begunAt + WEEK < Date.now();

/**
 * Payments that may still arrive, or have arrived without a word to people. They outlive the app and any sign-out, so only numbers are
 * kept of them.
 */
export class KeptPayments<Payment extends KeptPayment> {
  readonly #stored;
  /**
   * The payments changed in this run, as they are by now, also where the phone was too full to store them. Nothing stands for
   * those that are over.
   */
  readonly #changed = new Map<string, Payment | undefined>();

  constructor(name: string, schema: v.GenericSchema<unknown, Payment>) {
    this.#stored = new PaymentNotes(name, schema);
  }

  /** The payments of everybody who has paid with this phone. */
  async all(): Promise<readonly Payment[]> {
    const stored = (await this.#stored.read()) ?? [];
    const unchanged = stored.filter(({ ppId }) => !this.#changed.has(ppId));
    return [...unchanged, ...this.#changed.values()].filter((payment) => payment !== undefined);
  }

  /** The payment as it is by now; nothing if it is over. */
  latest(payment: Payment): Payment | undefined {
    return this.#changed.has(payment.ppId) ? this.#changed.get(payment.ppId) : payment;
  }

  /** Whether a payment isn't over, and whoever has the phone by now may hear of it. */
  concerns(payment: Payment): boolean {
    return this.latest(payment) !== undefined && isOwn(payment);
  }

  /**
   * Notes a payment before its page opens: session and app may be over by its end. Answers whether people still want to pay.
   */
  async begin(payment: Payment): Promise<boolean> {
    if ((await this.#store(payment.ppId, payment)) || (await paysUnnoted())) return true;
    await this.forget(payment);
    return false;
  }

  async keep(payment: Payment): Promise<void> {
    await this.#store(payment.ppId, payment);
  }

  async forget({ ppId }: KeptPayment): Promise<void> {
    await this.#store(ppId);
  }

  /**
   * Forgets everything, for tests: as on a phone that has never paid. Who is about to tell of a payment hears that it is over.
   */
  async forgetAll(): Promise<void> {
    for (const payment of await this.all()) await this.forget(payment);
  }

  /** Stores a payment, or that it is over. Answers whether the phone has taken it. */
  #store(ppId: string, payment?: Payment): Promise<boolean> {
    this.#changed.set(ppId, payment);
    const own = payment ? [payment] : [];
    return this.#stored.update((all) => [...all.filter((other) => other.ppId !== ppId), ...own]);
  }
}
