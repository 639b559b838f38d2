import * as v from "valibot";
import type { PaymentResult } from "#/web/view/calls/payment_result";

/**
 * | State         | Means                                                                                        |
 * | ------------- | -------------------------------------------------------------------------------------------- |
 * | `"unpaid"`    | Its payment page has never been open                                                         |
 * | `"refused"`   | It has, and nothing was paid there: nobody has touched it, or it has said so itself          |
 * | `"paying"`    | People are using it                                                                          |
 * | `"awaited"`   | It has closed without its last word: money may arrive, whatever the airline has said so far  |
 * | `"paid"`      | Money has arrived, and the tickets have to be asked for                                      |
 * | `"confirmed"` | The airline has answered that, too                                                           |
 *
 * For the rest of a booking on hold, all begins anew at `"refused"`.
 */
export const MoneyState = v.picklist(["unpaid", "refused", "paying", "awaited", "paid", "confirmed"]);
export type MoneyState = v.InferOutput<typeof MoneyState>;

/** What is known of the money for an order. Only `moneyAfter` changes it. */
export interface Money {
  readonly state: MoneyState;
  /** Whether the money is for the rest of a booking on hold, whose fee has been paid. */
  readonly isRest: boolean;
  /** Whether only the fee for a hold has been paid. */
  readonly isHeld: boolean;
  /** Whether the money of an earlier payment may arrive, whatever becomes of the one under way. */
  readonly isSecond?: boolean;
  /** When the airline was asked last, and whether it has answered that nobody has paid so far. */
  readonly asked?: { readonly at: number; readonly isAnswered: boolean } | undefined;
  /** How people have paid, as far as that is known. */
  readonly payment?: PaymentResult | undefined;
}

export const NOTHING_PAID: Money = { state: "unpaid", isRest: false, isHeld: false };

/** What the phone can hear of the money for an order. */
export type MoneyEvent =
  /** The payment page is about to open. */
  | "opened"
  /** People begin to use the payment page. */
  | "touched"
  /** People leave the app from the payment page, mostly for that of their bank. */
  | "away"
  /** Somebody may have paid: that page has closed without its last word, or the trips know more than the phone. */
  | "unclear"
  /** The page has said that nobody has paid there. */
  | "refused"
  /** The fee for a hold has been paid, and now it is about the rest. */
  | "rest"
  /** What the airline answers: nothing at all, not so far, or that nobody can pay any more. */
  | "silence"
  | "not yet"
  | "too late"
  | "paid"
  | "confirmed";

export interface PaidFacts {
  readonly payment?: PaymentResult | undefined;
  /** What the airline was asked about. People may be paying the rest before it has answered about the fee. */
  readonly isRest?: boolean | undefined;
}

/** Money has arrived for what people were about to pay. */
export const hasArrived = ({ state }: Money): boolean => state === "paid" || state === "confirmed";

export const isAwaited = ({ state }: Money): boolean => state === "awaited" || state === "paying";

/** The airline was asked, and has given no answer. */
export const isUnanswered = ({ asked }: Money): boolean => asked?.isAnswered === false;

/** Whether an order is paid, if only to hold it: nothing of it can be changed any more. */
export const isPaid = (money: Money): boolean => hasArrived(money) || money.isRest;

const fromAllBefore = (next: MoneyState) => ({ unpaid: next, refused: next, paying: next, awaited: next });

/** The events that lead from one state to the next. All others change none. */
const steps: Record<
  Exclude<MoneyEvent, "silence" | "not yet" | "rest">,
  Partial<Record<MoneyState, MoneyState>>
> = {
  opened: { unpaid: "refused" },
  touched: { unpaid: "paying", refused: "paying", awaited: "paying" },
  away: { paying: "paying" },
  unclear: { unpaid: "awaited", refused: "awaited", paying: "awaited" },
  refused: { paying: "refused" },
  "too late": { paying: "refused", awaited: "refused" },
  paid: fromAllBefore("paid"),
  confirmed: { ...fromAllBefore("confirmed"), paid: "confirmed" },
};

/** The money after an event. The same record comes back where nothing changes. */
export function moneyAfter(money: Money, event: MoneyEvent, facts: PaidFacts = {}): Money {
  const { payment = money.payment, isRest = money.isRest } = facts;
  if (event === "silence" || event === "not yet")
    return { ...money, asked: { at: Date.now(), isAnswered: event === "not yet" } };
  if (event === "rest") return money.isRest ? money : { state: "refused", isRest: true, isHeld: true };
  const state = steps[event][money.state];
  if (!state || isRest !== money.isRest) return money;
  const next = { ...money, state, asked: undefined };
  if (event === "touched") return { ...next, isSecond: money.state === "awaited", payment: undefined };
  if (event === "refused" && money.isSecond) return { ...next, state: "awaited" };
  if (!hasArrived(next)) return next;
  return { ...next, payment, isHeld: !isRest && (payment?.isTTTInitialPayment ?? money.isHeld) };
}
