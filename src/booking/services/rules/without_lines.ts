import type { OrderDetailsResponse } from "#/booking/model/order";

/** An order after some of its lines have been removed. What came with a bundle has gone with it. */
export function withoutLines(
  order: OrderDetailsResponse | undefined,
  ids: readonly string[],
): OrderDetailsResponse | undefined {
  if (!order?.data || !ids.length) return order;
  const isGone = (id: string | undefined) => id !== undefined && ids.includes(id);
  const { services, seats } = order.data;
  return {
    ...order,
    data: {
      ...order.data,
      services: services?.filter(({ id, packServiceId }) => !isGone(id) && !isGone(packServiceId)),
      seats: seats?.filter(
        ({ id, seatSelections }) =>
          !isGone(id) && !seatSelections?.some(({ packServiceId }) => isGone(packServiceId)),
      ),
    },
  };
}
