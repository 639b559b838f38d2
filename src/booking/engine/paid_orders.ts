import type { CreatedOrder } from "#/booking/model/order";

/** Whether people have paid for an order. `orderPayments` knows, and hands it down to the booking. */
export const paidOrders = { has: (_order: CreatedOrder | undefined): boolean => false };
