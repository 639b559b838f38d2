import { partIds } from "#/booking/model/bundled_lines";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { OrderService } from "#/booking/model/order_lines";
import { serviceCode } from "#/booking/model/service_codes";
import { priceFor } from "#/booking/model/service_prices";
import type { ServiceRequestItem } from "#/booking/model/service_requests";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { parseRecord } from "#/core/http/decoding";
import type { HeldExtras } from "./removed_extras";

// Orders as they are after a change, for pages that show them before they have read them.

/** An order after some of its lines have been removed. What came with a bundle has gone with it. */
export function withoutLines(
  order: OrderDetailsResponse | undefined,
  ids: readonly string[],
): OrderDetailsResponse | undefined {
  if (!order) return order;
  const { services = [], seats = [] } = order.data;
  const gone = new Set(ids);
  for (const bundle of services) {
    if (bundle.id && gone.has(bundle.id)) for (const part of partIds(bundle)) gone.add(part);
  }
  const isGone = (id: string | undefined) => id !== undefined && gone.has(id);
  return {
    ...order,
    data: {
      ...order.data,
      services: services.filter(({ id, packServiceId }) => !isGone(id) && !isGone(packServiceId)),
      seats: seats.filter(
        ({ id, seatSelections }) =>
          !isGone(id) && !seatSelections?.some(({ packServiceId }) => isGone(packServiceId)),
      ),
    },
  };
}

/** An order with what has just been added to it, at the price at which people have chosen it. Bundles lack their parts. */
export function withLines(
  order: OrderDetailsResponse | undefined,
  { seats = [], services = [] }: HeldExtras,
): OrderDetailsResponse | undefined {
  if (!order) return order;
  const { data } = order;
  return {
    ...order,
    data: {
      ...data,
      seats: [...(data.seats ?? []), ...seats],
      services: [...(data.services ?? []), ...services],
    },
  };
}

/** The line that an order gets for a service of the catalogue. The engine answers its id and little else. */
export function addedLine(
  service: CatalogueService,
  { travelerId = "", quantity = 1, parameters = [] }: ServiceRequestItem,
  id: string | undefined,
): OrderService {
  const { base = 0, total = 0, currencyCode } = priceFor(service, travelerId) ?? {};
  const weight = parameters.find(({ code }) => code === "WVAL");
  return parseRecord(OrderService, {
    id,
    travelerId,
    quantity,
    type: serviceCode(service),
    isChargeable: total > 0,
    flightIds: service.flightIds,
    descriptions: service.descriptions,
    price: { base: base * quantity, total: total * quantity, currencyCode },
    ...(weight && { parameters: [{ code: weight.code, value: `${weight.value}KG` }] }),
  });
}
