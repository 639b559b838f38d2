import { fetchPassengerPageConfig, fetchPaymentPageConfig } from "#/booking/config/page_config_calls";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingCart } from "#/booking/engine/cart_calls";
import { fetchBookingOrder } from "#/booking/engine/order_calls";

/**
 * Fetches what the booking lacks for the passenger step, and answers with the configuration of the page. What has come
 * before something fails isn't asked for again.
 */
export async function loadPassengersPage(
  state: BookingStateDataProvider,
  signal: AbortSignal,
): Promise<PassengerPageConfig> {
  const service = getBookingApiService(() => state);
  const { cart, cartId = "", createdOrder, orderDetails } = state;
  const loadPaymentConfig = async () => {
    state.paymentPageConfig = await fetchPaymentPageConfig(service, signal);
  };
  const loadCart = async () => {
    state.cart = await fetchBookingCart(service, cartId, signal);
  };
  const loadOrder = async (order: NonNullable<typeof createdOrder>) => {
    state.orderDetails = await fetchBookingOrder(service, order, signal);
  };
  const [config] = await Promise.all([
    fetchPassengerPageConfig(service, signal),
    loadPaymentConfig(),
    cart?.data ? undefined : loadCart(),
    createdOrder && !orderDetails ? loadOrder(createdOrder) : undefined,
  ]);
  // Without the rules for the fields, nobody could enter a name.
  if (!config?.data) throw new Error("The configuration of the passenger page is empty");
  if (!state.cart?.data) throw new Error("The cart's answer is empty");
  return config.data;
}
