/** How a few small values read in logs and error reports. */

export interface DateSpan {
  readonly years: number;
  readonly months: number;
  readonly days: number;
}

/** One entry of a list that moved: to another order, to another offset, or both. */
export interface OrderChange {
  readonly key: string;
  readonly previousOrderId: string;
  readonly updatedOrderId: string;
  readonly previousOffset: number;
  readonly updatedOffset: number;
}

export interface ValuePair<First, Second> {
  readonly first: First;
  readonly second: Second;
}

export const dateSpanText = (span: DateSpan) =>
  `Years: ${span.years}, Months: ${span.months}, Days: ${span.days}`;

export const orderChangeText = (change: OrderChange) =>
  `[${change.key}]: Original OrderId: ${change.previousOrderId}, Updated OrderId: ${change.updatedOrderId}, ` +
  `Original Offset: ${change.previousOffset}, Updated Offset: ${change.updatedOffset}`;

export const valuePairText = (pair: ValuePair<unknown, unknown>) => `(${pair.first}, ${pair.second})`;
