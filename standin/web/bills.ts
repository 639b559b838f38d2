import { slot } from "../core/browsers";

/** What somebody is to pay, or has paid, on the payment page. */
export interface Bill {
  /** The amount as a decimal number. */
  readonly amount: string;
  readonly currency: string;
  /** Each time that somebody has paid the bill. */
  readonly paidAt: number[];
}

/** Bills by the number that stands in the address of the payment page. Orders without one cost the same whatever they hold. */
export const bills = slot(() => new Map<string, Bill>());
