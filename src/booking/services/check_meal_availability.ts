import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import { deleteBookingOrderServices } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { OrderService } from "#/booking/model/order_lines";
import { serviceCode } from "#/booking/model/service_codes";
import { confirmIfPaid } from "#/booking/payment/open_confirmation";
import { lacksItems } from "#/core/records";

/** The special meals of the order. */
export function orderedMeals({ orderDetails, extraServiceConfig }: BookingStateDataProvider): OrderService[] {
  const configured = extraServiceConfig?.data.services;
  return (orderDetails?.data.services ?? []).filter(
    (line) => configured?.[serviceCode(line)]?.category === "MEAL",
  );
}

/**
 * Removes special meals that their flight no longer offers, and answers whether there were any: people have to be told. The
 * booking has to know how its extras are shown. Rejects when that can't be found out or done.
 */
export async function checkMealAvailability(
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<boolean> {
  const { createdOrder = {} } = booking;
  const meals = orderedMeals(booking);
  if (!meals.length) return false;
  const service = getBookingApiService(() => booking);
  booking.servicesCatalogue ??= await fetchServicesCatalogue(service, createdOrder, signal);
  const offers = booking.servicesCatalogue.data.services ?? [];
  // One that lists nothing at all says nothing about meals. Nor does one with services that can't be read: they may be the meals.
  if (!offers.length || lacksItems(offers)) return false;
  const gone = meals.filter(
    (meal) =>
      !offers.some(
        (offer) =>
          offer.flightIds?.length === 1 &&
          offer.flightIds[0] === meal.flightIds?.[0] &&
          serviceCode(offer) === serviceCode(meal),
      ),
  );
  if (!gone.length || (await confirmIfPaid(booking))) return false;
  await deleteBookingOrderServices(
    service,
    createdOrder,
    gone.flatMap(({ id }) => id ?? []),
  );
  await refreshOrder(booking);
  return true;
}
