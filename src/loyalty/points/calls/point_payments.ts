import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { inTime } from "#/loyalty/in_time";
import { PointPayment } from "#/loyalty/points/records/point_payment";
import type { PointServiceConfirmation } from "#/loyalty/points/records/point_service_orders";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { isOld, isOwn, KeptPayments, newPayment } from "#/travel/payments/kept_payments";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { confirmPointServiceOrder } from "./point_service_calls";

type PaidOrder = Pick<PointPayment, "ppId" | "authCode" | "invoiceNumber" | "orderId" | "what">;

/** Knows what members have paid for points, or may have, and asks the airline about it. */
export class PointPayments {
  readonly #kept = new KeptPayments("point_payments", PointPayment);
  /**
   * The payments in hand. "paying": people are on the payment page, so the airline isn't asked. "telling": they are just being
   * told how it ended.
   */
  readonly #inHand = new Map<string, "paying" | "telling">();
  readonly #asked = new Map<string, Promise<PointServiceConfirmation>>();

  async #own(): Promise<readonly PointPayment[]> {
    return (await this.#kept.all()).filter(isOwn);
  }

  async #change(payment: PointPayment, change: Partial<PointPayment>): Promise<void> {
    const before = this.#kept.latest(payment);
    if (!before) return;
    const after = { ...before, ...change };
    await (after.state === "confirmed" && after.isRead ? this.#kept.forget(after) : this.#kept.keep(after));
  }

  /** Keeps a payment before its page opens. Answers nothing if people would rather not pay now. */
  async begin({
    ppId,
    authCode,
    invoiceNumber,
    orderId,
    what,
  }: PaidOrder): Promise<PointPayment | undefined> {
    const payment: PointPayment = {
      ...newPayment(ppId),
      authCode,
      invoiceNumber,
      orderId,
      what,
      state: "awaited",
      mopId: undefined,
      confirmation: undefined,
    };
    this.#inHand.set(ppId, "paying");
    return (await this.#kept.begin(payment)) ? payment : undefined;
  }

  /**
   * Notes that the payment page has closed. Whoever has opened it tells people how it ended, and nobody else does until
   * `release`.
   */
  async noteClosed(payment: PointPayment, result: PaymentResult | undefined): Promise<void> {
    this.#inHand.set(payment.ppId, "telling");
    if (result?.status) await this.#change(payment, { state: "paid", mopId: result.mopId ?? undefined });
  }

  /**
   * Takes a payment in hand. Whoever does so tells people how it ended, and nobody else does until `release`. Answers whether
   * nobody is telling them yet.
   */
  take({ ppId }: PointPayment): boolean {
    if (this.#inHand.has(ppId)) return false;
    this.#inHand.set(ppId, "telling");
    return true;
  }

  release({ ppId }: PointPayment): void {
    this.#inHand.delete(ppId);
  }

  /** Forgets a payment that was refused, as the payment page has said, unless the airline knows better. */
  async noteRefused(payment: PointPayment): Promise<void> {
    if (this.#kept.latest(payment)?.state === "awaited") await this.#kept.forget(payment);
  }

  /**
   * Notes that people have read how some payments stand. Of what is awaited they know that it may still arrive, and pay all the
   * same. Answers which ones there are.
   */
  async noteRead(isRead: (payment: PointPayment) => boolean): Promise<readonly PointPayment[]> {
    const read = (await this.#own()).filter(isRead);
    for (const payment of read) await this.noteAnswered(payment);
    return read;
  }

  /** Notes that people have pressed a button below the news of a payment. Their session may be over by then. */
  async noteAnswered(payment: PointPayment): Promise<void> {
    this.#inHand.delete(payment.ppId);
    await this.#change(payment, { isRead: true });
  }

  /**
   * Tells the airline how a payment has ended, as far as the app knows, and takes its word on it. One question at a time for each.
   * Rejects when there is no answer.
   */
  confirm(payment: PointPayment): Promise<PointServiceConfirmation> {
    const { ppId } = payment;
    const asked =
      this.#asked.get(ppId) ??
      this.#confirm(this.#kept.latest(payment) ?? payment).finally(() => this.#asked.delete(ppId));
    this.#asked.set(ppId, asked);
    return asked;
  }

  async #confirm(payment: PointPayment): Promise<PointServiceConfirmation> {
    const { ppId, mopId, authCode, invoiceNumber, orderId, state } = payment;
    if (!isOwn(payment)) throw new Error("Whoever has paid isn't signed in");
    const orderStatus = state === "awaited" ? "cancelled" : "completed";
    const request = { mopId, authCode, invoiceNumber, orderId, orderStatus } as const;
    try {
      const { data: confirmation } = await confirmPointServiceOrder(ppId, request);
      if (state === "awaited" && !isPaid(confirmation)) await this.#forgetOld(payment);
      // Whoever knows of the payment doesn't have to hear of it again.
      else
        await this.#change(payment, {
          state: "confirmed",
          confirmation,
          ...(state === "awaited" && { isRead: false }),
        });
      return confirmation;
    } catch (error) {
      if (isAnswer(error)) await this.#forgetOld(payment);
      throw error;
    }
  }

  /** Forgets a payment if it is old: the airline has nothing for people, and won't have it any more. */
  async #forgetOld(payment: PointPayment): Promise<void> {
    if (isOld(payment)) await this.#kept.forget(payment);
  }

