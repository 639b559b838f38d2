import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { AirBoundGroup } from "#/booking/model/flight_search_response";
import type { PriceBreakdown } from "#/booking/model/prices";
import { lowestUnitPrice } from "./fare_prices";

export const cabinOfFareFamily = (
  code: string | undefined,
  dictionaries: BookingDictionaries | undefined,
): string | undefined => dictionaries?.fareFamilyWithServices?.[code ?? ""]?.cabin;

/** The cabins of an answer, in the order in which the engine ranks them. */
export function cabinsByHierarchy(dictionaries: BookingDictionaries | undefined): readonly string[] {
  const rank = ({ hierarchy = Number.MIN_SAFE_INTEGER }) => hierarchy;
  const families = Object.values(dictionaries?.fareFamilyWithServices ?? {});
  const cabins = families.sort((one, other) => rank(other) - rank(one)).map(({ cabin }) => cabin);
  return [...new Set(cabins.filter((cabin) => cabin !== undefined))];
}

/** The lowest price for one passenger in each cabin that has any. */
export function cheapestByCabin(
  groups: readonly AirBoundGroup[],
  dictionaries: BookingDictionaries | undefined,
): ReadonlyMap<string, PriceBreakdown> {
  const airBounds = groups.flatMap((group) => group.airBounds);
  const cheapest = new Map<string, PriceBreakdown>();
  for (const cabin of cabinsByHierarchy(dictionaries)) {
    const price = lowestUnitPrice(
      airBounds.filter(({ fareFamilyCode }) => cabinOfFareFamily(fareFamilyCode, dictionaries) === cabin),
    );
    if (price) cheapest.set(cabin, price);
  }
  return cheapest;
}
