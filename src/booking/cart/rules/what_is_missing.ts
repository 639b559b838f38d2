import type { CartSummary } from "./cart_summary";

/** The next thing that a booking lacks before it can be paid. */
export type NextStep =
  | { readonly step: "flight"; readonly itineraryIndex: number }
  | { readonly step: "passengers" }
  /** People haven't seen the extras yet, and needn't. */
  | { readonly step: "extras or payment" }
  /** A bundle lacks its seat. */
  | { readonly step: "extras" }
  | { readonly step: "payment" };

export function nextStep(
  { bounds, passengers, mainContact }: CartSummary,
  { hasExtras, lacksSeat = false }: { readonly hasExtras: boolean; readonly lacksSeat?: boolean },
): NextStep {
  const itineraryIndex = bounds.findIndex(({ bound }) => !bound);
  if (itineraryIndex >= 0 || !bounds.length)
    return { step: "flight", itineraryIndex: Math.max(itineraryIndex, 0) };
  const isComplete =
    passengers.length > 0 && passengers.every(({ traveler }) => traveler.name) && mainContact;
  if (!isComplete) return { step: "passengers" };
  if (lacksSeat) return { step: "extras" };
  return { step: hasExtras ? "payment" : "extras or payment" };
}