  /** Asks about all payments that aren't confirmed. Answers whether something is left to ask about. */
  async settle(): Promise<boolean> {
    const open = (await this.#own()).filter(
      ({ ppId, state }) => state !== "confirmed" && this.#inHand.get(ppId) !== "paying",
    );
    const answers = await Promise.allSettled(open.map((payment) => this.confirm(payment)));
    const hasCome = answers.some(
      (answer, place) =>
        answer.status === "fulfilled" && (open[place]?.state === "paid" || isPaid(answer.value)),
    );
    if (hasCome) void refreshProfile(getPeloraRemoteDataSource());
    return (await this.#own()).some(({ state }) => state !== "confirmed");
  }

  /** Whether whoever has the phone now hasn't read yet that a payment has arrived. */
  isNews(payment: PointPayment): boolean {
    return this.#kept.concerns(payment) && !this.#kept.latest(payment)?.isRead;
  }

  /** Takes the payments that have arrived without a word to people. */
  async takeNews(): Promise<readonly PointPayment[]> {
    return (await this.#own()).filter((payment) => payment.state === "confirmed" && this.take(payment));
  }

  /** Finds an earlier payment of which people have to read before the next one. What has arrived comes before what may. */
  async findEarlier(): Promise<PointPayment | undefined> {
    const isOpen = ({ state, isRead }: PointPayment) => state === "awaited" || !isRead;
    if (!(await this.#own()).some(isOpen)) return undefined;
    await inTime(this.settle()).catch(reportFailure);
    const unread = (await this.#own()).filter(({ isRead }) => !isRead);
    return unread.find(({ state }) => state !== "awaited") ?? unread[0];
  }

  /** Forgets all payments, as on a phone that has never paid. This is for tests. */
  async forgetAll(): Promise<void> {
    this.#inHand.clear();
    this.#asked.clear();
    await this.#kept.forgetAll();
  }
}

export const pointPayments = new PointPayments();

/** Whether the money has arrived. The airline knows that, whatever the app has told it of a payment. */
export const isPaid = ({ transactionStatus, paymentRefID }: PointServiceConfirmation): boolean =>
  transactionStatus === "completed" && Boolean(paymentRefID);

/** Whether the airline has refused a confirmation. To tell it again at once is of no use. */
export const isAnswer = (error: unknown): boolean =>
  isApiErrorMap(error) && ["error_response", "forbidden"].includes(error.tag) && isRefused(error);
