import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { OrderService } from "#/booking/model/order_lines";
import { serviceCode } from "#/booking/model/service_codes";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import { changeExtras, makeSureOfExtras } from "#/booking/shared/extras/change_extras";
import { lacksItems } from "#/core/records";

/** The special meals of the order. */
export function orderedMeals({ orderDetails, extraServiceConfig }: BookingStateDataProvider): OrderService[] {
  const configured = extraServiceConfig?.data.services;
  return (orderDetails?.data.services ?? []).filter(
    (line) => configured?.[serviceCode(line)]?.category === "MEAL",
  );
}

/** The lines of meals that are about to leave an order, until people have been told. */
const leaving = new WeakMap<object, readonly string[]>();

const orderOf = (booking: BookingStateDataProvider): object => booking.createdOrder ?? booking;

/** Whether meals may have gone of which nobody has heard yet: `checkMealAvailability` finds out. */
export const areMealsLeaving = (booking: BookingStateDataProvider): boolean => leaving.has(orderOf(booking));

/**
 * Removes special meals that their flight no longer offers, and answers whether there were any: people have to be told, also if the
 * answer to the last try got lost. The booking has to know how its extras are shown. Rejects when that can't be found out or done.
 */
export async function checkMealAvailability(
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<boolean> {
  const order = orderOf(booking);
  if (leaving.has(order)) await makeSureOfExtras(booking, { signal, isNextTry: true });
  if (haveMealsLeft(booking)) return leaving.delete(order);
  const meals = orderedMeals(booking);
  if (!meals.length) return false;
  const service = getBookingApiService(() => booking);
  booking.servicesCatalogue ??= await fetchServicesCatalogue(service, booking.createdOrder ?? {}, signal);
  const offers = booking.servicesCatalogue.data.services ?? [];
  // A catalogue that lists nothing at all says nothing about meals. Nor does one with services that can't be read: they may be
  // the meals.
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
  if (!gone.length || (await leadOnIfPaid(booking))) return false;
  const serviceIds = gone.flatMap(({ id }) => id ?? []);
  leaving.set(order, serviceIds);
  await changeExtras(booking, booking.orderDetails?.data ?? {}, { serviceIds });
  await refreshOrder(booking);
  return leaving.delete(order);
}

/**
 * Whether the meals have gone by now, and people haven't been told: `checkMealAvailability` answers so without asking the
 * airline again.
 */
export function haveMealsLeft(booking: BookingStateDataProvider): boolean {
  const ids = leaving.get(orderOf(booking));
  return ids !== undefined && !orderedMeals(booking).some(({ id = "" }) => ids.includes(id));
}
