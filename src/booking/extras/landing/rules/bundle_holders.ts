import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import type { BookingOrder } from "#/booking/model/order";
import { linesOfCategories } from "./landing_sections";

export const BUNDLES: readonly string[] = ["VALUE_BUNDLE", "PREMIUM_BUNDLE", "SUPER_SAVER_BUNDLE"];

export interface BundleTakers {
  /** The ids of those who have another bundle, and so can't take this one. */
  readonly excludedPaxIds: readonly string[];
  /** Whether another bundle has to go first, because nobody is left to take this one. */
  readonly replacesBundle: boolean;
}

/** Who can take a bundle, of the people with a seat. */
export function bundleTakers(
  category: string,
  order: BookingOrder | undefined,
  config: ExtraServiceConfigData,
): BundleTakers {
  const holders = (bundles: readonly string[]) =>
    new Set(linesOfCategories(bundles, order, config).map(({ travelerId }) => travelerId));
  const [ofAny, ofThis] = [holders(BUNDLES), holders([category])];
  const travellers = (order?.travelers ?? []).filter(({ passengerTypeCode }) => passengerTypeCode !== "INF");
  const others = travellers.filter(({ id }) => ofAny.has(id) && !ofThis.has(id));
  const replacesBundle = others.length > 0 && others.length === travellers.length;
  return { replacesBundle, excludedPaxIds: replacesBundle ? [] : others.flatMap(({ id }) => id ?? []) };
}
