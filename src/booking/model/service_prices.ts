import type { OrderService } from "./order_lines";
import type { CatalogueService, ServicePrice } from "./services_catalogue";

/** What one of the travellers pays for a service. */
export const priceFor = (service: CatalogueService, travelerId: string): ServicePrice | undefined =>
  service.prices?.unitPrices?.find(({ travelerIds }) => travelerIds?.includes(travelerId))?.prices?.[0];

/** What has been agreed for a line of an order, whatever it would cost now. */
export const agreedPrice = ({ price }: OrderService): ServicePrice => ({
  base: price?.base,
  total: price?.total,
  totalTaxes: price?.totalTaxes,
  currencyCode: price?.currencyCode,
  discount: undefined,
});

/** Of several services: "originalTotal" is there when one of them has a discount. */
export interface ServiceTotal {
  readonly total: number;
  readonly originalTotal: number | undefined;
  readonly currencyCode: string | undefined;
}

export function totalOf(prices: readonly (ServicePrice | undefined)[]): ServiceTotal {
  let [total, original] = [0, 0];
  for (const price of prices) {
    total += price?.total ?? 0;
    original += price?.discount?.originalTotal || (price?.total ?? 0);
  }
  return {
    total,
    originalTotal: original > total ? original : undefined,
    currencyCode: prices.find((price) => price?.currencyCode)?.currencyCode,
  };
}

/** How many percent of its first price a service has become cheaper: 20 for 80 instead of 100. */
export function percentSaved(price: ServicePrice | undefined): number {
  const { total, discount } = price ?? {};
  const original = discount?.originalTotal;
  return original && total !== undefined ? ((original - total) / original) * 100 : 0;
}
