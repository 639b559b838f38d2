import { formatAmountText } from "#/core/number_texts";
import type { CheckInPrice } from "./records/unpaid_items";

/**
 * A price as people read it: "GBP 1,248.00", or "1,248.00" when nobody knows the currency. A currency alone says nothing, so it
 * is left out, too.
 */
export const priceText = ({ currency, amount }: CheckInPrice = {}, gap = " "): string =>
  amount ? [currency, formatAmountText(amount)].filter(Boolean).join(gap) : "";
