import { formatAmountText } from "#/core/number_texts";
import type { CheckInPrice } from "./records/unpaid_items";

/** "GBP 1,248.00". Where a part is missing, the other stands alone. */
export const priceText = ({ currency, amount }: CheckInPrice = {}, gap = " "): string =>
  [currency, amount && formatAmountText(amount)].filter(Boolean).join(gap);
