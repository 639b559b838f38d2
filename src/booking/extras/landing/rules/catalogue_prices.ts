import type { AirBound } from "#/booking/model/air_bound";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService, ServicePrice } from "#/booking/model/services_catalogue";

/** The lower of two prices; of equal ones, the first. */
export const lowerPrice = (known: ServicePrice | undefined, other: ServicePrice): ServicePrice =>
  known && (known.total ?? 0) <= (other.total ?? 0) ? known : other;

/** From what each service costs, by its code. It takes all of the catalogue, so find them once for each. */
export function lowestCataloguePrices(
  services: readonly CatalogueService[],
): ReadonlyMap<string, ServicePrice> {
  const lowest = new Map<string, ServicePrice>();
  for (const service of services) {
    const code = normaliseServiceCode(serviceCode(service));
    if (!code || !service.flightIds?.length) continue;
    for (const { prices } of service.prices?.unitPrices ?? []) {
      if (prices?.[0]) lowest.set(code, lowerPrice(lowest.get(code), prices[0]));
    }
  }
  return lowest;
}

const flightIdsOf = ({ flights = [] }: AirBound): string[] => flights.map(({ id = "" }) => id);

/**
 * What a bundle for whole directions costs on all that people can have it for: it has a price for each of their flights. Nothing
 * when some flight of every direction lacks it.
 */
export function bundlePriceFor(
  code: string,
  services: readonly CatalogueService[],
  bounds: readonly AirBound[],
): ServicePrice | undefined {
  const offers = new Map(
    services
      .filter((service) => serviceCode(service) === code)
      .map(({ flightIds, prices }) => [flightIds?.[0] ?? "", prices?.unitPrices?.[0]?.prices?.[0]]),
  );
  const ways = bounds.map(flightIdsOf).filter((ids) => ids.every((id) => offers.has(id)));
  if (!ways.length) return undefined;
  const prices = ways.flat().flatMap((id) => offers.get(id) ?? []);
  const sum = (amounts: readonly (number | undefined)[]) =>
    amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  const { discount, currencyCode } = prices[0] ?? {};
  return {
    base: sum(prices.map(({ base }) => base)),
    total: sum(prices.map(({ total }) => total)),
    totalTaxes: sum(prices.map(({ totalTaxes }) => totalTaxes)),
    currencyCode,
    discount: discount && {
      ...discount,
      originalTotal: sum(prices.map((price) => price.discount?.originalTotal ?? price.total)),
    },
  };
}

/** Baggage is for a whole direction: it has to be on sale for one. */
export const isBaggageOffered = (
  services: readonly CatalogueService[],
  bounds: readonly AirBound[],
): boolean => {
  const ways = new Set(bounds.map((bound) => flightIdsOf(bound).join()));
  return services.some(
    (service) =>
      normaliseServiceCode(serviceCode(service)) === "C0AA" && ways.has((service.flightIds ?? []).join()),
  );
};
