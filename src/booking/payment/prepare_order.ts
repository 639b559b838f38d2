import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { orderPayments } from "#/booking/engine/order_payments";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { checkOrderFlightStatus, type FlightStatusCheck } from "#/booking/model/flight_status";
import { currentOrder, tripCost } from "#/booking/model/trip_cost";
import { makeSureOfExtras } from "#/booking/shared/extras/change_extras";
import { confirmNewTotal } from "#/booking/shared/price/confirm_new_total";
import { reportFailure } from "#/core/http/api_error";
import { makeOrder } from "./make_order";
import { leadOnIfPaid, orPayAgain } from "./open_orders/lead_on_if_paid";
import { showScheduleChangeDialog } from "./schedule_change_dialog";

interface Options {
  /** The page that people are on. */
  readonly route: string;
  readonly isPaidAtOnce?: boolean;
  /** Whether people are still on that page. They may have gone elsewhere meanwhile. */
  readonly isInFront: () => boolean;
}

/**
 * Makes the order of what is in the cart, or looks whether the one made before can still be had. Answers whether people can go
 * on: not if their flights have changed, of which they are told, if they have paid already, or don't want to pay more than they have
 * read. Rejects when the airline doesn't answer, and another try goes on from there.
 */
export async function prepareOrder(
  booking: BookingStateDataProvider,
  { route, isPaidAtOnce, isInFront }: Options,
): Promise<boolean> {
  await orderPayments.decide(booking.createdOrder, { place: "booking" });
  if (await orPayAgain(booking.createdOrder, () => leadOnIfPaid(booking))) return false;
  const read = tripCost(booking);
  // Nobody pays for an order that another page is still changing, or that has lost something by a change that broke off.
  if (currentOrder(booking)) await makeSureOfExtras(booking);
  const wasNeverRead = booking.createdOrder !== undefined && !booking.orderDetails;
  if (wasNeverRead || currentOrder(booking)) {
    const check = await recheck(booking).catch((error) => {
      if (!wasNeverRead) throw error;
      // An order that can't be read holds nothing yet, and gives way to the next.
      reportFailure(error);
    });
    if (check && currentOrder(booking)) {
      if (!isInFront()) return check.valid;
      if (check.valid) return confirmNewTotal(tripCost(booking), read);
      void showScheduleChangeDialog(check, { booking, route });
      return false;
    }
  }
  await makeOrder(booking, { isPaidAtOnce });
  return !isInFront() || confirmNewTotal(tripCost(booking), read);
}

/** Reads an order anew, and looks whether its flights have changed. Nobody may pay for those without knowing it. */
async function recheck(booking: BookingStateDataProvider): Promise<FlightStatusCheck> {
  const order = await refreshOrder(booking);
  // The order could never be read until now.
  booking.orderDetailsAtCreation ??= order;
  return checkOrderFlightStatus(booking.orderDetailsAtCreation, order);
}
