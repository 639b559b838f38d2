import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import { orderPayments } from "#/booking/engine/order_payments";
import { startBookingWithCart, type TrialTrip } from "#/booking/entry/booking_example";
import type { CreatedOrder } from "#/booking/model/order";
import { serviceCode } from "#/booking/model/service_codes";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import type { WebViewArguments } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import { alignTimeToThink } from "./align_time_to_think";
import { makeOrder } from "./make_order";
import { settleOrders } from "./open_orders/settle_orders";
import { watchOrders } from "./open_orders/watch_orders";

/**
 * Starts a booking for trying out what comes after the passengers: that of `startBookingWithCart`, whose first adult has a
 * name.
 */
export async function startBookingToPay(
  lastName = "Marsh",
  { trip, signal }: { readonly trip?: TrialTrip | undefined; readonly signal?: AbortSignal } = {},
): Promise<BookingStateDataProvider> {
  await watchOrders();
  const booking = await startBookingWithCart(signal, trip);
  const [first] = booking.cart?.data.travelers ?? [];
  await saveTraveller(booking, 0, {
    travellerId: first?.id,
    passengerType: "ADT",
    firstName: "Ada",
    lastName,
  });
  return booking;
}

/** The booking of `startBookingToPay`, with the order that people are to pay. */
export async function startOrderToPay(): Promise<{ booking: BookingStateDataProvider; order: CreatedOrder }> {
  const booking = await startBookingToPay();
  await makeOrder(booking);
  return { booking, order: booking.createdOrder as CreatedOrder };
}

/** People want time to think: they pay a fee first, and the rest later. */
export async function holdOrder(booking: BookingStateDataProvider): Promise<void> {
  const service = getBookingApiService(() => booking);
  const { services = [] } = (await fetchServicesCatalogue(service, booking.createdOrder ?? {})).data;
  const hold = services.find((offered) => serviceCode(offered) === "TIME");
  const price = { total: undefined, currencyCode: undefined, expiry: undefined };
  booking.timeToThinkChoice = { selected: true, ...price, serviceId: hold?.id, quantity: hold?.quantity };
  await alignTimeToThink(booking);
}

/** Leaves an order that people don't want any more. Ends once the app has done what it can about it. */
export async function leaveOrder(order: CreatedOrder): Promise<void> {
  await orderPayments.decide(order, { place: "left" });
  await settleOrders();
}

/** Taps or types in the payment page on top. */
export const touchPaymentPage = (): void => {
  const page = appNavigator.stack.pages.findLast(({ name }) => name === "/webview");
  (page?.args as WebViewArguments | undefined)?.onTouch?.();
};

/** Pays for an order, and the app hears nothing of it. */
export const payOutside = ({ orderId = "" }: CreatedOrder, by = "Pay"): Promise<Response> =>
  fetch(`${fillPath(`${settings.paymentSite}/booking/{0}/paid`, orderId)}?${new URLSearchParams({ by })}`, {
    method: "POST",
    mode: "no-cors",
    credentials: "include",
  });

/** The calls that have deleted, replaced or changed an order. */
export async function touchesOf({ orderId = "" }: CreatedOrder): Promise<string[]> {
  const calls = await desk.log();
  return calls
    .filter(({ method, path, body }) =>
      method === "DELETE"
        ? path.includes(orderId)
        : JSON.stringify(body ?? "").includes(`"previousOrderId":"${orderId}"`),
    )
    .map(({ method, path }) => `${method} ${path}`);
}
