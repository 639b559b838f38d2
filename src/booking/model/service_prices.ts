import type { OrderService } from "./order_lines";
import type { CatalogueService, ServicePrice } from "./services_catalogue";

const UNKNOWN_PRICE: ServicePrice = {};

/** The price of a service for one of the travellers. Nothing for a service that has no price at all: it is free. */
export const priceFor = (service: CatalogueService, travelerId: string): ServicePrice | undefined =>
  service.prices?.unitPrices?.find(({ travelerIds }) => travelerIds?.includes(travelerId))?.prices?.[0] ??
  (isFreeService(service) ? undefined : UNKNOWN_PRICE);

/** Whether none of a service's prices is more than 0. One without an amount may be. */
export const isFreeService = ({ prices }: CatalogueService): boolean =>
  [...(prices?.totalPrices ?? []), ...(prices?.unitPrices ?? []).flatMap((unit) => unit.prices ?? [])].every(
    ({ total }) => total === 0,
  );

/** The price that has been agreed for a line of an order, whatever it would cost now. */
export const agreedPrice = ({ price }: OrderService): ServicePrice | undefined =>
  price && {
    base: price.base,
    total: price.total,
    totalTaxes: price.totalTaxes,
    currencyCode: price.currencyCode,
    discount: undefined,
  };

/** The price of several services. "originalTotal" is there when one of them has a discount. */
export interface ServiceTotal {
  /** The sum. Nothing when the amount of one service is unknown. */
  readonly total: number | undefined;
  readonly originalTotal: number | undefined;
  readonly currencyCode: string | undefined;
}

export function totalOf(prices: readonly (ServicePrice | undefined)[]): ServiceTotal {
  let [total, original] = [0, 0];
  for (const price of prices) {
    total += price?.total ?? 0;
    original += price?.discount?.originalTotal || (price?.total ?? 0);
  }
  const isKnown = prices.every((price) => !price || price.total !== undefined);
  return {
    total: isKnown ? total : undefined,
    originalTotal: isKnown && original > total ? original : undefined,
    currencyCode: prices.find((price) => price?.currencyCode)?.currencyCode,
  };
}

/** How many percent of its first price a service has become cheaper: 20 for 80 instead of 100. */
export function percentSaved(price: ServicePrice | undefined): number {
  const { total, discount } = price ?? {};
  const original = discount?.originalTotal;
  return original && total !== undefined ? ((original - total) / original) * 100 : 0;
}
