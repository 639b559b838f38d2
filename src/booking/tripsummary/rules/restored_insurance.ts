import { type InsuranceOffer, NO_INSURANCE } from "#/booking/model/insurance_offers";
import type { OrderInsurance } from "#/booking/model/order_lines";
import { lacksItems } from "#/core/records";

interface RestoredInsurance {
  readonly offers: readonly InsuranceOffer[];
  readonly chosen: InsuranceOffer | undefined;
  /** Whether people have to be told that their trip isn't insured any more. */
  readonly hasGone: boolean;
}

/**
 * Finds the insurance that people chose at an earlier visit, at today's price. It only goes when it surely isn't offered any
 * more: one that the order holds stays, and so does any whose offers couldn't be loaded or read.
 */
export function restoreInsurance(
  earlier: InsuranceOffer | undefined,
  offered: readonly InsuranceOffer[] | undefined,
  held: readonly OrderInsurance[] = [],
): RestoredInsurance {
  const offers = offered ?? [];
  if (!earlier?.id)
    return { offers, chosen: earlier ?? (offers.length ? NO_INSURANCE : undefined), hasGone: false };
  const isSame = ({ productCode }: Pick<InsuranceOffer, "productCode">) =>
    productCode === earlier.productCode;
  const current = offers.find(isSame);
  if (current) return { offers, chosen: current, hasGone: false };
  const hasGone = offered !== undefined && !lacksItems(offered) && !held.some(isSame);
  return hasGone
    ? { offers, chosen: NO_INSURANCE, hasGone }
    : { offers: [...offers, earlier], chosen: earlier, hasGone };
}
