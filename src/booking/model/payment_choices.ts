import { currentMinute } from "#/toolkit/minute_clock";

/** The currency in which people want to pay, if it isn't that of their order. */
export interface DisplayCurrency {
  /** The amount of this currency that one of the order's currency is worth. */
  readonly rate: number | undefined;
  readonly currencyCode: string | undefined;
  readonly currencyName: string | undefined;
  readonly decimalPlaces: number | undefined;
}

/** The hold that people have chosen because they want time to think: they pay a fee now and the rest later. */
export interface TimeToThinkSelection {
  readonly selected: boolean;
  /** The fee for everybody, in the currency's smallest unit. */
  readonly total: number | undefined;
  readonly currencyCode: string | undefined;
  /** The time until which the rest has to be paid. */
  readonly expiry: Date | undefined;
  readonly serviceId: string | undefined;
  readonly quantity: number | undefined;
}

/** Whether people can still have a hold: nobody pays for one that is over. */
export const isStillAhead = ({ expiry }: TimeToThinkSelection): boolean =>
  !expiry || expiry.getTime() > currentMinute();
