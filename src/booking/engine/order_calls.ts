import { type OrderConfirmationRequest, OrderConfirmationResponse } from "#/booking/model/confirmed_order";
import { type CreatedOrder, CreateOrderResponse, OrderDetailsResponse } from "#/booking/model/order";
import { fillPath } from "#/core/addresses";
import { requireId } from "#/core/http/require_id";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";
import { goesBackAt, type OrderKey } from "./known_order";
import { orderPayments } from "./order_payments";
import { requireNoneAwaited, requireUnpaidAnywhere, UnsurePayment } from "./payment_guards";

/**
 * Makes an order of a cart, with what people have agreed to. Rejects as long as they may have paid for another. The order before is
 * replaced once the airline has said that nobody has paid for it. While it can't tell, that holds only for one that people have just
 * made here; an older one stays until it can.
 */
export async function createBookingOrder(
  service: BookingApiService,
  cartId: string,
  before?: OrderKey,
): Promise<CreatedOrder> {
  const {
    newsletterSubscription = false,
    checkInFlow2faConsent = false,
    quickSignupOptIn = false,
  } = service.booking ?? {};
  await requireNoneAwaited(service.booking);
  const isReplaced =
    before &&
    ((await requireUnpaidAnywhere(before)) || orderPayments.find(before)?.booking === service.booking);
  const previousOrder = isReplaced ? before : undefined;
  const answer = await service.call(EngineAddresses.orders, {
    method: "post",
    changes: service.booking?.orderStanding,
    body: {
      cartId: requireId(cartId),
      newsletterSubscription,
      checkInFlow2faConsent,
      quickSignupOptIn,
      ...(previousOrder?.orderId !== undefined && { previousOrderId: previousOrder.orderId }),
      ...(previousOrder?.lastName !== undefined && { lastName: previousOrder.lastName }),
    },
    decoder: CreateOrderResponse,
  });
  const created = answer.body.data;
  if (previousOrder) await orderPayments.forget(previousOrder);
  await orderPayments.add(created, service.booking);
  return created;
}

export async function fetchBookingOrder(
  service: BookingApiService,
  { orderId = "", lastName = "" }: OrderKey,
  signal?: AbortSignal,
): Promise<OrderDetailsResponse> {
  const answer = await service.call(fillPath(EngineAddresses.order, orderId), {
    query: { lastName },
    decoder: OrderDetailsResponse,
    reads: service.booking?.orderStanding,
    signal,
  });
  return answer.body;
}

/**
 * Deletes an order that people have left. Rejects when they have paid for it, or may have, and when they have come back to it while that was
 * asked. An order stays known until the airline has surely deleted it.
 */
export async function deleteBookingOrder(service: BookingApiService, order: OrderKey): Promise<void> {
  const address = fillPath(EngineAddresses.order, requireId(order.orderId));
  if (!(await requireUnpaidAnywhere(order))) throw new UnsurePayment();
  const known = orderPayments.find(order);
  if (!known || goesBackAt(known) > Date.now()) throw new Error("People want the order after all");
  const answer = await service.call(address, {
    method: "delete",
    changes: service.booking?.orderStanding,
    query: { lastName: order.lastName },
  });
  // Some gateways say "Later" with the status of a success.
  if (answer.body === undefined) void orderPayments.forget(order);
}

/**
 * Has the engine issue the tickets of an order that people have paid. A repeated call is answered with the same order. It may also
 * succeed without a word.
 */
export async function confirmBookingOrder(
  service: BookingApiService,
  { orderId, lastName = "" }: OrderKey,
  request: OrderConfirmationRequest,
  signal?: AbortSignal,
): Promise<OrderConfirmationResponse | undefined> {
  const address = fillPath(EngineAddresses.orderConfirmation, requireId(orderId));
  const answer = await service.call<OrderConfirmationResponse | undefined>(address, {
    method: "post",
    changes: service.booking?.orderStanding,
    query: { lastName },
    body: request,
    decoder: OrderConfirmationResponse,
    emptyResult: undefined,
    signal,
  });
  return answer.body;
}
