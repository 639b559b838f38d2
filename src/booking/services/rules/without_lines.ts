import { partIds } from "#/booking/model/bundled_lines";
import type { OrderDetailsResponse } from "#/booking/model/order";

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
