import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  isOtherTrip,
  isSameOrder,
  isSomebodyElses,
  type KnownOrder,
  mayBeOnItsWay,
} from "#/booking/engine/known_order";
import { fetchBookingOrder } from "#/booking/engine/order_calls";
import { isPaid } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { hasLetGo } from "#/booking/engine/order_people";
import { requireUnpaidAnywhere } from "#/booking/engine/payment_guards";
import type { CreatedOrder } from "#/booking/model/order";
import { reportFailure } from "#/core/http/api_error";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { isAnswer } from "./open_orders/find_arrived_payment";
import { rememberWhileMade } from "./unheard_order";

/**
 * Makes an order in the place of all that give way to it. The airline replaces the latest of them, and gets the others back soon
 * after.
 */
export const replaceOrder = (
  booking: BookingStateDataProvider,
  make: (previous: KnownOrder | undefined) => Promise<CreatedOrder>,
): Promise<CreatedOrder> =>
  rememberWhileMade(booking, async () => {
    const own = orderPayments.find(booking.unpaidOrder);
    const earlier = orderPayments.known.filter((order) => givesWay(order, booking)).reverse();
    const readable: KnownOrder[] = [];
    for (const order of earlier) if (await isReadable(order, booking)) readable.push(order);
    const created = await make(readable[0]);
    for (const order of earlier)
      if (orderPayments.find(order)) void orderPayments.decide(order, { place: "left" });
      // "My trips" would go on looking for what is gone, and ask people to pay for it.
      else void deleteStoredTrip(order.orderId, order.lastName).catch(reportFailure);
    if (own && !earlier.includes(own)) {
      const hasRead = hasLetGo(own.people) ? own.people.hasRead : "they may pay for both";
      void orderPayments.decide(own, { place: "left", hasRead });
    }
    return created;
  });

/**
 * Whether an order gives way to the next one of a booking: "My trips" would ask people to pay for it, and it holds their seats. Those of
 * the booking itself do, and others for the same people on the same flights. One stays if people may have paid for it, and know so, or have
 * chosen another trip while its money may be on its way.
 */
function givesWay(order: KnownOrder, booking: BookingStateDataProvider): boolean {
  const { money, people } = order;
  if (isPaid(money) || hasLetGo(people) || isSomebodyElses(order)) return false;
  if (order.booking !== booking) return isSameOrder(order, booking);
  return !(mayBeOnItsWay(order) && isOtherTrip(order, booking));
}

/**
 * Whether the airline can replace an order. One that it refuses to read may be gone: its time is over, or another whose answer got lost has
 * taken its place. It may also be held all the same, so it goes back like any other. Rejects if it has been paid.
 */
async function isReadable(order: KnownOrder, booking: BookingStateDataProvider): Promise<boolean> {
  const service = getBookingApiService(() => booking);
  try {
    await fetchBookingOrder(service, order);
  } catch (error) {
    if (!isAnswer(error)) return true;
    await requireUnpaidAnywhere(order);
    return false;
  }
  return true;
}
