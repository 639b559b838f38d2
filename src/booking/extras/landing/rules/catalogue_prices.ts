import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService, ServicePrice } from "#/booking/model/services_catalogue";

type Services = readonly CatalogueService[];

/** Services by the codes under which they are configured. A catalogue is long: go through it once. */
export function servicesByCode(catalogue: Services): ReadonlyMap<string, Services> {
  const byCode = new Map<string, CatalogueService[]>();
  for (const service of catalogue) {
    const code = normaliseServiceCode(serviceCode(service));
    const others = byCode.get(code);
    if (others) others.push(service);
    else byCode.set(code, [service]);
  }
  return byCode;
}

/** The lower of two prices; of equal ones, the first. */
export const lowerPrice = (known: ServicePrice | undefined, other: ServicePrice): ServicePrice =>
  known && (known.total ?? 0) <= (other.total ?? 0) ? known : other;

/** The lowest price of some services, as far as they are on sale for a flight. */
export function lowestPrice(services: Services): ServicePrice | undefined {
  let lowest: ServicePrice | undefined;
  for (const { flightIds, prices } of services) {
    if (!flightIds?.length) continue;
    for (const unit of prices?.unitPrices ?? [])
      if (unit.prices?.[0]) lowest = lowerPrice(lowest, unit.prices[0]);
  }
  return lowest;
}

/** The ids of a direction's flights. */
export type Way = readonly string[];

/**
 * What a bundle for whole directions costs on all that people can have it for: it has a price for each of their flights. Nothing
 * when some flight of every direction lacks it.
 */
export function bundlePriceFor(bundles: Services, ways: readonly Way[]): ServicePrice | undefined {
  // Of several bundles for the same flight, people get the first.
  const offerFor = (id: string) => bundles.find(({ flightIds }) => flightIds?.[0] === id);
  const served = ways.filter((flightIds) => flightIds.every(offerFor));
  if (!served.length) return undefined;
  const prices = served.flat().flatMap((id) => offerFor(id)?.prices?.unitPrices?.[0]?.prices?.[0] ?? []);
  const sum = (amounts: readonly (number | undefined)[]) =>
    amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  const { discount, currencyCode } = prices[0] ?? {};
  return {
    base: sum(prices.map(({ base }) => base)),
    total: prices.some(({ total }) => total === undefined)
      ? undefined
      : sum(prices.map(({ total }) => total)),
    totalTaxes: sum(prices.map(({ totalTaxes }) => totalTaxes)),
    currencyCode,
    discount: discount && {
      ...discount,
      originalTotal: sum(prices.map((price) => price.discount?.originalTotal ?? price.total)),
    },
  };
}

/** Whether baggage is on sale. It is for a whole direction, so it has to be offered for one. */
export function isBaggageOffered(baggage: Services, ways: readonly Way[]): boolean {
  const known = new Set(ways.map((way) => way.join()));
  return baggage.some(({ flightIds = [] }) => known.has(flightIds.join()));
}
