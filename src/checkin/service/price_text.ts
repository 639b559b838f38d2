import type { CheckInPrice } from "./records/unpaid_items";

/** "GBP 48.00", as it comes. Where a part is missing, the other stands alone. */
export const priceText = ({ currency, amount }: CheckInPrice = {}, gap = " "): string =>
  [currency, amount].filter(Boolean).join(gap);
