import type { CartSummary } from "./cart_summary";

/** What a booking lacks before it can be paid. */
export type NextStep =
  | { readonly step: "flight"; readonly itineraryIndex: number }
  | { readonly step: "passengers" }
  /** People haven't seen the extras yet, and needn't. */
  | { readonly step: "extras or payment" }
  | { readonly step: "payment" };

export function nextStep(
  { bounds, passengers, mainContact }: CartSummary,
  { hasExtras }: { readonly hasExtras: boolean },
): NextStep {
  const itineraryIndex = bounds.findIndex(({ bound }) => !bound);
  if (itineraryIndex >= 0 || !bounds.length)
    return { step: "flight", itineraryIndex: Math.max(itineraryIndex, 0) };
  const isComplete =
    passengers.length > 0 && passengers.every(({ traveler }) => traveler.name) && mainContact;
  if (!isComplete) return { step: "passengers" };
  return { step: hasExtras ? "payment" : "extras or payment" };
}
